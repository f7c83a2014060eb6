import { byGroup, texts } from '../../../core/config/columns';
import { gains } from '../../../core/config/GainLossVO';
import { GameConst } from '../../../core/config/GameConst';
import { i8, i32, row, text } from '../../../framework/layout';

/** The columns after the price, which both kinds of packs have in common. */
const pack = {
  $_giftname: text,
  $_limit: i8,
  $_gain: gains,
  /** Names of the animations over the rewards, in the same order; an empty name for none. */
  $_gain_eff: texts,
  /** Type of the schedule, see `GameConst.$_SERVER_TIME`. */
  $_timeType: i8,
  /** A number is the minimum age of the server in days. If this is a date, `$_way` explains it. */
  $_open_day: text,
  /** 1: only for servers that opened on the date in `$_open_day` or before. 2: only for servers that opened later. */
  $_way: i8,
  $_begin: text,
  $_end: text,
  /** Price in tenths of the usual price: 3.3 is about a third. */
  $_zhekou: text,
  $_bigbgStr: text,
  $_btnbackRes: text,
  /** Id of the group. */
  $_onlyid: i32,
  /** 1 if the pack is marked as a special bargain (超值). */
  $_ischaozhi: i8,
  $_iconRes: text,
  $_iconText: text,
  /** One of the hubs in `XsthConst`. */
  $_viewIndex: i8,
};

/** A pack that costs money. */
export class XsthCVO extends row({
  id: i32,
  $_ctype: i8,
  /** The former price, shown for comparison; 0 for none. */
  $_prize: i32,
  $_money: i32,
  $_gold: i32,
  ...pack,
  $_haiwaiId: i32,
  $_haiwaiMoney: text,
}) {}

/** A pack that costs diamonds. */
export class ZsXsthCVO extends row({ id: i32, $_zsCount: i32, ...pack }) {}

export type XsthBase = XsthCVO | ZsXsthCVO;
export const isForDiamonds = (row: XsthBase): row is ZsXsthCVO => row instanceof ZsXsthCVO;
/** True if the opening date of a server decides whether it sells the pack. */
export const hasServerVariants = ({ $_timeType, $_open_day }: XsthBase): boolean =>
  $_timeType === GameConst.$_SERVER_TIME && $_open_day !== '';

export class XsthDicCVO extends row({ $_groups: byGroup(XsthCVO, (r) => r.$_onlyid) }) {
  f_getallInfo(): ReadonlyMap<number, readonly XsthCVO[]> {
    return this.$_groups;
  }
  f_getInfo(group: number): readonly XsthCVO[] {
    return this.$_groups.get(group) ?? [];
  }
}

export class ZsXsthDicCVO extends row({ $_groups: byGroup(ZsXsthCVO, (r) => r.$_onlyid) }) {
  f_getallInfo(): ReadonlyMap<number, readonly ZsXsthCVO[]> {
    return this.$_groups;
  }
  f_getInfo(group: number): readonly ZsXsthCVO[] {
    return this.$_groups.get(group) ?? [];
  }
}
