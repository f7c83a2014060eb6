/*
 * Checks the formatting of dates and durations and the calendar calculations. The unit names are
 * assigned to `DateUtil_T` first, because the expected texts contain them. Dates are built from
 * local time, so the expected values do not depend on a particular time zone.
 */
import { beforeAll, expect, test } from 'vitest';
import { DateUtil_T } from './DateUtil_T';

beforeAll(() => {
  Object.assign(DateUtil_T, {
    $_LANG_YEAR: '年',
    $_LANG_MONTH: '月',
    $_LANG_DAY: '日',
    $_LANG_TIAN: '天',
    $_LANG_HOUR: '时',
    $_LANG_MINUTE: '分',
    $_LANG_SECOND: '秒',
  });
});

/**
 * Returns milliseconds. The month counts from 0, so 4 is May.
 */
const local = (...parts: [number, number, number?, number?, number?, number?, number?]) => new Date(...parts).getTime();

test('a date is formatted as its pattern says', () => {
  // The formatter takes seconds. The fraction of 0.9 must be cut off, not rounded up to 57.
  const seconds = local(2024, 4, 6, 12, 34, 56) / 1000 + 0.9;
  expect(DateUtil_T.f_formatDate(seconds, 'YYYY_MM_DD_hh_mm_ss')).toBe('2024-05-06 12:34:56');
  expect(DateUtil_T.f_formatDate(seconds, 'YYYY_MM_DD_hh_mm_ss', '/', '\n')).toBe('2024/05/06\n12:34:56');
  // Null as a separator selects the unit names instead.
  expect(DateUtil_T.f_formatDate(seconds, 'YYYY_MM_DD_hh_mm_ss', null, '', null)).toBe('2024年05月06日12时34分56秒');
  // The separator between date and time is kept even if the pattern has no date, hence the leading
  // space.
  expect(DateUtil_T.f_formatDate(seconds, DateUtil_T.$_HH_MM_SS)).toBe(' 12:34:56');
  expect(DateUtil_T.f_formatDate(seconds, DateUtil_T.$_HH_MM)).toBe(' 12:34');
});

const DAY = 86400;
// The first flag, true by default, shortens durations of a day or more to days and hours. The
// second omits leading units that are zero, but keeps zeros after a larger unit that is shown. The
// third writes unit names instead of colons. Units missing from the pattern are dropped, not
// carried over: 3725.9 seconds are 1 h 2 min 5 s, and "mm_ss" shows 02:05.
test.each<[text: string, ...args: Parameters<typeof DateUtil_T.f_formatStr>]>([
  ['1天1时', DAY + 3661, 'DD_hh_mm_ss'],
  ['2天', 2 * DAY + 59, 'hh_mm_ss'],
  ['1天01:01:01', DAY + 3661, 'DD_hh_mm_ss', false],
  ['01:01:01', DAY + 3661, 'hh_mm_ss', false],
  ['1天00:00:05', DAY + 5, 'DD_hh_mm_ss', false, true],
  ['00:00:00', 0, 'hh_mm_ss'],
  ['00:00:00', -7, 'DD_hh_mm_ss'],
  ['02:05', 3725.9, 'mm_ss'],
  ['', 0, 'hh_mm_ss', true, true],
  ['59', 59, 'hh_mm_ss', true, true],
  ['05', 3605, 'mm_ss', true, true],
  ['01时00分09秒', 3609, 'DD_hh_mm_ss', true, true, true],
])('formats a duration as "%s": %s seconds with the pattern %s', (text, ...args) => {
  expect(DateUtil_T.f_formatStr(...args)).toBe(text);
});

test('f_nextTimeStr formats a duration with its two largest units', () => {
  // `map` receives the bare method, so it must work without `this`.
  expect([59, 61, 7325, 90061].map(DateUtil_T.f_nextTimeStr)).toEqual(['59秒', '1分1秒', '2时2分', '1天1时']);
});

test('calculates the time left until the next day, week and month', () => {
  // 1 January 2024 was a Monday.
  expect(DateUtil_T.f_getNextDayDiff(local(2024, 0, 1))).toBe(DAY - 1);
  // The day counts down to 23:59:59, while week and month count to the following midnight.
  expect(DateUtil_T.f_getNextDayDiff(local(2024, 0, 1, 23, 59, 59, 500))).toBe(0);
  expect(DateUtil_T.f_getNextWeekDiff(local(2024, 0, 1))).toBe(7 * DAY);
  // Weeks begin on Monday: from Saturday 23:00, one hour and the whole Sunday remain.
  expect(DateUtil_T.f_getNextWeekDiff(local(2024, 0, 6, 23))).toBe(DAY + 3600);
  expect(DateUtil_T.f_getNextWeekDiff(local(2024, 0, 7, 10))).toBe(14 * 3600);
  expect(DateUtil_T.f_getNextMonthDiff(local(2024, 11, 31, 23, 59, 59, 1))).toBe(0);
  expect(DateUtil_T.f_getNextMonthDiff(local(2024, 11, 31))).toBe(DAY);
});

test('calculates the days between two dates', () => {
  const noon = new Date(2024, 0, 1, 12, 0, 0);
  const next = new Date(2024, 0, 2, 0, 0, 0);
  expect(DateUtil_T.f_disDay(noon, next)).toBe(0.5);
  // `f_disDay2` sets the time of the date passed to it to midnight, so it must run after
  // `f_disDay`, which needs noon.
  expect(DateUtil_T.f_disDay2(noon, next)).toBe(1);
  expect(noon.getHours()).toBe(0);
  expect(DateUtil_T.f_getTotalDays(new Date(1970, 0, 3, 12))).toBe(2.5);
});

test('knows the number of days in a month', () => {
  // Months count from 0 here too, so 1 is February, with 29 days in a leap year.
  expect([DateUtil_T.f_getDates(2024, 1), DateUtil_T.f_getDates(2023, 1), DateUtil_T.f_getDates(2024, 2)]).toEqual([
    29, 28, 31,
  ]);
});
