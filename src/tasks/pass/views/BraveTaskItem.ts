import { ActivityEvent } from '../../../activity/framework/ActivityConst';
import { ViewLinkCVO } from '../../../core/config/ViewLinkCVO';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { type ShownTask, TaskItem } from '../../daily/views/TaskItem';
import { CLAIMED } from '../../progress';
import { BraveConst } from '../BraveConst';
import type { BraveModel } from '../BraveModel';
import { BraveTaskItemSkin } from '../skins';
import type { BraveTaskCVO } from '../tables';

/** A task of the battle pass. */
export class BraveTaskItem extends skinned(TaskItem, BraveTaskItemSkin) {
  private get model(): BraveModel {
    return models.f_getBraveModel();
  }
  private row(id: number): BraveTaskCVO | undefined {
    return GameManager.cvo.f_getBraveCVO().f_getTaskCVO(id);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(this.model, [ActivityEvent.$_BRAVE_UPDATE], this.f_drawTask);
  }

  override f_initUI(): void {
    super.f_initUI();
    this.$_claim.readyLabel = 'label_btn_lingqu3_png';
    this.$_claim.openLabel = 'label_btn_qianwang2_png';
  }
  override f_getTask(id: number): ShownTask | undefined {
    const row = this.row(id);
    if (!row) return undefined;
    const { f_reward, f_taskDesc: text, f_taskParam: target } = row;
    const progress = Math.min(this.model.$_taskData.get(id)?.$_progress ?? 0, target);
    return { text, gains: f_reward ? [f_reward] : [], progress, target };
  }
  override f_drawTask(): void {
    super.f_drawTask();
    const task = this.$_data === null ? undefined : this.f_getTask(this.$_data);
    if (!task) return;
    HtmlUtil_T.f_setHtml(this.$_text, task.text);
    if (task.progress !== CLAIMED) return;
    // The base class hides the progress of a claimed task. Here it stays visible, with a full bar.
    for (const part of [this.$_track, this.$_progress, this.$_count]) part.visible = true;
    this.$_progress.width = this.$_track.width - 6;
    this.$_count.text = `${task.target}/${task.target}`;
  }

  override f_goto(id: number): void {
    if (this.model.f_getTaskState(id) === BraveConst.$_TASK_STATE_NOT_GET)
      ViewLinkCVO.f_gotoTo(this.row(id)?.$_linkId ?? 0);
  }
  override f_claim(id: number): void {
    this.model.$_buyLv = 0;
    this.model.$_getTaskExp = this.row(id)?.$_rewardExp ?? 0;
    controls.$_activity.f_getBraveTask(id);
  }
}
