import { byKey } from '../../core/config/columns';
import { LabelCVO } from '../../core/config/LabelCVO';
import { i8, i32, mapped, row, text } from '../../framework/layout';

/** The numbers of recharging; most of them are what the privileges add. */
export class ChargeDicCVO extends row({ $_labels: byKey(LabelCVO, (r) => r.id) }) {
  f_getLabel(id: number): LabelCVO | undefined {
    return this.$_labels.f_get(id);
  }
}

/** Diamonds for money. */
export class SysChargeCVO extends row({
  id: i32,
  /** The kind of offer. */
  $_ctype: i8,
  $_money: i32,
  $_gold: i32,
  /** What the first purchase brings in addition. */
  $_first_retrive: i32,
  $_gold_img: text,
  $_sort: i8,
  $_name: text,
  /** How much that is, in per cent. */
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
  /** Each build sells the products of one type, `payType` of its settings. */
  $_type: i8,
  /** The price in the game's own currency. */
  $_money: i32,
  /** The price that the store shows. */
  $_value: mapped(text, Number, String),
  $_name: text,
}) {}

export class ChargeIosCVODic extends row({
  $_rows: byKey(ChargeIosCVO, ({ $_money, $_type }) => `${$_money}-${$_type}`),
}) {
  /** The product of that price and type, or else the next dearer one; none above them all. */
  f_getCvo(money: number, type: number): ChargeIosCVO | undefined {
    const dearer = this.$_rows.f_values.filter((r) => r.$_type === type && r.$_money >= money);
    return dearer.sort((a, b) => a.$_money - b.$_money)[0];
  }
}
