import { byGroup, byKey, ints, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { i8, i16, i32, row, text } from '../../framework/layout';

/** A cross-server race. */
export class QuanMingCrossCVO extends row({
  $_actid: i32,
  /** Id of the group that contains the race's goals. */
  $_groupid: i32,
  /** Kind of the race, as in `QuanMingConst`. */
  $_condtype: i32,
  /** Id of the rows with the ranking's condition and rewards. */
  $_rankgroupid: i32,
  /** Id of the row with the race's pictures. */
  $_actresid: i32,
}) {}

/** A goal of a race. */
export class QuanMingCrossTaskCVO extends row({
  $_groupid: i32,
  $_taskid: i32,
  $_target: i32,
  $_gain: gains,
  /** Names of the animations over the rewards, in the same order; an empty name for none. */
  $_gain_eff: texts,
}) {}

/** Text of the goals in one kind of race, with links to where the player can reach them. */
export class QuanMingCrossEnumCVO extends row({
  id: i32,
  /** %d is replaced by the target. */
  $_des: text,
  /** Which link is opened. 0: the first one. 1: the last one whose activity is running. */
  $_isact: i8,
  $_linkid: ints,
}) {}

/** Settings of a ranking. */
export class QuanMingCrossRnakEnumCVO extends row({
  id: i32,
  /** Condition for being ranked; {0} is replaced by the required number. */
  $_cond: text,
  $_num: i32,
  /**
   * Number of additional quick fights (in a race for quick fights) or wishes (in a race for wishes) that a player can
   * buy per day.
   */
  $_count: i16,
}) {}

/** Ranking rewards: one row for each of the first three ranks, and one for all others. */
export class QuanMingCrossRankCVO extends row({ id: i32, $_gain: gains, $_gain_eff: texts }) {}

/** Pictures of a race. */
export class QuanMingCrossResCVO extends row({
  id: i32,
  $_banner: text,
  /** Icon on the home screen. */
  $_mainicon: text,
  /** Picture of the announcement. */
  $_icon: text,
}) {}

/** All methods take the id of a race. */
export class QuanMingCrossDicCVO extends row({
  $_acts: byKey(QuanMingCrossCVO, (r) => r.$_actid),
  $_tasks: byGroup(QuanMingCrossTaskCVO, (r) => r.$_groupid),
  $_kinds: byKey(QuanMingCrossEnumCVO, (r) => r.id),
  $_rankKinds: byKey(QuanMingCrossRnakEnumCVO, (r) => r.id),
  $_ranks: byGroup(QuanMingCrossRankCVO, (r) => r.id),
  $_looks: byKey(QuanMingCrossResCVO, (r) => r.id),
}) {
  f_getAct(id: number): QuanMingCrossCVO | undefined {
    return this.$_acts.f_get(id);
  }
  f_getActTask(id: number): readonly QuanMingCrossTaskCVO[] {
    return this.$_tasks.get(this.f_getAct(id)?.$_groupid ?? 0) ?? [];
  }
  f_getActTaskEnum(id: number): QuanMingCrossEnumCVO | undefined {
    return this.$_kinds.f_get(this.f_getAct(id)?.$_condtype ?? 0);
  }
  f_getActRankEnum(id: number): QuanMingCrossRnakEnumCVO | undefined {
    return this.$_rankKinds.f_get(this.f_getAct(id)?.$_rankgroupid ?? 0);
  }
  f_getActRank(id: number): readonly QuanMingCrossRankCVO[] {
    return this.$_ranks.get(this.f_getAct(id)?.$_rankgroupid ?? 0) ?? [];
  }
  f_getActRes(id: number): QuanMingCrossResCVO | undefined {
    return this.$_looks.f_get(this.f_getAct(id)?.$_actresid ?? 0);
  }
}
