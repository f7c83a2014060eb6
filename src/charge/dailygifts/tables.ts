import { byKey } from '../../core/config/columns';
import { gains } from '../../core/config/GainLossVO';
import { TimeRuleVO } from '../../core/config/TimeRuleVO';
import { i8, i32, row, text } from '../../framework/layout';

/** A daily pack. For the columns about its price, see `PaidOffer`. */
export class DailyGiftCVO extends row({
  id: i32,
  $_ctype: i8,
  /** Price in money; 0 for the free pack. */
  $_money: i32,
  $_gold: i32,
  /** Id of the month card that must be active; 0 for none. */
  $_limit: i8,
  $_gain: gains,
  /**
   * First and last server day on which the pack is available, such as "1,7". If there is only the first day, such as
   * "8,", the pack stays available.
   */
  $_openDay: text,
  /** How often the pack can be bought or claimed per day. */
  $_amount: i8,
  // Names of pictures
  $_backRes: text,
  $_discountRes: text,
  $_worthRes: text,
  $_limitRes: text,
  $_giftRes: text,
  $_getLabelRes: text,
  $_haiwaiId: i32,
  $_haiwaiMoney: text,
}) {
  declare private rule?: TimeRuleVO;

  /** True if the pack is available today. */
  get f_isOpen(): boolean {
    const [first, last] = this.$_openDay.split(',');
    this.rule ??= TimeRuleVO.ofDays(Number(first), Number(last) || undefined);
    return this.rule.f_isEnough();
  }
}

export class DailyGiftDicCVO extends row({ $_rows: byKey(DailyGiftCVO, (r) => r.id) }) {
  f_getInfo(id: number): DailyGiftCVO | undefined {
    return this.$_rows.f_get(id);
  }
  /** Returns the packs ordered by id. */
  f_getAllInfo(): DailyGiftCVO[] {
    return this.$_rows.f_values.sort((a, b) => a.id - b.id);
  }
  /** Today's free pack. */
  get f_free(): DailyGiftCVO | undefined {
    return this.f_getAllInfo().findLast((row) => !row.$_money && row.f_isOpen);
  }
}
