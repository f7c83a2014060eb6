import { byGroup, byKey } from '../../../core/config/columns';
import { gain } from '../../../core/config/GainLossVO';
import { i8, i16, i32, row, text } from '../../../framework/layout';

/** Schedule, prices and pictures of the wish summon. */
export class HeartWishResCVO extends row({
  $_actid: i32,
  /** Type of the schedule, see `GameConst.$_SERVER_TIME`: server days or dates. */
  $_timeType: i8,
  $_begin: text,
  $_end: text,
  $_poolid: i32,
  /** Number of free draws, and maximum number of draws paid with diamonds. */
  $_freecount: i8,
  $_zscount: i16,
  // Prices of one draw, then of ten draws: in tickets, or in diamonds
  $_loss1Item: gain,
  $_loss1Asset: gain,
  $_loss2Item: gain,
  $_loss2Asset: gain,
  // Pictures
  $_bg: text,
  $_title: text,
  /** 1 to show a badge that the grand prize is guaranteed. */
  $_bizhong: i8,
  $_icon: text,
  $_icontext: text,
  /** Link to where the player can get tickets. */
  $_link: i32,
  /** The hub that contains the activity. */
  $_viewIndex: i8,
}) {}

export class HeartWishAwardCVO extends row({
  $_poolid: i32,
  $_awardid: i32,
  /** `GRAND_PRIZE` for prizes that can be chosen. */
  $_type: i8,
  $_gain: gain,
  /** Rank among the grand prizes; the highest value is the best. */
  $_sortindex: i8,
  /** 1 to show it on the page. */
  $_isshow: i8,
  /** Effect on the icon; empty for none. */
  $_eff: text,
}) {}

/** Number of draws without a grand prize after which it is guaranteed, for prizes with `$_sortindex` 3 and 2. */
export class HeartWishCountCVO extends row({
  $_poolid: i32,
  $_baodi_three: i32,
  $_baodi_two: i32,
  /** Bonus for ten draws at once. */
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
