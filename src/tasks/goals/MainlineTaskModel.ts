import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { SaveDataUtil } from '../../core/save/SaveDataUtil';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { CLAIMED } from '../progress';
import { AimTaskEvent } from './AimTaskConst';
import { pointAt } from './pointAt';
import type { MainlineTaskCVO } from './tables';

/** Lies over a screen and leaves only the target of the task free. */
interface MainlineGuide {
  f_updatePos(): void;
  f_closeGuide(): void;
}

/** The task of the main line: there is one at a time, and a tap on it claims its reward or leads to where it is done. */
export class MainlineTaskModel extends BaseModel_T {
  /** Brought by whoever draws it. */
  static $_Guide?: new () => MainlineGuide;

  /** 0 before the server has told. */
  declare id: number;
  /** -1 once the reward is claimed. */
  declare pro: number;
  /** The task that the player is being led to, 0 for none. */
  declare $_curGuideId: number;
  /** He is shown the place only, and free to tap elsewhere. */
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
  /** There is a task, or one to come. */
  f_isMainShow(): boolean {
    return !!this.find(this.id) && (!!this.find(this.id + 1) || this.pro !== CLAIMED);
  }

  /** The task has been tapped. */
  f_openSwitch(): void {
    const task = this.find(this.id);
    if (!task || this.pro === CLAIMED) return;
    // To a finished one leads nothing.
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

  // Leading

  private get shown(): string[] {
    return GameManager.$_save.f_getValue(SaveDataUtil.$_MAIN_LINE).split(',');
  }
  /** He has been led there before, or the task lets him find the way. */
  f_getNoNeedForce(): boolean {
    const task = this.find(this.$_curGuideId);
    return !task?.$_forceGuide || this.shown.includes(`${this.$_curGuideId}`);
  }
  /** The screen that the task leads to is there. */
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
