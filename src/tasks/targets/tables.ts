import { byGroup, byKey, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { TimeRuleVO } from '../../core/config/TimeRuleVO';
import { GameManager } from '../../core/GameManager';
import { i8, i16, i32, row, text } from '../../framework/layout';
import type { KeysObject } from '../../framework/util/KeysObject';
import { TargetKind } from './TargetConst';

/**
 * Text of a kind of task. {0} and {1} stand for values of the task, such as the required rank, or the price and the
 * name of the goods to buy.
 */
export class SevenTargetEventCVO extends row({ id: i16, des: text }) {}
export class SevenTargetEventDictCVO extends row({ $_infos: byKey(SevenTargetEventCVO, (r) => r.id) }) {
  f_getCVO(kind: number): SevenTargetEventCVO | undefined {
    return this.$_infos.f_get(kind);
  }
}

// The client no longer uses the next two tables, but the configuration file still contains them.

export class SevenTargetTaskCVO extends row({
  $_actId: i8,
  id: i32,
  day: i8,
  $_page: i8,
  $_enumId: i8,
  $_condition: i32,
  $_award: gains,
  $_link: i16,
}) {}
export class SevenTargetTaskDictCVO extends row({ $_infos: byKey(SevenTargetTaskCVO, (r) => r.id) }) {
  f_getKey(activity: number, day: number, page: number): string {
    return `${activity}_${day}_${page}`;
  }
  f_getTaskList(activity: number, day: number, page: number): number[] {
    const key = this.f_getKey(activity, day, page);
    const tasks = this.$_infos.f_values.filter((r) => this.f_getKey(r.$_actId, r.day, r.$_page) === key);
    return tasks.map(({ id }) => id);
  }
  f_getPageList(day: number): number[] {
    return [...new Set(this.$_infos.f_values.filter((r) => r.day === day).map((r) => r.$_page))];
  }
  f_getCVO(id: number): SevenTargetTaskCVO | undefined {
    return this.$_infos.f_get(id);
  }
}

const boxKey = (activity: number, progress: number): string => `${activity}_${progress}`;
export class SevenTargetProgressCVO extends row({ $_actId: i8, $_progress: i16, $_award: gains }) {}
export class SevenTargetProgressDictCVO extends row({
  $_infos: byKey(SevenTargetProgressCVO, (r) => boxKey(r.$_actId, r.$_progress)),
}) {
  f_getKey(activity: number, progress: number): string {
    return boxKey(activity, progress);
  }
  f_getCVO(activity: number, progress: number): SevenTargetProgressCVO | undefined {
    return this.$_infos.f_get(boxKey(activity, progress));
  }
}

/** An activity of seven days: its period and its pictures. */
export class SevenDayNewResCvo extends row({
  $_actid: i32,
  /** First and last server day, such as 1|7. */
  $_time: texts,
  /** Picture of the activity icon. */
  $_mainicon: text,
  $_bg: text,
  /** A picture for each day. */
  $_iconresArr: texts,
  /** Two backgrounds that all days share: the first for unselected days, the second for the selected day. */
  $_titleresArr: texts,
  /** Two backgrounds that all page buttons share: the first for unselected pages, the second for the selected page. */
  $_btnresArr: texts,
}) {
  declare private rule?: TimeRuleVO;

  get $_timeRule(): TimeRuleVO {
    this.rule ??= TimeRuleVO.ofDays(Number(this.$_time[0]), Number(this.$_time[1]) || undefined);
    return this.rule;
  }
}

/** A task. */
export class SevenDayNewTaskCvo extends row({
  $_actid: i32,
  /** First server day on which it can be done. */
  $_openday: i32,
  /** Id of the task. */
  $_onlyid: i32,
  /** Page of the day, 1 to 4, and picture with the name of the page. */
  $_groupid: i32,
  $_groupres: text,
  $_order: i32,
  $_enumId: i32,
  /** The target. Its meaning depends on the kind of task: `TargetKind`. */
  $_condition: i32,
  /** Points that the task gives. */
  $_scroe: i32,
  $_award: gains,
  /** Link to the screen where the player can do it. */
  $_link: i32,
}) {
  /**
   * The progress that completes the task. If the target is a stage of the dungeon crawl or an item to buy, the progress
   * is 0 or 1. If the target is a rank, the task is complete at this rank or a better one.
   */
  get f_needed(): number {
    const { $_QXDL, $_BUY_TYPE } = TargetKind;
    return this.$_enumId === $_QXDL || this.$_enumId === $_BUY_TYPE ? 1 : this.$_condition;
  }
  /** Returns true if the reward can be claimed. */
  f_isReached(progress: number): boolean {
    if (this.$_enumId === TargetKind.$_AREAN) return progress > 0 && progress <= this.$_condition;
    return progress >= this.f_needed;
  }
  f_hasRedDot(progress: number): boolean {
    if (this.$_enumId !== TargetKind.$_BUY_TYPE) return this.f_isReached(progress);
    // Goods have a red dot while they are free and the player has not taken them.
    const goods = GameManager.cvo.f_getShopItem().f_getInfo(this.$_condition);
    return progress === 0 && !!goods && goods.$_price1 <= 0;
  }
}

/** A box that opens at a certain number of points. */
export class SevenDayNewAwardCvo extends row({
  $_actid: i32,
  $_progress: i16,
  $_award: gains,
  /** Picture of the box. If empty, its first reward is shown. */
  $_showres: text,
}) {}

export class SevenDayNewDictCvo extends row({
  $_resInfos: byKey(SevenDayNewResCvo, (r) => r.$_actid),
  $_taskInfos: byKey(SevenDayNewTaskCvo, (r) => r.$_onlyid),
  $_awardInfos: byGroup(SevenDayNewAwardCvo, (r) => r.$_actid),
}) {
  f_getSinglyresCVO(activity: number): SevenDayNewResCvo | undefined {
    return this.$_resInfos.f_get(activity);
  }
  f_getAllresCVO(): KeysObject<number, SevenDayNewResCvo> {
    return this.$_resInfos;
  }

  private tasksOf(activity: number): SevenDayNewTaskCvo[] {
    return this.$_taskInfos.f_values.filter((task) => task.$_actid === activity);
  }
  /** Returns the tasks of an activity by day. */
  f_getAlltaskCVO(activity: number): Map<number, SevenDayNewTaskCvo[]> {
    return groupByNumber(this.tasksOf(activity), (task) => task.$_openday);
  }
  /** Returns the tasks of a day by page. */
  f_getSinglyGroupCVO(activity: number, day: number): Map<number, SevenDayNewTaskCvo[]> {
    const tasks = this.tasksOf(activity).filter((task) => task.$_openday === day);
    return groupByNumber(tasks, (task) => task.$_groupid);
  }
  f_getOnlytaskCVO(id: number): SevenDayNewTaskCvo | undefined {
    return this.$_taskInfos.f_get(id);
  }
  f_getKey(activity: number, day: number, page: number): string {
    return `${activity}_${day}_${page}`;
  }
  f_getTaskList(activity: number, day: number, page: number): number[] {
    return (this.f_getSinglyGroupCVO(activity, day).get(page) ?? []).map((task) => task.$_onlyid);
  }

  f_getAwardCVO(activity: number): readonly SevenDayNewAwardCvo[] {
    return this.$_awardInfos.get(activity) ?? [];
  }
  f_getAwardSiglyCVO(activity: number, progress: number): SevenDayNewAwardCvo | undefined {
    return this.f_getAwardCVO(activity).find((box) => box.$_progress === progress);
  }
}

/** Groups tasks by a number such as their day. The numbers of the groups are in ascending order. */
function groupByNumber(
  tasks: readonly SevenDayNewTaskCvo[],
  numberOf: (task: SevenDayNewTaskCvo) => number,
): Map<number, SevenDayNewTaskCvo[]> {
  const numbers = [...new Set(tasks.map(numberOf))].sort((a, b) => a - b);
  return new Map(numbers.map((n) => [n, tasks.filter((task) => numberOf(task) === n)]));
}
