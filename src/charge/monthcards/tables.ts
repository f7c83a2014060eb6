import { byKey } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { i8, i16, i32, row, text } from '../../framework/layout';

/** A month card. It is not for sale: the player gets it by recharging. See `PaidOffer` for the undescribed columns. */
export class YuekaCVO extends row({
  /** 1 for the diamond card, 2 for the supreme card. */
  id: i32,
  $_ctype: i8,
  /** Amount that the player must recharge to activate the card, in yuan. */
  $_money: i32,
  /** Diamonds that the activation brings immediately. */
  $_gold: i32,
  /** Rewards that the page shows beside the card. */
  $_award: gains,
  /** Reward that can be claimed each day. */
  $_dailyAward: gains,
  /** Duration in days. */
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
  /** Returns the number of rows. */
  f_getRankCount(): number {
    return this.$_rows.f_length;
  }
}
