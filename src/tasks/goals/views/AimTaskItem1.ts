/*
 * Draws one goal as text, rewards, progress bar and button, and handles the tap on that button.
 * The record of the goal holds the player's state, and the table row with the same id supplies
 * target, rewards and link. New data comes through `f_setData`, either from the owner of the row
 * or from the model's event for a single goal.
 */
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { GuideConst } from '../../../home/guide/GuideConst';
import { AimTaskEvent } from '../AimTaskConst';
import { pointAt } from '../pointAt';
import { type AimTaskTaskData, isFinished } from '../records';
import { Mbxt2Skin } from '../skins';

/** The track of the progress bar is wider than the full bar by this much. */
const TRACK_MARGIN = 4;

/** A goal with its rewards. The button claims them or opens the screen where the player can reach the goal. */
export class AimTaskItem1 extends skinned(EUIView_T, Mbxt2Skin) {
  private data: AimTaskTaskData | null = null;

  f_setData(data: AimTaskTaskData): void {
    this.data = data;
    // The record must be stored first, because `drawTask` reads it from the field.
    this.drawLater(this.drawTask);
  }
  f_getData(): AimTaskTaskData | null {
    return this.data;
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_claim.canGo = true;
    this.button(this.f_lingqu, this.$_claim);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(models.f_getAimTask(), AimTaskEvent.$_UPDATE_TASK_SINGLE, (task: AimTaskTaskData) => {
      // The event can concern a goal in another row, so only a matching id is accepted.
      if (task.id === this.data?.id) this.f_setData(task);
    });
  }

  private drawTask(): void {
    const { data } = this;
    const row = data && GameManager.cvo.f_getAimTaskModel().f_getInfo(data.id);
    if (!row) return;
    const isClaimed = data.f_isLingqu();
    // A claimed goal counts as done, whatever progress its record holds, so its bar is full.
    const isDone = isClaimed || isFinished(data);
    this.$_gains.items = row.$_point;
    this.$_taskDesc.text = row.f_text;
    this.$_claim.state = isClaimed ? 'claimed' : isDone ? 'ready' : 'open';
    const progress = isDone ? row.$_param : data.$_progress;
    const share = isDone ? 1 : progress / row.$_param;
    // With a track 204 wide, a target of 50 and a progress of 20, the bar is (204 - 4) * 0.4 = 80
    // wide.
    this.$_proImg.width = (this.$_proBack.width - TRACK_MARGIN) * share;
    this.$_proLabel.text = `${progress}/${row.$_param}`;
  }

  /** Claims the rewards, or opens the screen where the player can reach the goal. */
  f_lingqu(): void {
    const { data } = this;
    const row = data && GameManager.cvo.f_getAimTaskModel().f_getInfo(data.id);
    if (!row || data.f_isLingqu()) return;
    const guide = models.f_getGuide();
    if (isFinished(data)) {
      guide.f_checkHideGuide(GuideConst.$_TYPE_AIM_ITEM_BTN);
      // Only sends the request. The row keeps its look until it receives a new record.
      controls.$_aimTask.f_sendGetAward(data.id);
      return;
    }
    const link = GameManager.cvo.f_getViewLink().f_getCvo(row.$_viewLink);
    const isOpen = link?.f_openView();
    guide.f_continueGuide(GuideConst.$_TYPE_AIM_ITEM_BTN);
    // The mark appears only if the link has opened its screen. The guide continues in either case.
    if (isOpen) pointAt(row.pos);
  }
}
