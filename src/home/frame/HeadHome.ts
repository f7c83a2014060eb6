/*
 * Shows the player's data at the top of the home screen and keeps it up to date. `f_start` builds
 * the parts and draws their first values. After that, events from the role, portrait and red-dot
 * models mostly just set a flag through `f_invalidate`, and `f_draw` redraws the parts whose flags
 * are set. Experience is updated directly, and money events also compare with `lastMoney` to show
 * a gain as floating numbers. `release` stops timers and listeners before the parts go.
 */
import { ActivityConst } from '../../activity/framework/ActivityConst';
import { StripView } from '../../battle/stage/strips';
import { GameConst } from '../../core/config/GameConst';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { goTo } from '../../core/links/open';
import { models } from '../../core/registry/models';
import { GameUtil } from '../../core/role/GameUtil';
import { RoleEvent } from '../../core/role/RoleEvent';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { ViewId } from '../../core/ViewId';
import type { Animation_T } from '../../framework/anim/Animation_T';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { NumImageView } from '../../framework/anim/NumImageView';
import { EventFunManager } from '../../framework/EventFunManager';
import { word } from '../../framework/LangManager_T';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import type { ButtonImage_T } from '../../framework/ui/layered/ButtonImage_T';
import type { Text_T } from '../../framework/ui/layered/Text_T';
import { clearParts } from '../../framework/ui/layered/View_T';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { FloatText } from '../../framework/ui/widgets/parts/FloatText';
import { HeadIcon2 } from '../../login/portrait/HeadIcon2';
import { IconEvent } from '../../login/portrait/IconConst';
import { RedEvent } from '../red/RedConst';
import { RedId } from '../red/RedId';
import { BaseHome } from './BaseHome';

/** Gains above this amount are split into several floating numbers. */
const LARGE_GAIN = 50_000;
/** Number of floating numbers for a large gain. */
const LARGE_GAIN_NUMBERS = 5;
/** Milliseconds before the first floating number and between two of them. */
const NUMBER_DELAY = 200;

/** The player's own data at the top of the screen: portrait, level, name, power, VIP level, experience and money. */
export class HeadHome extends BaseHome {
  /**
   * The `$_DRAW_` values are single bits, so several can be joined with `|`: level, money and head
   * give 1 | 2 | 4 = 7. A new value must be an unused power of two.
   */
  static readonly $_DRAW_LEVEL = 1;
  static readonly $_DRAW_MONEY = 2;
  static readonly $_DRAW_HEAD = 4;
  static readonly $_DRAW_FIGHT = 8;
  static readonly $_DRAW_NAME = 16;
  static readonly $_DRAW_VIP = 32;
  static readonly $_DRAW_HEAD_RED = 64;
  static readonly $_DRAW_KF1V1_EFF = 128;

  declare $_headIcon: HeadIcon2;
  declare $_iconAdd1: ButtonImage_T;
  declare $_iconAdd2: ButtonImage_T;
  declare $_name: Text_T;
  declare $_strip: StripView;
  declare $_coin: Text_T;
  declare $_gold: Text_T;
  declare $_power: NumImageView;
  declare $_vip: NumImageView;
  declare $_champion: Animation_T | null;
  /** The player's money at the last change. Needed because the events do not say by how much it has changed. */
  declare private lastMoney: { f_coin: number; f_gold: number };

  constructor() {
    super();
    this.f_addEvent();
  }

