import { byKey } from '../../core/config/columns';
import { gain, gains } from '../../core/config/GainLossVO';
import { serverClock } from '../../core/net/serverTime';
import { i8, i16, i32, list, row, rows, text } from '../../framework/layout';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { windowIndex } from './hours';
import { CollegeConstant, TaskType } from './WarCollegeConst';

const toFullHour = (hour: string) => `${hour.trim().padStart(2, '0')}:00`;
const CURRENT_WINDOW = { color: '#3D9011', size: 30 };
const OTHER_WINDOW = { color: '#FFF3D5', size: 24 };

export class WarCollegeConstCVO extends row({ id: i16, $_value: text }) {}
export class WarCollegeConstDicCVO extends row({ $_values: byKey(WarCollegeConstCVO, (r) => r.id) }) {
  f_getInfo(id: number): string {
    return this.$_values.f_get(id)?.$_value ?? '';
  }
  f_getNumber(id: number): number {
    return Number(this.f_getInfo(id));
  }

  // Hours in which double attacks (`AttackType`) are at half price

  private get windows(): string {
    return this.f_getInfo(CollegeConstant.DISCOUNT_HOURS);
  }
  /** Returns the 1-based index of the current time window, 0 if there is none. */
  f_isInQualityTime(): number {
    return windowIndex(this.windows, serverClock().f_hour);
  }
  /** Returns the remaining seconds of the current time window. */
  f_inQualityLeftTime(): number {
    const window = this.windows.split(',')[this.f_isInQualityTime() - 1];
    return window ? 3600 * Number(window.split('-')[1]) - serverClock().f_todaySeconds : 0;
  }
  /** Returns a time window as HTML, for example "12:00-14:00". `index` is 0-based. */
  f_getQualityTimeStr(index: number): string {
    const window = this.windows.split(',')[index];
    if (!window) return '';
    const { color, size } = windowIndex(window, serverClock().f_hour) ? CURRENT_WINDOW : OTHER_WINDOW;
    return HtmlUtil_T.f_addColorSizeTag(window.split('-').map(toFullHour).join('-'), color, size);
  }

  /** Returns the prices of a ticket in diamonds. The index is the number of tickets bought today. */
  f_getChallengeCost(): number[] {
    const prices = this.f_getInfo(CollegeConstant.TICKET_PRICES).replace(/[{}\s]/g, '');
    return prices ? prices.split(',').map((price) => Math.round(Number(price))) : [];
  }
}

/** A type of summons. */
export class WarSummonCVO extends row({ $_type: i8, $_loss: gain, $_icon: text, $_showAward: gains }) {}
export class WarSummonDicCVO extends row({ $_rows: byKey(WarSummonCVO, (r) => r.$_type) }) {
  f_getInfo(type: number): WarSummonCVO | undefined {
    return this.$_rows.f_get(type);
  }
  f_getAllInfo(): WarSummonCVO[] {
    return this.$_rows.f_values;
  }
}

/** A possible result of a summons. */
export class WarSummonInfoCVO extends row({
  /** Grade of the teacher, from 1 to 6. Determines the frame of its picture. */
  lab: i8,
  id: i16,
  $_name: text,
  /** `WarCollegeConst.$_EVENT_TYPE_TEACHER`, or another value if the summons only brings a gift. */
  $_event: i8,
  $_teacherType: i8,
  /** Card of the teacher. */
  $_monsterId: i32,
  /** Reward for each player who has fought the teacher. */
  $_killGain: gains,
  /** Text that the player sees before the result. Empty for most results. */
  $_tips: text,
  $_bossSource: text,
}) {}
export class WarSummonInfoDicCVO extends row({ $_rows: byKey(WarSummonInfoCVO, (r) => r.id) }) {
  f_getInfo(id: number): WarSummonInfoCVO | undefined {
    return this.$_rows.f_get(id);
  }
}

export class WarCollegeTaskCVO extends row({
  id: i16,
  /** One of `TaskType`. */
  $_type: i8,
  /** Target value. */
  $_task: i32,
  /** In this text, {0} is the target value and {1} the progress. */
  $_desc: text,
  $_gain: gains,
  /**
   * Role level for which the task is meant. Each week, only the tasks for the player's `taskLevel` are valid: see
   * `WarCollegeModel`. If a `$_type` has no tasks for that level, its tasks with level 0 are valid.
   */
  $_level: i16,
}) {}
/** The ids of the tasks are not unique, because tasks for different levels can have the same id. */
export class WarCollegeTaskDicCVO extends row({ $_rows: list(rows(WarCollegeTaskCVO)) }) {
  private tasksOf(level: number): WarCollegeTaskCVO[] {
    return this.$_rows.filter(({ $_level }) => $_level === level);
  }
  f_getInfo(id: number): WarCollegeTaskCVO | undefined {
    return this.$_rows.findLast((row) => row.id === id);
  }
  f_getTypeArr(): number[] {
    return [...new Set(this.$_rows.map(({ $_type }) => $_type))];
  }
  /** Returns the valid tasks, grouped by type. `level` is one of the levels that `f_getLevMap` returns, or 0. */
  f_getTypeList(level: number): Map<number, WarCollegeTaskCVO[]> {
    const byType = (rows: WarCollegeTaskCVO[]) =>
      new Map(rows.map(({ $_type }) => [$_type, rows.filter((row) => row.$_type === $_type)]));
    return new Map([...byType(this.tasksOf(0)), ...(level ? byType(this.tasksOf(level)) : [])]);
  }
  /**
   * Returns the general tasks (level 0) and the tasks for `level`, by id. If two of them have the same id, the map
   * contains the one for `level`. Use the map only to find a task by its id, because some of the general tasks may not
   * be valid at this level. `f_getTypeList` returns only the valid tasks.
   */
  f_getAllInfo(level: number): Map<number, WarCollegeTaskCVO> {
    return new Map([...this.tasksOf(0), ...(level ? this.tasksOf(level) : [])].map((row) => [row.id, row]));
  }
  /** Returns the levels that have tasks. Levels without a damage task are left out. */
  f_getLevMap(): number[] {
    const damageTasks = this.$_rows.filter(({ $_type }) => $_type === TaskType.HURT);
    return [...new Set(damageTasks.map(({ $_level }) => $_level))];
  }
}

/** Reward for a place in the weekly ranking. `$_rank` is a single place or a range, for example "4,10". */
export class WarCollegeRankCVO extends row({ $_rank: text, $_gain: gains }) {}
export class WarCollegeRankDicCVO extends row({ $_rows: byKey(WarCollegeRankCVO, (r) => r.$_rank) }) {
  f_getInfo(rank: number): WarCollegeRankCVO | undefined {
    return this.$_rows.f_values.find(({ $_rank }) => {
      const [from, to = from] = $_rank.split(',').map(Number);
      return from <= rank && rank <= to;
    });
  }
}

/** Bonus on the rewards of a fight, per 10,000, for a line-up with at least this total number of stars. */
export class WarCollegeStarCVO extends row({ $_star: i16, $_ratio: i32 }) {}
export class WarCollegeStarDicCVO extends row({ $_rows: byKey(WarCollegeStarCVO, (r) => r.$_star) }) {
  f_getInfo(stars: number): number {
    return this.$_rows.f_values.findLast(({ $_star }) => $_star <= stars)?.$_ratio ?? 0;
  }
}
