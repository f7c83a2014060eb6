import { OpenCVO } from '../../../core/config/OpenCVO';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { BaseModel_T } from '../../../framework/BaseModel_T';
import { AttrVO } from '../../../hero/attributes/AttrVO';
import { BATTLE_POSITIONS } from '../../../hero/lineup/IHeroModel';
import { ItemsConst } from '../../../items/stores/ItemsConst';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { JingLingConst } from '../JingLingConst';
import type { JingLingInfo } from '../records';
import { SpiritEquipEvent } from './SpiritEquipEvent';
import type { SpiritEquipCVO, SpiritEquipSuitCVO } from './tables';

/** Value that stands for spirit equipment in the methods of `StorageEquieMul`. */
const SPIRIT_EQUIPMENT = 1;
/** The slots for pieces, 1 to 4. */
export const SLOTS = Array.from({ length: JingLingConst.$_JINGLING_EQUIP_COUNT }, (_, i) => i + 1);

const pieceRow = (item: number): SpiritEquipCVO | undefined => GameManager.cvo.f_getSpiritEquip().f_getInfo(item);
const suitRow = (id: number): SpiritEquipSuitCVO | undefined => GameManager.cvo.f_getSpiritEquipSuit().f_getInfo(id);

/** The spirit equipment of the player. */
export class SpiritEquipModel extends BaseModel_T {
  /** The pieces that the player has selected as upgrade material, given by `ItemsModelInfo.id`. */
  declare $_upgradeSelectList: number[];
  /** True after an upgrade, so that the bars animate the change. */
  declare $_isChange: boolean;
  /** The slot for which the player is choosing a piece. */
  declare $_selectEquipPos: number;

  override f_init(): void {
    this.$_upgradeSelectList = [];
    this.$_isChange = false;
    this.$_selectEquipPos = 0;
  }
  /** Selects pieces as upgrade material. */
  f_initSelectList(ids: readonly number[]): void {
    this.$_upgradeSelectList = [...ids];
    this.raise(SpiritEquipEvent.$_EQUIP_SELECT);
  }
  /** Called when the server has answered a request for an upgrade. */
  f_postUpgrade(): void {
    this.$_upgradeSelectList = [];
    this.raise(SpiritEquipEvent.$_POST_UPGRADE);
  }

  f_getItemAttr(piece: ItemsModelInfo | undefined): AttrVO {
    const sum = new AttrVO();
    for (const { $_target, $_value } of piece?.f_getExattrArr(ItemsConst.$_EXATTR_SPIRIT_EQUIP) ?? []) {
      const attribute = GameManager.cvo.f_getSpiritEquipAttr().f_getInfo($_target);
      if (attribute) sum.f_add(attribute.f_key, Math.floor($_value));
    }
    return sum;
  }
  /** Returns the piece that a spirit wears in a slot. */
  worn(spirit: JingLingInfo | undefined, slot: number): ItemsModelInfo | undefined {
    if (!spirit || spirit.pos === JingLingConst.$_NOT_HAVE_POS || !spirit.$_heroPos) return undefined;
    return models.f_getItems().f_getEqmStore().f_getItem(spirit.$_heroPos, slot, SPIRIT_EQUIPMENT);
  }

  // Suits

  // `suit` is the id of a suit. With `itemType`, only pieces of this kind count

  f_isSuitItem(piece: ItemsModelInfo, suit: number, itemType = 0): boolean {
    const countsForSuit = !!pieceRow(piece.f_base_id)?.$_suitList.includes(suit);
    return countsForSuit && (!itemType || piece.cvo?.$_type === itemType);
  }
  /** Returns the pieces that the spirit wears and that count for the suit, in the order of the slots. */
  f_getSuitItemArr(spirit: JingLingInfo | undefined, suit: number, itemType = 0): ItemsModelInfo[] {
    return SLOTS.flatMap((slot) => this.worn(spirit, slot) ?? []).filter((piece) =>
      this.f_isSuitItem(piece, suit, itemType),
    );
  }
  /** Returns the number of worn pieces that count for the suit. Several pieces of the same kind count once. */
  f_getSuitItemCount(spirit: JingLingInfo | undefined, suit: number, itemType = 0): number {
    return new Set(this.f_getSuitItemArr(spirit, suit, itemType).map(({ cvo }) => cvo?.$_type)).size;
  }
  f_getMaxQualityItem(spirit: JingLingInfo | undefined, suit: number, itemType = 0): ItemsModelInfo | undefined {
    const quality = ({ f_base_id }: ItemsModelInfo) => pieceRow(f_base_id)?.$_quality ?? 0;
    return this.f_getSuitItemArr(spirit, suit, itemType).sort((a, b) => quality(b) - quality(a))[0];
  }
  /** Returns true if the spirit wears the complete suit. */
  f_isActiveBuff(spirit: JingLingInfo | undefined, suit: number): boolean {
    const row = suitRow(suit);
    return !!row && row.$_count <= this.f_getSuitItemCount(spirit, suit);
  }
  /** Returns the suits of the worn pieces (`f_suitId`), without duplicates. */
  suitsOf(spirit: JingLingInfo | undefined): number[] {
    const suits = SLOTS.map((slot) => pieceRow(this.worn(spirit, slot)?.f_base_id ?? 0)?.f_suitId ?? 0);
    return [...new Set(suits)].filter(Boolean);
  }
  /** Returns the complete suits from `suitsOf`. A piece also counts for suits of lower quality. */
  f_activeSuit(spirit: JingLingInfo | undefined): number[] {
    return this.suitsOf(spirit).filter((suit) => this.f_isActiveBuff(spirit, suit));
  }
  f_isSatisfySuit(spirit: JingLingInfo | undefined): boolean {
    return this.f_activeSuit(spirit).length > 0;
  }

