/*
 * Fills a page of the task list with up to four tasks and handles their buttons. `f_drawData` gets
 * the page's tasks and takes texts from the table, but progress and claim state from the model. A
 * click reads the state again and then either claims the reward or follows the task's link.
 */
import { ViewLinkCVO } from '../../../../core/config/ViewLinkCVO';
import { GameManager } from '../../../../core/GameManager';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { skinned } from '../../../../engine';
import { ScrollerItem3 } from '../../../../framework/ui/scroll/ScrollerItem3';
import { StringUtil_T } from '../../../../framework/util/StringUtil_T';
import { CLAIMED } from '../../../../tasks/progress';
import { paytableItemSkin } from '../skins';
import type { PayTableTaskInfoCVO } from '../tables';

/** Number of tasks on a page. */
export const TASKS_PER_PAGE = 4;
/**
 * Before the server has sent the progress of a task, tasks of these types show their target, such as 0/5. All other
 * tasks show 0/1.
 */
const COUNTED_TYPES = [2, 6, 7, 11, 14, 15, 16];
const model = () => models.f_getPaytable();

/** A page of tasks. */
export class PayTableTaskItem extends skinned(ScrollerItem3<readonly PayTableTaskInfoCVO[]>, paytableItemSkin) {
  /**
   * Pairs the numbered parts of the skin by row, so that the index of a row is also the index of
   * its task in the page.
   */
  private get rows() {
    return [
      { back: this.$_back0, des: this.$_des0, gains: this.$_gains0, go: this.$_goBtn0 },
      { back: this.$_back1, des: this.$_des1, gains: this.$_gains1, go: this.$_goBtn1 },
      { back: this.$_back2, des: this.$_des2, gains: this.$_gains2, go: this.$_goBtn2 },
      { back: this.$_back3, des: this.$_des3, gains: this.$_gains3, go: this.$_goBtn3 },
    ];
  }
  override f_initUI(): void {
    super.f_initUI();
    for (const [i, { go }] of this.rows.entries()) this.button(() => this.f_onGo(i), go);
  }
  override f_drawData(tasks: readonly PayTableTaskInfoCVO[]): void {
    for (const [i, { back, des, gains, go }] of this.rows.entries()) {
      const task = tasks[i];
      for (const part of [back, des, gains, go]) part.visible = !!task;
      // The last page can be short: with 6 tasks, the second page has 2 and hides rows 2 and 3.
      // Hidden rows keep their old content until a later page fills them.
      if (!task) continue;
      const kind = GameManager.cvo.f_getZhuanPan().f_getEnumTaskInfo(task.$_type);
      des.text = StringUtil_T.f_format(kind?.$_desc, [task.f_target]) + this.f_changetoDes(task);
      gains.items = task.$_gains;
      go.canGo = task.$_link > 0;
      go.state = model().f_getTaskState(task);
    }
  }
  /** Returns the progress, such as (2/5). */
  f_changetoDes({ $_type, $_taskid, f_target }: PayTableTaskInfoCVO): string {
    const progress = model().f_getProgress($_taskid);
    const target = progress === undefined && !COUNTED_TYPES.includes($_type) ? 1 : f_target;
    // A claimed task has a marker instead of a count, so it shows the full target: (5/5). With a
    // target of 5 and no progress yet, a task of type 2 shows (0/5) and one of type 1 shows (0/1).
    const reached = progress === CLAIMED ? target : (progress ?? 0);
    return `(${reached}/${target})`;
  }
  private f_onGo(i: number): void {
    // Looks the task up at the time of the click, because the buttons are bound once while the
    // page's data can change.
    const task = this.$_data?.[i];
    if (!task) return;
    if (model().f_getTaskState(task) === 'ready') controls.$_payTable.f_getPayTableTask(task.$_taskid);
    else ViewLinkCVO.f_gotoTo(task.$_link);
  }
}
