import { byKey } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { i8, i16, i32, row, text } from '../../framework/layout';

export class YuekaCVO extends row({
  /** 1 for the diamond card, 2 for the supreme card. */
  id: i32,
  $_ctype: i8,
  /** Amount to recharge. */
  $_money: i32,
  /** Diamonds received immediately. */
  $_gold: i32,
  $_award: gains,
  $_dailyAward: gains,
  $_keepTime: i16,
  /** Language key of the text shown when the card has expired. */
  $_desc: text,
  $_icon: text,
  $_name: text,
  $_back: text,
  $_haiwaiId: i32,
  $_haiwaiMoney: text,
}) {}

export class YuekaDicCVO extends row({ $_rows: byKey(YuekaCVO, (r) => r.id) }) {
  f_getInfo(id: number): YuekaCVO | undefined {
    return this.$_rows.f_get(id);
  }
  f_getAllInfo(): YuekaCVO[] {
    return this.$_rows.f_values;
  }
  f_getRankCount(): number {
    return this.$_rows.f_length;
  }
}
