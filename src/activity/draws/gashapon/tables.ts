import { byGroup, byKey } from '../../../core/config/columns';
import { gain } from '../../../core/config/GainLossVO';
import { i8, i32, row, text } from '../../../framework/layout';

/** Schedule, prizes and prices of a capsule machine. */
export class XyndResCVO extends row({
  $_act_id: i32,
  /** Type of the schedule, see `GameConst.$_SERVER_TIME`: server days or dates. */
  $_timeType: i8,
  $_begin: text,
  $_end: text,
  /** The machine contains the prizes that have the same pool in `XyndRewardCVO`. */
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

/** A prize of a capsule machine. */
export class XyndRewardCVO extends row({
  $_poolid: i32,
  $_awardid: i32,
  /** 3 for grand prizes, from which the player chooses one: `GRAND_PRIZE` in `XyndConst.ts`. */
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
