import { byGroup, texts } from '../../../core/config/columns';
import { gains } from '../../../core/config/GainLossVO';
import { GameConst } from '../../../core/config/GameConst';
import { i8, i32, row, text } from '../../../framework/layout';

/** What both kinds of packs say after their price. */
const pack = {
  $_giftname: text,
  $_limit: i8,
  $_gain: gains,
  /** Over each of those, empty for none. */
  $_gain_eff: texts,
  /** One of `GameConst`; the first pack of a group says when all of it is sold. */
  $_timeType: i8,
  /** How many days old the server must be, or the date on which servers part. */
  $_open_day: text,
  /** 1 is for servers that have opened until that date, 2 for later ones. */
  $_way: i8,
  $_begin: text,
  $_end: text,
  /** 3.3 is a third of the usual price. */
  $_zhekou: text,
  $_bigbgStr: text,
  $_btnbackRes: text,
  $_onlyid: i32,
  $_ischaozhi: i8,
  $_iconRes: text,
  $_iconText: text,
  /** Of `XsthConst`. */
  $_viewIndex: i8,
};

/** A pack that is sold for money. */
export class XsthCVO extends row({
  id: i32,
  $_ctype: i8,
  /** What it cost before, 0 for nothing to compare with. */
  $_prize: i32,
  $_money: i32,
  $_gold: i32,
  ...pack,
  $_haiwaiId: i32,
  $_haiwaiMoney: text,
}) {}

/** A pack that is sold for diamonds. */
export class ZsXsthCVO extends row({ id: i32, $_zsCount: i32, ...pack }) {}

export type XsthBase = XsthCVO | ZsXsthCVO;
export const isForDiamonds = (row: XsthBase): row is ZsXsthCVO => row instanceof ZsXsthCVO;
/** There are two variants of it, of which each server has one. */
export const isParted = ({ $_timeType, $_open_day }: XsthBase): boolean =>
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
