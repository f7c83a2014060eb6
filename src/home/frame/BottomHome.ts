import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import { ViewId } from '../../core/ViewId';
import { Ease, getTimer, type TouchEvent, Tween } from '../../engine';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import type { Image_T } from '../../framework/ui/layered/Image_T';
import { clearParts } from '../../framework/ui/layered/View_T';
import { ViewOpenType_T } from '../../framework/ui/ViewConst';
import { SceneEvent } from '../../scene/scenes/SceneConst';
import { AimTaskEvent } from '../../tasks/goals/AimTaskConst';
import { GuideConst } from '../guide/GuideConst';
import { BaseHome } from './BaseHome';
import { FuncButton } from './FuncButton';

const WIDTH = 104;
const HEIGHT = 130;
/** Distance from the top of this part to the lower edge of the bar. */
const BAR_BOTTOM = 105;
/** Duration of the movement of a button when it is selected, in milliseconds. */
const RAISE_MS = 150;
/** Milliseconds without a touch before a bubble invites the player back to the battles. */
const IDLE_MS = 3000;

/**
 * The seven large buttons along the bottom of the screen. One of them is raised: the button with which the player has
 * opened a screen, or else the button of the current scene.
 */
export class BottomHome extends BaseHome {
  static readonly $_ICON_UP_POS = -37;
  static readonly $_ICON_DOWN_POS = -25;
  static readonly $_BTN_MAIN = 1;
  static readonly $_BTN_ROLE = 2;
  static readonly $_BTN_BAG = 3;
  static readonly $_BTN_FIGHT = 4;
  static readonly $_BTN_TASK = 5;
  static readonly $_BTN_GUILD = 6;
  static readonly $_BTN_ADVENTURN = 7;

  declare $_town: FuncButton;
  declare $_role: FuncButton;
  declare $_bag: FuncButton;
  declare $_fight: FuncButton;
  declare $_task: FuncButton;
  declare $_army: FuncButton;
  declare $_adventurn: FuncButton;
  /** Light behind the selected button. */
  declare $_selectedImg: Image_T;
  declare $_bottomState: number;
  /** Engine time in milliseconds at which the bar last became visible. */
  declare private shownAt: number;
  /** The buttons from left to right. The `$_BTN_` constants are 1-based indexes into this list. */
  declare private buttons: readonly FuncButton[];

  override f_start(): void {
    super.f_start();
    const { $_component } = Manager_T;
    const { $_uiLayer } = this;
    this.f_addChild($_component.f_createImage('main_bottomBack_png', 0, 26, 720, 79), $_uiLayer);
    this.$_selectedImg = this.f_addChild($_component.f_createImage('main_btnOn_png', 0, 0, WIDTH, HEIGHT), $_uiLayer);
    const { $_TYPE_BOTTOM_HOME, $_TYPE_ZHENGZHAN, $_TYPE_ROLE } = FuncButton;
    this.$_town = this.createButton('main_btn1_png', 5, $_TYPE_BOTTOM_HOME);
    this.$_role = this.createButton('main_btn2_png', 99, $_TYPE_ROLE);
    this.$_bag = this.createButton('main_btn3_png', 198, $_TYPE_BOTTOM_HOME);
    this.$_fight = this.createButton('main_btn4_png', 309, $_TYPE_ZHENGZHAN);
    this.$_task = this.createButton('main_btn5_png', 419, $_TYPE_BOTTOM_HOME);
    this.$_army = this.createButton('main_btn6_png', 516, $_TYPE_BOTTOM_HOME);
    this.$_adventurn = this.createButton('main_btn7_png', 611, $_TYPE_BOTTOM_HOME);
    const { $_town, $_role, $_bag, $_fight, $_task, $_army, $_adventurn } = this;
    this.buttons = [$_town, $_role, $_bag, $_fight, $_task, $_army, $_adventurn];
    this.$_bottomState = BottomHome.$_BTN_MAIN;
    $_town.y = BottomHome.$_ICON_UP_POS;
    this.$_selectedImg.f_move($_town.x, $_town.y);
    this.f_showBtnEffect();
    this.f_refreshTaskTips();
  }
  private createButton(image: string, x: number, type: number): FuncButton {
    const { $_uiLayer, $_txtLayer } = this;
    const y = BottomHome.$_ICON_DOWN_POS;
    const button = FuncButton.f_createButtonIcon(image, '', x, y, WIDTH, HEIGHT, $_txtLayer, type);
    button.f_click(this.f_click, this, GameManager.$_path.f_getSoundPath('main_icon_click'));
    return this.f_addChild(button, $_uiLayer, $_uiLayer);
  }

