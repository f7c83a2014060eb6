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
  /** Number of free draws per player during the event. */
  $_freecount: i8,
  /** Maximum number of draws that a player can pay with diamonds during the event. */
  $_zscount: i16,
  /** Price of one draw in tickets. */
  $_loss1Item: gain,
  /** Price of one draw in diamonds. */
  $_loss1Asset: gain,
  /** Price of ten draws in tickets. */
  $_loss2Item: gain,
  /** Price of ten draws in diamonds. */
  $_loss2Asset: gain,
  // `$_bg`, `$_title`, `$_icon` and `$_icontext` are not used
  $_bg: text,
  $_title: text,
  /** 1 to show a badge that the grand prize is guaranteed. */
  $_bizhong: i8,
  $_icon: text,
  $_icontext: text,
  /** Link to the screen where the player can get tickets. */
  $_link: i32,
  /** Number of the hub that contains the activity. */
  $_viewIndex: i8,
}) {}

/** A prize that a draw can bring. */
export class HeartWishAwardCVO extends row({
  $_poolid: i32,
  $_awardid: i32,
  /** 3 for grand prizes, from which the player chooses one: `GRAND_PRIZE` in `HeartWishConst.ts`. */
  $_type: i8,
  $_gain: gain,
  /** Grade of a grand prize: 3 for the best ones, 2 for the others. */
  $_sortindex: i8,
  /** 1 to show it on the page. */
  $_isshow: i8,
  /** Effect on the icon; empty for none. */
  $_eff: text,
}) {}

export class HeartWishCountCVO extends row({
  $_poolid: i32,
  /** If the chosen grand prize has grade 3, the player wins it within this number of draws. */
  $_baodi_three: i32,
  /** If the chosen grand prize has grade 2, the player wins it within this number of draws. */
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
