import { byKey, texts } from '../../../core/config/columns';
import { gain, gains } from '../../../core/config/GainLossVO';
import { i8, i16, i32, row, text } from '../../../framework/layout';
import { windowOf } from '../../framework/running';

/** An event with things of its own, which idling brings and its shop takes. */
export class GuajiwanfaResCVO extends row({
  $_actid: i32,
  /** Of `GameConst`: server days or dates. */
  $_timeType: i8,
  $_begin: text,
  /** Until then they are to be had, and until the end to be spent. */
  $_dropEnd: text,
  $_end: text,
  $_drop: gain,
  /** The shop. */
  $_poolid: i32,
  $_showitem: gains,
  /** Over each of those, empty for none. */
  $_showiten_eff: texts,
  /** Of the thing; a picture without its ending, as the next ones. */
  $_itemicon: text,
  $_icon: text,
  $_icontext: text,
  $_bg: text,
  /** The number of the text that tells of the event. */
  $_desid: i16,
  /** Who has so many is told to spend them. */
  $_redPonit: i32,
  /** One of `GuajiwanfaConst`. */
  $_viewIndex: i8,
  /** Where they are spent; 0 for the screen of the exchange. */
  $_link: i32,
}) {
  get f_image(): string {
    return `${this.$_itemicon}_png`;
  }
  // In server seconds; none for what stays
  get f_dropEnd(): number | undefined {
    return windowOf({ ...this, $_end: this.$_dropEnd })?.[1];
  }
  get f_end(): number | undefined {
    return windowOf(this)?.[1];
  }
}

export class GuajiwanfaDicCVO extends row({ $_rows: byKey(GuajiwanfaResCVO, (r) => r.$_actid) }) {
  f_getAllInfo(): readonly GuajiwanfaResCVO[] {
    return this.$_rows.f_values;
  }
  f_getSinglyInfo(id: number): GuajiwanfaResCVO | undefined {
    return this.$_rows.f_get(id);
  }
}
