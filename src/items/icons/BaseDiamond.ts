import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { GameUtil } from '../../core/role/GameUtil';
import { type Container, EventType, Image, type TouchEvent } from '../../engine';
import type { Animation_T } from '../../framework/anim/Animation_T';
import { type CallBack, type CallBackInfo_T, replaceCallback } from '../../framework/CallBackInfo_T';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { Manager_T } from '../../framework/Manager_T';
import type { ImageRemote_T } from '../../framework/ui/layered/ImageRemote_T';
import { clearParts, View_T } from '../../framework/ui/layered/View_T';
import { AlignType_T } from '../../framework/ui/widgets/looks/AlignType_T';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import type { DisplayLongClick_T } from '../../framework/ui/widgets/parts/DisplayLongClick_T';
import { StringUtil_T } from '../../framework/util/StringUtil_T';
import { HeroConst } from '../../hero/cards/HeroConst';
import { HeroStarList } from '../../hero/cards/HeroStarList';
import { ItemsConst } from '../stores/ItemsConst';
import type { ItemsControl } from '../stores/ItemsControl';
import type { ItemsCVO } from '../stores/tables';
import { BackedText } from './BackedText';

/** An entry of a list of rewards, costs or owned items. A plain number is an item id. */
export type ItemEntry = Parameters<ItemsControl['f_setUIData']>[1] | number;

export type CountAlign = 'left' | 'center' | 'right';

const EMPTY_BACK = 'comN2_diamond_png';
/** Lowest quality with a coloured background. */
const LOWEST_COLORED_QUALITY = 2;
const FIXED_MARKS: ReadonlySet<string> = new Set(['$_locationImg', '$_soulHeroImg', '$_itemGl', '$_redImg']);

/**
 * The icon of an item with its count and marks. It shows a row of the item table; the subclass `Diamond` shows an owned
 * item. README.md in this folder tells which class or skin part to use.
 *
 * The layers can be placed in groups that many icons share, so that all backgrounds are below all pictures and all
 * texts are on top.
 */
export class BaseDiamond extends View_T {
  static readonly W = 98;
  static readonly H = 103;
  // Flags for `f_invalidate`, to redraw only one part of the icon
  /** The level. */
  static readonly $_DRAW_QH = 1;
  /** The spirit. */
  static readonly $_DRAW_JINGLING = 2;
  /** The refinement level. */
  static readonly $_DRAW_JL = 4;
  /** The short text on a treasure skill (an item for the sockets of treasures). */
  static readonly $_DRAW_BAOWU_SKILL = 8;
  protected static readonly DRAW_COUNT = 16;

  // The layers, from bottom to top
  declare $_commonLayer: Container;
  declare $_iconLayer: Container;
  declare $_commonLayer1: Container;
  declare $_txtLayer: Container;
  declare $_tagLayer: Container;
  /** Position of the background. Subclasses change it in `f_initLayer`. */
  declare $_offsetX: number;
  declare $_offsetY: number;

  declare $_cvo: ItemsCVO | null;
  declare $_count: number;
  declare $_isCount: boolean;
  declare $_countFormat: string | null;
  declare $_showMinCnt: number;
  declare $_cntAlign: CountAlign | null;
  declare private isCountTop: boolean;
  declare $_showStar: number;
  declare $_gray: boolean;
  declare $_heroSelect: boolean;
  declare private isHelp: boolean;
  declare $_isShowTip: boolean;
  declare $_isItemTips: boolean;
  /** Name of the player who owns the hero, for the tip. */
  declare $_roleName: string | null;
  declare $_isHero: boolean;
  declare $_camp: number;
  declare $_isMonster: boolean;
  declare $_kuangAniName: string;
  declare $_clickCallback: CallBackInfo_T | null;
  declare $_longClick: DisplayLongClick_T | null;

  declare $_back: Image;
  declare $_icon: ImageRemote_T;
  /** Small pictures on the icon, such as the mark of a fragment, by name. They are created when first needed. */
  declare private marks: Map<string, Image>;
  declare protected $_cntTxt: BackedText;
  declare $_starList: HeroStarList | null;
  declare $_effAni: Animation_T | null;
  declare $_kuangAni: Animation_T | null;

