import { CVOUtil } from '../../core/config/CVOUtil';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import { clearParts } from '../../framework/ui/layered/View_T';
import { BaseHome } from '../../home/frame/BaseHome';
import { SceneEvent } from '../../scene/scenes/SceneConst';
import { AimTaskEvent, GoalSetting } from '../goals/AimTaskConst';
import { MainlineTaskStrip } from './MainlineTaskStrip';

const STRIP_SCALE = 0.85;
/** Distance from the top of the strip to the lower edge of the screen. */
const STRIP_TO_BOTTOM = 350;
const SECOND = 1000;
// Defaults for settings that the table does not contain
const DEFAULT_SECONDS = 3;
/** Lowest and highest role level at which the pointer appears. */
const DEFAULT_LEVELS = '10,50';

/**
 * The strip with the main-line task at the left of the home screen. A few seconds after the player has returned to the
 * city, a pointer appears on it.
 */
export class MainlineTaskHome extends BaseHome {
  declare $_strip: MainlineTaskStrip;
  /** True if the home screen allows the strip to be visible. It is still hidden if there is no task. */
  declare $_isShow: boolean;

  constructor() {
    super();
    const { f_getMainlineTask, f_getScene } = models;
    EventFunManager.f_addFun(f_getMainlineTask(), AimTaskEvent.$_MAINLINE_TASK_POST, this.f_updateView, this);
    EventFunManager.f_addFun(f_getScene(), SceneEvent.$_BACT_TO_SCENE, this.f_resetGuide, this);
    EventFunManager.f_addFun(f_getScene(), SceneEvent.$_UPD_SCENE_ID, this.f_resetGuide, this);
  }
  override f_start(): void {
    super.f_start();
    this.$_isShow = false;
    this.$_strip = this.$_uiLayer.addChild(new MainlineTaskStrip(() => this.f_onTap()));
  }
  private get model() {
    return models.f_getMainlineTask();
  }

  override f_switch(show: boolean): void {
    this.$_isShow = show;
    super.f_switch(show && this.model.f_isMainShow());
  }
  f_updateView(): void {
    this.$_strip.f_drawTask();
    this.f_switch(this.$_isShow);
  }
  override f___resize(_width: number, height: number): void {
    this.$_strip.scaleX = this.$_strip.scaleY = STRIP_SCALE;
    this.$_strip.x = -1;
    this.$_strip.y = height - STRIP_TO_BOTTOM;
  }
  private f_onTap(): void {
    this.f_hideGuide();
    this.model.f_openSwitch();
  }

  // Pointer

  f_isShowGuide(): boolean {
    const { id, pro } = this.model;
    const task = GameManager.cvo.f_getMainlineTask().f_getInfo(id);
    const levels = GameManager.cvo.f_getAimTaskConst().f_getInfo(GoalSetting.HOME_POINTER_LEVELS) || DEFAULT_LEVELS;
    const [lowest, highest] = CVOUtil.f_toIntArr(levels, ',');
    const level = models.$_role?.f_level ?? 0;
    const isAtLevel = level >= lowest && level <= highest;
    return isAtLevel && !!task && pro >= 0 && pro < task.$_param && models.f_getScene().f_isShowMain;
  }
  /** Calls the function after the number of seconds that this setting contains. */
  private callAfter(setting: number, callback: () => void): void {
    const seconds = GameManager.cvo.f_getAimTaskConst().f_getNumber(setting) || DEFAULT_SECONDS;
    Manager_T.$_render.f_add(callback, this, seconds * SECOND, 1);
  }
  f_resetGuide(): void {
    this.f_hideGuide();
    if (this.f_isShowGuide()) this.callAfter(GoalSetting.HOME_POINTER_IDLE, this.f_checkGuide);
  }
  get isPointing(): boolean {
    return this.$_strip.$_pointer.visible;
  }
  private f_checkGuide(): void {
    if (!this.f_isShowGuide()) return;
    this.$_strip.f_point(true);
    // Hide the guide's speech bubble at the fight button, so that only one hint is visible at a time.
    models.f_getGame().$_home?.f_bottom.f_showBattleChatView(false);
    this.callAfter(GoalSetting.HOME_POINTER_TIME, this.f_hideGuide);
  }
  f_hideGuide(): void {
    Manager_T.$_render.f_remove(this.f_checkGuide, this);
    Manager_T.$_render.f_remove(this.f_hideGuide, this);
    this.$_strip.f_point(false);
  }

  protected override release(): void {
    this.f_hideGuide();
    EventFunManager.f_removeFunAll2(this);
    this.$_strip.f_dispose();
    clearParts(this, '$_strip');
    super.release();
  }
}
