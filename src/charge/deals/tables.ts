import { byGroup, byKey, column, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { i8, i32, row, text } from '../../framework/layout';

/** An activity with flash deals. The server decides when it is running. */
export class DailySecKillResCVO extends row({
  id: i32,
  $_timeType: i8,
  $_begin: text,
  $_end: text,
  $_groupid: i32,
  /** Its entry in the daily offers panel, its character picture and its caption. */
  $_icon: text,
  $_renres: text,
  $_zires: text,
  /** Icon on the home screen while the activity is running. */
  $_mainicon: text,
}) {}

/** A condition and its required value, such as "vip,3". An empty text is no condition. */
const condition = column((t) => {
  const [kind, value] = t.split(',');
  return { kind, value: Number(value) || 0, toString: () => t };
});

export class DailySecKillCVO extends row({
  $_groupid: i32,
  id: i32,
  $_lossItem: gains,
  $_cond1: condition,
  $_cond2: condition,
  $_cond3: condition,
  $_gain: gains,
  $_gaineff: texts,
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
