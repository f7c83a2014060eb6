import { ActivityEvent } from '../../../activity/framework/ActivityConst';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { BraveConst } from '../BraveConst';
import type { BraveModel } from '../BraveModel';
import { BraveTaskViewSkin } from '../skins';
import { BraveTaskItem } from './BraveTaskItem';

const { $_TAB_TASK_DAY, $_TAB_TASK_WEEK, $_TASK_TYPE_DAY, $_TASK_TYPE_WEEK, $_TASK_TYPE_MONTH } = BraveConst;
const { $_END_TIME_DAY, $_END_TIME_WEEK, $_END_TIME_MONTH } = BraveConst;
/** Claimable tasks come first, claimed ones last. */
const ORDER: readonly number[] = [
  BraveConst.$_TASK_STATE_CAN_GET,
  BraveConst.$_TASK_STATE_NOT_GET,
  BraveConst.$_TASK_STATE_END_GET,
];

/** Type and end of the tasks in each tab. */
const TABS: Partial<Record<number, { type: number; end: number }>> = {
  [$_TAB_TASK_DAY]: { type: $_TASK_TYPE_DAY, end: $_END_TIME_DAY },
  [$_TAB_TASK_WEEK]: { type: $_TASK_TYPE_WEEK, end: $_END_TIME_WEEK },
};
const MONTH = { type: $_TASK_TYPE_MONTH, end: $_END_TIME_MONTH };

/** Tab with the daily, the weekly or the monthly tasks. */
export class BraveTaskView extends skinned(EUIView_T, BraveTaskViewSkin) {
  private tab: number = $_TAB_TASK_DAY;
  declare private list: Rows<number>;

  override f_start(): void {
    super.f_start();
    this.model.$_getTaskExp = 0;
  }
  private get model(): BraveModel {
    return models.f_getBraveModel();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, BraveTaskItem);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    // Only update the time, so that the rows keep their order.
    this.follow(this.model, [ActivityEvent.$_BRAVE_UPDATE], this.f_drawTime);
  }

  f_setData(tab: number): void {
    this.tab = tab;
    this.drawLater(this.f_drawList);
  }
  private get kind() {
    return TABS[this.tab] ?? MONTH;
  }
  f_drawList(): void {
    const ids = GameManager.cvo
      .f_getBraveCVO()
      .f_getTaskCVOList(this.kind.type)
      .map(({ id }) => id);
    const rank = (id: number) => ORDER.indexOf(this.model.f_getTaskState(id));
    this.list.show(ids.sort((a, b) => rank(a) - rank(b) || a - b));
    this.f_drawTime();
  }
  f_drawTime(): void {
    // Weekly tasks end at the end of the month at the latest, because a season of the battle pass lasts one month.
    this.$_timeTxt.end = Math.min(this.model.f_getEndTime(this.kind.end), this.model.f_getEndTime($_END_TIME_MONTH));
  }
}
