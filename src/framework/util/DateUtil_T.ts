import { StringUtil_T } from './StringUtil_T';

const MINUTE = 60;
const HOUR = 3600;
const DAY = 86400;

/**
 * Formats and calculates dates, times and durations. Dates are in the time zone of the device. A pattern lists the
 * units to show, joined by "_": YYYY, MM, DD, hh, mm, ss.
 */
export class DateUtil_T {
  static readonly $_YYYY_MM_DD_HH_MM_SS = 'YYYY_MM_DD_hh_mm_ss';
  static readonly $_DD_HH_MM_SS = 'DD_hh_mm_ss';
  static readonly $_HH_MM_SS = 'hh_mm_ss';
  static readonly $_HH_MM = 'hh_mm';
  static readonly $_MM_SS = 'mm_ss';

  // Names of the units, set from the language table at start-up.
  static $_LANG_YEAR = '';
  static $_LANG_MONTH = '';
  /** For the day of the month (日). */
  static $_LANG_DAY = '';
  /** For a number of days (天). */
  static $_LANG_TIAN = '';
  static $_LANG_HOUR = '';
  static $_LANG_MINUTE = '';
  static $_LANG_SECOND = '';

  /**
   * Formats a Unix time (in seconds). `gap` is written before the hour, even if the pattern has no date. If a separator
   * is null, the name of the unit follows each number instead.
   */
  static f_formatDate(
    seconds: number,
    pattern: string,
    dateSeparator: string | null = '-',
    gap = ' ',
    timeSeparator: string | null = ':',
  ): string {
    const date = DateUtil_T.f_getDateBySecs(Math.floor(seconds));
    const twoDigits = DateUtil_T.f_getFormatValue;
    // Nothing separates the day from the hour, because the gap does.
    const dayEnd = dateSeparator === null ? null : '';
    return joinUnits(pattern.split('_'), {
      YYYY: [`${date.getFullYear()}`, DateUtil_T.$_LANG_YEAR, dateSeparator],
      MM: [twoDigits(date.getMonth() + 1), DateUtil_T.$_LANG_MONTH, dateSeparator],
      DD: [twoDigits(date.getDate()), DateUtil_T.$_LANG_DAY, dayEnd],
      hh: [gap + twoDigits(date.getHours()), DateUtil_T.$_LANG_HOUR, timeSeparator],
      mm: [twoDigits(date.getMinutes()), DateUtil_T.$_LANG_MINUTE, timeSeparator],
      ss: [twoDigits(date.getSeconds()), DateUtil_T.$_LANG_SECOND, timeSeparator],
    });
  }

  /**
   * Formats a duration.
   *
   * - `shortDays`: durations of a day or more are shown in days and hours, with the names of the units, for every pattern.
   * - `dropLeadingZeros`: leading units that are 0 are left out.
   * - `unitWords`: the name of the unit follows each number; otherwise, the numbers are separated by colons.
   *
   * Time in units that the pattern does not list is lost: 62 minutes with the pattern "mm_ss" are 02:00.
   */
  static f_formatStr(
    seconds: number,
    pattern: string,
    shortDays = true,
    dropLeadingZeros = false,
    unitWords = false,
  ): string {
    const total = Math.max(0, Math.floor(seconds));
    const days = Math.floor(total / DAY);
    const hours = Math.floor((total % DAY) / HOUR);
    const minutes = Math.floor((total % HOUR) / MINUTE);
    const { $_LANG_TIAN, $_LANG_HOUR, $_LANG_MINUTE, $_LANG_SECOND } = DateUtil_T;
    if (days > 0 && shortDays) return days + $_LANG_TIAN + (hours > 0 ? hours + $_LANG_HOUR : '');

    const twoDigits = DateUtil_T.f_getFormatValue;
    const separator = unitWords ? null : ':';
    const units: Units = {
      DD: [`${days}`, $_LANG_TIAN, null],
      hh: [twoDigits(hours), $_LANG_HOUR, separator],
      mm: [twoDigits(minutes), $_LANG_MINUTE, separator],
      ss: [twoDigits(total % MINUTE), $_LANG_SECOND, separator],
    };
    const names = pattern.split('_').filter((name) => name !== 'DD' || days > 0);
    if (dropLeadingZeros) while (units[names[0]]?.[0] === '00') names.shift();
    return joinUnits(names, units);
  }

