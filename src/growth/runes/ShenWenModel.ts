import { GainLossVO } from '../../core/config/GainLossVO';
import { OpenCVO } from '../../core/config/OpenCVO';
import { FULL_RATE } from '../../core/config/rates';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import type { AttrVO } from '../../hero/attributes/AttrVO';
import { RedId } from '../../home/red/RedId';
import { MoneyConst } from '../../items/money/MoneyConst';
import { ItemsEvent } from '../../items/stores/ItemsConst';
import { ShenwenInfo, type XilianInfo } from './records';
import { NextUpgrade, RollType, ShenwenEvent } from './ShenwenConst';
import { ShenwenRedPoint } from './ShenwenRedPoint';

/**
 * Re-rolling gives a rune a new random attribute. Automatic re-rolling stops when this many attempts in a row have
 * changed nothing, because the server probably refuses the requests.
 */
const MAX_UNCHANGED_RESPONSES = 3;

/** The player's runes. Their levels, ranks and grades are explained in `index.ts`. */
export class ShenWenModel extends BaseModel_T {
  /** The runes, indexed by kind. Index 0 contains a placeholder for positions without a rune. */
  declare $_shenwenInfoArr: (ShenwenInfo | undefined)[];
  /** Item of the placeholder. */
  declare $_presumeId: number;
  /**
   * Settings for automatic re-rolling, each 0 or 1. `isAuto` turns it on. With `quality`, it stops at a very good roll,
   * with `higher` at a roll that is better than the current attribute.
   */
  declare $_xilianTips: { isAuto: number; quality: number; higher: number };
  // Selection on the rune screen
  /** The battle position. */
  declare $_curHero: number;
  /** Kind of the rune at that position, 0 for none. */
  declare $_curShenwenPos: number;
  /** The selected slot of that rune, 1-based. Each slot contains an attribute that can be re-rolled. */
  declare $_curXilian: number;
  /** By kind of rune: true if the player has seen its slots. This removes the red dot for re-rolling. */
  declare $_haveOpenXilian: Record<number, boolean>;
  // The position and item of a rune that a hero puts on as soon as it has been composed. 0 for none
  declare $_autoWearPos: number;
  declare $_autoWearItem: number;
  /** The slot as it was before the last re-roll request. */
  declare private slotBefore: XilianInfo | undefined;
  /** Number of responses in a row that have not changed the slot. */
  declare private unchangedResponses: number;
  /** The selected item that raises a rune to a certain grade immediately, 0 for none. */
  declare $_zhishengItemId: number;
  /** The `$_quality` of that grade, 0 for none. */
  declare $_zhishengQuality: number;

  override f_init(): void {
    this.$_shenwenInfoArr = [];
    this.$_presumeId = 12_010_301;
    this.$_xilianTips = { isAuto: 0, quality: 1, higher: 1 };
    this.$_curHero = 1;
    this.$_curShenwenPos = 0;
    this.$_curXilian = 0;
    this.$_haveOpenXilian = {};
    this.$_autoWearPos = this.$_autoWearItem = 0;
    this.slotBefore = undefined;
    this.unchangedResponses = 0;
    this.$_zhishengItemId = this.$_zhishengQuality = 0;
    this.redsDependOn(models.f_getItems(), [ItemsEvent.$_ITEM_UPDATE_EVENT, ItemsEvent.$_HERO_UPDATE_EVENT]);
    this.redsDependOn(models.$_roleDispatcher, [RoleEvent.$_UPDATE_COIN]);
  }

  // Red dots

  f_invalidateRed(): void {
    this.updateReds();
  }
  override f_draw(): void {
    if (this.f_isInvalid(InvalidationType_T.$_DATA)) this.f_checkRed();
  }
  f_checkRed(): void {
    models.red.f_updateRed(RedId.RUNE);
  }
  override get reds(): Reds {
    const { ins } = ShenwenRedPoint;
    return { [RedId.RUNES]: () => ins.f_shenwenEquipAll, [RedId.RUNES_CITY]: () => ins.f_shenwenRedPoint };
  }

  // Runes

