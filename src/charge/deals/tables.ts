import { byGroup, byKey, column, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { i8, i32, row, text } from '../../framework/layout';

/** An activity with flash deals. The server decides when it is running. */
export class DailySecKillResCVO extends row({
  id: i32,
  // The client does not use these three columns, because the server sends the running activities.
  $_timeType: i8,
  $_begin: text,
  $_end: text,
  /** Group of deals that the activity offers. */
  $_groupid: i32,
  /** Icon in the daily offers panel. */
  $_icon: text,
  /** Picture of a character on the screen with the deals. */
  $_renres: text,
  /** Picture of the caption on that screen. */
  $_zires: text,
  /** Icon on the home screen while the activity is running. */
  $_mainicon: text,
}) {}

/**
 * A kind of condition (see `DailySecKillCond`) and the required value, such as "vip,3". Empty if there is no condition.
 */
const condition = column((t) => {
  const [kind, value] = t.split(',');
  return { kind, value: Number(value) || 0, toString: () => t };
});

/**
 * A deal. The first condition is the VIP level. The second is either the number of days with a login or the number of
 * days with a recharge. The third is the number of diamonds recharged today.
 */
export class DailySecKillCVO extends row({
  $_groupid: i32,
  id: i32,
  /** Price. */
  $_lossItem: gains,
  $_cond1: condition,
  $_cond2: condition,
  $_cond3: condition,
  $_gain: gains,
  /** Names of the effects around the items. */
  $_gaineff: texts,
  /** Text that tells the player the value of the items and the conditions of the deal. */
  $_des: text,
}) {}

export class DailySecKillDicCVO extends row({
  $_activities: byKey(DailySecKillResCVO, (r) => r.id),
  $_deals: byGroup(DailySecKillCVO, (r) => r.$_groupid),
}) {
  f_getresInfo(activity: number): DailySecKillResCVO | undefined {
    return this.$_activities.f_get(activity);
  }
  f_getInfo(group: number): readonly DailySecKillCVO[] {
    return this.$_deals.get(group) ?? [];
  }
}
