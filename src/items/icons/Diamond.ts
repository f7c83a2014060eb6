import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { Label } from '../../engine';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { DateUtil_T } from '../../framework/util/DateUtil_T';
import type { JingLingInfo } from '../../growth/spirits/records';
import { ItemsConst } from '../stores/ItemsConst';
import type { ItemsModelInfo } from '../stores/ItemsModelInfo';
import { ItemsCVO } from '../stores/tables';
import { showItemInfoTips } from '../tips/showItemInfoTips';
import { BackedText } from './BackedText';
import { BaseDiamond } from './BaseDiamond';

const { $_DRAW_QH, $_DRAW_JINGLING, $_DRAW_JL, $_DRAW_BAOWU_SKILL } = BaseDiamond;
const SECONDS_PER_DAY = 86_400;
/** First position of the assistants. */
const FIRST_ASSISTANT_POSITION = 11;

/** Picture of the tag, and its offset from the top left corner of the item's picture. */
type Tag = readonly [source: string, x: number, y: number];

/** The icon of an owned item or a spirit, with its level and refinement, and a tag if it is in use. */
export class Diamond extends BaseDiamond {
  static f_showItemInfoTips = showItemInfoTips;

  declare $_info: ItemsModelInfo | null;
  declare private shownItemId: number;
  declare $_jingLingInfo: JingLingInfo | null;
  declare $_showTag: boolean;
  /** If true, the tag shows the word 羁绊 (bond). */
  declare $_isJiban: boolean;
  /** If true, the level is hidden. */
  declare $_hideQh: boolean;
  /** If true, the refinement level is hidden. */
  declare $_hideJl: boolean;
  /** If true, the tip offers the actions for items in the bag. */
  declare $_isBagTips: boolean;
  /** If true, a tap opens the tip for the table row, even if that differs from the tip of an owned item. */
  declare hasRowTip: boolean;

  /** The level. */
  declare protected $_qhTxt: BackedText;
  /** The refinement level. */
  declare protected $_jlTxt: BackedText;
  /** The short text on a treasure skill (an item for the sockets of treasures). */
  declare protected $_bsTxt: BackedText;
  /** Number of days that a temporary costume lasts. */
  declare protected $_timeTxt: Label | null;

  override f_start(): void {
    this.$_isBagTips = false;
    this.resetInfo();
    super.f_start();
    const text = () => new BackedText(this.$_txtLayer, this.$_commonLayer1);
    this.$_qhTxt = text();
    this.$_jlTxt = text();
    this.$_bsTxt = text();
    this.$_timeTxt = null;
  }
  private resetInfo(): void {
    this.$_info = null;
    this.shownItemId = 0;
    this.$_jingLingInfo = null;
    this.$_showTag = false;
    this.$_isJiban = false;
    this.$_hideQh = false;
    this.$_hideJl = false;
    this.hasRowTip = false;
  }

  // Contents

  get f_info(): ItemsModelInfo | null {
    return this.$_info;
  }
  /**
   * Setting the same object again redraws the icon only if its item id has changed. For other changes call
   * `f_invalidQh` or `f_invalidJl`.
   */
  set f_info(v: ItemsModelInfo | null | undefined) {
    const info = v ?? null;
    if (info?.f_isJinglingGroup()) {
      this.f_jingLing = models.f_getJingLing().f_createInfoByJingLingId(info.cvo?.$_objBase ?? 0);
      return;
    }
    if (info === this.$_info && (info?.f_base_id ?? 0) === this.shownItemId) return;
    if (!info) this.f_clear();
    this.$_jingLingInfo = null;
    this.$_info = info;
    this.shownItemId = info?.f_base_id ?? 0;
    if (info) {
      this.cvo = info.cvo;
      this.f_invalidate(InvalidationType_T.$_DATA);
    }
    if (this.$_isCount) this.f_setCount(info?.$_quantity ?? 0, this.$_countFormat);
  }
  override get cvo(): ItemsCVO | null {
    return super.cvo;
  }
  /** Sets the table row. If the owned item (`f_info`) has another row, the icon forgets it. */
  override set cvo(v: ItemsCVO | number | null | undefined) {
    const id = typeof v === 'number' ? v : v?.id;
    if (id !== this.$_info?.f_base_id) {
      this.$_info = null;
      this.shownItemId = 0;
    }
    this.$_jingLingInfo = null;
    super.cvo = v;
  }
  get f_jingLing(): JingLingInfo | null {
    return this.$_jingLingInfo;
  }
  set f_jingLing(v: JingLingInfo | null | undefined) {
    if (!v) {
      this.f_clear();
      return;
    }
    this.f_hideThing();
    this.$_jingLingInfo = v;
    // Set the row immediately, because a pending redraw would otherwise find no item and clear the icon.
    this.$_cvo = rowOf(v);
    this.f_invalidate($_DRAW_JINGLING);
  }
  override f_setData(info: unknown): void {
    this.f_info = info as ItemsModelInfo;
  }
  // Lists call these methods if the icon is a cell. It cannot be selected.
  f_getSelected(): boolean {
    return false;
  }
  f_setSelected(_v: boolean): void {}
  f_setSelector(_v: unknown): void {}

