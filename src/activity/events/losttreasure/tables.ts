import { CVOUtil } from '../../../core/config/CVOUtil';
import { byKey, byPair, column, ints2, texts } from '../../../core/config/columns';
import { gain, gains } from '../../../core/config/GainLossVO';
import { GameConst } from '../../../core/config/GameConst';
import { i8, i16, i32, list, row, rows, text } from '../../../framework/layout';
import { addDays, type TimedRow } from '../../framework/running';

/**
 * Types of schedules in this table. Most other tables use the types in `GameConst`, where 1 means server days and 2
 * means dates.
 */
export const TimeType = { DATES: 1, SERVER_DAYS: 2 } as const;

/** A day of an event. */
export class LostTreasureActCVO extends row({
  $_actId: i16,
  /** Day of the event, 1-based. */
  $_nth: i8,
  $_timeType: i8,
  /** First day of the event. */
  $_begin: text,
  /**
   * If this is a server day, the event runs until the end of that day. If it is a date, the event ends when that day
   * begins.
   */
  $_end: text,
  /** Tasks of this day, each with its id and target. */
  $_taskList: ints2,
}) {
  /** Schedule of the whole event. */
  get $_timeRule(): TimedRow {
    const { $_begin, $_end, $_timeType } = this;
    return this.schedule($_begin, $_timeType === TimeType.DATES ? addDays($_end, -1) : $_end);
  }
  /** Schedule of this day alone. */
  get $_timeRuleSelf(): TimedRow {
    const { $_begin, $_nth, $_timeType } = this;
    const day = $_timeType === TimeType.DATES ? addDays($_begin, $_nth - 1) : `${Number($_begin) + $_nth - 1}`;
    return this.schedule(day, day);
  }
  private schedule($_begin: string, $_end: string): TimedRow {
    const usesDates = this.$_timeType === TimeType.DATES;
    return {
      id: this.$_actId,
      $_timeType: usesDates ? GameConst.$_NORMAL_TIME : GameConst.$_SERVER_TIME,
      $_begin,
      $_end,
    };
  }
}

export class LostTreasureActDicCVO extends row({ $_rows: list(rows(LostTreasureActCVO)) }) {
  /** Returns the days of an event in order. */
  f_getActInfo(id: number): LostTreasureActCVO[] {
    return this.$_rows.filter((row) => row.$_actId === id).sort((a, b) => a.$_nth - b.$_nth);
  }
  /** Returns the first row of each event. */
  f_getAllActInfo(): LostTreasureActCVO[] {
    return this.$_rows.filter((row, i, all) => all.findIndex(({ $_actId }) => $_actId === row.$_actId) === i);
  }
}

export class LostTreasureTaskCVO extends row({
  id: i32,
  /** {0} is replaced by the progress. */
  $_desc: text,
  /** Link to the screen where the player can do the task; 0 for none. */
  $_viewLink: i32,
}) {}
export class LostTreasureTaskDicCVO extends row({ $_rows: byKey(LostTreasureTaskCVO, (r) => r.id) }) {
  f_getInfo(id: number): LostTreasureTaskCVO | undefined {
    return this.$_rows.f_get(id);
  }
}

/** Reward for recharging a certain amount during the event. */
export class LostTreasureChargeCVO extends row({
  $_actId: i16,
  /** Number of the reward. The player claims the rewards in this order. */
  $_id: i16,
  /** For example "60,300". Only the first number is used: the required amount in diamonds. */
  $_range: column((t) => CVOUtil.f_toIntArr(t, ',')),
  $_gain: gains,
  /** Names of the animations over the rewards, in the same order; an empty name for none. */
  $_eff: texts,
}) {
  get $_charge(): number {
    return this.$_range[0] ?? 0;
  }
}
export class LostTreasureChargeDicCVO extends row({
  $_rows: byPair(
    LostTreasureChargeCVO,
    (r) => r.$_actId,
    (r) => r.$_id,
  ),
}) {
  /** Returns the rewards ordered by amount. */
  f_getActInfo(id: number): LostTreasureChargeCVO[] {
    return Object.values(this.$_rows[id] ?? {}).sort((a, b) => a.$_charge - b.$_charge);
  }
  f_getInfo2(event: number, reward: number): LostTreasureChargeCVO | undefined {
    return this.$_rows[event]?.[reward];
  }
}

/** A treasure and the number of clues that it costs. */
export class LostTreasureGradeCVO extends row({ $_id: i32, $_actId: i16, $_loss: gain, $_gain: gains }) {
  get $_clues(): number {
    return this.$_loss?.num ?? 0;
  }
}
export class LostTreasureGradeDicCVO extends row({ $_rows: byKey(LostTreasureGradeCVO, (r) => r.$_id) }) {
  f_getActInfo(id: number): LostTreasureGradeCVO[] {
    return this.$_rows.f_values.filter(({ $_actId }) => $_actId === id).sort((a, b) => a.$_id - b.$_id);
  }
}