  override f_initLayer(): void {
    this.$_offsetX = 0;
    this.$_offsetY = 0;
    this.$_commonLayer = this.f_createLayer();
    this.$_iconLayer = this.f_createLayer();
    this.$_commonLayer1 = this.f_createLayer();
    this.$_txtLayer = this.f_createLayer();
    this.$_tagLayer = this.f_createLayer();
  }
  override f_start(): void {
    this.marks = new Map();
    this.$_cvo = null;
    this.$_count = 0;
    this.$_isCount = false;
    this.$_countFormat = null;
    this.$_showMinCnt = 0;
    this.$_isShowTip = false;
    this.$_isHero = false;
    this.$_camp = 0;
    this.$_isMonster = false;
    this.$_kuangAniName = '';
    this.$_clickCallback = null;
    this.$_longClick = null;
    this.$_starList = null;
    this.$_effAni = null;
    this.$_kuangAni = null;
    this.$_cntAlign = null;
    this.isCountTop = false;
    this.resetLook();
    super.f_start();
    this.$_width = BaseDiamond.W;
    this.$_height = BaseDiamond.H;
    this.$_cntTxt = new BackedText(this.$_txtLayer, this.$_commonLayer1, false);
    this.$_back = this.$_commonLayer.addChild(new Image());
    this.$_icon = Manager_T.$_component.f_createImageRemote();
    this.$_icon.$_isChangeClear = true;
    this.$_iconLayer.addChild(this.$_icon.f_layers[0]);
    this.showBack(EMPTY_BACK, BaseDiamond.H);
    this.$_commonLayer.on(EventType.TOUCH_TAP, this.f_click, this);
    this.updateTouch();
  }
  private resetLook(): void {
    this.$_showStar = 0;
    this.$_gray = false;
    this.$_heroSelect = false;
    this.isHelp = false;
    this.$_isItemTips = false;
    this.$_roleName = null;
  }

  // Contents