  override f_start(): void {
    super.f_start();
    const { $_component, $_pool } = Manager_T;
    const { $_uiLayer, $_txtLayer } = this;
    this.$_champion = null;
    // The background is added first, so the parts added later to the same layer lie above it.
    this.f_addChild($_component.f_createImage('main_headBack_png', 0, 0, 720, 149), $_uiLayer);

    this.$_headIcon = this.f_addChild($_pool.f_create(HeadIcon2), $_uiLayer, $_uiLayer, $_txtLayer);
    this.$_headIcon.f_move(14, 19);
    // The portrait gets the role's `$_career` as its sex, or 0 while there is no role.
    this.$_headIcon.f_setSex(this.role?.$_career ?? 0);
    this.$_headIcon.f___click(() => Manager_T.$_view.f_switch(ViewId.CONFIG), this);

    // These two buttons and the VIP number are created even when they stay hidden, because
    // `drawVip` and `release` use the fields without a check for null.
    this.$_iconAdd1 = $_component.f_createButtonImage('comN1_add2_png', 45, 45, 476, 38);
    this.$_iconAdd1.f_click(this.f_onAddCoin, this);
    this.$_iconAdd2 = $_component.f_createButtonImage('comN1_add2_png', 45, 45, 673, 38);
    this.$_iconAdd2.f_click(this.f_onAddGold, this);
    this.$_vip = $_pool.f_create(NumImageView);
    this.$_vip.f_move(120, 10);
    // The game sells nothing while the app is under store review, so hide the buttons for more money and the VIP level.
    if (!GameConst.$_minGame_verify) {
      this.f_addChild(this.$_iconAdd1, $_uiLayer);
      this.f_addChild(this.$_iconAdd2, $_uiLayer);
      this.f_addChild(this.$_vip, $_txtLayer);
    }

    const text = (x: number, y: number, width: number, height: number, color: number, size: number) =>
      this.f_addChild($_component.f_createText(x, y, width, height, color, size, 'center', 2, 0x0a1228), $_txtLayer);
    this.$_name = text(170, 4, 150, 29, GameColor.$_SELF_NAME, 22);
    this.$_coin = text(376, 46, 97, 22, GameColor.$_WHITE, 24);
    this.$_gold = text(587, 46, 97, 22, GameColor.$_WHITE, 24);
    for (const words of [this.$_coin, this.$_gold]) words.f_bold = true;

    this.f_addChild($_component.f_createImage('main_expBack_png', 358, 11, 50, 20), $_uiLayer);
    this.$_strip = this.f_addChild($_pool.f_create(StripView), $_uiLayer, $_txtLayer);
    this.$_strip.f_move(410, 8);

    const sign = this.f_addChild($_component.f_createImage(Pic.POWER, 120, 45), $_uiLayer);
    sign.scaleX = sign.scaleY = 0.8;
    this.$_power = this.f_addChild($_pool.f_create(NumImageView), $_txtLayer);
    this.$_power.f_move(155, 50);
    this.$_power.scaleX = this.$_power.scaleY = 0.8;

    // Starts from the present balance. With zeros here, the first money event would show the whole
    // balance as a gain.
    this.lastMoney = { f_coin: this.role?.f_coin ?? 0, f_gold: this.role?.f_gold ?? 0 };
    // These calls write into the parts directly, so they must come after all of them have been
    // created. The remaining values wait for `f_draw`.
    this.drawName();
    this.drawFight();
    this.drawVip();
    this.f_updateExp();
    this.f_invalidate(HeadHome.$_DRAW_LEVEL | HeadHome.$_DRAW_MONEY | HeadHome.$_DRAW_HEAD);
  }
  private get role() {
    return models.$_role;
  }

  // Events

