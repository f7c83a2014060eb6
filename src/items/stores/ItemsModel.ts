import { GainLossVO } from '../../core/config/GainLossVO';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { parts } from '../../core/registry/parts';
import { RoleEvent } from '../../core/role/RoleEvent';
import { FloatMsg } from '../../core/ui/FloatMsg';
import type { Reds } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { word } from '../../framework/LangManager_T';
import type { EqmLossCVO } from '../../hero/equipment/tables';
import { RedId } from '../../home/red/RedId';
import { MoneyConst } from '../money/MoneyConst';
import { HeldItems } from './HeldItems';
import { ItemsConst, ItemsEvent, TREASURE_LEVEL, TREASURE_STAR } from './ItemsConst';
import { ItemsModelInfo } from './ItemsModelInfo';
import type { ItemsCVO } from './tables';

const { $_RED_CHECK_EQM, $_RED_CHECK_EQM_UP, $_RED_ITEM_USE } = ItemsConst;
const { $_RED_HECHENG_HERO, $_RED_HECHENG_EQM, $_RED_JINGLING_HERO } = ItemsConst;

const POSITIONS = [1, 2, 3, 4, 5];

/**
 * Strengthening and refining are the two ways to upgrade equipment. For each: the keys of the texts that tell why an
 * upgrade is impossible (the slot is empty, the role's level is too low, the piece has the highest level), and the
 * unlock rules for equipment and for treasures.
 */
const strengthen = {
  emptySlot: 'eqmIV15',
  atRoleLimit: 'eqmIV11',
  atMaximum: 'eqmIV12',
  rule: OpenCVO.$_EQM_QH_EQM,
  treasureRule: OpenCVO.$_EQM_QH_BW,
};
const refine = {
  emptySlot: 'eqmIV16',
  atRoleLimit: 'eqmIV13',
  atMaximum: 'eqmIV14',
  rule: OpenCVO.$_EQM_JL_EQM,
  treasureRule: OpenCVO.$_EQM_JL_BW,
};

/** Describes the best piece found so far for a slot. */
export interface Best {
  /** Score of the table row and of the attributes and skills that were rolled for this piece. */
  score: number;
  quality: number;
  /** Power. */
  fight: number;
  isWorn: boolean;
}
/** The best pieces by slot. Slots that are locked or were not requested are missing. */
export interface EqmCompare {
  slots: Map<number, Best>;
  /** Number of slots in which the hero wears a piece. */
  wearCount: number;
}

/** The player's items, and the red dots for everything the player can do with them. */
export class ItemsModel extends HeldItems {
  declare private giftIndex: number;
  /** Number of gifts that the player opens at once, taking the same reward from each. */
  declare $_giftSelectNum: number;
  /** True if the player has told the bag not to ask him any more whether he wants to decompose heroes. */
  declare $_isShowFenjieTips: boolean;

  override f_init(): void {
    super.f_init();
    this.giftIndex = 0;
    this.$_giftSelectNum = 0;
    this.$_isShowFenjieTips = false;
    const role = models.$_roleDispatcher;
    EventFunManager.f_addFun(role, RoleEvent.$_UPDATE_COIN, this.f_onUpdMoney, this);
    EventFunManager.f_addFun(role, RoleEvent.$_UPDATE_HERO_EXP, this.f_onUpdMoney, this);
    EventFunManager.f_addFun(role, RoleEvent.$_UPDATE_LEVEL, this.f_onLevUp, this);
  }

  /** Index of the reward that the player has selected in a gift, 1-based. 0 if none is selected. */
  get f_giftSelectIndex(): number {
    return this.giftIndex;
  }
  set f_giftSelectIndex(v: number) {
    this.giftIndex = v;
    this.raise(ItemsEvent.$_ITEM_GIFT_INDEX_SELECT);
  }

  // Changes that affect the red dots

