import { byGroup, byKey } from '../../../core/config/columns';
import { gain } from '../../../core/config/GainLossVO';
import { i8, i16, i32, row, text } from '../../../framework/layout';

/** When there are draws, for what, and what they cost. */
export class HeartWishResCVO extends row({
  $_actid: i32,
  /** Of `GameConst`: server days or dates. */
  $_timeType: i8,
  $_begin: text,
  $_end: text,
  $_poolid: i32,
  /** So many draws are free, and so many can be paid with diamonds. */
  $_freecount: i8,
  $_zscount: i16,
  // One draw, then ten
  $_loss1Item: gain,
  $_loss1Asset: gain,
  $_loss2Item: gain,
  $_loss2Asset: gain,
  // Pictures
  $_bg: text,
  $_title: text,
  /** 1: a badge says that the great prize is certain some time. */
  $_bizhong: i8,
  $_icon: text,
  $_icontext: text,
  /** Where there are tickets. */
  $_link: i32,
  /** The hub that shows it. */
  $_viewIndex: i8,
}) {}

export class HeartWishAwardCVO extends row({
  $_poolid: i32,
  $_awardid: i32,
  /** `GREAT` for one that can be chosen. */
  $_type: i8,
  $_gain: gain,
  /** Of great ones, the best first. */
  $_sortindex: i8,
  /** 1: it shows on the screen of the draws. */
  $_isshow: i8,
  /** Over its icon, empty for none. */
  $_eff: text,
}) {}

/** A great prize is certain after so many draws without one, by its `$_sortindex`: 3 and 2. */
export class HeartWishCountCVO extends row({
  $_poolid: i32,
  $_baodi_three: i32,
  $_baodi_two: i32,
  /** What ten draws at once bring in addition. */
  $_gain: gain,
}) {}

export class HeartWishDicCVO extends row({
  $_acts: byKey(HeartWishResCVO, (r) => r.$_actid),
  $_awards: byGroup(HeartWishAwardCVO, (r) => r.$_poolid),
  $_counts: byKey(HeartWishCountCVO, (r) => r.$_poolid),
}) {
  f_getAllInfo(): readonly HeartWishResCVO[] {
    return this.$_acts.f_values;
  }
  f_getSinglyInfo(activity: number): HeartWishResCVO | undefined {
    return this.$_acts.f_get(activity);
  }
  f_getAwardSinglyInfo(pool: number): readonly HeartWishAwardCVO[] {
    return this.$_awards.get(pool) ?? [];
  }
  f_getCountSinglyInfo(pool: number): HeartWishCountCVO | undefined {
    return this.$_counts.f_get(pool);
  }
}
