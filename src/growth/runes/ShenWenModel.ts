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
import { EventFunManager } from '../../framework/EventFunManager';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import type { AttrVO } from '../../hero/attributes/AttrVO';
import { RedId } from '../../home/red/RedId';
import { MoneyConst } from '../../items/money/MoneyConst';
import { ItemsEvent } from '../../items/stores/ItemsConst';
import { ShenwenInfo, type XilianInfo } from './records';
import { ShenwenEvent, Step, Way } from './ShenwenConst';
import { ShenwenRedPoint } from './ShenwenRedPoint';

/**
 * A roll can give the same result again, but not this often in a row. More repetitions mean that the server has refused.
 */
const MAX_REPEATS = 3;

/** The player's runes. */
export class ShenWenModel extends BaseModel_T {
  /** By kind. Index 0 contains a placeholder for positions without a rune. */
  declare $_shenwenInfoArr: (ShenwenInfo | undefined)[];
  declare $_presumeId: number;
  /** Settings for automatic re-rolling: whether it is on, and whether it stops at a good roll or at a better one. */
  declare $_xilianTips: { isAuto: number; quality: number; higher: number };
  // State of the rune screen: battle position, kind of its rune, and selected slot for a rolled attribute
  declare $_curHero: number;
  declare $_curShenwenPos: number;
  declare $_curXilian: number;
  /** By kind, true if the player has seen that the rune can be re-rolled. */
  declare $_haveOpenXilian: Record<number, boolean>;
  // A rune to put on as soon as it has been composed
  declare $_autoWearPos: number;
  declare $_autoWearItem: number;
  /** Slot to re-roll as it was before the last request, and the number of responses in a row that have not changed it. */
  declare private slotBefore: XilianInfo | undefined;
  declare private repeatedRolls: number;
  // An item that raises a rune to a quality immediately
  declare $_zhishengItemId: number;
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
    this.repeatedRolls = 0;
    this.$_zhishengItemId = this.$_zhishengQuality = 0;
  }
  override f_afterLogin(): void {
    // A new hero in the line-up may be able to wear a rune.
    for (const event of [ItemsEvent.$_ITEM_UPDATE_EVENT, ItemsEvent.$_HERO_UPDATE_EVENT]) {
      EventFunManager.f_addFun(models.f_getItems(), event, this.f_invalidateRed, this);
    }
    EventFunManager.f_addFun(models.$_roleDispatcher, RoleEvent.$_UPDATE_COIN, this.f_invalidateRed, this);
  }
  override f_newLevel(): void {
    this.f_invalidateRed();
  }

  // Red dots

  f_invalidateRed(): void {
    this.f_invalidate(InvalidationType_T.$_DATA);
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
  /** Creates the runes from the items in the bag, until the server has sent them. */
  f_getShenwenInfoByBag(): void {
    for (const { f_base_id } of models.f_getItems().f_getBagStore().f_getEquipList()) {
      const kind = GameManager.cvo.f_getShenwenBase().f_getInfo(f_base_id)?.$_index;
      if (kind) this.$_shenwenInfoArr[kind] ??= this.f_initInfoByBag(f_base_id);
    }
  }
  f_initInfoByBag($_itemId: number): ShenwenInfo {
    const line = new ShenwenInfo({ $_itemId });
    return ShenwenInfo.f_place(line) ?? line;
  }
  f_getPresumeShenwenInfo(): ShenwenInfo {
    return new ShenwenInfo({ $_itemId: this.$_presumeId });
  }
  get owned(): ShenwenInfo[] {
    return this.f_shenwenInfoArr.flatMap((line) => (line?.pos ? line : []));
  }
  f_updateSingleInfo(line: ShenwenInfo): void {
    this.f_shenwenInfoArr[0] ??= this.f_getPresumeShenwenInfo();
    this.$_shenwenInfoArr[line.pos] = line;
    models.red.f_follow(this);
    this.raise(ShenwenEvent.$_UPDATE_SINGLE_INFO, line.$_itemId);
  }
  private runeOf(item: number): ShenwenInfo | undefined {
    const base = GameManager.cvo.f_getShenwenBase().f_getInfo(item);
    return base && this.f_shenwenInfoArr[base.$_index];
  }
  /** Call before a slot is rolled. `slot` is 1-based. */
  rememberSlot(item: number, slot: number): void {
    this.slotBefore = this.runeOf(item)?.$_xilianInfo[slot - 1];
  }
  /** Stores a rolled slot. `way` is one of `Way`, as in the request. A refused request returns the slot unchanged. */
  takeRoll(item: number, slot: XilianInfo, way: number): void {
    const rune = this.runeOf(item);
    if (!rune) return;
    rune.$_xilianInfo[slot.$_index - 1] = slot;
    this.repeatedRolls = this.slotBefore && isSameRoll(this.slotBefore, slot) ? this.repeatedRolls + 1 : 0;
    const isAuto = !!this.$_xilianTips.isAuto && way === Way.PLAIN;
    if (this.repeatedRolls >= (isAuto ? MAX_REPEATS : 1)) {
      this.repeatedRolls = 0;
      FloatMsg.f_show(word('runeNothingNew'));
      this.f_xilianResult(slot);
      return;
    }
    if (!slot.$_type) {
      // An empty slot can accept any roll. Do not accept again after accepting: a refusal returns the slot unchanged,
      // which would cause an endless loop.
      if (slot.$_tempType && way !== Way.ACCEPT) {
        controls.$_shenwen.f_xilian(item, slot.$_index, Way.ACCEPT);
        return;
      }
      if (!slot.$_tempType) return;
    }
    if (isAuto) this.raise(ShenwenEvent.$_XILIAN_AUTO, slot);
    else this.f_xilianResult(slot);
  }
  f_xilianResult(hole: XilianInfo): void {
    this.raise(ShenwenEvent.$_XILIAN_RESULT, hole);
    // If the re-roll dialog has been closed before the response, the rune screen must be updated from here.
    if (!Manager_T.$_view.f_isOpenning(ViewId.SHENWEN_XILIAN)) this.raise(ShenwenEvent.$_UPDATE_SINGLE_INFO);
  }
  /** Puts on a rune that was composed for a position, once it exists. */
  wearComposed({ $_itemId }: ShenwenInfo): void {
    const { $_autoWearPos, $_autoWearItem } = this;
    if (!$_autoWearPos || $_itemId !== $_autoWearItem) return;
    this.$_autoWearPos = this.$_autoWearItem = 0;
    controls.$_shenwen.f_wear($_autoWearPos, $_itemId);
  }
  /** Returns the kind of rune at a battle position, 0 for none. */
  f_getPosByWearpos(position: number): number {
    return this.f_shenwenInfoArr.find((line) => line?.$_wearPos === position)?.pos ?? 0;
  }

  f_isOpen(): boolean {
    return OpenCVO.f_isOpenOne(this.labels.open_id);
  }
  /** True if the player owns a rune of every kind. */
  f_getIsAllActive(): boolean {
    return this.owned.length >= this.labels.base_id.length;
  }
  get f_composeMaterial(): number {
    const first = GameManager.cvo.f_getShenwenBase().f_getInfo(this.labels.base_id[0]);
    const quality = GameManager.cvo.f_getShenwenQuality().f_getInfo(first?.$_quality ?? 0);
    return quality?.$_material[0]?.$_baseId ?? 0;
  }
  private get labels() {
    return GameManager.cvo.f_getShenwenConst().getInfo();
  }

  // Power

  f_shenwenPower(kind: number): number {
    return this.f_shenwenPower2(this.f_shenwenInfoArr[kind]);
  }
  f_shenwenPower2(line: ShenwenInfo | undefined): number {
    if (!line) return 0;
    const own = GameManager.cvo.f_getItem().f_getCvo(line.$_itemId)?.$_attr.f_fight ?? 0;
    return own + this.f_qianghuaPower(line) + this.f_jiePower(line) + this.f_xilianPower(line);
  }
  f_qianghuaPower({ base, $_strengLv }: ShenwenInfo): number {
    return shareOf(base?.$_strengAttr, GameManager.cvo.f_getShenwenStreng().f_getInfo($_strengLv));
  }
  f_jiePower({ base, $_jieLv }: ShenwenInfo): number {
    return shareOf(base?.$_strengAttr, GameManager.cvo.f_getShenwenLV().f_getInfo($_jieLv));
  }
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
  /** Returns what strengthening adds at a level. 0 stands for the current level. */
  f_getQianghuaAttr2(line: ShenwenInfo | undefined, attribute: number, level = 0): number {
    if (!attribute || !line) return 0;
    const row = GameManager.cvo.f_getShenwenStreng().f_getInfo(level || line.$_strengLv);
    return partOf(line.base?.$_strengAttr, attribute, row);
  }
  f_getShengjieAttr(kind: number, attribute: number, level = 0, item = 0): number {
    return this.f_getShengjieAttr2(this.f_shenwenInfoArr[kind], attribute, level, item);
  }
  /** Returns what a rank adds. `item` selects the grade of another item. */
  f_getShengjieAttr2(line: ShenwenInfo | undefined, attribute: number, level = 0, item = 0): number {
    if (!attribute || !line) return 0;
    const row = GameManager.cvo.f_getShenwenLV().f_getInfo(level || line.$_jieLv);
    const base = item ? GameManager.cvo.f_getShenwenBase().f_getInfo(item) : line.base;
    return partOf(base?.$_lvUpAttr, attribute, row);
  }

  // Possible upgrades. With `show`, the player is told why not

  /** Experience of all strengthening items that the player has. */
  get heldExp(): number {
    const items = models.f_getItems();
    return [...this.labels.strength_loss].reduce((sum, [item, exp]) => sum + items.f_getSelfCount(item) * exp, 0);
  }
  /** Returns whether experience and coins are enough for `count` levels after `level`. */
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
    const [item] = this.labels.strength_loss.keys();
    const row = GameManager.cvo.f_getItem().f_getCvo(item);
    if (row) controls.$_items.f_showItemTips2(row);
    FloatMsg.f_show(word('shenwenIV46', needed));
  }
  /** Returns whether the grade of the rune allows `count` more levels. */
  f_isCanQianghua(kind: number, count = 1, show = false): boolean {
    if (!kind) {
      if (show) FloatMsg.f_show(word('shenwenIV45'));
      return false;
    }
    const line = this.f_shenwenInfoArr[kind];
    if (!line) return false;
    const { base } = line;
    if (base && line.$_strengLv + count - 1 < base.$_maxStreng) return true;
    if (show) FloatMsg.f_show(base?.next ? word('shenwenIV1', base.next.$_grade) : word('shenwenIV36'));
    return false;
  }
  /** Returns the coins for `count` levels after `level`. Undefined if the table does not contain that many levels. */
  f_getNeedCoin(level: number, count: number, sum = 0): number | undefined {
    if (!count) return sum;
    const row = GameManager.cvo.f_getShenwenStreng().f_getInfo(level + 1);
    return row && this.f_getNeedCoin(level + 1, count - 1, sum + (row.$_material?.num ?? 0));
  }
  /** Returns the next possible upgrade, one of `Step`. */
  f_getShengjieState(kind: number): number {
    const line = this.f_shenwenInfoArr[kind];
    return line?.base && line.$_jieLv >= line.base.$_maxLv ? Step.QUALITY : Step.LEVEL;
  }
}

const isSameRoll = (a: XilianInfo, b: XilianInfo): boolean =>
  a.$_type === b.$_type && a.$_value === b.$_value && a.$_tempType === b.$_tempType && a.$_tempValue === b.$_tempValue;
type Rated = { $_ratio: number } | undefined;
const shareOf = (bag: AttrVO | undefined, row: Rated): number =>
  Math.floor(((row?.$_ratio ?? 0) * (bag?.f_fight ?? 0)) / FULL_RATE);
const partOf = (bag: AttrVO | undefined, attribute: number, row: Rated): number =>
  Math.ceil(((bag?.f_getAttrValue(attribute) ?? 0) * (row?.$_ratio ?? 0)) / FULL_RATE);
