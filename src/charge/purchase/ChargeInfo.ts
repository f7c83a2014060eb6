import { clock } from '../../engine';

/** A row of something that is sold for money. */
export interface PaidOffer {
  id: number;
  $_money: number;
  /** The kind of offer. */
  $_ctype: number;
  $_gold: number;
  $_haiwaiId: number;
  $_haiwaiMoney: string;
}

/** What the player is buying. Channels get its fields in this order. */
export class ChargeInfo {
  time = Math.round(clock.now());
  name = '';
  /** The id of the order, once the server has given it. */
  order = '';
  /** How many diamonds one of the currency buys. */
  rate = 10;
  /** In the currency of the country, and in hundredths of it. */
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
  /** All of it, for the application that takes the payment. */
  f_toObjectString(): string {
    return JSON.stringify(this);
  }
}
