import { byKey, texts } from '../../../core/config/columns';
import { gains } from '../../../core/config/GainLossVO';
import { i16, row, text } from '../../../framework/layout';

/** A bag that the player can claim on one day of the weekend. Weekdays are numbered from 1 (Monday). */
export class WeekendRewardCVO extends row({
  $_group: i16,
  id: i16,
  $_roundGroup: i16,
  /** Weekday of the first bag. */
  $_startDay: i16,
  /** Weekday of this bag; 0 or 7 for Sunday. */
  $_cond: i16,
  $_reward: gains,
  /** Names of the animations over the rewards, in the same order; an empty name for none. */
  $_rewardEff: texts,
  bg: text,
}) {
  /** Number of days from the day of the first bag to the day of this one. */
  get day(): number {
    return (this.$_cond - this.$_startDay + 7) % 7;
  }
}

export class WeekendRewardCVODic extends row({ $_rows: byKey(WeekendRewardCVO, (r) => r.id) }) {
  f_getCVO(id: number): WeekendRewardCVO | undefined {
    return this.$_rows.f_get(id);
  }
}
