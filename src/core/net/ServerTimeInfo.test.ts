import { afterAll, beforeEach, expect, it, vi } from 'vitest';
import { clock } from '../../engine/clock';
import { ServerTimeInfo } from './ServerTimeInfo';

let now = 0;
let time: ServerTimeInfo;

beforeEach(() => {
  vi.stubEnv('TZ', 'Asia/Shanghai');
  clock.now = () => now;
  time = new ServerTimeInfo();
});
afterAll(() => {
  vi.unstubAllEnvs();
});

const seconds = (local: string) => new Date(local).getTime() / 1000;

it('continues from the time that the server has sent last', () => {
  expect([time.f_serverTime, time.f_serverSecond]).toEqual([0, 0]);
  now = 5000;
  time.f_updateServerTime(1_700_000_000);
  now = 8000;
  expect([time.f_serverTime, time.f_serverSecond]).toEqual([1_700_000_003_000, 1_700_000_003]);
  time.f_updateServerTime(0);
  expect(time.f_serverTime).toBe(0);
});

it('counts days by the local calendar', () => {
  const at = (local: string) => {
    time.f_updateServerTime(seconds(local));
    return time;
  };
  time.f_updateSeverOpenTime(seconds('2024-05-10T18:00:00'));
  expect(time.f_severOpenZeroTime).toBe(seconds('2024-05-10T00:00:00'));
  expect(at('2024-05-10T23:59:59')).toMatchObject({
    f_serverOpenDays: 1,
    f_nextDayLimitSeconds: 1,
    f_todaySeconds: 86399,
    f_hour: 23,
  });
  expect(time.f_getServerOpenDay()).toBe(1);
  // The server announces the new day exactly at midnight, so this moment must already belong to the new day.
  expect(at('2024-05-11T00:00:00').f_serverOpenDays).toBe(2);
  expect(time.f_getServerOpenDay()).toBe(2);
  expect(time.f_getServerOpenDay(new Date('2024-05-12T10:00:00'))).toBe(3);
  expect(time.f_getServerOpenDay(seconds('2024-05-13T10:00:00'))).toBe(4);
  expect(time.f_getZeroSec()).toBe(seconds('2024-05-11T00:00:00'));

  at('2024-05-11T12:00:00');
  const days = [0, seconds('2024-05-11T00:00:01'), seconds('2024-05-10T00:00:01'), seconds('2024-05-10T23:59:59')];
  expect(days.map((s) => time.f_getDaysByTimeStamp(s))).toEqual([0, 1, 2, 2]);
});

it('a day with 23 hours counts as one day', () => {
  vi.stubEnv('TZ', 'Europe/Berlin');
  time.f_updateSeverOpenTime(seconds('2024-03-30T18:00:00'));
  // The clocks go forward on March 31.
  time.f_updateServerTime(seconds('2024-04-02T00:30:00'));
  expect([time.f_serverOpenDays, time.f_getServerOpenDay()]).toEqual([4, 4]);
  time.f_updateServerTime(seconds('2024-03-31T12:00:00'));
  expect(time.f_getWeekZeroSec()).toBe(seconds('2024-03-25T00:00:00'));
});

it('weeks begin on Monday and months on the first', () => {
  const monday = seconds('2024-12-23T00:00:00');
  for (const day of ['2024-12-23T00:00:00', '2024-12-25T08:00:00', '2024-12-29T23:59:59']) {
    time.f_updateServerTime(seconds(day));
    expect(time.f_getWeekZeroSec()).toBe(monday);
  }
  expect(time.f_getWeekDay()).toBe(0);
  expect(time.f_getNextMonthScecons()).toBe((2 * 86400 + 1) * 1000);
  // Each access returns the same object.
  expect(time.f_svrDate).toBe(time.f_svrDate);
});
