import { getTimer } from '../../engine/clock';

const DAY = 86400000;

/**
 * The client's copy of the server's clock: the time that the server sent last, plus the time that has passed since on
 * the client's own timer. Days, weeks and months begin at midnight in the device's time zone.
 */
export class ServerTimeInfo {
  /** Time of the last update in milliseconds since 1970. 0 while the clock is not set. */
  $_serverTime = 0;
  /** The client's timer at the last update, in milliseconds. */
  $_startTime = 0;
  /** When the server opened, in seconds since 1970. */
  $_svrOpenTime = 0;
  readonly $_svrDate = new Date(0);
  /** Cached value of `f_severOpenZeroTime`. */
  $_zeroTime = 0;
  /** The value of `$_svrOpenTime` for which `$_zeroTime` was computed. */
  $_zeroOpenTime = 0;

  /** Sets the clock to a time in seconds since 1970. 0 resets it. */
  f_updateServerTime(seconds: number): void {
    this.$_serverTime = seconds * 1000;
    this.$_startTime = seconds ? getTimer() : 0;
  }
  f_updateSeverOpenTime(seconds: number): void {
    this.$_svrOpenTime = seconds;
  }

  /** Current time in whole milliseconds since 1970. */
  get f_serverTime(): number {
    return this.$_serverTime && Math.floor(this.$_serverTime + getTimer() - this.$_startTime);
  }
  get f_serverSecond(): number {
    return Math.floor(this.f_serverTime / 1000);
  }
  /** Seconds since midnight. */
  get f_todaySeconds(): number {
    return secondsOfDay(this.f_serverTime);
  }
  /** Seconds until midnight. */
  get f_nextDayLimitSeconds(): number {
    return 86400 - this.f_todaySeconds;
  }
  /** Midnight of today, in seconds since 1970. */
  f_getZeroSec(): number {
    return Math.round(midnight(this.f_serverTime) / 1000);
  }
  get f_hour(): number {
    return new Date(this.f_serverTime).getHours();
  }
  /** Number of the present day. Day 1 is the day on which the server opened. */
  get f_serverOpenDays(): number {
    return daysBetween(this.$_svrOpenTime * 1000, this.f_serverTime) + 1;
  }
  /** Number of calendar days from the given time to today, including both. 0 if no time is given. */
  f_getDaysByTimeStamp(seconds?: number): number {
    if (!seconds) return 0;
    const today = this.f_serverTime / 1000 - this.f_todaySeconds;
    return Math.round((today - (seconds - this.f_getDaySecondsByTime(seconds))) / 86400) + 1;
  }

  // The following methods use the time of the last update and ignore the time that has passed since.

  /** The server's date. Each access returns the same object with an updated time, so do not keep it. */
  get f_svrDate(): Date {
    this.$_svrDate.setTime(this.$_serverTime);
    return this.$_svrDate;
  }
  /** 0 is Sunday. */
  f_getWeekDay(): number {
    return this.f_svrDate.getDay();
  }
  /** Midnight of Monday of this week, in milliseconds since 1970. */
  f_getWeekZeroMillSec(): number {
    const monday = new Date(midnight(this.$_serverTime));
    monday.setDate(monday.getDate() - (this.f_getWeekDay() || 7) + 1);
    return monday.getTime();
  }
  f_getWeekZeroSec(): number {
    return Math.floor(this.f_getWeekZeroMillSec() / 1000);
  }
  /**
   * Number of the day that contains `moment` (a date or seconds since 1970). Day 1 is the day on which the server
   * opened.
   */
  f_getServerOpenDay(moment?: Date | number): number {
    const time = moment instanceof Date ? moment.getTime() : moment ? moment * 1000 : this.$_serverTime;
    return daysBetween(this.$_svrOpenTime * 1000, time) + 1;
  }
  /** Milliseconds until the next month begins. */
  f_getNextMonthScecons(): number {
    const now = this.f_svrDate;
    return new Date(now.getFullYear(), now.getMonth() + 1).getTime() - this.$_serverTime;
  }

  get f_svrOpenTime(): number {
    return this.$_svrOpenTime;
  }
  /** Midnight of the day on which the server opened, in seconds since 1970. */
  get f_severOpenZeroTime(): number {
    if (!this.$_zeroTime || this.$_zeroOpenTime !== this.$_svrOpenTime) {
      this.$_zeroOpenTime = this.$_svrOpenTime;
      this.$_zeroTime = Math.round(midnight(this.$_svrOpenTime * 1000) / 1000);
    }
    return this.$_zeroTime;
  }
  /** Seconds from midnight to the given time, on the day of that time. */
  f_getDaySecondsByTime(seconds: number): number {
    return secondsOfDay(seconds * 1000);
  }
}

function midnight(time: number): number {
  return new Date(time).setHours(0, 0, 0, 0);
}

/** Returns how many midnights are between two times in milliseconds. */
function daysBetween(from: number, to: number): number {
  // With daylight saving time, a day can have 23 or 25 hours.
  return Math.round((midnight(to) - midnight(from)) / DAY);
}

function secondsOfDay(time: number): number {
  const d = new Date(time);
  return d.getHours() * 3600 + d.getMinutes() * 60 + d.getSeconds();
}
