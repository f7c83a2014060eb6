import { serverClock } from '../net/serverTime';

const DAY = 86400;

/**
 * Determines when an activity is running, from a text in its table row. Braces and spaces are ignored.
 *
 *   {date,{2021,1,1},{2021,1,7}}   from 0:00 on the first date to 0:00 on the second, in the device's time zone
 *   {open,{3,5}}  {open,{3,}}      on days 3 to 5 since the server's opening, or from day 3 on
 *   {cycle,{1,2,5}}                from day 1 on: 5 days open, 2 days closed, repeated
 */
export class TimeRuleVO {
  static readonly $_DATE = 'date';
  static readonly $_OPEN = 'open';
  /** Not supported. If `f_init` receives a rule of this type, the result of the previous rule stays. */
  static readonly $_MERGE = 'merge';
  static readonly $_CYCLE = 'cycle';

  $_timeStr = '';
  $_type = '';
  /** Whether the activity was running at the last evaluation. */
  $_condition = false;
  /** End of the activity: milliseconds for `date` rules, seconds for `open` rules. */
  $_time = 0;
  /** Start in seconds. Only set for `open` rules with an end. */
  $_beginTime = 0;
  /** Last day on which the activity runs, counted from the server's opening. Only set for `open` rules with an end. */
  $_endDay = 0;

  /** Creates an `open` rule for the days from `first` to `last`, including both. Without `last` it has no end. */
  static ofDays(first: number, last?: number): TimeRuleVO {
    const rule = new TimeRuleVO();
    rule.$_timeStr = `{open,{${first},${last ?? ''}}}`;
    return rule;
  }

  f_init(text: string | null | undefined): void {
    if (!text) return;
    this.$_timeStr = text;
    const [type, ...values] = text.replace(/[{}\s]/g, '').split(',');
    this.$_type = type;
    const numbers = values.map(Number);
    const clock = serverClock();
    const day = clock.f_serverOpenDays;
    switch (type) {
      case TimeRuleVO.$_DATE: {
        const [y1, m1, d1, y2, m2, d2] = numbers;
        this.$_time = new Date(y2, m2 - 1, d2).getTime();
        this.$_condition = within(clock.f_serverTime, new Date(y1, m1 - 1, d1).getTime(), this.$_time);
        break;
      }
      case TimeRuleVO.$_OPEN: {
        const [first, last] = numbers;
        if (!values[1]) {
          this.$_condition = day >= first;
          this.$_time = 0;
          break;
        }
        this.$_condition = within(day, first, last);
        this.$_endDay = last;
        this.$_beginTime = clock.f_svrOpenTime + (first - 1) * DAY;
        this.$_time = clock.f_severOpenZeroTime + last * DAY;
        break;
      }
      case TimeRuleVO.$_CYCLE: {
        const [first, closed, open] = numbers;
        this.$_condition = day >= first && (day - first) % (closed + open) < open;
        break;
      }
    }
  }

  /** Evaluates the rule again. */
  f_isEnough(): boolean {
    this.f_init(this.$_timeStr);
    return this.$_condition;
  }
  f_getEndTime(): number | undefined {
    return this.$_time || undefined;
  }
  f_getBeginTime(): number | undefined {
    return this.$_beginTime || undefined;
  }

  f_reuse(): void {}
  f_unuse(): void {
    this.$_type = '';
    this.$_condition = false;
  }
  f_dispose(): void {}
}

function within(value: number, low: number, high: number): boolean {
  return value >= low && value <= high;
}