  get f_shenwenInfoArr(): (ShenwenInfo | undefined)[] {
    if (!this.$_shenwenInfoArr.length) this.f_getShenwenInfoByBag();
    return this.$_shenwenInfoArr;
  }
  set f_shenwenInfoArr(v: (ShenwenInfo | undefined)[]) {
    this.$_shenwenInfoArr = v;
  }
  /** Creates runes from the items in the bag, because the server has not sent the runes yet. */
  f_getShenwenInfoByBag(): void {
    for (const { f_base_id } of models.f_getItems().f_getBagStore().f_getEquipList()) {
      const kind = GameManager.cvo.f_getShenwenBase().f_getInfo(f_base_id)?.$_index;
      if (kind) this.$_shenwenInfoArr[kind] ??= this.f_initInfoByBag(f_base_id);
    }
  }
  f_initInfoByBag($_itemId: number): ShenwenInfo {
    const rune = new ShenwenInfo({ $_itemId });
    return ShenwenInfo.f_place(rune) ?? rune;
  }
  f_getPresumeShenwenInfo(): ShenwenInfo {
    return new ShenwenInfo({ $_itemId: this.$_presumeId });
  }
  /** The player's runes without the placeholder, whose kind (`pos`) is 0. */
  get owned(): ShenwenInfo[] {
    return this.f_shenwenInfoArr.flatMap((rune) => (rune?.pos ? rune : []));
  }
  f_updateSingleInfo(rune: ShenwenInfo): void {
    this.f_shenwenInfoArr[rune.pos] = rune;
    models.red.f_follow(this);
    this.raise(ShenwenEvent.$_UPDATE_SINGLE_INFO, rune.$_itemId);
  }
  private runeOf(item: number): ShenwenInfo | undefined {
    const base = GameManager.cvo.f_getShenwenBase().f_getInfo(item);
    return base && this.f_shenwenInfoArr[base.$_index];
  }
  /** Called before each re-roll request. `slot` is 1-based. */
  rememberSlot(item: number, slot: number): void {
    this.slotBefore = this.runeOf(item)?.$_xilianInfo[slot - 1];
  }
  /** Stores the slot that a re-roll request has returned. `rollType` is the `$_type` of the request. */
  storeRoll(item: number, slot: XilianInfo, rollType?: number): void {
    const rune = this.runeOf(item);
    if (!rune) return;
    rune.$_xilianInfo[slot.$_index - 1] = slot;
    const isAuto = !!this.$_xilianTips.isAuto && rollType === RollType.PLAIN;
    const isUnchanged = isAuto && !!this.slotBefore && isSameRoll(this.slotBefore, slot);
    this.unchangedResponses = isUnchanged ? this.unchangedResponses + 1 : 0;
    // Otherwise, automatic re-rolling would never end if the server refuses each request.
    if (this.unchangedResponses >= MAX_UNCHANGED_RESPONSES) {
      this.unchangedResponses = 0;
      this.f_xilianResult(slot);
      return;
    }
    if (!slot.$_type) {
      // The first roll for an empty slot is accepted automatically. If the slot is still empty after an `ACCEPT`
      // request, the server has refused the request. Do not send it again, because this might never end.
      if (slot.$_tempType && rollType !== RollType.ACCEPT) {
        controls.$_shenwen.f_xilian(item, slot.$_index, RollType.ACCEPT);
        return;
      }
      if (!slot.$_tempType) return;
    }
    if (isAuto) this.raise(ShenwenEvent.$_XILIAN_AUTO, slot);
    else this.f_xilianResult(slot);
  }
  f_xilianResult(slot: XilianInfo): void {
    this.raise(ShenwenEvent.$_XILIAN_RESULT, slot);
    // The re-roll dialog updates the rune screen when it closes. If it is already closed, do that here.
    if (!Manager_T.$_view.f_isOpenning(ViewId.SHENWEN_XILIAN)) this.raise(ShenwenEvent.$_UPDATE_SINGLE_INFO);
  }
  /** If the received rune was composed for a battle position, the hero there puts it on. */
  wearComposed({ $_itemId }: ShenwenInfo): void {
    const { $_autoWearPos, $_autoWearItem } = this;
    if (!$_autoWearPos || $_itemId !== $_autoWearItem) return;
    this.$_autoWearPos = this.$_autoWearItem = 0;
    controls.$_shenwen.f_wear($_autoWearPos, $_itemId);
  }
  /** Returns the kind of rune at a battle position, 0 for none. */
  f_getPosByWearpos(position: number): number {
    return this.f_shenwenInfoArr.find((rune) => rune?.$_wearPos === position)?.pos ?? 0;
  }