  /** Adds a leading zero to numbers below 10. */
  static f_getFormatValue(value: number): string {
    return StringUtil_T.f_formatString(value);
  }

  static f_getDateBySecs(seconds: number): Date {
    return new Date(seconds * 1000);
  }

  /** Returns the days from `a` to `b` as a decimal number. */
  static f_disDay(a: Date, b: Date): number {
    return (b.getTime() - a.getTime()) / (DAY * 1000);
  }

  /** Sets `a` to 00:00 on the same day, then returns the days from `a` to `b` as a decimal number. */
  static f_disDay2(a: Date, b: Date): number {
    a.setHours(0, 0, 0);
    return DateUtil_T.f_disDay(a, b);
  }

  /** Days since 1 January 1970 in local time, as a decimal number. */
  static f_getTotalDays(date: Date): number {
    return (date.getTime() / 1000 - date.getTimezoneOffset() * MINUTE) / DAY;
  }

  /** Returns the number of days in a month. Months are 0-based. */
  static f_getDates(year: number, month: number): number {
    return new Date(year, month + 1, 0).getDate();
  }

  /**
   * Returns the seconds until the last millisecond of the day, so 86399 at midnight. `ms` is a Unix time in
   * milliseconds.
   */
  static f_getNextDayDiff(ms: number): number {
    return secondsTo(new Date(ms).setHours(23, 59, 59, 999), ms);
  }

  /** Seconds until next Monday, 00:00. */
  static f_getNextWeekDiff(ms: number): number {
    const d = new Date(ms);
    const daysLeft = 7 - ((d.getDay() + 6) % 7);
    return secondsTo(new Date(d.getFullYear(), d.getMonth(), d.getDate() + daysLeft).getTime(), ms);
  }

  /** Seconds until the first day of the next month, 00:00. */
  static f_getNextMonthDiff(ms: number): number {
    const d = new Date(ms);
    return secondsTo(new Date(d.getFullYear(), d.getMonth() + 1).getTime(), ms);
  }

  /** Formats a duration with its two largest units. */
  static f_nextTimeStr(seconds: number): string {
    const { $_LANG_TIAN, $_LANG_HOUR, $_LANG_MINUTE, $_LANG_SECOND } = DateUtil_T;
    const format = (unit: number, word: string, lower: number, lowerWord: string) =>
      Math.floor(seconds / unit) + word + Math.floor((seconds % unit) / lower) + lowerWord;
    if (seconds < MINUTE) return seconds + $_LANG_SECOND;
    if (seconds < HOUR) return format(MINUTE, $_LANG_MINUTE, 1, $_LANG_SECOND);
    if (seconds < DAY) return format(HOUR, $_LANG_HOUR, MINUTE, $_LANG_MINUTE);
    return format(DAY, $_LANG_TIAN, HOUR, $_LANG_HOUR);
  }
}

/**
 * Units of a time, by their name in the pattern: the value, the word for the unit, and the separator after the value. If
 * the separator is null, the word follows instead.
 */
type Units = Partial<Record<string, [value: string, word: string, separator: string | null]>>;

/** Joins the values of the named units. No separator follows the last one. */
function joinUnits(names: string[], units: Units): string {
  const parts = names.map((name, i) => {
    const [value, word, separator] = units[name] ?? ['', '', ''];
    if (separator === null) return value + word;
    return i < names.length - 1 ? value + separator : value;
  });
  return parts.join('');
}

function secondsTo(end: number, ms: number): number {
  return Math.floor((end - ms) / 1000);
}
