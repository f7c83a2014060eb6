import { byKey, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { i8, i16, i32, row, text } from '../../framework/layout';

/** A pack with a limited time and a purchase limit. */
export class QianggouCVO extends row({
  id: i32,
  $_ctype: i8,
  /** 0 for a free pack. */
  $_money: i32,
  $_gold: i32,
  $_amount: i8,
  $_gain: gains,
  $_gainEff: texts,
  /** Type of the schedule, see `GameConst.$_SERVER_TIME`: server days, dates, rounds, weeks or months. */
  $_timeType: i8,
  /** Tab among those of the same schedule type, 1-based. */
  $_index: i8,
  $_round: i8,
  $_begin: text,
  $_end: text,
  $_discountBg: text,
  $_discountRes: text,
  $_iconRes: text,
  $_titleRes: text,
  $_titleWidth: i16,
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
