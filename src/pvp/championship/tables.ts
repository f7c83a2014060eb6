import { byKey } from '../../core/config/columns';
import { type GainLossVO, gains } from '../../core/config/GainLossVO';
import { LabelCVO } from '../../core/config/LabelCVO';
import { i32, list, row, rows, text } from '../../framework/layout';

/** Reward for a range of ranks, which begins after the rank of the previous row and ends with `$_rank`. */
export class Kf1v1WeekRankGainCVO extends row({ $_rank: i32, $_desc: text, $_gains: gains }) {}

export class Kf1v1WeekDicCVO extends row({
  f_labelObj: byKey(LabelCVO, (r) => r.id),
  f_rankGains: list(rows(Kf1v1WeekRankGainCVO)),
}) {
  f_getLabel(id: number): LabelCVO | undefined {
    return this.f_labelObj.f_get(id);
  }
  /** Returns a setting as a number. `id` is a value of `WeekLabel`. */
  f_number(id: number): number {
    return this.f_getLabel(id)?.f_getNumber() ?? 0;
  }
  /** Returns the reward for a rank. It is empty if the rank is 0 or too low. */
  f_getRankGains(rank: number): readonly GainLossVO[] {
    return (rank > 0 && this.f_rankGains.find(({ $_rank }) => $_rank >= rank)?.$_gains) || [];
  }
}
