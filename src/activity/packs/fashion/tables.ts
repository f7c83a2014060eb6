import { attrs, byKey } from '../../../core/config/columns';
import { gains } from '../../../core/config/GainLossVO';
import { i8, i32, row, text } from '../../../framework/layout';

/** A pack that contains a costume and a few other items. It is sold for money. */
export class SzlbCVO extends row({
  id: i32,
  $_ctype: i8,
  $_money: i32,
  $_gold: i32,
  /** How often a player can buy it. */
  $_count: i8,
  $_award: gains,
  /** Type of the schedule, see `GameConst.$_SERVER_TIME`: server days or dates. */
  $_timeType: i8,
  $_open_day: i8,
  $_begin: text,
  $_end: text,
  $_icon: text,
  $_icontext: text,
  bg: text,
  /** Name of the title's picture for `f_getSzsdpath`. */
  $_text: text,
  /** Name of the picture of the pedestal below the figure, also for `f_getSzsdpath`. */
  $_dibg: text,
  /** Model of the hero in the costume. */
  $_dragon: i32,
  $_attr: attrs,
  $_haiwaiId: i32,
  $_haiwaiMoney: text,
  /** The hub that contains the pack. */
  $_viewIndex: i8,
}) {}

export class SzlbDicCVO extends row({ $_rows: byKey(SzlbCVO, (r) => r.id) }) {
  f_getAllInfo(): readonly SzlbCVO[] {
    return this.$_rows.f_values;
  }
  f_getSinglyInfo(id: number): SzlbCVO | undefined {
    return this.$_rows.f_get(id);
  }
}
