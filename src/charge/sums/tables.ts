import { shifted } from '../../activity/framework/running';
import { byPair, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { GameConst } from '../../core/config/GameConst';
import { i8, i16, i32, row, text } from '../../framework/layout';

/** A gift for what is recharged while its activity runs. */
export class AccRechargeCVO extends row({
  /** The activity. */
  id: i16,
  $_giftId: i16,
  /** Server-open days, dates or rounds, of `GameConst`. */
  $_timeType: i8,
  /** From this role level on it lights the red dot. */
  lv: i8,
  /** Diamonds. */
  $_gold: i32,
  /** First and last day; for rounds the first day of all, how many this one has, and its number. */
  $_time: text,
  $_gain: gains,
  $_gain_eff: texts,
  $_iconRes: text,
  $_titleRes: text,
  $_titleWidth: i16,
  $_backRes: text,
}) {
  // Its times, as `running` asks for them
  get $_begin(): string {
    return this.$_time.split(',')[0];
  }
  /** Between dates it ends as the last one begins. */
  get $_end(): string {
    const end = this.$_time.split(',')[1] ?? '';
    return this.$_timeType === GameConst.$_NORMAL_TIME ? shifted(end, -1) : end;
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
  /** By rising activities and gifts. */
  f_getAllInfo(): AccRechargeCVO[] {
    return Object.values(this.$_rows).flatMap((gifts) => Object.values(gifts ?? {}));
  }
}
