import { byGroup, byKey, column } from '../../core/config/columns';
import { i8, i32, row, text, u8 } from '../../framework/layout';

/** Schedule of a series of offers. */
export class FftsCVO extends row({
  $_pushid: i8,
  /** Type of the schedule, see `GameConst.$_SERVER_TIME`. Only rows with server days are used. */
  $_timeType: i8,
  $_begin: text,
  $_end: text,
}) {}

const pair = (separator: string) =>
  column((t) => {
    const [first = 0, second = 0] = t.split(separator).map(Number);
    return [first, second] as const;
  });

/** An offer for players whose total recharge is in a certain range. */
export class FftsResCVO extends row({
  $_pushid: i8,
  /** Range in diamonds: minimum (inclusive) and maximum (exclusive). */
  $_scope: pair('|'),
  $_onlyid: u8,
  /** VIP level that the offer advertises; 0 for none. */
  $_vip: i8,
  $_text1: text,
  $_text2: text,
  $_text3: text,
  $_text4: text,
  $_type: i8,
  $_icon: text,
  $_iconEff: text,
  /** Id of the link that the main button follows; 3100 is the recharge screen. */
  $_link: i32,
  /** Position of the pointing finger after the first link has been opened. */
  $_pos: pair('+'),
  $_link1: i32,
}) {}

export class FftsDicCVO extends row({
  $_pushes: byKey(FftsCVO, (r) => r.$_pushid),
  $_offers: byGroup(FftsResCVO, (r) => r.$_pushid),
}) {
  f_getAllInfo(): readonly FftsCVO[] {
    return this.$_pushes.f_values;
  }
  f_getSinglyResInfo(push: number): readonly FftsResCVO[] {
    return this.$_offers.get(push) ?? [];
  }
  f_getonlyidResInfo(id: number): FftsResCVO | undefined {
    return [...this.$_offers.values()].flat().find(({ $_onlyid }) => $_onlyid === id);
  }
}
