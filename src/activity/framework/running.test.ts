import { beforeEach, expect, it } from 'vitest';
import { GameConst } from '../../core/config/GameConst';
import { TimeRuleVO } from '../../core/config/TimeRuleVO';
import { serverClock } from '../../core/net/serverTime';
import { play } from '../../testing/play';
import { running, type TimedRow } from './running';

const { $_SERVER_TIME, $_NORMAL_TIME, $_LOOP, $_WEEKLY, $_MONTH } = GameConst;
const seconds = (local: string) => new Date(local).getTime() / 1000;
/** Opening time of the server, a Wednesday afternoon. */
const OPENED = '2024-05-08T14:20:00';

beforeEach(async () => {
  await play({ login: false });
});
/** Returns the id and the end of each row that runs at the given local time. */
function at(local: string, rows: readonly TimedRow[], opened = OPENED) {
  const clock = serverClock();
  clock.f_updateSeverOpenTime(seconds(opened));
  clock.f_updateServerTime(seconds(local));
  return running(rows).map(({ id, end }) => [id, end && new Date(end * 1000).toString().slice(4, 21)]);
}
const row = (id: number, $_timeType: number, $_begin = '', $_end = '', more: TimedRow = {}): TimedRow => ({
  id,
  $_timeType,
  $_begin,
  $_end,
  ...more,
});

it('an activity runs from midnight of its first day to midnight after its last day', () => {
  // A minimum age of the server has no effect on server days.
  const days = [row(1, $_SERVER_TIME, '3', '5', { $_open_day: -1 }), { id: 2, $_timeRule: TimeRuleVO.ofDays(4) }];
  const dates = [row(3, $_NORMAL_TIME, '2024-5-11', '2024-5-12')];
  const all = [...dates, ...days];
  expect(at('2024-05-09T23:59:59', all)).toEqual([]);
  expect(at('2024-05-10T00:00:00', all)).toEqual([[1, 'May 13 2024 00:00']]);
  expect(at('2024-05-12T23:59:59', all)).toEqual([
    [1, 'May 13 2024 00:00'],
    [2, undefined],
    [3, 'May 13 2024 00:00'],
  ]);
  expect(at('2024-05-13T00:00:00', all)).toEqual([[2, undefined]]);
  // On a server that opened two days later
  expect(at('2024-05-13T00:00:00', days, '2024-05-10T09:00:00')).toEqual([
    [1, 'May 15 2024 00:00'],
    [2, undefined],
  ]);
  expect(at('2024-05-13T00:00:00', [row(1, $_NORMAL_TIME), row(2, $_SERVER_TIME), row(3, 9, '1', '99')])).toEqual([]);
});

it('some activities only run on servers that have a minimum age, or that opened before or after a certain date', () => {
  const old = [row(1, $_NORMAL_TIME, '2024-5-1', '2024-5-20', { $_open_day: 3 })];
  expect(at('2024-05-11T14:19:59', old)).toEqual([]);
  expect(at('2024-05-11T14:20:00', old)).toEqual([[1, 'May 21 2024 00:00']]);
  expect(at('2024-05-22T00:00:00', old, '2024-05-21T00:00:00')).toEqual([]);

  const byOpeningDate = [1, 2].map(($_ways) =>
    row($_ways, $_SERVER_TIME, '1', '2', { $_ways, $_open_day: '2024-5-8' }),
  );
  expect(at('2024-05-08T15:00:00', byOpeningDate)).toEqual([[1, 'May 10 2024 00:00']]);
  expect(at('2024-05-09T15:00:00', byOpeningDate, '2024-05-09T00:00:00')).toEqual([[2, 'May 11 2024 00:00']]);
});

it('after the last round the first one begins again', () => {
  // The first round begins on server day 2 and lasts 3 days, the second round lasts 2 days.
  const rounds = [
    row(1, $_LOOP, '2', '3', { $_round: 1 }),
    row(2, $_LOOP, '2', '2', { $_round: 2 }),
    row(3, $_LOOP, '2', '2', { $_round: 2 }),
  ];
  const second = (end: string) => [2, 3].map((id) => [id, end]);
  expect(at('2024-05-08T20:00:00', rounds)).toEqual([]);
  expect(at('2024-05-09T00:00:00', rounds)).toEqual([[1, 'May 12 2024 00:00']]);
  expect(at('2024-05-11T23:59:59', rounds)).toEqual([[1, 'May 12 2024 00:00']]);
  expect(at('2024-05-12T00:00:00', rounds)).toEqual(second('May 14 2024 00:00'));
  expect(at('2024-05-14T00:00:00', rounds)).toEqual([[1, 'May 17 2024 00:00']]);
  expect(at('2024-05-17T12:00:00', rounds)).toEqual(second('May 19 2024 00:00'));
  // Rows without a round number never run.
  expect(at('2024-05-12T00:00:00', [row(1, $_LOOP, '1', '7')])).toEqual([]);
});

it('weekly activities end on Sunday, monthly ones on the last day of the month', () => {
  const rows = [row(1, $_WEEKLY), row(2, $_MONTH)];
  const ends = (week: string, month: string) => [
    [1, week],
    [2, month],
  ];
  expect(at('2024-06-02T23:59:59', rows)).toEqual(ends('Jun 03 2024 00:00', 'Jul 01 2024 00:00'));
  expect(at('2024-12-30T00:00:00', rows)).toEqual(ends('Jan 06 2025 00:00', 'Jan 01 2025 00:00'));
});
