import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { SaveDataUtil } from '../../core/save/SaveDataUtil';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { CLAIMED } from '../progress';
import { AimTaskEvent } from './AimTaskConst';
import { pointAt, whenOpened } from './pointAt';
import type { MainlineTaskCVO } from './tables';

/** Marks the target of a main-line task, such as a button, and blocks taps elsewhere. */
interface MainlineGuide {
  f_updatePos(): void;
  f_closeGuide(): void;
}

/**
 * The current main-line task. The player does these tasks one after the other. A tap on the task claims its reward or
 * opens the screen where the player can do it.
 */
export class MainlineTaskModel extends BaseModel_T {
  /** View of the guide, set by the `mainline` feature. */
  static $_Guide?: new () => MainlineGuide;

  /** Id of the task, 0 until the server has sent it. */
  declare id: number;
  /** Progress, `CLAIMED` if the reward has been claimed. */
  declare pro: number;
  /** Id of the task whose target is being shown to the player, 0 for none. */
  declare $_curGuideId: number;
  /** True if the player may tap anywhere. The target is then marked by `pointAt`, not by the guide. */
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
  /** Returns false before the server has sent a task, and after the player has claimed the last one. */
  f_isMainShow(): boolean {
    return !!this.find(this.id) && (!!this.find(this.id + 1) || this.pro !== CLAIMED);
  }

  /** Claims the reward of a finished task, or leads the player to the target of an unfinished one. */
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
    if (!link?.f_openView()) {
      this.$_curGuideId = 0;
      return;
    }
    // The guide ends when the screen of the target closes. A scene does not close, so the player may tap anywhere there.
    this.$_noNeedForce ||= models.f_getScene().f_isOnyScene;
    if (this.$_noNeedForce) pointAt(task.$_pos);
    else whenOpened(() => this.f_showView());
  }

  // Leading the player

  /** Ids of the tasks whose target has already been shown to the player. */
  private get guidedTasks(): string[] {
    return GameManager.$_save.f_getValue(SaveDataUtil.$_MAIN_LINE).split(',');
  }
  /**
   * Returns true if the player may tap anywhere, because the task does not force him to tap the target, or because he
   * has been led there before.
   */
  f_getNoNeedForce(): boolean {
    const task = this.find(this.$_curGuideId);
    return !task?.$_forceGuide || this.guidedTasks.includes(`${this.$_curGuideId}`);
  }
  /** Call when the screen of the target has opened. Shows the guide, unless the player may tap anywhere. */
  f_showView(): void {
    if (!this.$_noNeedForce && !this.f_getNoNeedForce()) this.f_guideView?.f_updatePos();
  }
  /** Ends the guide and saves that the player has been led to the target. */
  f_hideView(): void {
    const { $_save } = GameManager;
    const key = SaveDataUtil.$_MAIN_LINE;
    if (!this.guidedTasks.includes(`${this.$_curGuideId}`)) {
      $_save.put(key, `${$_save.f_getValue(key)},${this.$_curGuideId}`);
    }
    this.$_curGuideId = 0;
    this.guide?.f_closeGuide();
  }
}