  f_isOpen(): boolean {
    return OpenCVO.f_isOpenOne(this.constants.open_id);
  }
  /** True if the player owns a rune of every kind. */
  f_getIsAllActive(): boolean {
    return this.owned.length >= this.constants.base_id.length;
  }
  get f_composeMaterial(): number {
    const firstGrade = GameManager.cvo.f_getShenwenBase().f_getInfo(this.constants.base_id[0]);
    const quality = GameManager.cvo.f_getShenwenQuality().f_getInfo(firstGrade?.$_quality ?? 0);
    return quality?.$_material[0]?.$_baseId ?? 0;
  }
  private get constants() {
    return GameManager.cvo.f_getShenwenConst().getInfo();
  }

  // Power

  /** Returns the power that a kind of rune adds to its wearer. */
  f_shenwenPower(kind: number): number {
    return this.f_shenwenPower2(this.f_shenwenInfoArr[kind]);
  }
  f_shenwenPower2(rune: ShenwenInfo | undefined): number {
    if (!rune) return 0;
    const basePower = GameManager.cvo.f_getItem().f_getCvo(rune.$_itemId)?.$_attr.f_fight ?? 0;
    return basePower + this.f_qianghuaPower(rune) + this.f_jiePower(rune) + this.f_xilianPower(rune);
  }
  /** Power from strengthening. */
  f_qianghuaPower({ base, $_strengLv }: ShenwenInfo): number {
    return scaledPower(base?.$_strengAttr, GameManager.cvo.f_getShenwenStreng().f_getInfo($_strengLv));
  }
  /** Power from ranks. Like the power from strengthening, it is calculated from `$_strengAttr`. */
  f_jiePower({ base, $_jieLv }: ShenwenInfo): number {
    return scaledPower(base?.$_strengAttr, GameManager.cvo.f_getShenwenLV().f_getInfo($_jieLv));
  }
  /** Power from rolled attributes. */
  f_xilianPower({ $_xilianInfo }: ShenwenInfo): number {
    return $_xilianInfo.reduce(
      (sum, { row, $_value }) => sum + (row ? Math.floor((row.$_attr.f_fight * $_value) / row.$_attrNum) : 0),
      0,
    );
  }

  // Attributes

  f_getQianghuaAttr(kind: number, attribute: number, level = 0): number {
    return this.f_getQianghuaAttr2(this.f_shenwenInfoArr[kind], attribute, level);
  }
  /** Returns the value that strengthening adds to an attribute at a level. Level 0 means the rune's present level. */
  f_getQianghuaAttr2(rune: ShenwenInfo | undefined, attribute: number, level = 0): number {
    if (!attribute || !rune) return 0;
    const row = GameManager.cvo.f_getShenwenStreng().f_getInfo(level || rune.$_strengLv);
    return scaledValue(rune.base?.$_strengAttr, attribute, row);
  }
  f_getShengjieAttr(kind: number, attribute: number, rank = 0, item = 0): number {
    return this.f_getShengjieAttr2(this.f_shenwenInfoArr[kind], attribute, rank, item);
  }
  /**
   * Returns the value that a rank adds to an attribute. Rank 0 means the rune's present rank. Pass the `item` of
   * another grade to get the value for that grade.
   */
  f_getShengjieAttr2(rune: ShenwenInfo | undefined, attribute: number, rank = 0, item = 0): number {
    if (!attribute || !rune) return 0;
    const row = GameManager.cvo.f_getShenwenLV().f_getInfo(rank || rune.$_jieLv);
    const base = item ? GameManager.cvo.f_getShenwenBase().f_getInfo(item) : rune.base;
    return scaledValue(base?.$_lvUpAttr, attribute, row);
  }

