import { activities } from '../../activity/framework/activities';
import { bob } from '../../battle/controls/bob';
import { GameConst } from '../../core/config/GameConst';
import { ViewLinkCVO } from '../../core/config/ViewLinkCVO';
import { GameManager } from '../../core/GameManager';
import { goTo } from '../../core/links/open';
import { models } from '../../core/registry/models';
import { playSound } from '../../core/resources/playSound';
import { ViewId } from '../../core/ViewId';
import { Tween } from '../../engine';
import type { Animation_T } from '../../framework/anim/Animation_T';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { Container_T } from '../../framework/ui/layered/Container_T';
import type { Image_T } from '../../framework/ui/layered/Image_T';
import type { Text_T } from '../../framework/ui/layered/Text_T';
import { clearParts, type View_T } from '../../framework/ui/layered/View_T';
import { ViewOpenType_T } from '../../framework/ui/ViewConst';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { DateUtil_T } from '../../framework/util/DateUtil_T';
import { ShowType } from './IconConst';
import { DailyActivityCVO } from './tables';

const SECOND = 1000;
/** Position of effects that surround the icon. */
const CENTRE = [40, 42] as const;
const GREEN = 0x60ff6f;
/** Background of the remaining time below the icon. */
const TIME_BACKGROUND = { x: -4, y: 87, width: 90, height: 22 };
/** Font size of the remaining time. */
const FONT_SIZE = 18;
/** Enough for the longest remaining time in one line. */
const MAX_LINE_WIDTH = 200;
/** Id of the link that tables use for the recharge screen. */
const RECHARGE_LINK = 3100;

/** An icon of the home screen with its marks and remaining time. */
export class ActBaseIcon extends Container_T {
  static readonly $_WIDTH = 76;
  static readonly $_HEIGHT = 76;

  declare $_cvo: DailyActivityCVO | null;
  declare $_back: Image_T;
  declare $_icon: Image_T;
  declare $_red: Image_T;
  declare $_new: Image_T | null;
  declare $_tuijian: Image_T | null;
  declare $_newAni: Animation_T | null;
  /** Glow around the icon. */
  declare $_ani: Animation_T | null;
  declare $_mainAni: Animation_T | null;
  declare $_cdTxt: Text_T | null;
  declare $_cdBack: Image_T | null;

  override f_initLayer(): void {
    this.f_autoCreateLayer(4);
    this.$_layers[0].touchChildren = this.$_layers[1].touchChildren = true;
  }
  override f_start(): void {
    super.f_start();
    const { $_component } = Manager_T;
    this.f_setSize(ActBaseIcon.$_WIDTH, ActBaseIcon.$_HEIGHT);
    this.$_cvo = null;
    this.$_new = this.$_tuijian = this.$_cdBack = null;
    this.$_newAni = this.$_ani = this.$_mainAni = null;
    this.$_cdTxt = null;
    this.$_back = this.addTo(0, $_component.f_createImage('main_iconBack_png'));
    this.$_back.f_click(this.f_onClick, this);
    this.$_icon = this.addTo(1, $_component.f_createImage(null));
    this.$_red = this.addTo(2, $_component.f_createImage(Pic.RED, 58, 0));
    this.$_red.visible = false;
  }
  /** Adds a part to one of the four layers of the icon, given by its index. */
  private addTo<T extends View_T>(layer: number, part: T): T {
    return this.f_addChild(part, this.$_layers[layer]);
  }
  /** Adds an effect that ignores touches. */
  private addEffect(layer: number, name: string, x: number, y: number): Animation_T {
    const effect = this.addTo(layer, GameManager.$_animation.f_createEffect(name, false));
    effect.touchEnabled = effect.touchChildren = false;
    effect.f_move(x, y);
    return effect;
  }

