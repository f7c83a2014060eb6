import { GameConst } from '../../core/config/GameConst';
import { TimeRuleVO } from '../../core/config/TimeRuleVO';
import { serverClock, serverSeconds } from '../../core/net/serverTime';
import type { Run } from './activities';

const DAY = 86_400;

/**
 * What tables say of an activity with times of its own. Their columns for that have these names, so that a row can be
 * handed over as it is.
 */
export interface TimedRow {
  id?: number;
  $_actid?: number;
  /** One of `GameConst`: server-open days, dates, rounds, weeks or months. */
  $_timeType?: number;
  /** The first and the last day: 8 or 2024-5-8, also 2024/5/8 00:00:00. Of rounds the day on which the first one began, and the length of this. */
  $_begin?: string;
  $_end?: string;
  /** Rounds come one after another by these numbers, again and again; a table without this column has none. */
  $_round?: number;
  /** For dates: how many days old the server must be. For server-open days perhaps a date, on which servers part: */
  $_open_day?: number | string;
  /** 1 is for those that have opened until then, 2 for later ones. */
  $_way?: number;
  $_ways?: number;
  /** In place of all that. */
  readonly $_timeRule?: TimeRuleVO;
  $_viewIndex?: number;
  /** Of its icon, without its ending. */
  $_mainicon?: string;
}
/** In server seconds; without an end it stays. */
type Window = readonly [begin: number, end?: number];

/**
 * Those that run now, by rising id: the one way to ask that. Rounds are told apart from each other, so whoever has several
 * groups of them asks for each.
 */
export function running<R extends TimedRow>(rows: readonly R[]): Run[] {
  return runningRows(rows)
    .map(([row, [begin, end]]) => {
      const { id = row.$_actid, $_viewIndex: at, $_mainicon } = row;
      return { id, at, begin, end, picture: $_mainicon ? `${$_mainicon}_png` : undefined };
    })
    .sort((a, b) => (a.id ?? 0) - (b.id ?? 0));
}
/** The rows themselves, each with its time. */
export function runningRows<R extends TimedRow>(rows: readonly R[]): [row: R, window: Window][] {
  const now = serverSeconds();
  const round = currentRound(rows);
  return rows.flatMap((row): [R, Window][] => {
    const isRound = row.$_timeType === GameConst.$_LOOP;
    const window = isRound ? round && row.$_round === round.number && round.window : windowOf(row);
    return window && now >= window[0] && !(window[1] && now >= window[1]) ? [[row, window]] : [];
  });
}

/** When it runs, the last day included; none for rounds, and where it never does. */
export function windowOf(row: TimedRow): Window | undefined {
  const { f_svrOpenTime, f_severOpenZeroTime: opening, f_serverTime } = serverClock();
  const [type, begin, end] = timesOf(row);
  const now = new Date(f_serverTime);
  switch (type) {
    case GameConst.$_SERVER_TIME:
      if (!admits(row) || !begin) return undefined;
      return [opening + (Number(begin) - 1) * DAY, Number(end) ? opening + Number(end) * DAY : undefined];
    case GameConst.$_NORMAL_TIME: {
      const old = row.$_open_day === undefined ? 0 : f_svrOpenTime + Number(row.$_open_day) * DAY;
      return [Math.max(midnight(begin), old), midnight(end, 1)];
    }
    case GameConst.$_WEEKLY: {
      const monday = now.getDate() - ((now.getDay() + 6) % 7);
      return [0, 7].map((days) => seconds(now.getFullYear(), now.getMonth(), monday + days)) as [number, number];
    }
    case GameConst.$_MONTH:
      return [0, 1].map((months) => seconds(now.getFullYear(), now.getMonth() + months, 1)) as [number, number];
    default:
      return undefined;
  }
}

/** Days begin when the device's do. */
const seconds = (year: number, month: number, day: number) => new Date(year, month, day).getTime() / 1000;
/** Another date, from one like 2024-5-8. */
export function shifted(date: string, days: number): string {
  const day = new Date(midnight(date, days) * 1000);
  return [day.getFullYear(), day.getMonth() + 1, day.getDate()].join('-');
}
function midnight(date: string, later = 0): number {
  const [year, month, day] = (date.match(/\d+/g) ?? []).map(Number);
  return seconds(year, month - 1, day + later);
}

function timesOf({ $_timeRule, $_timeType, $_begin = '', $_end = '' }: TimedRow): [type: number, string, string] {
  if (!$_timeRule) return [$_timeType ?? 0, $_begin, $_end];
  const [type, ...texts] = $_timeRule.$_timeStr.replace(/[{}\s]/g, '').split(',');
  if (type === TimeRuleVO.$_OPEN) return [GameConst.$_SERVER_TIME, texts[0], texts[1]];
  const isDate = type === TimeRuleVO.$_DATE;
  return [isDate ? GameConst.$_NORMAL_TIME : 0, texts.slice(0, 3).join('-'), texts.slice(3).join('-')];
}

/** Whether it is for servers as old as this one. */
function admits({ $_open_day, $_way, $_ways = $_way }: TimedRow): boolean {
  if (!`${$_open_day ?? ''}`.includes('-')) return true;
  return $_ways === (serverClock().f_svrOpenTime < midnight(`${$_open_day}`, 1) ? 1 : 2);
}

function currentRound(rows: readonly TimedRow[]): { number: number; window: Window } | undefined {
  const rounds = rows.filter(({ $_timeType, $_round }) => $_timeType === GameConst.$_LOOP && $_round !== undefined);
  const lengths = new Map(rounds.map(({ $_round = 0, $_end }) => [$_round, Number($_end)]));
  const total = [...lengths.values()].reduce((sum, days) => sum + days, 0);
  const { f_serverOpenDays: today, f_severOpenZeroTime } = serverClock();
  let passed = today - Number(rounds.at(-1)?.$_begin);
  if (!total || !(passed >= 0)) return undefined;
  passed %= total;
  for (const [number, days] of [...lengths].sort(([a], [b]) => a - b)) {
    const begin = f_severOpenZeroTime + (today - 1 - passed) * DAY;
    if (passed < days) return { number, window: [begin, begin + days * DAY] };
    passed -= days;
  }
  return undefined;
}
