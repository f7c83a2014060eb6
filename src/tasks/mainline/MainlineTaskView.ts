import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { EventType, stage, type TouchEvent } from '../../engine';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import { GuideView } from '../../home/guide/views/GuideView';
import { SceneEvent } from '../../scene/scenes/SceneConst';
import type { MainlineTaskCVO } from '../goals/tables';

/** Size of the screen on which the positions in the table were measured. */
const REFERENCE_SIZE = { width: 720, height: 1280 };
/** Interval in milliseconds at which the view checks whether the target's screen is still open. */
const CHECK_INTERVAL = 200;
/** Values of `$_guideIcon`: a speech bubble or a finger beside the ring. With other values there is only the ring. */
const Mark = { CHAT: 0, FINGER: 1 } as const;

/** Guide that marks the target of a main-line task, such as a button, and blocks all taps elsewhere. */
export class MainlineTaskView extends GuideView {
  /** Id of the screen that contains the target. */
  declare private targetScreen: number | undefined;

  private get task(): MainlineTaskCVO | undefined {
    return GameManager.cvo.f_getMainlineTask().f_getInfo(models.f_getMainlineTask().$_curGuideId);
  }

  override f_updatePos(): void {
    const { task } = this;
    if (!task) return;
    const { x, y, width: w, height: h, middleX, middleY } = this.targetArea(task);
    const { width, height } = Manager_T.$_stage;
    // Only a tap on the target ends the guide. Without a target on the screen, the player could not tap anything.
    const canTapTarget = w > 0 && h > 0 && x + w > 0 && y + h > 0 && x < width && y < height;
    if (!canTapTarget) {
      this.f_leave();
      return;
    }
    if (!this.parent) this.begin();
    super.f_updatePos(x, y, w, h, true, false, false);
    this.f_updateFinger(task.$_guideIcon === Mark.FINGER);
    if (task.$_guideIcon !== Mark.CHAT) return;
    const [dx = 0, dy = 0] = task.$_chatPos;
    this.f_updateChat(task.$_chat, middleX + dx, middleY + dy, 1);
  }
  /**
   * Converts the target's area from the table to stage coordinates. Screens are centred on the stage. On a small stage
   * they are scaled down.
   */
  private targetArea({ $_pos: [x, y], $_guideWidth, $_guideHeight }: MainlineTaskCVO) {
    const { width, height, $_uiScale } = Manager_T.$_stage;
    const [middleX, middleY] = [
      width / 2 + (x - REFERENCE_SIZE.width / 2) * $_uiScale,
      height / 2 + (y - REFERENCE_SIZE.height / 2) * $_uiScale,
    ];
    const [w, h] = [Math.floor($_guideWidth * $_uiScale), Math.floor($_guideHeight * $_uiScale)];
    return { x: Math.floor(middleX - w / 2), y: Math.floor(middleY - h / 2), width: w, height: h, middleX, middleY };
  }

  private begin(): void {
    this.targetScreen = Manager_T.$_view.f_topViewID;
    stage.on(EventType.TOUCH_TAP, this.f_onTap, this);
    Manager_T.$_stage.f_add(this.f_redraw, this);
    Manager_T.$_render.f_add(this.f_checkTarget, this, CHECK_INTERVAL);
    EventFunManager.f_addFun(models.f_getScene(), SceneEvent.$_UPD_SCENE_ID, this.f_leave, this);
  }
  private f_redraw(): void {
    if (this.parent) this.f_updatePos();
  }
  private f_checkTarget(): void {
    if (this.targetScreen === undefined || !Manager_T.$_view.f_isOpenning(this.targetScreen)) this.f_leave();
  }
  private f_leave(): void {
    models.f_getMainlineTask().f_hideView();
  }
  /** Ends the guide after a tap on the target. */
  private f_onTap({ stageX, stageY }: TouchEvent): void {
    const { task } = this;
    if (!task) return;
    const { x, y, width, height } = this.targetArea(task);
    const isInside = stageX >= x && stageX < x + width && stageY >= y && stageY < y + height;
    if (isInside) this.f_leave();
  }

  override f_closeGuide(): void {
    stage.off(EventType.TOUCH_TAP, this.f_onTap, this);
    Manager_T.$_stage.f_remove(this.f_redraw, this);
    Manager_T.$_render.f_remove(this.f_checkTarget, this);
    EventFunManager.f_removeFunAll2(this);
    super.f_closeGuide();
  }
}
