import { byKey } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { LabelCVO } from '../../core/config/LabelCVO';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, row, text } from '../../framework/layout';

export class TopTeamConstDicCVO extends row({ f_labels: byKey(LabelCVO, (r) => r.id) }) {
  /** Returns a setting. `label` is a value of `TopTeamLabel`. */
  f_number(label: number): number {
    return this.f_labels.f_get(label)?.f_getNumber() || 0;
  }
}

/** Days and times of a contest. The client does not use them: the server sends the start and end of each contest. */
export class TopTeamOpenCVO extends row({
  $_type: i8,
  $_name: text,
  $_startDay: i16,
  $_endDay: i16,
  $_startTime: i32,
  $_endTime: i32,
}) {}
export class TopTeamOpenDicCVO extends row({ f_rows: byKey(TopTeamOpenCVO, (r) => r.$_type) }) {
  f_getInfo(type: number): TopTeamOpenCVO | undefined {
    return this.f_rows.f_get(type);
  }
}

/** A tier. The tier of a team depends on the total score of its members. */
export class TopTeamPhaseAwardCVO extends row({
  /** Number of the tier, 1 for the lowest. */
  $_rank: i8,
  /** Change of score after a victory. */
  $_winScore: i32,
  /** Change of score after a defeat. */
  $_failScore: i32,
  /** Score at which the next tier begins; 0 for the last one. */
  $_nextScore: i32,
  $_name: text,
  /** Reward at the end of the contest. */
  $_gain: gains,
  $_iconRes: text,
  /** Rewards after a victory. */
  $_challAward: gains,
  /** Rewards after a defeat. */
  $_challFailAward: gains,
}) {
  get icon(): string {
    return `${this.$_iconRes}_png`;
  }
}
export class TopTeamPhaseAwardDicCVO extends row({ f_rows: byKey(TopTeamPhaseAwardCVO, (r) => r.$_rank) }) {
  f_getInfo(tier: number): TopTeamPhaseAwardCVO | undefined {
    return this.f_rows.f_get(tier);
  }
  /** Returns the tier for the total score of a team. */
  f_getInfoByScore(score: number): TopTeamPhaseAwardCVO | undefined {
    const above = this.f_rows.f_values.filter(({ $_nextScore }) => $_nextScore > score);
    const next = above.reduce((first, row) => (row.$_nextScore <= first.$_nextScore ? row : first), above[0]);
    return next ?? this.f_rows.f_values.findLast(({ $_nextScore }) => !$_nextScore);
  }
  f_getAllInfo(): TopTeamPhaseAwardCVO[] {
    return [...this.f_rows.f_values].sort((a, b) => a.$_rank - b.$_rank);
  }
}

/** Reward for the ranks from `$_lastRank` to `$_rank`. */
export class TopTeamRankAwardCVO extends row({ $_rank: i16, $_gain: gains }) {
  /** The rank after the last one of the previous row; 0 in the first row. */
  $_lastRank = 0;
}
export class TopTeamRankAwardDicCVO extends row({ f_rows: byKey(TopTeamRankAwardCVO, (r) => r.$_rank) }) {
  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    let first = 0;
    for (const row of this.f_rows.f_values) {
      row.$_lastRank = first;
      first = row.$_rank + 1;
    }
  }
  /** Returns the reward for a rank, or undefined if the rank is too low. */
  f_getInfo(rank: number): TopTeamRankAwardCVO | undefined {
    return this.f_getAllInfo().find(({ $_rank }) => $_rank >= rank);
  }
  f_getAllInfo(): TopTeamRankAwardCVO[] {
    return [...this.f_rows.f_values].sort((a, b) => a.$_rank - b.$_rank);
  }
}

/** Reward for liking a team. Not used, because players cannot like teams. */
export class TopTeamLikeCVO extends row({ id: i8, $_gain: gains }) {}
export class TopTeamLikeDicCVO extends row({ f_rows: byKey(TopTeamLikeCVO, (r) => r.id) }) {}
