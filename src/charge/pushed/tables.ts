import { byGroup, byKey, column } from '../../core/config/columns';
import { i8, i32, row, text, u8 } from '../../framework/layout';

/** A series of offers, with the time during which it runs. */
export class FftsCVO extends row({
  /** Id of the series. */
  $_pushid: i8,
  /** Type of the schedule, see `GameConst.$_SERVER_TIME`. Only rows with server days are used. */
  $_timeType: i8,
  $_begin: text,
  $_end: text,
}) {}

/** Column with two numbers. */
const pair = (separator: string) =>
  column((t) => {
    const [first = 0, second = 0] = t.split(separator).map(Number);
    return [first, second] as const;
  });

/** An offer for players whose total recharge is in a certain range. */
export class FftsResCVO extends row({
  /** Series that contains the offer. */
  $_pushid: i8,
  /** Range of the total recharge in diamonds: minimum (inclusive) and maximum (exclusive). */
  $_scope: pair('|'),
  /** Id of the offer. */
  $_onlyid: u8,
  /** VIP level that the player reaches with the suggested recharge; 0 for none. */
  $_vip: i8,
  /** Headline. If there is a VIP level, `{0}` is the amount that is missing for it. */
  $_text1: text,
  /** Text that opens the link `$_link1`. */
  $_text2: text,
  /** Text above the button. */
  $_text3: text,
  /** Text of the button. */
  $_text4: text,
  /** Not used by the client. */
  $_type: i8,
  /** Picture in the middle of the window. */
  $_icon: text,
  /** Effect around the picture. */
  $_iconEff: text,
  /** Id of the link that the button and the picture open; 3100 is the recharge screen. */
  $_link: i32,
  /** Position of the ring around the recommended diamond pack, in pixels. If x is 0, there is no ring. */
  $_pos: pair('+'),
  /** Id of the link that `$_text2` opens. */
  $_link1: i32,
}) {}

export class FftsDicCVO extends row({
  $_pushes: byKey(FftsCVO, (r) => r.$_pushid),
  $_offers: byGroup(FftsResCVO, (r) => r.$_pushid),
}) {
  f_getAllInfo(): readonly FftsCVO[] {
    return this.$_pushes.f_values;
  }
  /** Returns the offers of a series. */
  f_getSinglyResInfo(series: number): readonly FftsResCVO[] {
    return this.$_offers.get(series) ?? [];
  }
  f_getonlyidResInfo(id: number): FftsResCVO | undefined {
    return [...this.$_offers.values()].flat().find(({ $_onlyid }) => $_onlyid === id);
  }
}
