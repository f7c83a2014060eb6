import { clock } from '../../engine';

/** Columns that all table rows sold for money have in common. */
export interface PaidOffer {
  id: number;
  $_money: number;
  /** Kind of offer; see `ChargeKind`. */
  $_ctype: number;
  $_gold: number;
  $_haiwaiId: number;
  $_haiwaiMoney: string;
}

/** A purchase. Channels receive its fields in this order. */
export class ChargeInfo {
  time = Math.round(clock.now());
  name = '';
  /** Id of the order; empty until the server has assigned it. */
  order = '';
  /** Diamonds per unit of currency. */
  rate = 10;
  /** Amount in the local currency, and in hundredths of it. */
  money = 0;
  money2 = 0;
  ctype = 0;
  id = 0;
  gold = 0;
  haiwaiId = 0;
  haiwaiMoney = '';

  static f_create(offer: PaidOffer, name = `${offer.$_gold}`): ChargeInfo {
    const { $_ctype, id, $_gold, $_haiwaiId, $_haiwaiMoney } = offer;
    const info = new ChargeInfo();
    info.f_setMoney(offer.$_money);
    return Object.assign(info, {
      name,
      ctype: $_ctype,
      id,
      gold: $_gold,
      haiwaiId: $_haiwaiId,
      haiwaiMoney: $_haiwaiMoney,
    });
  }
  f_setMoney(money: number): void {
    this.money = money;
    this.money2 = 100 * money;
  }
  get key(): string {
    return `${this.ctype}_${this.id}`;
  }
  /** Returns all fields as JSON, for the native application that takes the payment. */
  f_toObjectString(): string {
    return JSON.stringify(this);
  }
}
