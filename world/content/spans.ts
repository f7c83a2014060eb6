import { GameConst } from '../../src/core/config/GameConst';
import type { GameServer } from '../server/GameServer';
import type { Role } from '../server/World';

/** Columns of a table row that is only active for some time, see `src/activity/framework/running.ts`. */
interface TimedRow {
  readonly $_timeType: number;
  readonly $_begin: string;
  readonly $_end: string;
  readonly $_round?: number;
}

const FOR_EVER = 2 ** 31 - 1;

/**
 * Returns when the current period of a row ends, as a Unix timestamp in seconds. Returns undefined if the row is not
 * active, and `FOR_EVER` if it never ends. If the row is one of several rounds (`$_LOOP`), pass all of them as `all`.
 *
 * Features save this timestamp with the counts of a period, such as purchases. A different timestamp means that a new
 * period has begun, so the counts start again at 0.
 */
export function endOf(
  server: GameServer,
  role: Role,
  row: TimedRow,
  all: readonly TimedRow[] = [row],
): number | undefined {
  const last = lastDayOf(server, role, row, all);
  return last === undefined || last === FOR_EVER ? last : server.secondsAt(last + 1);
}

/** Returns the last day of the current period, numbered like `server.dayOf()`. */
function lastDayOf(server: GameServer, role: Role, row: TimedRow, all: readonly TimedRow[]): number | undefined {
  const today = server.dayOf();
  const serverDay = server.openDayOf(role);
  const { $_timeType, $_begin, $_end } = row;
  const [begin, end] = [Number($_begin), Number($_end)];
  switch ($_timeType) {
    case GameConst.$_SERVER_TIME:
      if (serverDay < begin || (end && serverDay > end)) return undefined;
      return end ? today - serverDay + end : FOR_EVER;
    case GameConst.$_NORMAL_TIME: {
      const [first, last] = [$_begin, $_end].map((date) => dayOfDate(server, date));
      return first <= today && today <= last ? last : undefined;
    }
    case GameConst.$_LOOP: {
      // Number of days by round
      const rounds = new Map(all.map(({ $_round, $_end }) => [$_round ?? 0, Number($_end)]));
      const total = [...rounds.values()].reduce((sum, days) => sum + days, 0);
      let passed = serverDay - begin;
      if (passed < 0) return undefined;
      passed %= total;
      for (const [number, days] of [...rounds].sort(([a], [b]) => a - b)) {
        if (passed < days) return number === row.$_round ? today - passed + days - 1 : undefined;
        passed -= days;
      }
      return undefined;
    }
    case GameConst.$_WEEKLY:
      // Weeks begin on Monday, and day 0 was a Thursday.
      return 7 * server.weekOf() + 3;
    case GameConst.$_MONTH: {
      const now = new Date(1000 * server.seconds);
      return server.dayOf(new Date(now.getFullYear(), now.getMonth() + 1, 1).getTime() / 1000) - 1;
    }
    default:
      return undefined;
  }
}

/** Returns the number of the day with a date such as 2024-5-8. */
function dayOfDate(server: GameServer, date: string): number {
  const [year, month, day] = date.split('-').map(Number);
  return server.dayOf(new Date(year, month - 1, day).getTime() / 1000);
}