  f_onUpdMoney(): void {
    this.f_invalidate($_RED_CHECK_EQM_UP | $_RED_ITEM_USE | $_RED_HECHENG_HERO | $_RED_HECHENG_EQM);
  }
  f_onLevUp(): void {
    this.f_invalidate($_RED_CHECK_EQM | $_RED_CHECK_EQM_UP | $_RED_ITEM_USE);
  }
  f_onMidnight(): void {
    this.f_resetUseCount();
    this.f_invalidate($_RED_ITEM_USE);
  }
  f_onUseCounts(): void {
    this.f_invalidate($_RED_ITEM_USE);
  }
  /** Called with the row of the item that the player has used. */
  f_useItemResultReturn(_used: ItemsCVO | undefined): void {
    this.f_invalidate($_RED_ITEM_USE);
  }
  f_afterItemBagAdd(info: ItemsModelInfo): void {
    this.itemChanged(info, $_RED_CHECK_EQM_UP | $_RED_CHECK_EQM | $_RED_JINGLING_HERO | $_RED_HECHENG_EQM);
  }
  f_afterItemBagDel(info: ItemsModelInfo): void {
    this.itemChanged(info, $_RED_CHECK_EQM_UP | $_RED_CHECK_EQM);
  }
  f_afterItemBagUpd(info: ItemsModelInfo): void {
    this.itemChanged(info, $_RED_CHECK_EQM_UP);
  }
  /**
   * Updates the red dots that a change of this item in the bag can affect. `equipmentFlags` are the flags for
   * `f_invalidate` if the item is equipment.
   */
  private itemChanged(info: ItemsModelInfo, equipmentFlags: number): void {
    models.f_hero.f_invalidGrowRed();
    if (info.cvo?.$_group === ItemsConst.$_GROUP_ZHANLING) models.f_hero.f_soulsChanged();
    if (info.f_isEqmGroup()) this.f_invalidate(equipmentFlags);
    else if (info.f_isEqmClipGroup()) this.f_invalidate($_RED_HECHENG_EQM);
    else {
      this.f_invalidate($_RED_CHECK_EQM_UP | $_RED_ITEM_USE);
      models.f_hero.f_checkJuexingRed();
      models.f_getVivo().updateReds();
      models.f_zhaomu.updateReds();
      if (isForGuildTechnology(info.f_base_id)) models.f_gScience.updateReds();
    }
  }
  f_onHeroChange(info: ItemsModelInfo, _before = 0): void {
    if (!info.f_isHeroGroup()) {
      this.f_invalidate($_RED_HECHENG_HERO);
      return;
    }
    this.f_invalidate($_RED_CHECK_EQM | $_RED_CHECK_EQM_UP | $_RED_JINGLING_HERO);
    const heroes = models.f_hero;
    heroes.f_invalidGrowRed();
    heroes.f_invalidBattleRed();
    heroes.f_invalidAssistRed();
    heroes.f_checkJuexingRed();
  }

  // Red dots

