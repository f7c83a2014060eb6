import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { SaveDataUtil } from '../../core/save/SaveDataUtil';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { CLAIMED } from '../progress';
import { AimTaskEvent } from './AimTaskConst';
import { pointAt } from './pointAt';
import type { MainlineTaskCVO } from './tables';

/** Covers a screen and leaves only the target of the task free. */
interface MainlineGuide {
  f_updatePos(): void;
  f_closeGuide(): void;
}

/** The main-line task. There is one at a time. A tap on it claims its reward or leads to where it is done. */
export class MainlineTaskModel extends BaseModel_T {
  /** Set by the `mainline` feature, which draws the guide. */
  static $_Guide?: new () => MainlineGuide;

  /** Id of the task, 0 until the server has sent it. */
  declare id: number;
  /** Progress, -1 if the reward has been claimed. */
  declare pro: number;
  /** The task to which the player is being led, 0 for none. */
  declare $_curGuideId: number;
  /** True if the target is only shown and the player can tap anywhere. */
  declare $_noNeedForce: boolean;
  declare private guide: MainlineGuide | undefined;

  override f_init(): void {
    this.id = this.pro = this.$_curGuideId = 0;
    this.$_noNeedForce = false;
    this.guide?.f_closeGuide();
  }
  get f_guideView(): MainlineGuide | undefined {
    const { $_Guide } = MainlineTaskModel;
    if ($_Guide) this.guide ??= new $_Guide();
    return this.guide;
  }

  f_postInfo(id: number, pro: number): void {
    this.id = id;
    this.pro = pro;
    this.raise(AimTaskEvent.$_MAINLINE_TASK_POST);
  }
  private find(id: number): MainlineTaskCVO | undefined {
    return GameManager.cvo.f_getMainlineTask().f_getInfo(id);
  }
  /** Returns true if there is an unfinished task or another one follows. */
  f_isMainShow(): boolean {
    return !!this.find(this.id) && (!!this.find(this.id + 1) || this.pro !== CLAIMED);
  }

  /** Called when the player taps the task. */
  f_openSwitch(): void {
    const task = this.find(this.id);
    if (!task || this.pro === CLAIMED) return;
    // For a finished task, claim the reward instead of leading the player.
    this.$_curGuideId = this.pro >= task.$_param ? 0 : this.id;
    if (!this.$_curGuideId) {
      controls.$_aimTask.f_sendMainlineTask();
      return;
    }
    this.$_noNeedForce = this.f_getNoNeedForce();
    const link = GameManager.cvo.f_getViewLink().f_getCvo(task.$_viewLink);
    if (!link?.f_openView()) this.$_curGuideId = 0;
    else if (this.$_noNeedForce) pointAt(task.$_pos);
  }

  // Leading the player

  private get shown(): string[] {
    return GameManager.$_save.f_getValue(SaveDataUtil.$_MAIN_LINE).split(',');
  }
  /**
   * Returns true if the player may tap anywhere: the task does not force him to tap the target, or he has already been
   * led there once.
   */
  f_getNoNeedForce(): boolean {
    const task = this.find(this.$_curGuideId);
    return !task?.$_forceGuide || this.shown.includes(`${this.$_curGuideId}`);
  }
  /** Called when the screen of the task has opened. */
  f_showView(): void {
    if (!this.$_noNeedForce && !this.f_getNoNeedForce()) this.f_guideView?.f_updatePos();
  }
  f_hideView(): void {
    const { $_save } = GameManager;
    const key = SaveDataUtil.$_MAIN_LINE;
    if (this.$_curGuideId && !this.shown.includes(`${this.$_curGuideId}`)) {
      $_save.put(key, `${$_save.f_getValue(key)},${this.$_curGuideId}`);
    }
    this.$_curGuideId = 0;
    this.guide?.f_closeGuide();
  }
}