  // Effects in battles. `hero` is the id of a hero (`ItemsModelInfo.id`). These methods return ids of buffs

  f_getBattleBuffList(hero: number): number[] {
    const info = models.f_getItems().f_getHeroStore().f_getItemById(hero);
    if (!info) return [];
    const spirit = models.f_getJingLing().f_getInfoByHeroPos(info.pos);
    return this.f_activeSuit(spirit).flatMap((id) => {
      const suit = suitRow(id);
      return suit && (!suit.$_location || suit.$_location === info.f_heroCVO?.$_location) ? suit.$_buffId : [];
    });
  }
  /** Effects that help the hero. */
  f_getSelfBuffList(hero: number): number[] {
    return this.f_getBattleBuffList(hero).filter(isHelpful);
  }
  /** Effects that harm the enemies. */
  f_getEnemyBuffList(hero: number): number[] {
    return this.f_getBattleBuffList(hero).filter((buff) => !isHelpful(buff));
  }

  // Red dots

  /**
   * Returns true if the candidate can replace the worn piece: it has a higher quality, is of the same kind and counts
   * for the same suit. Both parameters are item ids.
   */
  f_isBestEquip(worn: number, candidate: number): boolean {
    const [wornRow, candidateRow] = [pieceRow(worn), pieceRow(candidate)];
    if (!wornRow || !candidateRow || candidateRow.$_quality <= wornRow.$_quality) return false;
    return candidateRow.$_suitList.includes(wornRow.f_suitId) && candidateRow.f_itemType === wornRow.f_itemType;
  }
  /** Returns true if the piece with this id is in the bag and is better than the one in the slot. */
  f_posItemRed(spirit: JingLingInfo | undefined, slot: number, id: number): boolean {
    const piece = models.f_getItems().f_getBagItem(id);
    return !!piece?.f_isSpiritEquip() && this.hasBetter(spirit, slot, [piece]);
  }
  /** Returns true if the bag contains a better piece for the slot. */
  f_posRed(spirit: JingLingInfo | undefined, slot: number): boolean {
    return this.hasBetter(spirit, slot, unwornPieces());
  }
  /** Returns true if one of the candidates is better than the piece in the slot. */
  private hasBetter(spirit: JingLingInfo | undefined, slot: number, candidates: readonly ItemsModelInfo[]): boolean {
    if (!candidates.length || !OpenCVO.f_isOpenOne(OpenCVO.$_SPIRIT_EQUIP)) return false;
    if (!spirit?.$_heroPos) return false;
    const worn = this.worn(spirit, slot);
    if (!worn) return true;
    const isSuitComplete = this.f_isSatisfySuit(spirit);
    // This runs after each change of the bag, which can contain hundreds of pieces. So check equal items only once.
    const candidatesByItem = new Map(candidates.map((piece) => [piece.f_base_id, piece]));
    return [...candidatesByItem].some(
      ([id, { f_quality }]) =>
        (!isSuitComplete && f_quality > worn.f_quality) || this.f_isBestEquip(worn.f_base_id, id),
    );
  }
  /** Returns true if the bag contains a better piece for the spirit. */
  f_jinglingRed(spirit: JingLingInfo | undefined): boolean {
    return SLOTS.some((slot) => this.f_posRed(spirit, slot));
  }
  f_heroRed(hero: ItemsModelInfo | undefined): boolean {
    return !!hero && this.f_jinglingRed(models.f_getJingLing().f_getInfoByHeroPos(hero.pos));
  }
  get f_allRed(): boolean {
    const heroes = models.f_getItems().f_getHeroStore();
    return BATTLE_POSITIONS.some((position) => this.f_heroRed(heroes.f_getItemByPos(position)));
  }
}

const isHelpful = (buff: number): boolean => !!GameManager.cvo.f_getBuff().f_getCVO(buff)?.$_gain;
/** Returns the pieces that no spirit wears, in the order of the bag. */
export const unwornPieces = (): ItemsModelInfo[] => {
  const items = models.f_getItems();
  return items.f_getBagStore().f_jinglingEqmIdList.flatMap((id) => items.f_getBagItem(id) ?? []);
};