  get f_cvo(): DailyActivityCVO {
    return this.$_cvo as DailyActivityCVO;
  }
  set f_cvo(row: DailyActivityCVO) {
    this.$_cvo = row;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  get f_sort(): number {
    return this.$_cvo?.$_sort ?? 0;
  }
  private get marks() {
    return models.red.$_checkRed;
  }
  get f_isRed(): boolean {
    return !!this.$_cvo && !!this.marks?.f_isActivityRed(this.$_cvo.id);
  }
  get f_isNew(): boolean {
    return !!this.$_cvo && !!this.marks?.f_isActivityNew(this.$_cvo.id);
  }

  // Marks

  f_switchRed(on: boolean): void {
    this.$_red.visible = on;
  }
  /** Shows or hides the "new" mark of a function that the player has not opened yet. */
  f_switchNew(on: boolean): void {
    if (on === !!this.$_new) return;
    if (this.$_new) {
      Tween.removeTweens(this.$_new);
      this.f_removeChild(this.$_new, true);
      this.$_new = null;
      return;
    }
    this.$_new = this.addTo(2, Manager_T.$_component.f_createImage(Pic.NEW, 10, -10));
    bob(this.$_new, GameConst.$_NEW_Y_OFFSET, GameConst.$_NEW_DELAY_CD);
  }
  f_switchTuijian(on: boolean): void {
    if (on) this.$_tuijian ??= this.addTo(2, Manager_T.$_component.f_createImage('comN1_tuijian_png', 48, -15));
    if (this.$_tuijian) this.$_tuijian.visible = on;
  }
  /**
   * Shows or hides the animated "new" label, which marks new activities and offers. A red dot hides the label. Icons
   * with `hasBoth` show both.
   */
  f_switchNewAni(on: boolean): void {
    const hasBoth = !!this.$_cvo && activities.icon(this.$_cvo.id)?.hasBoth;
    const isShown = on && (hasBoth || !this.$_red.visible);
    this.$_newAni = this.createOrRemove(this.$_newAni, isShown, () => this.addEffect(2, 'qianggou_xin', 275, 220));
  }
  f_switchAni(on: boolean): void {
    this.$_ani = this.createOrRemove(this.$_ani, on, () => this.addEffect(0, 'main_icon_eff', ...CENTRE));
  }
  private createOrRemove(old: Animation_T | null, on: boolean, create: () => Animation_T): Animation_T | null {
    if (on) return old ?? create();
    if (old) this.f_removeChild(old, true);
    return null;
  }
  f_switchMainAni(name: string, visible = true): void {
    if (name) this.$_mainAni ??= this.addEffect(1, name, ...CENTRE);
    if (this.$_mainAni) this.$_mainAni.visible = visible;
  }
  /** Shows the effect from the icon's table row, or hides it while `plays` of the registered icon returns false. */
  f_showMainAni(): void {
    const { id, $_eff } = this.f_cvo;
    this.f_switchMainAni($_eff, activities.icon(id)?.plays?.() ?? true);
  }

  /** Shows the current picture of the activity in its natural size. */
  f_switchIcon(): void {
    this.$_icon.f_setSize(-1, -1);
    this.$_icon.source = this.$_cvo?.f_picture;
  }

  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(InvalidationType_T.$_DATA)) this.f_drawData();
  }
  f_drawData(): void {
    const row = this.$_cvo;
    if (!row) return;
    const { marks } = this;
    this.f_switchRed(this.f_isRed);
    this.f_switchTuijian(!!marks?.f_isActivityTuijian(row.id));
    this.f_switchNew(this.f_isNew);
    this.f_switchNewAni(!!marks?.f_isActivityNewAni(row.id));
    // `CheckRed` updates the glow only when it changes. The last change may have been before this icon was created.
    this.f_switchAni(!!marks?.f_isActivityAni(row.id));
    this.f_showMainAni();
    this.f_switchIcon();
    this.f_flushTime();
  }

  // Remaining time

  f_flushTime(): void {
    Manager_T.$_render.f_remove(this.f_runCountdown, this);
    if (this.$_cvo?.$_showType !== ShowType.TIMED) return;
    Manager_T.$_render.f_add(this.f_runCountdown, this, SECOND, 0, null, true);
  }
  f_runCountdown(): void {
    const row = this.$_cvo;
    if (row?.$_showType !== ShowType.TIMED) return;
    const left = row.f_countdown;
    if (left > 0) {
      this.showTime(row, left);
      Manager_T.$_render.f_add(this.f_runCountdown, this, SECOND);
      return;
    }
    Manager_T.$_render.f_remove(this.f_runCountdown, this);
    for (const part of [this.$_cdTxt, this.$_cdBack]) if (part) part.visible = false;
    models.f_getGame().$_home?.f_checkShow?.f_delIcon(row);
  }
  private showTime(row: DailyActivityCVO, left: number): void {
    const { $_component } = Manager_T;
    const { x, y, width, height } = TIME_BACKGROUND;
    this.$_cdBack ??= this.addTo(2, $_component.f_createImage('comS9_bg_line3_png', x, y, width, height));
    this.$_cdTxt ??= this.addTo(3, $_component.f_createText(-2, 88, 76, 20, GREEN, FONT_SIZE, 'center', 2));
    this.$_cdBack.visible = this.$_cdTxt.visible = true;
    const time = DateUtil_T.f_formatStr(left, DateUtil_T.$_DD_HH_MM_SS);
    const isOpen = row.f_status === DailyActivityCVO.$_STATE_IN;
    const text = isOpen ? time : word('commonIV55', time);
    // The text is measured in one line. Its box may still have the width of a shorter text.
    this.$_cdTxt.width = MAX_LINE_WIDTH;
    this.$_cdTxt.f_htmlText = text;
    this.$_cdTxt.f_setSize(this.$_cdTxt.f_textWidth + 20, this.$_cdTxt.f_textHeight);
    this.$_cdTxt.x = x + (width - this.$_cdTxt.width) / 2;
  }

  // Taps

  f_onClick(): void {
    const row = this.$_cvo;
    if (!row) return;
    playSound('btn_click');
    const { guide, open } = activities.icon(row.id) ?? {};
    const isGuided = !!guide && models.f_getGuide().f_isGuiding(guide.step);
    // Continue the guide first: the screen that opens may contain the target of the next step.
    if (guide) models.f_getGuide().f_continueGuide(guide.step);
    if (guide?.open && (this.$_new || isGuided)) guide.open();
    else if (open) open();
    else if (row.$_viewlinkId === RECHARGE_LINK) goTo(ViewId.CHONGZHI);
    else ViewLinkCVO.f_gotoTo(row.f_link, null, ViewOpenType_T.$_GOTO);
  }

  protected override release(): void {
    Manager_T.$_render.f_remove(this.f_runCountdown, this);
    if (this.$_new) Tween.removeTweens(this.$_new);
    super.release();
    this.$_cvo = null;
    clearParts(this, '$_back', '$_icon', '$_red', '$_new', '$_tuijian', '$_newAni', '$_ani', '$_mainAni');
    clearParts(this, '$_cdTxt', '$_cdBack');
  }
}

/** A smaller icon with a different background, for the panel that unfolds at the lower right. */
export class ActBaseIcon2 extends ActBaseIcon {
  override f_start(): void {
    super.f_start();
    this.$_back.source = 'main_chatContent3_png';
    this.$_back.f_setSize(80, 80);
    this.$_back.f_move(-1, 5);
    this.$_icon.f_move(1, 5);
    this.$_red.f_move(52, 4);
    this.scaleX = this.scaleY = 0.91;
  }
  override f_switchIcon(): void {
    super.f_switchIcon();
    this.$_icon.f_setSize(ActBaseIcon.$_WIDTH, ActBaseIcon.$_HEIGHT);
  }
}
