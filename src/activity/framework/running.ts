import { GameConst } from '../../core/config/GameConst';
import { TimeRuleVO } from '../../core/config/TimeRuleVO';
import { serverClock, serverSeconds } from '../../core/net/serverTime';
import type { Run } from './activities';

const DAY = 86_400;

/** The schedule columns that activity tables have in common. Any table row with these names can be passed as it is. */
export interface TimedRow {
  id?: number;
  $_actid?: number;
  /** Type of the schedule, see `GameConst.$_SERVER_TIME`: server days, dates, rounds, weeks or months. */
  $_timeType?: number;
  /**
   * First day: a server day such as 8, or a date such as 2024-5-8 or 2024/5/8 00:00:00. For rounds: the day on which
   * the first round began.
   */
  $_begin?: string;
  /** Last day, in the same format. For rounds: the length of this round in days. */
  $_end?: string;
  /** For rounds: number of this round. After the last round, the first one begins again. */
  $_round?: number;
  /** For dates: minimum age of the server in days. For server days: a date that `$_way` explains. */
  $_open_day?: number | string;
  /**
   * If `$_open_day` is a date: 1 if the row applies to servers that opened on that date or before, 2 if it applies to
   * all later ones. Some tables call it `$_ways`.
   */
  $_way?: number;
  $_ways?: number;
  /** If set, replaces `$_timeType`, `$_begin` and `$_end`. */
  readonly $_timeRule?: TimeRuleVO;
  $_viewIndex?: number;
  /** Icon picture without its file extension. */
  $_mainicon?: string;
}
/** The time during which an activity runs, in server seconds. Permanent activities have no end. */
type TimeWindow = readonly [begin: number, end?: number];

/**
 * Returns the rows that are running now, ordered by id. `rows` can be all rows of a table. If the table contains
 * several independent series of rounds, call this function once for each series.
 */
export function running<R extends TimedRow>(rows: readonly R[]): Run[] {
  return runningRows(rows)
    .map(([row, [begin, end]]) => {
      const { id = row.$_actid, $_viewIndex: at, $_mainicon } = row;
      return { id, at, begin, end, picture: $_mainicon ? `${$_mainicon}_png` : undefined };
    })
    .sort((a, b) => (a.id ?? 0) - (b.id ?? 0));
}
/** Like `running`, but returns the rows themselves, each with its start and end. */
export function runningRows<R extends TimedRow>(rows: readonly R[]): [row: R, window: TimeWindow][] {
  const now = serverSeconds();
  const round = currentRound(rows);
  return rows.flatMap((row): [R, TimeWindow][] => {
    const isRound = row.$_timeType === GameConst.$_LOOP;
    const window = isRound ? round && row.$_round === round.number && round.window : windowOf(row);
    return window && now >= window[0] && !(window[1] && now >= window[1]) ? [[row, window]] : [];
  });
}

/**
 * Returns the start and end of a row. The end is the midnight after its last day. Returns undefined for rounds and for
 * rows that do not apply to this server.
 */
export function windowOf(row: TimedRow): TimeWindow | undefined {
  const { f_svrOpenTime, f_severOpenZeroTime: opening, f_serverTime } = serverClock();
  const [type, begin, end] = timesOf(row);
  const now = new Date(f_serverTime);
  switch (type) {
    case GameConst.$_SERVER_TIME:
      if (!isForThisServer(row) || !begin) return undefined;
      return [opening + (Number(begin) - 1) * DAY, Number(end) ? opening + Number(end) * DAY : undefined];
    case GameConst.$_NORMAL_TIME: {
      const serverAgeReached = row.$_open_day === undefined ? 0 : f_svrOpenTime + Number(row.$_open_day) * DAY;
      return [Math.max(midnight(begin), serverAgeReached), midnight(end, 1)];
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

/** Returns the beginning of a date in seconds, in the time zone of the device. `month` is 0-based. */
const seconds = (year: number, month: number, day: number) => new Date(year, month, day).getTime() / 1000;
/** Adds a number of days to a date such as 2024-5-8. */
export function addDays(date: string, days: number): string {
  const day = new Date(midnight(date, days) * 1000);
  return [day.getFullYear(), day.getMonth() + 1, day.getDate()].join('-');
}
/** Returns the beginning of a date such as 2024-5-8, or of the day that comes `daysLater` days after it, in seconds. */
function midnight(date: string, daysLater = 0): number {
  const [year, month, day] = (date.match(/\d+/g) ?? []).map(Number);
  return seconds(year, month - 1, day + daysLater);
}

function timesOf({
  $_timeRule,
  $_timeType,
  $_begin = '',
  $_end = '',
}: TimedRow): [type: number, begin: string, end: string] {
  if (!$_timeRule) return [$_timeType ?? 0, $_begin, $_end];
  const [type, ...texts] = $_timeRule.$_timeStr.replace(/[{}\s]/g, '').split(',');
  if (type === TimeRuleVO.$_OPEN) return [GameConst.$_SERVER_TIME, texts[0], texts[1]];
  const isDate = type === TimeRuleVO.$_DATE;
  return [isDate ? GameConst.$_NORMAL_TIME : 0, texts.slice(0, 3).join('-'), texts.slice(3).join('-')];
}

/**
 * Returns whether the row applies to this server. Some rows are only for servers that opened before or after a date.
 */
function isForThisServer({ $_open_day, $_way, $_ways = $_way }: TimedRow): boolean {
  if (typeof $_open_day !== 'string' || !$_open_day.includes('-')) return true;
  return $_ways === (serverClock().f_svrOpenTime < midnight($_open_day, 1) ? 1 : 2);
}

function currentRound(rows: readonly TimedRow[]): { number: number; window: TimeWindow } | undefined {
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
