import { byPair, column, texts } from '../../../core/config/columns';
import { gains } from '../../../core/config/GainLossVO';
import { i8, row } from '../../../framework/layout';

/** Reward for recharging on a number of days in a round. */
export class LjhlCVO extends row({
  $_round: i8,
  /** Required number of days. */
  $_times: i8,
  /**
   * Amount of money that the player must recharge on a day so that it counts. In the text "0|6", this is the 6. The
   * number before the "|" is not used.
   */
  $_requireRmb: column(
    (t) => Number(t.split('|')[1]) || 0,
    (t) => (/^\d*\|\d+$/.test(t) ? undefined : `"${t}" has no amount after a "|"`),
  ),
  $_gain: gains,
  /** Names of the animations over the rewards, in the same order; an empty name for none. */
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
