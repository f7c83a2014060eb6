import { byGroup, byKey, column, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { i8, i32, row, text } from '../../framework/layout';

/** An activity with flash deals. The server says when it runs. */
export class DailySecKillResCVO extends row({
  id: i32,
  $_timeType: i8,
  $_begin: text,
  $_end: text,
  $_groupid: i32,
  /** Its entry in the panel of the daily offers, its figure and its caption. */
  $_icon: text,
  $_renres: text,
  $_zires: text,
  /** How the icon of the home screen looks meanwhile. */
  $_mainicon: text,
}) {}

/** What must be so, and how much of it: vip,3. The empty text asks for nothing. */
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
