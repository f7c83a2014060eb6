import { ViewLinkCVO } from '../../../core/config/ViewLinkCVO';
import { GameManager } from '../../../core/GameManager';
import { StringUtil_T } from '../../../framework/util/StringUtil_T';
import type { TaskList } from '../taskLists';
import { type ShownTask, TaskItem } from './TaskItem';

/** A daily or weekly task. */
export abstract class PointTaskItem extends TaskItem {
  protected abstract get tasks(): TaskList;

  override f_getTask(id: number): ShownTask | undefined {
    const task = this.tasks.task(id);
    if (!task) return undefined;
    const [target] = task.$_param;
    const content = GameManager.cvo.f_getDailyTask().f_getEnum(task.$_enumId)?.$_content ?? '';
    return {
      text: StringUtil_T.f_format(content, [target]),
      gains: this.tasks.gains(task),
      progress: this.tasks.progress(id),
      target,
    };
  }
  override f_claim(id: number): void {
    this.tasks.claim(id);
  }
  override f_goto(id: number): void {
    ViewLinkCVO.f_gotoTo(this.tasks.task(id)?.$_viewLink ?? 0);
  }
}