  // Possible upgrades. With `show`, these methods also tell the player why an upgrade is not possible

  /** Experience of all strengthening items that the player has. */
  get heldExp(): number {
    const items = models.f_getItems();
    return [...this.constants.strength_loss].reduce((sum, [item, exp]) => sum + items.f_getSelfCount(item) * exp, 0);
  }
  /**
   * Returns true if the player has enough experience and coins for `count` levels after `level`. `exp` is the
   * experience for the levels that have been checked already; `coins` is the money left after them.
   */
  f_qianghuaIsEnoughUp(level: number, count = 1, show = false, exp = 0, coins = models.$_role?.f_coin ?? 0): boolean {
    const table = GameManager.cvo.f_getShenwenStreng();
    const next = table.f_getInfo(level + 1);
    if (!table.f_getInfo(level + count) || !next) {
      if (show) FloatMsg.f_show(word('shenwenIV36'));
      return false;
    }
    const needed = exp + next.exp;
    const cost = next.$_material?.num ?? 0;
    if (needed > this.heldExp) {
      if (show) this.showMissingExp(needed);
      return false;
    }
    if (cost > coins) {
      if (show) new GainLossVO(`item,${MoneyConst.$_ITEM_COIN},${cost}`).f_isEnough(true);
      return false;
    }
    return count === 1 || this.f_qianghuaIsEnoughUp(level + 1, count - 1, show, needed, coins - cost);
  }
  private showMissingExp(needed: number): void {
    const [item] = this.constants.strength_loss.keys();
    const row = GameManager.cvo.f_getItem().f_getCvo(item);
    if (row) controls.$_items.f_showItemTips2(row);
    FloatMsg.f_show(word('shenwenIV46', needed));
  }
  /** Returns true if the grade of the rune allows `count` more strengthening levels. */
  f_isCanQianghua(kind: number, count = 1, show = false): boolean {
    if (!kind) {
      if (show) FloatMsg.f_show(word('shenwenIV45'));
      return false;
    }
    const rune = this.f_shenwenInfoArr[kind];
    if (!rune) return false;
    const { base } = rune;
    if (base && rune.$_strengLv + count - 1 < base.$_maxStreng) return true;
    if (show) FloatMsg.f_show(base?.next ? word('shenwenIV1', base.next.$_grade) : word('shenwenIV36'));
    return false;
  }
  /** Returns the coins for `count` levels after `level`, or undefined if there are not that many levels. */
  f_getNeedCoin(level: number, count: number, sum = 0): number | undefined {
    if (!count) return sum;
    const row = GameManager.cvo.f_getShenwenStreng().f_getInfo(level + 1);
    return row && this.f_getNeedCoin(level + 1, count - 1, sum + (row.$_material?.num ?? 0));
  }
  /** Returns `NextUpgrade.RANK` until the rune has all ranks of its grade, then `NextUpgrade.GRADE`. */
  f_getShengjieState(kind: number): number {
    const rune = this.f_shenwenInfoArr[kind];
    return rune?.base && rune.$_jieLv >= rune.base.$_maxLv ? NextUpgrade.GRADE : NextUpgrade.RANK;
  }
}

const isSameRoll = (a: XilianInfo, b: XilianInfo): boolean =>
  a.$_type === b.$_type && a.$_value === b.$_value && a.$_tempType === b.$_tempType && a.$_tempValue === b.$_tempValue;

/** The row of a level or rank. `$_ratio` is per 10,000. */
type ScalingRow = { $_ratio: number } | undefined;
const scaledPower = (attributes: AttrVO | undefined, row: ScalingRow): number =>
  Math.floor(((row?.$_ratio ?? 0) * (attributes?.f_fight ?? 0)) / FULL_RATE);
const scaledValue = (attributes: AttrVO | undefined, attribute: number, row: ScalingRow): number =>
  Math.ceil(((attributes?.f_getAttrValue(attribute) ?? 0) * (row?.$_ratio ?? 0)) / FULL_RATE);
