import { byKey } from '../../../core/config/columns';
import { type GainLossVO, gains } from '../../../core/config/GainLossVO';
import { i8, i32, row, text } from '../../../framework/layout';

/** The columns after the price, which both kinds of packs have in common. */
const pack = {
  $_des: text,
  /** How often a player can buy it. */
  $_count: i8,
  /** Fixed rewards. */
  $_gain: gains,
  // Three lists of rewards. The player chooses one reward from each. If there are fewer lists, the last ones are empty.
  $_gain1: gains,
  $_gain2: gains,
  $_gain3: gains,
  /** Type of the schedule, see `GameConst.$_SERVER_TIME`: server days or dates. */
  $_timeType: i8,
  /** If `$_begin` is a date: minimum age of the server in days. */
  $_open_day: i8,
  $_begin: text,
  $_end: text,
  $_icon: text,
  $_icontext: text,
  $_banner: text,
};

/** A pack that costs money or is free. */
export class DzlbCVO extends row({
  id: i32,
  $_ctype: i8,
  $_money: i32,
  $_gold: i32,
  ...pack,
  $_haiwaiId: i32,
  $_haiwaiMoney: text,
  $_viewIndex: i8,
}) {}

/** A pack that costs diamonds. */
export class ZsDzlbCVO extends row({ id: i32, $_zscount: i32, ...pack, $_viewIndex: i8 }) {}

export type DzlbBase = DzlbCVO | ZsDzlbCVO;
export const isForDiamonds = (row: DzlbBase): row is ZsDzlbCVO => row instanceof ZsDzlbCVO;
/** Returns the lists from which the player chooses one reward each. */
export const listsOf = ({ $_gain1, $_gain2, $_gain3 }: DzlbBase): GainLossVO[][] =>
  [$_gain1, $_gain2, $_gain3].filter((list) => list.length);

export class DzlbDicCVO extends row({ $_rows: byKey(DzlbCVO, (r) => r.id) }) {
  f_getAllInfo(): readonly DzlbCVO[] {
    return this.$_rows.f_values;
  }
}
export class ZsDzlbDicCVO extends row({ $_rows: byKey(ZsDzlbCVO, (r) => r.id) }) {
  f_getAllInfo(): readonly ZsDzlbCVO[] {
    return this.$_rows.f_values;
  }
}