  /** Returns the button with the given `$_BTN_` number. */
  f_getBtn(button: number): FuncButton {
    return this.buttons[button - 1];
  }
  f_getBtnByIndex(index: number): FuncButton {
    return this.f_getBtn(index);
  }

  // Showing

  override f_switch(show: boolean): void {
    const becomesVisible = show && !this.f_isShow;
    super.f_switch(show);
    if (!show) {
      this.f_showChatView(false);
      Manager_T.$_render.f_remove(this.f_onSecondTimer, this);
      return;
    }
    // The bar is hidden during battles. A battle may have changed the scene or the progress of a task.
    if (becomesVisible) {
      this.f_closePanel();
      this.shownAt = getTimer();
      this.f_refreshTaskTips();
    }
    this.f_checkShowGuide();
    this.f_refreshFightIcon();
    if (becomesVisible) Manager_T.$_render.f_add(this.f_onSecondTimer, this, 1000, 0, null, true);
    this.$_role.f_showChatView(models.f_getLogin().$_isRoleShowChat);
  }
  override f_show(): void {
    super.f_show();
    this.f_addEvent();
  }
  override f_hide(): void {
    this.f_removeEvent();
    super.f_hide();
  }
  f_addEvent(): void {
    EventFunManager.f_addFun(models.f_getScene(), SceneEvent.$_UPD_SCENE_ID, this.f_onScene, this);
    const role = models.$_roleDispatcher;
    EventFunManager.f_addFun(role, RoleEvent.$_UPDATE_LEVEL, this.f_refreshTaskTips, this);
    const tasks = models.f_getAimTask();
    EventFunManager.f_addFun(tasks, AimTaskEvent.$_UPDATE_TASK, this.f_refreshTaskTips, this);
    EventFunManager.f_addFun(tasks, AimTaskEvent.$_UPDATE_TASK_SINGLE, this.f_refreshTaskTips, this);
  }
  f_removeEvent(): void {
    EventFunManager.f_removeFunAll2(this);
  }
  f_onScene(): void {
    this.f_closePanel();
    this.f_refreshFightIcon();
    this.f_refreshTaskTips();
  }
  override f___resize(_width: number, height: number): void {
    this.f_move(0, height - BAR_BOTTOM);
  }

  /** The `$_BTN_` number of the button that leads to the current scene. */
  private get currentButton(): number {
    const scene = models.f_getScene();
    if (scene.f_isShowHook) return BottomHome.$_BTN_FIGHT;
    if (scene.f_isShowGuild) return BottomHome.$_BTN_GUILD;
    return scene.f_isShowYewai ? BottomHome.$_BTN_ADVENTURN : BottomHome.$_BTN_MAIN;
  }
  f_setBottomState(state: number): void {
    if (state === this.$_bottomState) return;
    this.$_bottomState = state;
    for (const [i, button] of this.buttons.entries()) {
      const y = i + 1 === state ? BottomHome.$_ICON_UP_POS : BottomHome.$_ICON_DOWN_POS;
      // The button may still be moving: it rises when it is tapped, and sinks at once if its screen cannot open.
      Tween.removeTweens(button);
      if (button.y !== y) Tween.get(button).to({ y }, RAISE_MS, Ease.quadOut);
    }
    this.$_selectedImg.f_move(this.f_getBtn(state).x, BottomHome.$_ICON_UP_POS);
  }
  /** Raises the button of the current scene again. Call this when the screen that a button has opened is closed. */
  f_closePanel(): void {
    this.f_setBottomState(this.currentButton);
  }

  f_showBtnEffect(): void {
    this.f_refreshFightIcon();
  }
  /** Plays the light around the battle button once. On the idle map, hides the light. */
  f_refreshFightIcon(): void {
    this.$_fight.f_switchEff(!models.f_getScene().f_isShowHook);
  }

  /**
   * Shows the progress of one goal task on the task button. This is the task that is closest to completion, or the last
   * task in the list if the player has not begun any.
   */
  f_refreshTaskTips(): void {
    let taskId = 0;
    let highestRatio = 0;
    for (const { id, $_progress } of models.f_getAimTask().$_allInfo.$_taskList) {
      const row = GameManager.cvo.f_getAimTaskModel().f_getInfo(id);
      if (!row) continue;
      const ratio = $_progress / row.$_param;
      // This also skips claimed tasks, because the server sends -1 as their progress.
      if (ratio < highestRatio || (ratio === highestRatio && ratio > 0)) continue;
      taskId = id;
      highestRatio = ratio;
    }
    if (models.f_getScene().f_isShowHook) this.$_task.f_showTips2(taskId);
    else this.$_task.f_showTips(taskId);
  }

  // Speech bubbles

