import { byKey } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { models } from '../../core/registry/models';
import { i8, i16, i32, row, text } from '../../framework/layout';
import { StringUtil_T } from '../../framework/util/StringUtil_T';

export class ChargeTequanCVO extends row({
  /** One of `TequanConst`. */
  id: i32,
  $_ctype: i8,
  /** 0 for a card that costs diamonds. */
  $_money: i32,
  $_gold: i32,
  $_name: text,
  $_isForever: i8,
  $_day: i16,
  $_foreverCnt: i8,
  $_gains: gains,
  $_needGold: i32,
  $_desc: text,
  /** Number of the badge that compares the card's value with its price: 1 to 3. */
  $_perType: i8,
  $_haiwaiId: i32,
  $_haiwaiMoney: text,
  $_sort: i8,
}) {
  /** Sort key in ascending order, so that active cards come last. */
  get f_sort(): number {
    return models.f_getTequan().f_isChargeActive(this.id) ? 1 : 0;
  }
  f_getDesc(...values: number[]): string {
    return values.length ? StringUtil_T.f_substitute(this.$_desc, ...values) : this.$_desc;
  }
}

export class ChargeTequanDicCVO extends row({ $_rows: byKey(ChargeTequanCVO, (r) => r.id) }) {
  f_getCVO(id: number): ChargeTequanCVO | undefined {
    return this.$_rows.f_get(id);
  }
  f_getCVOs(): ChargeTequanCVO[] {
    return this.$_rows.f_values;
  }
}