  override f_draw(): void {
    if (this.f_isInvalid($_RED_JINGLING_HERO)) models.f_getJingLing().f_checkHeroRed();
  }
  override get reds(): Reds {
    return {
      ...(this.f_isInvalid($_RED_CHECK_EQM) && { [RedId.EQUIPMENT_BETTER]: () => this.isEqmRed }),
      ...(this.f_isInvalid($_RED_CHECK_EQM_UP) && this.eqmUpReds),
      ...(this.f_isInvalid($_RED_ITEM_USE) && this.useReds),
      ...(this.f_isInvalid($_RED_HECHENG_HERO) && {
        [RedId.HERO_FRAGMENTS]: () =>
          this.canCompose(this.f_getHeroStore().f_heroClipIdList, (id) => this.f_getHeroItem(id)),
      }),
      ...(this.f_isInvalid($_RED_HECHENG_EQM) && {
        [RedId.EQUIPMENT_FRAGMENTS]: () =>
          this.canCompose(this.f_getBagStore().f_equipClipIdList, (id) => this.f_getBagItem(id)),
      }),
    };
  }
  private get isEqmRed(): boolean {
    return POSITIONS.some((position) => this.f_bestEqmTypes(position, true).length > 0);
  }
  private get eqmUpReds(): Reds {
    const { $_EQM_TYPE_LIST_EQM, $_EQM_TYPE_LIST_BW } = ItemsConst;
    const canStrengthen = (piece: ItemsModelInfo) => this.f_isEqmQhRed(piece);
    const canRefine = (piece: ItemsModelInfo) => this.f_isEqmJlRed(piece);
    /** The red dot of a position is shown if `isRed` is true for a piece that its hero wears in one of these slots. */
    const byPosition = (slots: readonly number[], isRed: (piece: ItemsModelInfo) => boolean) => () => {
      const isRedAt = (position: number) =>
        !!this.f_getHeroStore().f_getItemByPos(position) &&
        slots.flatMap((slot) => this.f_getEqmStore().f_getItem(position, slot) ?? []).some(isRed);
      return Object.fromEntries(POSITIONS.map((position) => [position, isRedAt(position)]));
    };
    return {
      [RedId.EQUIPMENT_STRENGTHEN]: byPosition($_EQM_TYPE_LIST_EQM, canStrengthen),
      [RedId.TREASURE_STRENGTHEN]: byPosition($_EQM_TYPE_LIST_BW, canStrengthen),
      [RedId.EQUIPMENT_REFINE]: byPosition($_EQM_TYPE_LIST_EQM, canRefine),
      [RedId.TREASURE_REFINE]: byPosition($_EQM_TYPE_LIST_BW, canRefine),
      [RedId.RUNES]: () => parts.get('ShenwenRedPoint').f_shenwenEquipAll,
    };
  }
  private get useReds(): Reds {
    const bag = this.f_getBagStore();
    const rows = bag.f_getBaseIds().flatMap((id) => GameManager.cvo.f_getItem().f_getCvo(id) ?? []);
    const { $_GROUP_EQUIP, $_GROUP_EQM_CLIP, $_GROUP_DRESS, $_GROUP_RED_BAG } = ItemsConst;
    const excludedGroups: readonly number[] = [$_GROUP_EQUIP, $_GROUP_EQM_CLIP, $_GROUP_DRESS];
    const isUsable = (row: ItemsCVO) =>
      !excludedGroups.includes(row.$_group) && this.f_isItemUseRed(row, bag.f_getCountByBase(row.id));
    const isRedPacket = (row: ItemsCVO) => row.$_group === $_GROUP_RED_BAG && this.f_leftUseCnt(row.id) > 0;
    return { [RedId.ITEMS]: () => rows.some(isUsable), [RedId.RED_PACKET_ITEMS]: () => rows.some(isRedPacket) };
  }
  private canCompose(ids: readonly number[], find: (id: number) => ItemsModelInfo | undefined): boolean {
    return ids.some((id) => {
      const cvo = find(id)?.cvo;
      return !!cvo && this.f_isItemUseRed(cvo, this.f_getCountByBase(cvo.id));
    });
  }

  /** Returns whether an item has a red dot, because the player can use or combine it. `count` is how many he has. */
  f_isItemUseRed(cvo: ItemsCVO, count: number): boolean {
    if (!count) return false;
    const recipe = () => GameManager.cvo.f_getHecheng().f_getByClip(cvo.id);
    if (cvo.f_isClip) {
      const costs = recipe()?.f_loss;
      return !!costs?.every((cost) => (cost.$_baseId === cvo.id ? count >= cost.num : cost.f_isEnough()));
    }
    switch (cvo.$_group) {
      case ItemsConst.$_GROUP_GIFT_SELECT:
      case ItemsConst.$_GROUP_GIFT_RAND:
        return true;
      case ItemsConst.$_GROUP_JINGLING_CLIP:
        return !!recipe() && count >= cvo.f_hechengNeed;
      case ItemsConst.$_GROUP_TITLE: {
        const openLevel = GameManager.cvo.f_getTitles().f_getTitleOpenLv;
        return cvo.$_usable && roleLevel() >= openLevel;
      }
      case ItemsConst.$_GROUP_PET_DRESS:
        return cvo.$_usable;
      default:
        return cvo.$_usable && !cvo.f_useCnt;
    }
  }

  // Upgrading equipment

