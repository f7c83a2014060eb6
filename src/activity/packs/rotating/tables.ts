import { byGroup, picture, texts } from '../../../core/config/columns';
import { gains } from '../../../core/config/GainLossVO';
import { i8, i32, row, text } from '../../../framework/layout';

/** One of the two packs of a group. */
export class XjhlCVO extends row({
  id: i32,
  $_ctype: i8,
  $_money: i32,
  $_gold: i32,
  $_gain: gains,
  /** Names of the animations over the rewards, in the same order; an empty name for none. */
  $_gain_eff: texts,
  /** Type of the schedule, see `GameConst.$_SERVER_TIME`. The first pack determines the schedule of both. */
  $_timeType: i8,
  $_round: i8,
  $_begin: text,
  $_end: text,
  $_mainicon: text,
  /** Background for players with the male main role (career 1). */
  $_bigbgStr1: text,
  /** Background for all other players. */
  $_bigbgStr2: text,
  $_btnbackRes: text,
  /** Picture with the name of the pack. */
  $_textRes1: picture,
  /** The same picture for the selected pack. */
  $_textRes2: picture,
  /** Effect on the button of the selected pack. */
  $_btn_eff: text,
  $_midtextRes: picture,
  /** Id of the group. */
  $_onlyid: i32,
  $_haiwaiId: i32,
  $_haiwaiMoney: text,
}) {}

export class XjhlDicCVO extends row({ $_groups: byGroup(XjhlCVO, (r) => r.$_onlyid) }) {
  f_getallInfo(): ReadonlyMap<number, readonly XjhlCVO[]> {
    return this.$_groups;
  }
  f_getInfo(group: number): readonly XjhlCVO[] {
    return this.$_groups.get(group) ?? [];
  }
}