  f_addEvent(): void {
    // Every listener is registered with `this`, which lets `f_removeEvent` drop them all in one
    // call. Keep that for new listeners.
    const { $_roleDispatcher: role, f_icon: icon, red } = models;
    const follow = (event: string, fun: () => void) => EventFunManager.f_addFun(role, event, fun, this);
    follow(RoleEvent.$_RECONNECT, this.f_onReconnect);
    follow(RoleEvent.$_UPDATE_NICK, this.f_onNick);
    follow(RoleEvent.$_UPDATE_COIN, this.f_onCoin);
    follow(RoleEvent.$_UPDATE_GOLD, this.f_onGold);
    follow(RoleEvent.$_UPDATE_EXP, this.f_updateExp);
    follow(RoleEvent.$_UPDATE_LEVEL, this.f_onLevel);
    follow(RoleEvent.$_UPDATE_FIGHT, this.f_onFight);
    follow(RoleEvent.$_UPDATE_VIP, this.f_onVip);
    EventFunManager.f_addFun(icon, IconEvent.$_ICON_UPD, this.f_onIcon, this);
    EventFunManager.f_addFun(icon, IconEvent.$_ICON_RED, this.f_onIconRed, this);
    EventFunManager.f_addFun(red, RedEvent.$_RED_CHANGE, this.f_onRed, this);
  }
  f_removeEvent(): void {
    EventFunManager.f_removeFunAll2(this);
  }
  /**
   * Removes before adding: without the removal each handler would be registered twice, and in the
   * opposite order none would be left. `f_addEvent` also reads the event sources from `models`
   * again.
   */
  f_onReconnect(): void {
    this.f_removeEvent();
    this.f_addEvent();
  }
  f_onNick(): void {
    this.f_invalidate(HeadHome.$_DRAW_NAME);
  }
  f_onLevel(): void {
    this.f_invalidate(HeadHome.$_DRAW_LEVEL);
    // The next level needs a different amount of experience.
    this.f_updateExp();
  }
  f_onFight(): void {
    this.f_invalidate(HeadHome.$_DRAW_FIGHT);
  }
  f_onVip(): void {
    this.f_invalidate(HeadHome.$_DRAW_VIP);
  }
  f_onIcon(): void {
    this.f_invalidate(HeadHome.$_DRAW_HEAD);
  }
  f_onIconRed(): void {
    this.f_invalidate(HeadHome.$_DRAW_HEAD_RED);
  }
  f_onRed(): void {
    this.f_invalidate(HeadHome.$_DRAW_KF1V1_EFF);
  }
  f_onCoin(): void {
    this.f_onMoney('f_coin', this.$_coin);
  }
  f_onGold(): void {
    this.f_onMoney('f_gold', this.$_gold);
  }
  /**
   * Handles coins and gold alike. If the balance goes from 10,000 to 12,500, the change is 2,500:
   * the label is redrawn with the next `f_draw`, and "+2500" rises from it. Spending only updates
   * the label and the heroes' red dots.
   */
  private f_onMoney(money: 'f_coin' | 'f_gold', label: Text_T): void {
    const now = this.role?.[money] ?? 0;
    const change = now - this.lastMoney[money];
    // Stored after losses too, so the next gain counts from the lower amount. From 1,000 to 400
    // and then to 700 shows "+300".
    this.lastMoney[money] = now;
    this.f_invalidate(HeadHome.$_DRAW_MONEY);
    models.f_hero.f_updateRed();
    if (change > 0) this.showGain(change, label);
  }
  /** Shows a gain as one or more numbers that rise from the money label. */
  private showGain(gain: number, label: Text_T): void {
    // Exactly 50,000 is still shown as one number; 50,001 is the first gain to be split.
    const count = gain > LARGE_GAIN ? LARGE_GAIN_NUMBERS : 1;
    // Rounding down can hide a small rest: a gain of 60,003 shows "+12000" five times, which is
    // 60,000 in all. The label itself shows the real balance.
    const showNumber = () => FloatText.f_show(`+${Math.floor(gain / count)}`, label.x + 40, label.y);
    // The function is made anew for each gain and kept nowhere, so it cannot be removed singly.
    // `release` relies on `f_removeAll(this)` to stop numbers that are still waiting.
    Manager_T.$_render.f_add(showNumber, this, NUMBER_DELAY, count);
  }
  /**
   * Sets the bar to the role's experience out of the amount needed at its level. It works without
   * a flag, so `f_draw` has no branch for it. Without a role the bar stays as it is.
   */
  f_updateExp(): void {
    const { role } = this;
    if (!role) return;
    const levels = GameManager.cvo.f_getExp();
    // A level without a row in the table counts as needing 0.
    const needed = levels.f_getInfo(role.f_level)?.exp ?? 0;
    const isHighestLevel = role.f_level >= levels.f_maxLv;
    // At the highest level the row may ask for little or nothing, so the larger of the two amounts
    // is used. If the row gives 0 and `f_maxExp` is 900, the bar runs to 900.
    this.$_strip.f_updateValue(role.exp, isHighestLevel ? Math.max(needed, levels.f_maxExp) : needed);
  }

  // Drawing

