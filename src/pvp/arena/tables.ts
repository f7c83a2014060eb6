import { byKey } from '../../core/config/columns';
import { GainLossVO, gain, gains } from '../../core/config/GainLossVO';
import { LabelCVO } from '../../core/config/LabelCVO';
import { models } from '../../core/registry/models';
import { i8, i16, i32, row } from '../../framework/layout';
import type { ClaimState } from '../../tasks/claim';
import { ArenaLabel, ArenaTaskType } from './ArenaConst';

export class ArenaRankCVO extends row({
  /** The rank. */
  id: i32,
  /** Reward for reaching it for the first time. */
  $_gain: gains,
  /** Rank that a player needs to attack the holder of the rank `id`; 0 if all players can attack him. */
  $_needRank: i32,
}) {}

export class ArenaTaskCVO extends row({
  id: i16,
  // Players from `$_lev1` to `$_lev2` have this task. Their level at the start of the day counts
  $_lev1: i16,
  $_lev2: i16,
  /** Kind of fights that the task counts: a value of `ArenaTaskType`. */
  $_type: i8,
  /** Number of challenges or victories that the task requires. */
  $_progress: i32,
  $_gain: gains,
}) {
  get f_curProgress(): number {
    const { $_combatCnt, $_winCnt } = models.f_getArena();
    return { [ArenaTaskType.CHALLENGES]: $_combatCnt, [ArenaTaskType.WINS]: $_winCnt }[this.$_type] ?? 0;
  }
  f_isCanGain(): boolean {
    return this.f_curProgress >= this.$_progress;
  }
  get state(): ClaimState {
    if (models.f_getArena().f_isTaskGain(this.id)) return 'claimed';
    return this.f_isCanGain() ? 'ready' : 'open';
  }
}

/** Daily reward for a range of ranks. The range begins after the rank of the previous row. */
export class ArenaRankGainCVO extends row({
  /** Last rank of the range. */
  $_rank: i32,
  $_gains: gains,
}) {}

/** The nth purchase of a day (`id`): its price, and the number of attempts that it adds. */
export class ArenaBuyCVO extends row({ id: i16, $_loss: gain, $_addCnt: i16 }) {}

export class ArenaDicCVO extends row({
  f_labelObj: byKey(LabelCVO, (r) => r.id),
  f_rankCVOs: byKey(ArenaRankCVO, (r) => r.id),
  f_taskCVOs: byKey(ArenaTaskCVO, (r) => r.id),
  f_rankGainCVOs: byKey(ArenaRankGainCVO, (r) => r.$_rank),
  f_buyCVOs: byKey(ArenaBuyCVO, (r) => r.id),
}) {
  /** Returns a setting. `label` is a value of `ArenaLabel`. */
  f_number(label: number): number {
    return this.f_labelObj.f_get(label)?.f_getNumber() || 0;
  }

  /** Returns the daily reward for a rank. Players without a rank get the reward of the last row. */
  f_getRankGain(rank: number): ArenaRankGainCVO | undefined {
    const bands = this.f_rankGainCVOs.f_values;
    return bands.find((band) => rank > 0 && band.$_rank >= rank) ?? bands.at(-1);
  }
  /** Total reward for all ranks that a player has not reached yet. `best` is his best rank, or 0 if he has none. */
  f_getHisRankGain(best: number): GainLossVO[] {
    const reached = best || Math.max(0, ...this.f_rankCVOs.f_keys) + 1;
    const above = this.f_rankCVOs.f_values.filter(({ id }) => id < reached);
    const sum = above.reduce<GainLossVO[]>((all, { $_gain }) => GainLossVO.f_addGains(all, $_gain), []);
    return GainLossVO.f_addGains(sum, this.f_labelObj.f_get(ArenaLabel.RANK_GAINS)?.f_getLossArr(), reached - 1);
  }
  f_getTaskCvos(level: number): ArenaTaskCVO[] {
    return this.f_taskCVOs.f_values.filter(({ $_lev1, $_lev2 }) => $_lev1 <= level && level <= $_lev2);
  }
  /** Returns the row of the nth purchase of a day. Purchases beyond the last row cost as much as the last row. */
  f_getBuyCVO(n: number): ArenaBuyCVO | undefined {
    return this.f_buyCVOs.f_get(n) ?? this.f_buyCVOs.f_values.at(-1);
  }
}