  /** If true, a tag is shown while the item is in use. */
  set f_isShowTag(v: boolean) {
    this.$_showTag = v;
  }
  f_setIsJiban(v: boolean): void {
    this.$_isJiban = v;
    this.$_showTag = v;
  }
  get f_hideQh(): boolean {
    return this.$_hideQh;
  }
  set f_hideQh(v: boolean) {
    this.$_hideQh = v;
    this.f_invalidQh();
  }
  get f_hideJl(): boolean {
    return this.$_hideJl;
  }
  set f_hideJl(v: boolean) {
    this.$_hideJl = v;
    this.f_invalidJl();
  }
  /** Call when the level of the item has changed. */
  f_invalidQh(): void {
    this.f_invalidate($_DRAW_QH);
  }
  /** Call when the item has been refined. */
  f_invalidJl(): void {
    this.f_invalidate($_DRAW_JL);
  }
  f_getQhValue(): number {
    return this.$_info?.f_level ?? 0;
  }
  f_getJlValue(): number {
    return this.$_info && !this.$_info.f_isHeroGroup() ? this.$_info.f_refine : 0;
  }
  f_isShowRed(): boolean {
    return false;
  }
  override f_getShowStar(): number {
    if (!this.$_cvo) return 0;
    if (this.$_showStar) return this.$_showStar;
    return this.$_info?.f_isHeroGroup() ? this.$_info.f_getStar() : this.$_cvo.f_baseStar;
  }

  // Drawing

  override f_draw(): void {
    super.f_draw();
    const isAll = this.f_isInvalid(InvalidationType_T.$_DATA) && !!this.$_cvo;
    if (isAll) {
      this.f_drawTag();
      this.f_drawRed();
      this.drawTime();
    }
    if (isAll || this.f_isInvalid($_DRAW_QH)) this.f_drawQh();
    if (this.f_isInvalid($_DRAW_JINGLING)) this.f_drawJingLing();
    if (isAll || this.f_isInvalid($_DRAW_JL)) this.f_drawJl();
    if (isAll || this.f_isInvalid($_DRAW_BAOWU_SKILL)) this.f_drawBaowuSkill();
  }

  f_drawTag(): void {
    const [source = null, dx = 0, dy = 0] = this.tag ?? [];
    const { x, y } = this.box;
    this.mark('$_tagImg', source, x + dx, y + dy, this.$_tagLayer);
  }
  private get tag(): Tag | undefined {
    const { $_info: info } = this;
    if (!this.$_showTag || !info?.cvo) return undefined;
    if (this.$_isJiban) return ['comN2_diamond_qingyuan_png', 28, -9];
    if (info.f_isShenwen()) return isRuneInUse(info.f_base_id) ? ['shenwen_shiyongzhong_png', -7, -5] : undefined;
    if (info.pos <= 0) return undefined;
    const using = 'comN2_diamond_using_png';
    switch (info.cvo.$_group) {
      case ItemsConst.$_GROUP_HERO: {
        const { width, height } = this.box;
        const source = info.pos >= FIRST_ASSISTANT_POSITION ? 'comN2_diamond_zhuzhan_png' : 'comN2_diamond_duiwu_png';
        return [source, width - 47, height - 47];
      }
      case ItemsConst.$_GROUP_ZHANLING:
        return [using, -17, -10];
      case ItemsConst.$_GROUP_EQUIP:
      case ItemsConst.$_GROUP_JINGLING_EQUIP:
        return [using, -7, -5];
      default:
        return undefined;
    }
  }
  f_drawRed(): void {
    const { x, y, width } = this.box;
    this.mark('$_redImg', this.f_isShowRed() && Pic.RED, x + width - 11, y - 15, this.$_tagLayer);
  }
  private drawTime(): void {
    const seconds = this.$_info?.cvo?.f_agingDressTime ?? 0;
    this.mark('$_timeBack', seconds > 0 && 'comN1_item_time_png', 15, 12);
    this.$_timeTxt?.removeFromParent();
    if (!seconds) return;
    const box = { x: 25, y: 14, width: 40, height: 16, wordWrap: false };
    this.$_timeTxt ??= Object.assign(new Label(), { ...box, size: 16, textColor: 0xffffff });
    this.$_timeTxt.text = `${seconds / SECONDS_PER_DAY}${DateUtil_T.$_LANG_TIAN}`;
    this.$_txtLayer.addChild(this.$_timeTxt);
  }

