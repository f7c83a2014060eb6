import { ConditionVO } from '../../core/config/ConditionVO';
import { byKey, column, texts } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { i8, i16, i32, row, text } from '../../framework/layout';

/**
 * A pack that the server offers to a single player for some hours. For the columns about its price, see `PaidOffer`.
 */
export class QianggouExtraCVO extends row({
  id: i32,
  $_ctype: i8,
  $_money: i32,
  $_gold: i32,
  /** Not used by the client, because the server sends the purchase limit. */
  $_amount: i8,
  $_gain: gains,
  /** Names of the effects around the items. */
  $_gainEff: texts,
  /** Condition under which the sale begins, such as "hero_star,5". The sample server ignores this condition. */
  $_cond: column((t) => new ConditionVO(t)),
  /** Duration in hours. */
  $_keepTime: i16,
  /** Picture that advertises the value of the pack. */
  $_discountRes: text,
  /** Text above the items. */
  $_tips: text,
  /** Icon in the list of sales. */
  $_iconRes: text,
  /** Name of the pack in the list of sales. */
  $_titleRes: text,
  // The client does not use these two columns.
  $_titleWidth: i16,
  $_backRes: text,
  /** Picture with the name of the pack. */
  $_textimg1: text,
  /** The home screen shows a red dot from this number of minutes before the end. */
  $_redTimeMin: i16,
  /** The home screen shows the label "new" until this number of minutes after the beginning. */
  $_newTimeMin: i16,
  $_haiwaiId: i32,
  $_haiwaiMoney: text,
}) {}

export class QianggouExtraDicCVO extends row({ $_rows: byKey(QianggouExtraCVO, (r) => r.id) }) {
  f_getInfo(id: number): QianggouExtraCVO | undefined {
    return this.$_rows.f_get(id);
  }
}
