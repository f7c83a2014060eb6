import { byKey, texts } from '../../../core/config/columns';
import { gains } from '../../../core/config/GainLossVO';
import { i8, i32, list, row, rows, text } from '../../../framework/layout';

/** The pack of a day. */
export class LianchonghlCVO extends row({
  id: i32,
  $_ctype: i8,
  $_money: i32,
  $_gold: i32,
  $_gain: gains,
  /** Over each of those, empty for none. */
  $_gain_eff: texts,
  $_group: i32,
  // Pictures: the ground, and the name of the day
  bg: text,
  $_daystr: text,
  /** The reward that matters, from 0 on. */
  $_loaclindex: i8,
  $_haiwaiId: i32,
  $_haiwaiMoney: text,
}) {}

export class LchlDicCVO extends row({ $_rows: byKey(LianchonghlCVO, (r) => r.id) }) {
  f_getSinglyInfo(id: number): LianchonghlCVO | undefined {
    return this.$_rows.f_get(id);
  }
}

/** What so many packs bring. */
export class LianchongProgressCVO extends row({
  id: i32,
  $_progress: i32,
  // What shows it: a picture of the feature's folder, or an effect
  pic: text,
  eff: text,
  $_reward: gains,
}) {}

/** The pictures of a day: while it is to come, and once its pack counts. */
export class LianchongDayCVO extends row({ $_text1string: text, $_text2string: text }) {}

export class LianchongExtraDicCVO extends row({
  /** In the order in which they are claimed. */
  $_data: list(rows(LianchongProgressCVO)),
  $_resdata: list(rows(LianchongDayCVO)),
}) {}
