import { TimeRuleVO } from '../../core/config/TimeRuleVO';
import { serverClock } from '../../core/net/serverTime';

const DAY = 86_400;

/** Begin and end in server seconds. */
export type Window = readonly [begin: number, end: number];

/** The time range in which an event shop is open. */
export class ShopTimeRule extends TimeRuleVO {
  /**
   * Minimum number of days since the server opened: the third part of a rule with dates, such as 3 in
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

  /** From midnight at the start of the first date to midnight at the end of the last one, on any server. */
  get dates(): Window | undefined {
    const [y1, m1, d1, y2, m2, d2] = this.numbers;
    if (this.parts[0] !== TimeRuleVO.$_DATE || !d2) return undefined;
    return [new Date(y1, m1 - 1, d1).getTime() / 1000, new Date(y2, m2 - 1, d2 + 1).getTime() / 1000];
  }
  /** Like `dates`, but for this server. On servers that open later, the range begins later. */
  get datesOnServer(): Window | undefined {
    if (!this.dates) return undefined;
    const [start, end] = this.dates;
    const opened = serverClock().f_svrOpenTime;
    const from = opened + this.$_open_day * DAY;
    return [opened >= start ? from : Math.max(start, from), end];
  }
  /** Time range of a rule with server days. Undefined without a last day. */
  get days(): Window | undefined {
    const [first, last] = this.numbers;
    if (this.parts[0] !== TimeRuleVO.$_OPEN || !last) return undefined;
    const { f_svrOpenTime, f_severOpenZeroTime } = serverClock();
    return [f_svrOpenTime + (first - 1) * DAY, f_severOpenZeroTime + last * DAY];
  }
}
