import { addDays } from '../../activity/framework/running';
import { byPair, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { GameConst } from '../../core/config/GameConst';
import { i8, i16, i32, row, text } from '../../framework/layout';

/** A gift for the total recharge during an activity. */
export class AccRechargeCVO extends row({
  /** Id of the activity. */
  id: i16,
  /** Id of the gift within the activity. */
  $_giftId: i16,
  /** Type of the schedule, see `GameConst.$_SERVER_TIME`: server days, dates or rounds. */
  $_timeType: i8,
  /** Role level from which the gift has a red dot. */
  lv: i8,
  /** Diamonds that the player must recharge. */
  $_gold: i32,
  /**
   * For server days: first and last day, such as "1,7". For dates: first day and the day after the last one. For
   * rounds, "8,7,2" means: round 1 began on server day 8, and this row is for round 2, which lasts 7 days.
   * After the last round, round 1 begins again.
   */
  $_time: text,
  $_gain: gains,
  /** Names of the effects around the items. */
  $_gain_eff: texts,
  // The client does not use these three columns.
  $_iconRes: text,
  $_titleRes: text,
  $_titleWidth: i16,
  /** Picture above the gifts. */
  $_backRes: text,
}) {
  // `runningRows` reads the schedule from these three getters.
  get $_begin(): string {
    return this.$_time.split(',')[0];
  }
  get $_end(): string {
    const end = this.$_time.split(',')[1] ?? '';
    // If `end` is a date, it is the day after the last day.
    return this.$_timeType === GameConst.$_NORMAL_TIME ? addDays(end, -1) : end;
  }
  get $_round(): number | undefined {
    return this.$_timeType === GameConst.$_LOOP ? Number(this.$_time.split(',')[2]) : undefined;
  }
}

export class AccRechargeDicCVO extends row({
  $_rows: byPair(
    AccRechargeCVO,
    (r) => r.id,
    (r) => r.$_giftId,
  ),
}) {
  f_getInfo(activity: number, gift: number): AccRechargeCVO | undefined {
    return this.$_rows[activity]?.[gift];
  }
  /** Returns the gifts ordered by activity and id. */
  f_getAllInfo(): AccRechargeCVO[] {
    return Object.values(this.$_rows).flatMap((gifts) => Object.values(gifts ?? {}));
  }
}
