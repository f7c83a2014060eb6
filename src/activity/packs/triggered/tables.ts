import { byKey, texts } from '../../../core/config/columns';
import { gain, gains } from '../../../core/config/GainLossVO';
import { i8, i16, row, text } from '../../../framework/layout';

/** A pack that the server offers when something has happened. */
export class TriShopCVO extends row({
  $_id: i16,
  $_loss: gain,
  /** How much of what brings it about. */
  $_activeAmount: i16,
  $_buyTimes: i16,
  /** Hours. */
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
  /** The value itself, by one of `TriShopConst`. */
  f_getInfo(id: number): string {
    return this.$_rows.f_get(id)?.$_value ?? '';
  }
}
