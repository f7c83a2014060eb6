import { byKey, texts } from '../../../core/config/columns';
import { gain, gains } from '../../../core/config/GainLossVO';
import { i8, i16, row, text } from '../../../framework/layout';

/** A pack that the server offers after a certain event. */
export class TriShopCVO extends row({
  $_id: i16,
  /** Price. */
  $_loss: gain,
  /** Role level or number of events, such as defeats, at which the server makes the offer. */
  $_activeAmount: i16,
  /** Maximum number of purchases each time the offer appears. */
  $_buyTimes: i16,
  /** Duration in hours. */
  $_duration: i16,
  $_gain: gains,
  $_gainEff: texts,
  $_discountBack: text,
  $_discount: text,
  $_giftName: text,
}) {}
export class TriShopDicCVO extends row({ $_rows: byKey(TriShopCVO, (r) => r.$_id) }) {
  f_getInfo(id: number): TriShopCVO | undefined {
    return this.$_rows.f_get(id);
  }
}

export class TriShopConstCVO extends row({ id: i8, $_value: text }) {}
export class TriShopConstDicCVO extends row({ $_rows: byKey(TriShopConstCVO, (r) => r.id) }) {
  /** Returns the value of a constant in `TriShopConst`. */
  f_getInfo(id: number): string {
    return this.$_rows.f_get(id)?.$_value ?? '';
  }
}
