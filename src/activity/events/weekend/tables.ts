import { byKey, texts } from '../../../core/config/columns';
import { gains } from '../../../core/config/GainLossVO';
import { i16, row, text } from '../../../framework/layout';

/** A bag that can be claimed on one day of the weekend. Days of the week are numbered from 1, Monday, on. */
export class WeekendRewardCVO extends row({
  $_group: i16,
  id: i16,
  $_roundGroup: i16,
  /** The first of the days on which there are bags. */
  $_startDay: i16,
  /** The day of this one; Sunday is 0 or 7. */
  $_cond: i16,
  $_reward: gains,
  /** Over each reward, empty for none. */
  $_rewardEff: texts,
  bg: text,
}) {
  /** How many days after the first. */
  get day(): number {
    return (this.$_cond - this.$_startDay + 7) % 7;
  }
}

export class WeekendRewardCVODic extends row({ $_rows: byKey(WeekendRewardCVO, (r) => r.id) }) {
  f_getCVO(id: number): WeekendRewardCVO | undefined {
    return this.$_rows.f_get(id);
  }
}
