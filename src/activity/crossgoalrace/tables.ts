import { byGroup, byKey, ints, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { i8, i16, i32, row, text } from '../../framework/layout';

/** A race of several servers. */
export class QuanMingCrossCVO extends row({
  $_actid: i32,
  /** Of its goals. */
  $_groupid: i32,
  /** The theme. */
  $_condtype: i32,
  $_rankgroupid: i32,
  /** How it looks. */
  $_actresid: i32,
}) {}

export class QuanMingCrossTaskCVO extends row({
  $_groupid: i32,
  $_taskid: i32,
  $_target: i32,
  $_gain: gains,
  /** Over each reward, empty for none. */
  $_gain_eff: texts,
}) {}

/** How the goals of a theme read, and where they are reached. */
export class QuanMingCrossEnumCVO extends row({
  id: i32,
  /** %d stands for the target. */
  $_des: text,
  /** The links lead to activities, of which only some run. */
  $_isact: i8,
  $_linkid: ints,
}) {}

export class QuanMingCrossRnakEnumCVO extends row({
  id: i32,
  /** Who is listed; {0} stands for the number. */
  $_cond: text,
  $_num: i32,
  /** How much more of something can be bought meanwhile. */
  $_count: i16,
}) {}

/** What places bring: the first three, and all others in one. */
export class QuanMingCrossRankCVO extends row({ id: i32, $_gain: gains, $_gain_eff: texts }) {}

export class QuanMingCrossResCVO extends row({
  id: i32,
  $_banner: text,
  /** On the home screen. */
  $_mainicon: text,
  /** Of its announcement. */
  $_icon: text,
}) {}

/** All is found by the id of a race. */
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