  override f_draw(): void {
    // The branches are independent, so one pass can handle several flags. The role may be missing,
    // hence the fallbacks to 0 or empty text.
    super.f_draw();
    const { f_icon } = models;
    if (this.f_isInvalid(HeadHome.$_DRAW_LEVEL)) this.$_headIcon.f_setLev(this.role?.f_level ?? 0);
    if (this.f_isInvalid(HeadHome.$_DRAW_MONEY)) {
      // The label holds a shortened form of the amount. Calculations must use the role's values
      // and not this text.
      this.$_coin.f_text = GameUtil.f_getNumShortStr3(this.role?.f_coin ?? 0);
      this.$_gold.f_text = GameUtil.f_getNumShortStr3(this.role?.f_gold ?? 0);
    }
    if (this.f_isInvalid(HeadHome.$_DRAW_HEAD)) this.$_headIcon.f_setData(f_icon.$_iconBase, f_icon.$_iconBackBase);
    if (this.f_isInvalid(HeadHome.$_DRAW_FIGHT)) this.drawFight();
    if (this.f_isInvalid(HeadHome.$_DRAW_NAME)) this.drawName();
    // Skipped for level 0 and without a role. `f_start` calls `drawVip` directly and so does draw
    // a 0.
    if (this.f_isInvalid(HeadHome.$_DRAW_VIP) && this.role?.f_vipLevel) this.drawVip();
    if (this.f_isInvalid(HeadHome.$_DRAW_HEAD_RED)) this.$_headIcon.f_setRedVisible(f_icon.f_isRed());
    if (this.f_isInvalid(HeadHome.$_DRAW_KF1V1_EFF)) this.drawChampionshipMark();
  }
  private drawName(): void {
    this.$_name.f_text = this.role?.f_showNickName ?? '';
  }
  private drawFight(): void {
    this.$_power.f_update(this.role?.f_fight ?? 0, NumImageConfig.$_TYPE_FIGHT2);
  }
  /**
   * The number is drawn from two picture sets, one for the digits and one for the label.
   */
  private drawVip(): void {
    const { $_TYPE_VIP1, $_TYPE_VIP_LABEL } = NumImageConfig;
    this.$_vip.f_update(this.role?.f_vipLevel ?? 0, $_TYPE_VIP1, $_TYPE_VIP_LABEL);
  }
  /** Marks the portrait if the player is in the weekly championship or his present rank in the ladder qualifies him. */
  private drawChampionshipMark(): void {
    const takesPart = models.red.f_isRed(RedId.CHAMPION);
    // A change of red dots need not concern the championship. Comparing with the present mark
    // avoids creating the effect again each time.
    if (takesPart === !!this.$_champion) return;
    // A mark exists here only when it has to go, because of the comparison above. Clearing the
    // field makes the next comparison see that there is none.
    this.$_champion?.f_pool();
    this.$_champion = null;
    if (!takesPart) return;
    this.$_champion = GameManager.$_animation.f_createEffect('kf1v1_guanjun', false);
    // The mark is only decoration and must not catch taps meant for the parts beneath it.
    this.$_champion.touchEnabled = this.$_champion.touchChildren = false;
    this.$_champion.f_move(180, 105);
    this.f_addChild(this.$_champion, this.$_txtLayer);
  }

  // Taps

  f_onAddCoin(): void {
    Manager_T.$_log.f_trace(LogType_T.$_INFO, '_iconAdd1.___click');
    // The button leads to the wish pool if that is open. Otherwise a message names the value of
    // its first opening condition.
    if (OpenCVO.f_isOpenOne(OpenCVO.$_WISH_POOL)) {
      goTo(ViewId.QIANDAO, ActivityConst.$_WISH_POOL);
    } else {
      // A missing row or an empty list of conditions leaves `first` undefined, and the message
      // then shows 0.
      const [first] = GameManager.cvo.f_getOpen().f_getCVO(OpenCVO.$_WISH_POOL)?.$_conds ?? [];
      FloatMsg.f_show(word('activityIV21', first?.$_value ?? 0));
    }
  }
  f_onAddGold(): void {
    Manager_T.$_log.f_trace(LogType_T.$_INFO, '_iconAdd2.___click');
    goTo(ViewId.CHONGZHI, ActivityConst.$_NORMAL_CHONGZHI);
  }

  /**
   * The header stays in the top left corner whatever the size of the screen.
   */
  override f___resize(): void {
    this.f_move(0, 0);
  }
  protected override release(): void {
    // Goes first, so that no waiting number reads the position of a label that has already been
    // released.
    Manager_T.$_render.f_removeAll(this);
    this.f_removeEvent();
    // Parts that were not added to a layer are not released with the children.
    for (const part of [this.$_iconAdd1, this.$_iconAdd2, this.$_vip]) if (!part.parent) part.f_pool();
    // The check of `parent` above has to run before this call, since it tells the parts released
    // here with the children from those that need `f_pool` themselves.
    super.release();
    // The references are cleared last, because the steps above still need them.
    clearParts(this, '$_headIcon', '$_iconAdd1', '$_iconAdd2', '$_name', '$_strip', '$_coin', '$_gold', '$_power');
    clearParts(this, '$_vip', '$_champion');
  }
}
