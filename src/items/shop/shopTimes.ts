import { TimeRuleVO } from '../../core/config/TimeRuleVO';
import { serverClock } from '../../core/net/serverTime';

const SECONDS_PER_DAY = 86_400;

/** Begin and end of a time range, in server seconds. */
export type TimeRange = readonly [begin: number, end: number];

/** Calculates when an event shop is open. The rule contains a range of dates or of server days. */
export class ShopTimeRule extends TimeRuleVO {
  /**
   * Minimum number of days since the server opened: the optional last value of a rule with dates, such as 3 in
   * {date,{2021,5,1},{2021,5,7},3}.
   */
  $_open_day = 0;

  constructor(text: string) {
    super();
    this.$_timeStr = text;
    if (this.parts[0] === TimeRuleVO.$_DATE) this.$_open_day = this.numbers[6] ?? 0;
  }
  private get parts(): string[] {
    return this.$_timeStr.replace(/[{}\s]/g, '').split(',');
  }
  private get numbers(): number[] {
    return this.parts.slice(1).map(Number);
  }

  /** Time range of a rule with dates: from 0:00 on the first date to 24:00 on the last one. */
  get dates(): TimeRange | undefined {
    const [y1, m1, d1, y2, m2, d2] = this.numbers;
    if (this.parts[0] !== TimeRuleVO.$_DATE || !d2) return undefined;
    return [new Date(y1, m1 - 1, d1).getTime() / 1000, new Date(y2, m2 - 1, d2 + 1).getTime() / 1000];
  }
  /** Like `dates`, but does not begin before the server has been open for `$_open_day` days. */
  get datesOnServer(): TimeRange | undefined {
    if (!this.dates) return undefined;
    const [start, end] = this.dates;
    const serverOpening = serverClock().f_svrOpenTime;
    const earliest = serverOpening + this.$_open_day * SECONDS_PER_DAY;
    return [serverOpening >= start ? earliest : Math.max(start, earliest), end];
  }
  /** Time range of a rule with server days. Undefined if the rule has no last day. */
  get days(): TimeRange | undefined {
    const [first, last] = this.numbers;
    if (this.parts[0] !== TimeRuleVO.$_OPEN || !last) return undefined;
    const { f_svrOpenTime, f_severOpenZeroTime } = serverClock();
    return [f_svrOpenTime + (first - 1) * SECONDS_PER_DAY, f_severOpenZeroTime + last * SECONDS_PER_DAY];
  }
}
