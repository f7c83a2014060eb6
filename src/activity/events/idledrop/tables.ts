import { byKey, texts } from '../../../core/config/columns';
import { gain, gains } from '../../../core/config/GainLossVO';
import { i8, i16, i32, row, text } from '../../../framework/layout';
import { windowOf } from '../../framework/running';

/** An event with its own item, which players get from idle income and exchange in a shop. */
export class GuajiwanfaResCVO extends row({
  $_actid: i32,
  /** Type of the schedule, see `GameConst.$_SERVER_TIME`: server days or dates. */
  $_timeType: i8,
  $_begin: text,
  /** Last day on which the idle income includes the item. */
  $_dropEnd: text,
  /** Last day on which the player can exchange the item. */
  $_end: text,
  /** The item. */
  $_drop: gain,
  /** Id of the shop. */
  $_poolid: i32,
  /** The event's page shows these goods of the shop. */
  $_showitem: gains,
  /** Names of the effects over the goods in `$_showitem`, in the same order. */
  $_showiten_eff: texts,
  /** Icon of the item. This and the next three columns are pictures without their file extension. */
  $_itemicon: text,
  $_icon: text,
  $_icontext: text,
  $_bg: text,
  /** Number of the text that describes the event. */
  $_desid: i16,
  /** If the player has at least this number of the item, a red dot reminds him of the shop. */
  $_redPonit: i32,
  /** The hub that shows the event: one of `GuajiwanfaConst`. */
  $_viewIndex: i8,
  /** Link to the shop. If it is 0, the shop opens as a window. */
  $_link: i32,
}) {
  get f_image(): string {
    return `${this.$_itemicon}_png`;
  }
  /** End of `$_dropEnd` in server seconds; undefined if the event has no end. */
  get f_dropEnd(): number | undefined {
    return windowOf({ ...this, $_end: this.$_dropEnd })?.[1];
  }
  /** End of the event in server seconds; undefined if it has no end. */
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
