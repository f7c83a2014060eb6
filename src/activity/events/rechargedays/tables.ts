import { byPair, column, texts } from '../../../core/config/columns';
import { gains } from '../../../core/config/GainLossVO';
import { i8, row } from '../../../framework/layout';

/** What so many recharge days of a round bring. */
export class LjhlCVO extends row({
  $_round: i8,
  $_times: i8,
  /** What makes a day count, in the currency of the country: 0|6 */
  $_requireRmb: column(
    (t) => Number(t.split('|')[1]) || 0,
    (t) => (/^\d*\|\d+$/.test(t) ? undefined : `"${t}" has no amount after a "|"`),
  ),
  $_gain: gains,
  /** Over each reward, empty for none. */
  $_gain_eff: texts,
}) {}

export class LjhlDicCVO extends row({
  $_rows: byPair(
    LjhlCVO,
    (r) => r.$_round,
    (r) => r.$_times,
  ),
}) {
  /** By rising days. */
  f_getRoundInfo(round: number): LjhlCVO[] {
    return Object.values(this.$_rows[round] ?? {});
  }
}
