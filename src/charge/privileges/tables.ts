import { byKey } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { models } from '../../core/registry/models';
import { i8, i16, i32, row, text } from '../../framework/layout';
import { StringUtil_T } from '../../framework/util/StringUtil_T';

/** A privilege card. For the columns about its price in money, see `PaidOffer`. */
export class ChargeTequanCVO extends row({
  /** One of `TequanConst`. */
  id: i32,
  $_ctype: i8,
  /** Price in money; 0 for a card that costs diamonds. */
  $_money: i32,
  $_gold: i32,
  $_name: text,
  $_isForever: i8,
  /** Duration in days. */
  $_day: i16,
  /** Not used by the client. */
  $_foreverCnt: i8,
  /** Items that the player gets when he buys the card. */
  $_gains: gains,
  /** Price in diamonds; 0 for a card that costs money. */
  $_needGold: i32,
  $_desc: text,
  /** Number of the badge on the card, from 1 to 3; 0 for no badge. The first badge says "返利300%". */
  $_perType: i8,
  $_haiwaiId: i32,
  $_haiwaiMoney: text,
  $_sort: i8,
}) {
  /** 1 for active cards, 0 for others. Lists are sorted by this number, so active cards come last. */
  get f_sort(): number {
    return models.f_getTequan().f_isChargeActive(this.id) ? 1 : 0;
  }
  /** Returns the description with these numbers in it. */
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
