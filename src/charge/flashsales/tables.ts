import { byKey, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { i8, i16, i32, row, text } from '../../framework/layout';

/** A pack that is sold for a limited time. For the columns about its price, see `PaidOffer`. */
export class QianggouCVO extends row({
  id: i32,
  $_ctype: i8,
  /** Price in money; 0 for a free pack. */
  $_money: i32,
  $_gold: i32,
  /** How often the pack can be bought. */
  $_amount: i8,
  $_gain: gains,
  /** Names of the effects around the items. */
  $_gainEff: texts,
  /** Type of the schedule, see `GameConst.$_SERVER_TIME`: server days, dates, rounds, weeks or months. */
  $_timeType: i8,
  /** Number of the tab that contains the pack. Each schedule type has its own tabs 1 to 3. */
  $_index: i8,
  // Schedule: see `TimedRow` in `activity/framework/running.ts`
  $_round: i8,
  $_begin: text,
  $_end: text,
  /** Background of the badge that advertises the value of the pack. */
  $_discountBg: text,
  /** Picture with the text of this badge. */
  $_discountRes: text,
  // The client does not use these three columns.
  $_iconRes: text,
  $_titleRes: text,
  $_titleWidth: i16,
  /** Picture above the packs of the tab. */
  $_backRes: text,
  $_haiwaiId: i32,
  $_haiwaiMoney: text,
}) {}

export class QianggouDicCVO extends row({ $_rows: byKey(QianggouCVO, (r) => r.id) }) {
  f_getInfo(id: number): QianggouCVO | undefined {
    return this.$_rows.f_get(id);
  }
  /** Returns the packs ordered by id. */
  f_getAllInfo(): QianggouCVO[] {
    return this.$_rows.f_values.sort((a, b) => a.id - b.id);
  }
}
