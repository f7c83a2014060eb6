import { clock } from '../../engine';

/** Columns that the rows of all tables with offers for money have in common. */
export interface PaidOffer {
  id: number;
  /** Price in yuan; 0 if the offer is not sold for money. */
  $_money: number;
  /** Kind of offer. `PayKind` in `world/core/payments.ts` lists all kinds. */
  $_ctype: number;
  /** Value in diamonds, which the purchase adds to the VIP experience. */
  $_gold: number;
  /** Product id for channels abroad (in Chinese: haiwai). */
  $_haiwaiId: number;
  /** Price for channels abroad. */
  $_haiwaiMoney: string;
}

/** A purchase, with the columns of its offer. Channels receive its fields in this order. */
export class ChargeInfo {
  /** Time of the tap in milliseconds, on the client's clock. */
  time = Math.round(clock.now());
  name = '';
  /** Id of the order; empty until the server has assigned it. */
  order = '';
  /** Diamonds per yuan. */
  rate = 10;
  /** Amount in yuan. */
  money = 0;
  /** The same amount in hundredths of a yuan. */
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
