import { byKey } from '../../core/config/columns';
import { LabelCVO } from '../../core/config/LabelCVO';
import { i8, i32, mapped, row, text } from '../../framework/layout';

/** Constants of the recharge features, most of them bonuses of the privilege cards. */
export class ChargeDicCVO extends row({ $_labels: byKey(LabelCVO, (r) => r.id) }) {
  /** Returns a constant. `id` is a value of `ChargeLabel`. */
  f_getLabel(id: number): LabelCVO | undefined {
    return this.$_labels.f_get(id);
  }
}

/** A diamond pack. For the columns about its price, see `PaidOffer`. */
export class SysChargeCVO extends row({
  id: i32,
  $_ctype: i8,
  $_money: i32,
  $_gold: i32,
  /** Bonus diamonds for the first purchase. */
  $_first_retrive: i32,
  /** Name of the picture of the pack. */
  $_gold_img: text,
  $_sort: i8,
  $_name: text,
  /** Bonus for the first purchase in percent. */
  $_per: i32,
  $_haiwaiId: i32,
  $_haiwaiMoney: text,
}) {}

export class SysChargeDicCVO extends row({ $_rows: byKey(SysChargeCVO, (r) => r.id) }) {
  f_getCharge(id: number): SysChargeCVO | undefined {
    return this.$_rows.f_get(id);
  }
  f_getChargeList(): SysChargeCVO[] {
    return this.$_rows.f_values.sort((a, b) => a.$_sort - b.$_sort);
  }
}

/** A product of an app store. */
export class ChargeIosCVO extends row({
  id: text,
  /** Product type. The client only uses products whose type equals the setting `payType`. */
  $_type: i8,
  /** Price in yuan. `f_getCvo` uses it to find the product for an offer. */
  $_money: i32,
  /** Price in the store, in dollars. */
  $_value: mapped(text, Number, String),
  $_name: text,
}) {}

export class ChargeIosCVODic extends row({
  $_rows: byKey(ChargeIosCVO, ({ $_money, $_type }) => `${$_money}-${$_type}`),
}) {
  /** Returns the cheapest product of that type whose price is at least `money`; undefined if there is none. */
  f_getCvo(money: number, type: number): ChargeIosCVO | undefined {
    const candidates = this.$_rows.f_values.filter((r) => r.$_type === type && r.$_money >= money);
    return candidates.sort((a, b) => a.$_money - b.$_money)[0];
  }
}
