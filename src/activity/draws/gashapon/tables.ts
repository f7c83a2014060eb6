import { byGroup, byKey } from '../../../core/config/columns';
import { gain } from '../../../core/config/GainLossVO';
import { i8, i32, row, text } from '../../../framework/layout';

/** When there is a machine, what is in it, and what a draw costs. */
export class XyndResCVO extends row({
  $_act_id: i32,
  /** Of `GameConst`: server days or dates. */
  $_timeType: i8,
  $_begin: text,
  $_end: text,
  $_poolid: i32,
  /** In diamonds, and in tickets. */
  $_loss1: gain,
  $_loss2: gain,
  $_icon: text,
  $_icontext: text,
  /** On the home screen, without its ending; empty for the usual one. */
  $_mainicon: text,
  /** Of `XyndConst`. */
  $_viewIndex: i8,
}) {
  get id(): number {
    return this.$_act_id;
  }
}

export class XyndRewardCVO extends row({
  $_poolid: i32,
  $_awardid: i32,
  /** `GREAT` for one that can be chosen. */
  $_type: i8,
  $_gain: gain,
  /** Over its icon, empty for none. */
  $_eff: text,
  /** The picture of its capsule, without the ending. */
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
