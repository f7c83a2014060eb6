import { byKey, texts } from '../../../core/config/columns';
import { gains } from '../../../core/config/GainLossVO';
import { i8, i16, i32, row, text } from '../../../framework/layout';

/** A pack for players of a new server. */
export class XflbCVO extends row({
  id: i32,
  $_ctype: i8,
  $_money: i32,
  $_gold: i32,
  $_bagname: text,
  /** How often a player can buy it. */
  $_amount: i8,
  $_gain: gains,
  /** Names of the animations over the rewards, in the same order; an empty name for none. */
  $_gain_eff: texts,
  // Pictures without their file extension
  $_acticonRes: text,
  $_discount_bg: text,
  $_discount: text,
  $_titleres: text,
  /** Picture from the resource folder `xflb`. If the column is empty, the first reward is shown. */
  $_mideitemres: text,
  $_iconRes1: text,
  $_iconRes2: text,
  $_titleWidth: i16,
  $_haiwaiId: i32,
  $_haiwaiMoney: text,
}) {}

export class XflbDicCVO extends row({ $_rows: byKey(XflbCVO, (r) => r.id) }) {
  f_getInfo(id: number): XflbCVO | undefined {
    return this.$_rows.f_get(id);
  }
}
