import { GameConst } from '../../src/core/config/GameConst';
import type { GameServer } from '../server/GameServer';
import type { Role } from '../server/World';

/** Columns of a row with a limited period, see `src/activity/framework/running.ts`. */
interface Timed {
  readonly $_timeType: number;
  readonly $_begin: string;
  readonly $_end: string;
  readonly $_round?: number;
}

const FOR_EVER = 2 ** 31 - 1;

/**
 * Returns the end of the present period of a row as a Unix timestamp in seconds; undefined if the row is not active.
 * The server uses it to recognise a new period, in which counters start again. For rows that alternate (`$_LOOP`),
 * `all` has to contain all of them.
 */
export function endOf(server: GameServer, role: Role, row: Timed, all: readonly Timed[] = [row]): number | undefined {
  const last = lastDayOf(server, role, row, all);
  return last === undefined || last === FOR_EVER ? last : server.secondsAt(last + 1);
}

function lastDayOf(server: GameServer, role: Role, row: Timed, all: readonly Timed[]): number | undefined {
  const today = server.dayOf();
  const open = server.openDayOf(role);
  const { $_timeType, $_begin, $_end } = row;
  const [begin, end] = [Number($_begin), Number($_end)];
  switch ($_timeType) {
    case GameConst.$_SERVER_TIME:
      if (open < begin || (end && open > end)) return undefined;
      return end ? today - open + end : FOR_EVER;
    case GameConst.$_NORMAL_TIME: {
      const [first, last] = [$_begin, $_end].map((date) => dayOfDate(server, date));
      return first <= today && today <= last ? last : undefined;
    }
    case GameConst.$_LOOP: {
      const rounds = new Map(all.map((one) => [one.$_round ?? 0, Number(one.$_end)]));
      const total = [...rounds.values()].reduce((sum, days) => sum + days, 0);
      let passed = open - begin;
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

/** Parses a date such as 2024-5-8. */
function dayOfDate(server: GameServer, date: string): number {
  const [year, month, day] = date.split('-').map(Number);
  return server.dayOf(new Date(year, month - 1, day).getTime() / 1000);
}