  f_drawQh(): void {
    const { $_info: info, $_qhTxt: text } = this;
    const level = this.f_getQhValue();
    const isHero = info?.f_isHeroGroup();
    if (this.$_hideQh || !info || !(isHero ? level > 1 : info.f_isEqmGroup() && level > 0)) {
      text.hide();
      return;
    }
    const { x, y, width } = this.box;
    text.show(isHero ? `${level}` : `+${level}`);
    text.move(isHero ? x + width - text.width - 2 : x, y);
  }
  f_drawJl(): void {
    const { $_jlTxt: text } = this;
    const level = this.f_getJlValue();
    if (this.$_hideJl || !this.$_info?.f_isEqmGroup() || level <= 0) {
      text.hide();
      return;
    }
    const { x, y, width, height } = this.box;
    text.show(`+${level}`);
    text.move(x + Math.floor((width - text.width) / 2), y + height - text.height);
  }
  f_drawBaowuSkill(): void {
    const { $_cvo: cvo, $_bsTxt: text } = this;
    if (cvo?.$_group !== ItemsConst.$_GROUP_BAOWU_SKILL || !cvo.$_formShowStr) {
      text.hide();
      return;
    }
    const { x, y, width } = this.box;
    text.show(cvo.$_formShowStr);
    text.move(x + width - text.width - 2, y);
  }
  f_drawJingLing(): void {
    const spirit = this.$_jingLingInfo;
    if (!spirit) return;
    this.$_cvo = rowOf(spirit);
    this.f_drawBack();
    this.f_drawIcon();
    if (spirit.num > 1) this.$_count = spirit.num;
    // `num` is only meant for this icon, but several icons can use the same `spirit` object. So reset `num`.
    spirit.num = 1;
    this.f_drawCount();
  }

  // Taps

  override f_showTip(): void {
    if (!this.$_cvo) return;
    if (this.$_isItemTips || this.hasRowTip) super.f_showTip();
    else showItemInfoTips(this.$_cvo, this.$_info, this.$_count || 1, this.$_roleName, this.$_isBagTips);
  }

  // Release

  override f_clear(): void {
    super.f_clear();
    this.hideTexts();
    this.resetInfo();
  }
  /** Removes the marks and texts of the previous item. The settings of the icon are kept. */
  private f_hideThing(): void {
    this.removeMarks();
    this.$_cntTxt.hide();
    this.$_starList?.f_updateStar(0);
    this.hideTexts();
    this.$_info = null;
    this.shownItemId = 0;
  }
  private hideTexts(): void {
    for (const text of [this.$_qhTxt, this.$_jlTxt, this.$_bsTxt]) text.hide();
    this.$_timeTxt?.removeFromParent();
  }
  override f_disposeSelf(): void {
    super.f_disposeSelf();
    this.hideTexts();
    this.resetInfo();
    this.$_isBagTips = false;
  }
}

/** Returns an item row that describes the spirit. */
function rowOf({ id, cvo }: JingLingInfo): ItemsCVO {
  return Object.assign(new ItemsCVO(), {
    $_quality: cvo?.$_quality ?? 0,
    $_imgId1: cvo?.$_iconId ?? 0,
    $_group: ItemsConst.$_GROUP_JINGLING,
    $_mapId: id,
    $_objBase: id,
  });
}

function isRuneInUse(item: number): boolean {
  const row = GameManager.cvo.f_getShenwenBase().f_getInfo(item);
  return !!row && !!models.f_getShenwen().f_shenwenInfoArr[row.$_index]?.$_wearPos;
}
