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
  /** Names of the animations over the rewards, in the same order; an empty name for none. */
  $_gain_eff: texts,
  $_group: i32,
  /** Background picture. */
  bg: text,
  /** Picture with the name of the day. */
  $_daystr: text,
  /** Index of the reward that is highlighted, 0-based. */
  $_loaclindex: i8,
  $_haiwaiId: i32,
  $_haiwaiMoney: text,
}) {}

export class LchlDicCVO extends row({ $_rows: byKey(LianchonghlCVO, (r) => r.id) }) {
  f_getSinglyInfo(id: number): LianchonghlCVO | undefined {
    return this.$_rows.f_get(id);
  }
}

/** Reward for a number of packs bought. */
export class LianchongProgressCVO extends row({
  id: i32,
  $_progress: i32,
  // The reward is shown by a picture from the resource folder `lchl` or by an effect. The other column is empty.
  pic: text,
  eff: text,
  $_reward: gains,
}) {}

/** Two pictures of a day: dark and lit. The number of lit days shows the progress towards the next reward. */
export class LianchongDayCVO extends row({ $_text1string: text, $_text2string: text }) {}

export class LianchongExtraDicCVO extends row({
  /** The rewards, in the order in which the player claims them. */
  $_data: list(rows(LianchongProgressCVO)),
  $_resdata: list(rows(LianchongDayCVO)),
}) {}