  get cvo(): ItemsCVO | null {
    return this.$_cvo;
  }
  /** Sets the item by row or id. Null empties the icon. */
  set cvo(v: ItemsCVO | number | null | undefined) {
    const cvo = (typeof v === 'number' ? GameManager.cvo.f_getItem().f_getCvo(v) : v) ?? null;
    if (cvo === this.$_cvo) return;
    this.$_cvo = cvo;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  get f_itemBase(): number {
    return this.$_cvo?.id ?? 0;
  }
  /** Shows an entry of a list of rewards, costs or owned items, with its count. */
  f_setUIData(entry: ItemEntry): void {
    if (typeof entry === 'number') this.cvo = entry;
    else controls.$_items.f_setUIData(this, entry);
  }
  /** Called if the icon is a cell of a list. Subclasses show the entry. */
  f_setData(_entry: unknown): void {}
  f_clearData(): void {
    this.f_clear();
  }

  get f_count(): number {
    return this.$_count;
  }
  set f_count(v: number) {
    this.$_count = v;
    this.f_invalidate(BaseDiamond.DRAW_COUNT);
  }
  /**
   * Sets the count and makes it visible. From then on, the icon also shows counts that are set with `f_count`. Counts
   * below `minimum` stay hidden. `format` is markup with "{0}" for the count.
   */
  f_setCount(count: number, format: string | null = null, minimum = this.$_showMinCnt): void {
    this.$_isCount = true;
    this.$_countFormat = format;
    this.$_showMinCnt = minimum;
    this.f_count = count;
  }
  set f_showMinCnt(v: number) {
    this.$_showMinCnt = v;
    this.f_invalidate(BaseDiamond.DRAW_COUNT);
  }
  f_setCountAlign(align: CountAlign): void {
    this.$_cntAlign = align;
    this.f_invalidate(BaseDiamond.DRAW_COUNT);
  }
  get $_isCountTop(): boolean {
    return this.isCountTop;
  }
  set $_isCountTop(v: boolean) {
    this.isCountTop = v;
    this.f_invalidate(BaseDiamond.DRAW_COUNT);
  }

  /** Shows this number of stars instead of the item's own. */
  f_setStar(star: number): void {
    this.$_showStar = star;
    if (this.$_cvo) this.f_invalidate(InvalidationType_T.$_DATA);
  }
  /** Draws the icon as a hero of this camp, for costs such as "any hero of the camp". 0 means all camps. */
  f_showHeroCamp(camp: number): void {
    this.$_isHero = true;
    this.$_camp = camp;
    if (this.$_cvo) this.f_invalidate(InvalidationType_T.$_DATA);
  }
  f_setMonster(isMonster: boolean): void {
    this.$_isMonster = isMonster;
    if (this.$_cvo) this.f_invalidate(InvalidationType_T.$_DATA);
  }
  /** If true, the icon has the mark of a hero whom another player has lent. */
  get $_isShowHelpImg(): boolean {
    return this.isHelp;
  }
  set $_isShowHelpImg(v: boolean) {
    this.isHelp = v;
    if (this.$_cvo) this.drawHelp();
  }
  /** Sets an effect that plays at the centre of the icon. It appears when the next item is set. */
  f_setAniName(name: string): void {
    this.$_kuangAniName = name;
  }

  /** Scales the icon to fit into the given size. */
  override f_setSize(width: number, height: number): void {
    super.f_setSize(width, height);
    const scale = Math.min(width / BaseDiamond.W, height / BaseDiamond.H);
    this.scaleX = scale;
    this.scaleY = scale;
  }

  // Drawing

  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(InvalidationType_T.$_DATA)) this.f_drawData();
    else if (this.f_isInvalid(BaseDiamond.DRAW_COUNT)) this.f_drawCount();
  }
  f_drawData(): void {
    const { $_cvo } = this;
    if (!$_cvo) {
      this.f_clear();
      return;
    }
    this.f_drawBack();
    this.f_drawIcon();
    this.f_drawCount();
    const { x, y, width } = this.box;
    this.mark('$_clipImg', $_cvo.f_isClip && 'comN2_diamond_suipian_png', x + width - 28, y + 2);
    this.drawHelp();
    this.f_drawCamp();
    this.f_drawStar();
    const isDress = $_cvo.$_group === ItemsConst.$_GROUP_DRESS;
    this.mark('$_dressImg', isDress && 'comN2_diamond_szjb_png', this.$_back.x + 5, y);
    this.f_drawLocation();
    this.drawSoul($_cvo);
    this.$_kuangAni = this.replaceEffect(this.$_kuangAniName, this.$_kuangAni);
    const frame = this.marks.get('$_back2');
    if (frame?.parent) this.$_commonLayer1.setChildIndex(frame, 0);
  }

  /** Position and size of the item's picture, without the background. */
  protected get box(): { x: number; y: number; width: number; height: number } {
    const { x, y, width, height } = this.$_icon;
    return { x, y, width, height };
  }
  /** Shows a mark, or hides it if `source` is empty. `FIXED_MARKS` stay where they were first shown. */
  protected mark(name: string, source: string | false | null, x: number, y: number, layer = this.$_commonLayer1): void {
    let image = this.marks.get(name);
    if (!source) {
      image?.removeFromParent();
      return;
    }
    const isNew = !image;
    image ??= new Image();
    this.marks.set(name, image);
    image.source = source;
    if (isNew || !FIXED_MARKS.has(name)) {
      image.x = x;
      image.y = y;
    }
    if (image.parent !== layer) layer.addChild(image);
  }
  protected removeMarks(): void {
    for (const image of this.marks.values()) image.removeFromParent();
  }

  private showBack(source: string, height: number): void {
    const { $_back } = this;
    $_back.source = source;
    $_back.x = this.$_offsetX;
    $_back.y = this.$_offsetY;
    $_back.width = BaseDiamond.W;
    $_back.height = height;
  }
  /** Returns the quality, which decides the colour of the background. A hero's stars raise it. */
  f_getQuality(): number {
    return this.$_cvo?.f_heroCVO?.f_getQuality(this.f_getShowStar()) ?? this.$_cvo?.f_quality ?? 0;
  }
  protected get isHero(): boolean {
    return this.$_isHero || this.$_cvo?.$_group === ItemsConst.$_GROUP_HERO;
  }
  f_drawBack(): void {
    const quality = this.f_getQuality();
    const { $_offsetX: x, $_offsetY: y } = this;
    if (!this.isHero && !this.$_isMonster) {
      this.showBack(quality < LOWEST_COLORED_QUALITY ? EMPTY_BACK : `comN2_diamond_${quality}_png`, BaseDiamond.H);
      this.mark('$_back2', null, 0, 0);
      return;
    }
    this.showBack(HeroConst.f_getDiamondColorBgSource(quality), BaseDiamond.W);
    if (this.$_isMonster) this.mark('$_back2', HeroConst.f_getDiamondColorBgSource3(quality), x - 8, y - 1);
    else this.mark('$_back2', HeroConst.f_getDiamondColorBgSource2(quality), x - 8, y - 6);
  }
  f_drawIcon(): void {
    const { $_cvo, $_back, $_icon } = this;
    if (!$_cvo) return;
    const [width = BaseDiamond.W, height = BaseDiamond.H] = $_cvo.$_iconSize;
    const scale = Math.min(1, $_back.width / width, $_back.height / height);
    $_icon.f_setSize(width * scale, height * scale);
    $_icon.f_move($_back.x + ($_back.width - width * scale) / 2, $_back.y + ($_back.height - height * scale) / 2);
    $_icon.f_url = GameManager.$_path.f_getIconPath($_cvo.f_imgId);
    $_icon.visible = true;
  }

  f_checkShowCount(): boolean {
    return this.$_isCount && this.$_count >= this.$_showMinCnt;
  }
  f_drawCount(): void {
    if (!this.$_cvo || !this.f_checkShowCount()) {
      this.$_cntTxt.hide();
      return;
    }
    const count = GameUtil.f_getNumShortStr3(this.$_count);
    const { x, y, width, height } = this.box;
    const { $_cntTxt: label } = this;
    const text = this.$_countFormat ? StringUtil_T.f_substitute(this.$_countFormat, [count]) : count;
    label.show(text);
    const space = width - label.width;
    const left = { left: 0, center: Math.floor(space / 2), right: space }[this.$_cntAlign ?? 'right'];
    label.move(x + left, this.isCountTop ? y : y + height - label.height);
  }
  private drawHelp(): void {
    const { x, y, height } = this.box;
    this.mark('$_helpImg', this.isHelp && 'comN2_yuanzhu_png', x - 5, y + height - 28);
  }

  f_getShowCamp(): number {
    return this.$_isHero ? this.$_camp : (this.$_cvo?.f_heroCVO?.$_camp ?? 0);
  }
  f_drawCamp(camp?: number): void {
    const source = HeroConst.f_campSource2(camp ?? this.f_getShowCamp(), camp !== undefined || this.isHero);
    this.mark('$_campImg', source, this.$_offsetX + 2, this.$_offsetY + 4);
  }

  f_isShowStar(): boolean {
    return this.$_showStar > 0 || this.$_cvo?.$_group === ItemsConst.$_GROUP_HERO;
  }
  f_getShowStar(): number {
    return this.$_showStar || (this.$_cvo?.f_baseStar ?? 0);
  }
  f_drawStar(): void {
    const star = this.f_isShowStar() ? this.f_getShowStar() : 0;
    if (!star && !this.$_starList) return;
    if (!this.$_starList) {
      this.$_starList = Manager_T.$_pool.f_create(HeroStarList);
      this.$_starList.f_initialize(this.$_commonLayer1);
    }
    const { x, y } = this.box;
    this.$_starList.f_updateStar(star, x + 96, y + 64, 10, AlignType_T.$_RIGHT, 0);
  }

  f_getShowLocation(): number {
    return this.$_cvo?.f_heroCVO?.$_location ?? 0;
  }
  f_drawLocation(): void {
    const source = ItemsConst.f_getLocationSource(this.f_getShowLocation());
    this.mark('$_locationImg', source, this.$_back.x + 5, this.box.y);
  }

  /** Shows the position in the line-up to which a war soul is bound. The best souls also get a light. */
  private drawSoul(cvo: ItemsCVO): void {
    const isSoul = cvo.$_group === ItemsConst.$_GROUP_ZHANLING;
    const soul = isSoul ? GameManager.cvo.f_getSoul().f_getCVO(cvo.$_objBase) : undefined;
    const position = soul?.$_onlyHero ?? 0;
    const isBound = position >= 1 && position <= HeroConst.$_BATTLE_CNT;
    const { x } = this.$_back;
    this.mark(
      '$_soulHeroImg',
      isBound && `juese_zhanling_type${position}_png`,
      x + 50,
      this.box.y + 61,
      this.$_txtLayer,
    );
    const light = isSoul ? (SOUL_LIGHTS[cvo.f_quality] ?? '') : '';
    this.$_effAni = this.replaceEffect(light, this.$_effAni);
  }
  /** Releases the old effect and plays a new one at the centre of the icon. Without a name, returns null. */
  private replaceEffect(name: string, old: Animation_T | null): Animation_T | null {
    old?.f_pool();
    if (!name) return null;
    const effect = GameManager.$_animation.f_createEffect(name, false);
    effect.f_move(this.$_back.x + 48, this.$_back.y + 49);
    this.$_commonLayer1.addChildAt(effect.f_layers[0], 0);
    return effect;
  }

  /** Shows or hides a light over the icon. It keeps the picture and the position with which it was first shown. */
  f_drawItemGl(show: boolean, image = 'comN2_diamon_gl_png', x = this.$_back.x + 50): void {
    const first = this.marks.get('$_itemGl')?.source as string | undefined;
    this.mark('$_itemGl', show && (first ?? image), x, this.box.y);
  }
  set f_gray(v: boolean) {
    this.$_gray = v;
    this.$_icon.alpha = v ? 0.8 : 1;
    this.mark('$_grayImg', v && Pic.ICON_COVER, this.$_back.x, this.$_back.y);
  }
  set f_heroSelect(v: boolean) {
    this.$_heroSelect = v;
    this.mark('$_heroSelectImg', v && Pic.CHOSEN, -8, -27);
  }

  // Taps

  get f_isShowTip(): boolean {
    return this.$_isShowTip;
  }
  /** If true, a tap opens the item's tip. */
  set f_isShowTip(v: boolean) {
    this.$_isShowTip = v;
    this.updateTouch();
  }
  /** If true, the tip shows where to get the item, because the player does not have enough. */
  set f_isItemTips(v: boolean) {
    this.$_isItemTips = v;
  }
  /** Sets a function that a tap calls with the event and the icon, instead of opening the tip. Null removes it. */
  f_addClick(fun: CallBack | null, owner?: unknown): void {
    this.$_clickCallback = replaceCallback(this.$_clickCallback, fun, owner);
    this.updateTouch();
  }
  f_setEnabled(v: boolean): void {
    this.touchEnabled = v;
    this.touchChildren = v;
  }
  /** Enables touches if a tap on the icon does something. Only the lowest layer receives touches. */
  private updateTouch(): void {
    if (this.$_commonLayer) this.$_commonLayer.touchEnabled = this.$_isShowTip || !!this.$_clickCallback;
  }
  override get touchEnabled(): boolean {
    return this.$_commonLayer.touchEnabled;
  }
  override set touchEnabled(v: boolean) {
    this.$_commonLayer.touchEnabled = v;
  }

  f_canNotShowTips(): boolean {
    return !this.$_isShowTip || !this.$_cvo;
  }
  f_click(e: TouchEvent): void {
    if (this.$_clickCallback) this.$_clickCallback.f_runCallBack(e, this);
    else if (!this.f_canNotShowTips()) this.f_showTip();
  }
  f_showTip(): void {
    if (!this.$_cvo) return;
    controls.$_items.f_showItemTips(this.$_cvo, this.$_count || 1, this.$_roleName, this.$_isItemTips);
  }

  // Release

  /**
   * Removes the item and turns tips off. Keeps the format and the minimum of the count, the callback for taps, the
   * effect of `f_setAniName`, and the values set by `f_showHeroCamp` and `f_setMonster`.
   */
  f_clear(): void {
    this.showBack(EMPTY_BACK, BaseDiamond.H);
    this.$_icon.f_clear();
    this.$_icon.alpha = 1;
    this.$_icon.visible = false;
    this.removeMarks();
    this.$_cntTxt.hide();
    this.$_starList?.f_updateStar(0);
    this.$_effAni = this.replaceEffect('', this.$_effAni);
    this.$_cvo = null;
    this.resetLook();
    this.$_cntAlign = null;
    this.isCountTop = false;
    this.f_isShowTip = false;
  }

  protected override release(): void {
    this.f_disposeSelf();
    super.release();
  }
  f_disposeSelf(): void {
    // If this icon has already been released, another icon may use its parts by now.
    if (!this.$_icon) return;
    this.$_commonLayer.off(EventType.TOUCH_TAP, this.f_click, this);
    this.removeMarks();
    this.$_back.removeFromParent();
    this.$_cntTxt.hide();
    for (const part of [this.$_icon, this.$_starList, this.$_effAni, this.$_kuangAni]) part?.f_pool();
    this.$_longClick?.f_pool();
    this.$_clickCallback?.f_pool();
    this.marks.clear();
    this.$_cvo = null;
    clearParts(
      this,
      '$_icon',
      '$_starList',
      '$_effAni',
      '$_kuangAni',
      '$_longClick',
      '$_clickCallback',
      '$_commonLayer',
    );
  }
}

/** Effects on the icons of the best war souls, by quality. */
export const SOUL_LIGHTS: Partial<Record<number, string>> = { 6: 'soul_red_eff', 7: 'soul_gold_eff' };