  /**
   * Returns whether the player can strengthen the piece now. If `show` is true, he is told why not. `piece` is missing
   * if the slot is empty.
   */
  f_isEqmQhRed(piece: ItemsModelInfo | null | undefined, show = false): boolean {
    if (!piece) return refuse(strengthen.emptySlot, show);
    if (!this.hasNextLevel(piece, true, show)) return false;
    const { cvo, f_level } = piece;
    const costs = GameManager.cvo.f_getEqm().f_qhLoss(cvo?.$_type ?? 0, piece.f_quality, f_level + 1);
    return GainLossVO.f_isAllEnough(costs, show);
  }
  /** Like `f_isEqmQhRed`, but for refining. */
  f_isEqmJlRed(piece: ItemsModelInfo | null | undefined, show = false): boolean {
    if (!piece) return refuse(refine.emptySlot, show);
    if (!this.hasNextLevel(piece, false, show)) return false;
    const table = lossTable(piece.f_isBaowu(), false);
    const next = piece.f_refine + 1;
    if (!GainLossVO.f_isAllEnough(table.f_getLoss(piece.f_quality, next), show)) return false;
    return !piece.f_isBaowu() || (table.f_getSelfCnt(next, piece.f_base_id)?.f_isEnough(show) ?? true);
  }
  /** Returns whether the piece can reach another level, regardless of the costs. */
  private hasNextLevel(piece: ItemsModelInfo, isStrengthen: boolean, show: boolean): boolean {
    const upgrade = isStrengthen ? strengthen : refine;
    const level = isStrengthen ? piece.f_level : piece.f_refine;
    const isTreasure = piece.f_isBaowu();
    if (!OpenCVO.f_isOpenOne(isTreasure ? upgrade.treasureRule : upgrade.rule, show)) return false;
    if (level >= levelLimit(!isTreasure, isStrengthen)) return refuse(upgrade.atRoleLimit, show);
    return level < this.f_getMaxLev(piece, isStrengthen) || refuse(upgrade.atMaximum, show);
  }
  /** Returns the highest level that the piece can reach by strengthening or refining. */
  f_getMaxLev(piece: ItemsModelInfo, isStrengthen: boolean): number {
    const table = lossTable(piece.f_isBaowu(), isStrengthen);
    const row = GameManager.cvo.f_getEqm().f_getBaseCVO(piece.f_base_id);
    const rowLimit = isStrengthen ? row?.$_qhMaxlev : row?.$_jlMaxlev;
    return Math.min(rowLimit || Number.POSITIVE_INFINITY, table.f_getMaxLev(piece.f_quality));
  }
  /**
   * Returns up to which level the player can strengthen equipment (`isEqm`) or treasures at the current level of his
   * role.
   */
  f_qhLevLimit(isEqm: boolean): number {
    return levelLimit(isEqm, true);
  }
  /** Like `f_qhLevLimit`, but for refining. */
  f_jlLevLimit(isEqm: boolean): number {
    return levelLimit(isEqm, false);
  }
  /** Returns the level that the role needs for the next upgrade of the piece. */
  f_getUpRoleLev(piece: ItemsModelInfo, isStrengthen: boolean): number {
    const level = isStrengthen ? piece.f_level : piece.f_refine;
    return lossTable(piece.f_isBaowu(), isStrengthen).f_getRoleLev(level + 1);
  }

  // Better equipment

