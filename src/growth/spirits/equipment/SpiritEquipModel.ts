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

/** Kind of equipment that spirits wear, as in `StorageEquieMul`. */
const SPIRIT_EQUIPMENT = 1;
export const SLOTS = Array.from({ length: JingLingConst.$_JINGLING_EQUIP_COUNT }, (_, i) => i + 1);

const pieceRow = (item: number): SpiritEquipCVO | undefined => GameManager.cvo.f_getSpiritEquip().f_getInfo(item);
const suitRow = (id: number): SpiritEquipSuitCVO | undefined => GameManager.cvo.f_getSpiritEquipSuit().f_getInfo(id);

/** Equipment of the spirits at the battle positions. */
export class SpiritEquipModel extends BaseModel_T {
  /** Object ids of the pieces selected as upgrade material. */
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
  f_initSelectList(ids: readonly number[]): void {
    this.$_upgradeSelectList = [...ids];
    this.raise(SpiritEquipEvent.$_EQUIP_SELECT);
  }
  f_postUpgrade(): void {
    this.$_upgradeSelectList = [];
    this.raise(SpiritEquipEvent.$_POST_UPGRADE);
  }

  f_getItemAttr(piece: ItemsModelInfo | undefined): AttrVO {
    const sum = new AttrVO();
    for (const { $_target, $_value } of piece?.f_getExattrArr(ItemsConst.$_EXATTR_SPIRIT_EQUIP) ?? []) {
      const kind = GameManager.cvo.f_getSpiritEquipAttr().f_getInfo($_target);
      if (kind) sum.f_add(kind.f_key, Math.floor($_value));
    }
    return sum;
  }
  worn(spirit: JingLingInfo | undefined, slot: number): ItemsModelInfo | undefined {
    if (!spirit || spirit.pos === JingLingConst.$_NOT_HAVE_POS || !spirit.$_heroPos) return undefined;
    return models.f_getItems().f_getEqmStore().f_getItem(spirit.$_heroPos, slot, SPIRIT_EQUIPMENT);
  }

  // Suits

  f_isSuitItem(piece: ItemsModelInfo, suit: number, itemType = 0): boolean {
    const counts = !!pieceRow(piece.f_base_id)?.$_suitList.includes(suit);
    return counts && (!itemType || piece.cvo?.$_type === itemType);
  }
  /** Returns the pieces of a suit that the spirit wears, in slot order. */
  f_getSuitItemArr(spirit: JingLingInfo | undefined, suit: number, itemType = 0): ItemsModelInfo[] {
    return SLOTS.flatMap((slot) => this.worn(spirit, slot) ?? []).filter((piece) =>
      this.f_isSuitItem(piece, suit, itemType),
    );
  }
  /** Returns the number of different kinds among these pieces. */
  f_getSuitItemCount(spirit: JingLingInfo | undefined, suit: number, itemType = 0): number {
    return new Set(this.f_getSuitItemArr(spirit, suit, itemType).map(({ cvo }) => cvo?.$_type)).size;
  }
  f_getMaxQualityItem(spirit: JingLingInfo | undefined, suit: number, itemType = 0): ItemsModelInfo | undefined {
    const quality = ({ f_base_id }: ItemsModelInfo) => pieceRow(f_base_id)?.$_quality ?? 0;
    return this.f_getSuitItemArr(spirit, suit, itemType).sort((a, b) => quality(b) - quality(a))[0];
  }
  f_isActiveBuff(spirit: JingLingInfo | undefined, suit: number): boolean {
    const row = suitRow(suit);
    return !!row && row.$_count <= this.f_getSuitItemCount(spirit, suit);
  }
  /** Returns the suits to which the worn pieces belong, without duplicates. */
  suitsOf(spirit: JingLingInfo | undefined): number[] {
    const suits = SLOTS.map((slot) => pieceRow(this.worn(spirit, slot)?.f_base_id ?? 0)?.f_suitId ?? 0);
    return [...new Set(suits)].filter(Boolean);
  }
  /**
   * Returns the active suits. Better pieces can complete a suit of lower quality, but at least one piece must belong to
   * the suit itself.
   */
  f_activeSuit(spirit: JingLingInfo | undefined): number[] {
    return this.suitsOf(spirit).filter((suit) => this.f_isActiveBuff(spirit, suit));
  }
  f_isSatisfySuit(spirit: JingLingInfo | undefined): boolean {
    return this.f_activeSuit(spirit).length > 0;
  }

  // Effects in battle

  f_getBattleBuffList(hero: number): number[] {
    const info = models.f_getItems().f_getHeroStore().f_getItemById(hero);
    if (!info) return [];
    const spirit = models.f_getJingLing().f_getInfoByHeroPos(info.pos);
    return this.f_activeSuit(spirit).flatMap((id) => {
      const suit = suitRow(id);
      return suit && (!suit.$_location || suit.$_location === info.f_heroCVO?.$_location) ? suit.$_buffId : [];
    });
  }
  f_getSelfBuffList(hero: number): number[] {
    return this.f_getBattleBuffList(hero).filter(isGain);
  }
  f_getEnemyBuffList(hero: number): number[] {
    return this.f_getBattleBuffList(hero).filter((buff) => !isGain(buff));
  }

  // Red dots

  /** Returns true if the candidate is of the same kind, fits the same suit and has a higher quality. */
  f_isBestEquip(worn: number, candidate: number): boolean {
    const [old, other] = [pieceRow(worn), pieceRow(candidate)];
    if (!old || !other || other.$_quality <= old.$_quality) return false;
    return other.$_suitList.includes(old.f_suitId) && other.f_itemType === old.f_itemType;
  }
  f_posItemRed(spirit: JingLingInfo | undefined, slot: number, thing: number): boolean {
    const piece = models.f_getItems().f_getBagItem(thing);
    return !!piece?.f_isSpiritEquip() && this.hasBetter(spirit, slot, [piece]);
  }
  f_posRed(spirit: JingLingInfo | undefined, slot: number): boolean {
    return this.hasBetter(spirit, slot, spareEquips());
  }
  /**
   * Called after every change of the bag, which can contain hundreds of pieces. So check each kind of item only once.
   */
  private hasBetter(spirit: JingLingInfo | undefined, slot: number, spare: readonly ItemsModelInfo[]): boolean {
    if (!spare.length || !OpenCVO.f_isOpenOne(OpenCVO.$_SPIRIT_EQUIP)) return false;
    if (!spirit?.$_heroPos) return false;
    const worn = this.worn(spirit, slot);
    if (!worn) return true;
    const isSuitComplete = this.f_isSatisfySuit(spirit);
    const kinds = new Map(spare.map((piece) => [piece.f_base_id, piece]));
    return [...kinds].some(
      ([id, { f_quality }]) =>
        (!isSuitComplete && f_quality > worn.f_quality) || this.f_isBestEquip(worn.f_base_id, id),
    );
  }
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

const isGain = (buff: number): boolean => !!GameManager.cvo.f_getBuff().f_getCVO(buff)?.$_gain;
/** Returns the unused pieces, in the order of the bag. */
export const spareEquips = (): ItemsModelInfo[] => {
  const items = models.f_getItems();
  return items.f_getBagStore().f_jinglingEqmIdList.flatMap((id) => items.f_getBagItem(id) ?? []);
};
