import { byGroup, byKey } from '../../../core/config/columns';
import { gain } from '../../../core/config/GainLossVO';
import { i8, i32, row, text } from '../../../framework/layout';

/** A capsule machine: when it is open, which prizes it contains, and what a draw costs. */
export class XyndResCVO extends row({
  $_act_id: i32,
  /** Type of the schedule, see `GameConst.$_SERVER_TIME`: server days or dates. */
  $_timeType: i8,
  $_begin: text,
  $_end: text,
  /** The prizes are the rows of `XyndRewardCVO` with the same pool. */
  $_poolid: i32,
  /** Price of a draw in diamonds. */
  $_loss1: gain,
  /** Price of a draw in tickets. */
  $_loss2: gain,
  $_icon: text,
  $_icontext: text,
  /** Icon on the home screen, without its file extension; empty for the default one. */
  $_mainicon: text,
  /** One of the hubs in `XyndConst`. */
  $_viewIndex: i8,
}) {
  get id(): number {
    return this.$_act_id;
  }
}

export class XyndRewardCVO extends row({
  $_poolid: i32,
  $_awardid: i32,
  /** `GRAND_PRIZE` for the prizes from which the player chooses one; all others are small prizes. */
  $_type: i8,
  $_gain: gain,
  /** Effect on the icon; empty for none. */
  $_eff: text,
  /** Picture of the capsule, without its file extension. */
  $_eggpic: text,
}) {}

export class XyndDicCVO extends row({
  $_acts: byKey(XyndResCVO, (r) => r.$_act_id),
  $_awards: byGroup(XyndRewardCVO, (r) => r.$_poolid),
}) {
  f_getAllInfo(): readonly XyndResCVO[] {
    return this.$_acts.f_values;
  }
  f_getSinglyInfo(activity: number): XyndResCVO | undefined {
    return this.$_acts.f_get(activity);
  }
  f_getAwardInfo(pool: number): readonly XyndRewardCVO[] {
    return this.$_awards.get(pool) ?? [];
  }
}
