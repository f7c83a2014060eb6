import { ConditionVO } from '../../core/config/ConditionVO';
import { byKey, column, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { i8, i16, i32, row, text } from '../../framework/layout';

/** A pack that the server offers to a single player for some hours. */
export class QianggouExtraCVO extends row({
  id: i32,
  $_ctype: i8,
  $_money: i32,
  $_gold: i32,
  /** Not used; the server sends the purchase limit. */
  $_amount: i8,
  $_gain: gains,
  $_gainEff: texts,
  /** Condition under which the sale opens. Its type is the kind of sale. */
  $_cond: column((t) => new ConditionVO(t)),
  /** Duration in hours. */
  $_keepTime: i16,
  $_discountRes: text,
  $_tips: text,
  $_iconRes: text,
  $_titleRes: text,
  $_titleWidth: i16,
  $_backRes: text,
  $_textimg1: text,
  /**
   * Minutes before the end during which there is a red dot, and minutes after the beginning during which it is marked
   * as new.
   */
  $_redTimeMin: i16,
  $_newTimeMin: i16,
  $_haiwaiId: i32,
  $_haiwaiMoney: text,
}) {}

export class QianggouExtraDicCVO extends row({ $_rows: byKey(QianggouExtraCVO, (r) => r.id) }) {
  f_getInfo(id: number): QianggouExtraCVO | undefined {
    return this.$_rows.f_get(id);
  }
}
