import { byGroup, byKey, texts } from '../../../core/config/columns';
import { gains } from '../../../core/config/GainLossVO';
import { i8, i32, row, text } from '../../../framework/layout';

/** Schedule and pictures of the activity. */
export class ZxjlResCVO extends row({
  $_actid: i32,
  /** Type of the schedule, see `GameConst.$_SERVER_TIME`: server days or dates. */
  $_timeType: i8,
  $_begin: text,
  $_end: text,
  $_poolid: i32,
  // Pictures without their file extension. The first one is the icon on the home screen.
  $_mainicon: text,
  $_icontext0: text,
  $_icontext1: text,
  $_smallegg: text,
  $_bigegg0: text,
  /** A broken egg, big or small. */
  $_bigegg1: text,
}) {}

/** An egg. The last one of an activity is the big one. */
export class ZxjlCondCVO extends row({
  $_actid: i32,
  /** Number of the egg, 1-based. The player breaks the eggs in this order. */
  $_onlyid: i32,
  /** Required time online in seconds; 0 for the big egg, which the player can break after all others. */
  $_cond: i32,
  $_des: text,
}) {}

/** A possible reward of the small eggs. */
export class ZxjlPoolCVO extends row({
  $_poolid: i32,
  $_gain: gains,
  /** Effect on the icon; empty for none. */
  $_eff: text,
}) {}

/** The rewards of the big egg. */
export class ZxjlBigAwardCVO extends row({
  $_poolid: i32,
  $_gain: gains,
  /** Effect on each icon; empty for none. */
  $_eff: texts,
}) {}

export class ZxjlDicCVO extends row({
  $_acts: byKey(ZxjlResCVO, (r) => r.$_actid),
  $_conds: byGroup(ZxjlCondCVO, (r) => r.$_actid),
  $_pools: byGroup(ZxjlPoolCVO, (r) => r.$_poolid),
  $_bigAwards: byKey(ZxjlBigAwardCVO, (r) => r.$_poolid),
}) {
  f_getAllInfo(): readonly ZxjlResCVO[] {
    return this.$_acts.f_values;
  }
  f_getSinglyInfo(activity: number): ZxjlResCVO | undefined {
    return this.$_acts.f_get(activity);
  }
  f_getAwardInfo(activity: number): readonly ZxjlCondCVO[] {
    return this.$_conds.get(activity) ?? [];
  }
  f_getPoolInfo(pool: number): readonly ZxjlPoolCVO[] {
    return this.$_pools.get(pool) ?? [];
  }
  f_getBigAwardInfo(pool: number): ZxjlBigAwardCVO | undefined {
    return this.$_bigAwards.f_get(pool);
  }
}