  f_onSecondTimer(): void {
    const { f_isOnyScene, f_isShowHook } = models.f_getScene();
    const hasOtherHint = models.f_getGuide().f_isInGuiding || models.f_getGame().$_home?.f_mainlineTask?.isPointing;
    // The bubble invites the player to the idle map, so it is not needed there.
    const needsHint = f_isOnyScene && !f_isShowHook && !hasOtherHint;
    // Also wait after the bar has become visible, because a guide may start at that moment.
    const isIdle = !models.f_getGame().f_isClickInMilliSeconds(IDLE_MS) && getTimer() - this.shownAt >= IDLE_MS;
    this.f_showBattleChatView(needsHint && isIdle);
  }
  f_showRoleChatView(show: boolean): void {
    this.$_role.f_showChatView(show && this.f_isShow);
  }
  f_showBattleChatView(show: boolean): void {
    this.$_fight.f_showChatView(show && this.f_isShow);
  }
  f_showChatView(show: boolean): void {
    this.f_showRoleChatView(show);
    this.f_showBattleChatView(show);
  }

  f_checkShowGuide(): void {
    const guide = models.f_getGuide();
    const { $_TYPE_HOME_ROLE_BTN, $_TYPE_HOME_YEWAI_BTN, $_TYPE_HOME_ZHENGZHAN, $_TYPE_HOME_MAIN } = GuideConst;
    const { $_TYPE_HOME_AIM_TASK, $_TYPE_HOME_GUILD, $_TYPE_HOME_BAG } = GuideConst;
    const steps: [type: number, button: FuncButton, onTap: () => void][] = [
      [$_TYPE_HOME_ROLE_BTN, this.$_role, this.f_onClickRole],
      [$_TYPE_HOME_YEWAI_BTN, this.$_adventurn, this.f_onClickMx],
      [$_TYPE_HOME_ZHENGZHAN, this.$_fight, this.f_onClickFight],
      [$_TYPE_HOME_MAIN, this.$_town, this.f_onClickTown],
      [$_TYPE_HOME_AIM_TASK, this.$_task, this.f_onClickTask],
      [$_TYPE_HOME_GUILD, this.$_army, this.f_onClickGuild],
      [$_TYPE_HOME_BAG, this.$_bag, this.f_onClickBag],
    ];
    const step = steps.find(([type]) => guide.f_toCheckShowGuide(type));
    if (!step) return;
    const [, button, onTap] = step;
    guide.pointAt(this, button, () => onTap.call(this), { width: WIDTH, height: HEIGHT });
  }

  // Taps

  f_click(_e: TouchEvent, button: FuncButton): void {
    // These buttons always lead to a scene, so close the screens that cover the scene. The guild button can also lead
    // to the list of guilds.
    const sceneButtons = [this.$_town, this.$_fight, this.$_adventurn];
    if (sceneButtons.includes(button)) Manager_T.$_view.f_hideAll([ViewId.PRELOAD]);
    this.f_setBottomState(this.buttons.indexOf(button) + 1);
    if (button === this.$_town) this.f_onClickTown();
    else if (button === this.$_role) this.f_onClickRole();
    else if (button === this.$_bag) this.f_onClickBag();
    else if (button === this.$_fight) this.f_onClickFight();
    else if (button === this.$_task) this.f_onClickTask();
    else if (button === this.$_army) this.f_onClickGuild();
    else this.f_onClickMx();
  }
  f_onClickTown(): void {
    controls.map.f_showMain();
  }
  f_onClickRole(): void {
    this.f_open(ViewId.HERO);
  }
  f_onClickBag(): void {
    this.f_open(ViewId.BAG);
  }
  f_onClickFight(): void {
    controls.map.f_showOnHook();
  }
  f_onClickTask(): void {
    this.f_open(ViewId.AIM_TASK);
  }
  /** Leads to the guild's scene, or to the list of guilds if the player is in none. */
  f_onClickGuild(): void {
    if (!OpenCVO.f_isOpenOne(OpenCVO.$_GUILD, true)) this.f_closePanel();
    else this.f_open(ViewId.GUILD_SCENE);
  }
  f_onClickMx(): void {
    controls.map.f_showAdventurn();
  }
  private f_open(view: number): void {
    Manager_T.$_view.f_show(view, null, ViewOpenType_T.$_GOTO);
    // A locked screen does not open. Then raise the button of the current scene again.
    if (!Manager_T.$_view.f_isOpenning(view)) this.f_closePanel();
  }

  protected override release(): void {
    this.f_removeEvent();
    Manager_T.$_render.f_remove(this.f_onSecondTimer, this);
    this.buttons = [];
    super.release();
    clearParts(this, '$_town', '$_role', '$_bag', '$_fight', '$_task', '$_army', '$_adventurn', '$_selectedImg');
  }
}