  /**
   * Returns what the hero at a position wears in each slot, or only in `onlySlot` if it is not 0. If `skipOrange` is
   * true, slots with a treasure of orange or higher quality are missing in the result.
   */
  f_getEqmWearCompare(position: number, onlySlot = 0, skipOrange = false): EqmCompare {
    const compare: EqmCompare = { slots: new Map(), wearCount: 0 };
    const hero = this.f_getHeroStore().f_getItemByPos(position);
    if (!hero) return compare;
    for (const slot of ItemsConst.$_EQM_TYPE_LIST) {
      const worn = this.f_getEqmStore().f_getItem(position, slot);
      if (worn) compare.wearCount++;
      if (onlySlot > 0 && slot !== onlySlot) continue;
      if (slot === 5 && hero.f_level < TREASURE_LEVEL) continue;
      if (slot === 6 && hero.f_getStar() < TREASURE_STAR) continue;
      if (skipOrange && worn?.f_isBaowu() && worn.f_quality >= ItemsConst.$_QUALITY_ORANGE) continue;
      if (worn) this.f_updateCompareList(compare, worn, true);
      else compare.slots.set(slot, { score: 0, quality: 0, fight: 0, isWorn: false });
    }
    return compare;
  }
  f_updateCompareList({ slots }: EqmCompare, piece: ItemsModelInfo, isWorn: boolean): void {
    const slot = piece.cvo?.$_type ?? 0;
    const { f_baseFcScore: score, f_quality: quality, f_fight: fight } = piece;
    slots.set(slot, { score, quality, fight, isWorn });
  }
  /**
   * Returns the pieces in the bag that are better than those in `compare`, in the order of their slots, and updates
   * `compare`.
   */
  f_getBestEqmList(_position: number, compare: EqmCompare, firstOnly = false): ItemsModelInfo[] {
    const found = new Map<number, ItemsModelInfo>();
    for (const id of this.f_getBagStore().f_equipIdList) {
      const piece = this.f_getBagItem(id);
      const slot = piece?.cvo?.$_type ?? 0;
      const best = compare.slots.get(slot);
      if (!piece || !best || !GameManager.cvo.f_getEqm().f_getBaseCVO(piece.f_base_id)) continue;
      if (!isBetter(piece, best)) continue;
      this.f_updateCompareList(compare, piece, false);
      found.set(slot, piece);
      if (firstOnly) break;
    }
    return ItemsConst.$_EQM_TYPE_LIST.flatMap((slot) => found.get(slot) ?? []);
  }
  /** Returns true if the bag contains a better piece for the slot. `ItemsModelInfo` explains the values of `pos`. */
  f_hasBestEqm(pos: number, slot: number): boolean {
    const position = ItemsModelInfo.f_getHeroPos(pos);
    return this.f_getBestEqmList(position, this.f_getEqmWearCompare(position, slot), true).length > 0;
  }
  /**
   * Returns the better pieces in the bag for all slots of a position. Treasures of orange or higher quality are not
   * replaced, because players choose them for their skills.
   */
  f_getBestEqms(position: number): ItemsModelInfo[] {
    return this.f_getBestEqmList(position, this.f_getEqmWearCompare(position, 0, true));
  }
  /** Returns the slots for which the bag contains a better piece. */
  f_bestEqmTypes(position: number, skipOrange = false): number[] {
    const compare = this.f_getEqmWearCompare(position, 0, skipOrange);
    return this.f_getBestEqmList(position, compare).map((piece) => piece.cvo?.$_type ?? 0);
  }
}

function isBetter(piece: ItemsModelInfo, best: Best): boolean {
  const { $_QUALITY_ORANGE } = ItemsConst;
  // The player chooses good treasures for their skills, so never replace one by another.
  const areBothGood = best.quality >= $_QUALITY_ORANGE && piece.f_quality >= $_QUALITY_ORANGE;
  if (piece.f_isBaowu() && best.isWorn && areBothGood) return false;
  return (piece.f_baseFcScore - best.score || piece.f_fight - best.fight) > 0;
}

/** Returns the table with the costs of upgrades. */
function lossTable(isTreasure: boolean, isStrengthen: boolean): EqmLossCVO {
  const { $_bwQhLoss, $_bwJlLoss, $_eqmQhLoss, $_eqmJlLoss } = GameManager.cvo.f_getEqm();
  if (isTreasure) return isStrengthen ? $_bwQhLoss : $_bwJlLoss;
  return isStrengthen ? $_eqmQhLoss : $_eqmJlLoss;
}
function levelLimit(isEqm: boolean, isStrengthen: boolean): number {
  return lossTable(!isEqm, isStrengthen).f_getLevLimit(roleLevel());
}
const roleLevel = () => models.$_role?.f_level ?? 0;

/** Tells the player the reason if `show` is true. Always returns false, so that a check can return the result. */
function refuse(reason: string, show: boolean): false {
  if (show) FloatMsg.f_show(word(reason));
  return false;
}
function isForGuildTechnology(item: number): boolean {
  return item === MoneyConst.f_gScienceLvId || item === MoneyConst.f_gSciencePhaseId;
}
