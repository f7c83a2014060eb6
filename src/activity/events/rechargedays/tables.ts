import { byPair, column, texts } from '../../../core/config/columns';
import { gains } from '../../../core/config/GainLossVO';
import { i8, row } from '../../../framework/layout';

/** Reward for a number of recharge days in a round. */
export class LjhlCVO extends row({
  $_round: i8,
  $_times: i8,
  /** Amount in the local currency that must be recharged for a day to count. It follows the separator: 0|6 is 6. */
  $_requireRmb: column(
    (t) => Number(t.split('|')[1]) || 0,
    (t) => (/^\d*\|\d+$/.test(t) ? undefined : `"${t}" has no amount after a "|"`),
  ),
  $_gain: gains,
  /** Effect on each reward; empty for none. */
  $_gain_eff: texts,
}) {}

export class LjhlDicCVO extends row({
  $_rows: byPair(
    LjhlCVO,
    (r) => r.$_round,
    (r) => r.$_times,
  ),
}) {
  /** Returns the rewards of a round, ordered by the number of days. */
  f_getRoundInfo(round: number): LjhlCVO[] {
    return Object.values(this.$_rows[round] ?? {});
  }
}
