import type { GameServer } from '../server/GameServer';
import type { Role } from '../server/World';

/**
 * Dates of events and modes. The dates of events depend on the age of the role's server: the events of the week `first`
 * run in its first week, then the weeks A, B and C take turns for a year. The dates of modes depend on the weekday and
 * the hour.
 */

type Week = 'first' | 'A' | 'B' | 'C';
interface Event {
  /**
   * Weeks in which the event runs. The value is the number of the hub that contains the event (see
   * `activity/framework/tabs.ts`), or 0 if the event has its own icon on the home screen.
   */
  weeks: Partial<Record<Week, number>>;
  /** First and last day within the week, 1 to 7; by default the whole week. */
  days?: readonly [first: number, last: number];
}
const events = {
  /** The first race is about recruiting, that of week A about equipment, and that of week C about spirits. */
  race: { weeks: { first: 1, A: 7, C: 1 } },
  newServerPacks: { weeks: { first: 1 } },
  offers: { weeks: { first: 1, B: 1 } },
  luckyWheel: { weeks: { first: 0, C: 0 } },
  onlineTime: { weeks: { first: 0, B: 0 } },
  newRoleBoss: { weeks: { first: 0 } },
  bossLadder: { weeks: { A: 1 } },

  /** Card flip. It also runs in week B, because some cross-server races of that week give points for card flips. */
  flip: { weeks: { A: 5, B: 8 } },
  customPacks: { weeks: { A: 5 } },
  taskList: { weeks: { A: 5 } },
  gashapon: { weeks: { A: 0 } },
  dailyPacks: { weeks: { A: 0 } },

  idleDrop: { weeks: { B: 1 } },
  wish: { weeks: { B: 8 } },
  fashion: { weeks: { B: 8 } },
  cart: { weeks: { B: 8 } },
  crossRace: { weeks: { B: 9 } },
  lostTreasure: { weeks: { B: 0 } },

  packGroup: { weeks: { C: 4 } },
  heroTrial: { weeks: { C: 5 } },
  carnival: { weeks: { C: 5 } },
  holiday: { weeks: { C: 8 }, days: [5, 7] },
  rechargeWheel: { weeks: { C: 0 } },
  rotatingPacks: { weeks: { C: 0 } },

  choicePacks: { weeks: { first: 0, A: 0, B: 0, C: 0 }, days: [7, 7] },
} satisfies Record<string, Event>;
export type EventName = keyof typeof events;
export const eventNames = Object.keys(events) as EventName[];

/** One of the periods in which an event runs. */
export interface EventPeriod {
  /** Number of the period, 1-based. The tables have separate rows for each period, with this number as id. */
  n: number;
  /** First and last server day. Day 1 is the role's first day. */
  first: number;
  last: number;
  week: Week;
  hub: number;
}

const WEEKS = 52;
const ALTERNATING_WEEKS = ['A', 'B', 'C'] as const;

/** Returns all periods of an event in the first year of a server. The table of the event has a row for each. */
export function periods(name: EventName): EventPeriod[] {
  const { weeks, days: [from, to] = [1, 7] }: Event = events[name];
  const all: EventPeriod[] = [];
  for (let i = 0; i < WEEKS; i++) {
    const week = i ? ALTERNATING_WEEKS[(i - 1) % ALTERNATING_WEEKS.length] : 'first';
    const hub = weeks[week];
    if (hub !== undefined) all.push({ n: all.length + 1, first: 7 * i + from, last: 7 * i + to, week, hub });
  }
  return all;
}

/** Beginning and end as Unix timestamps in seconds. */
interface TimeSpan {
  from: number;
  until: number;
}

/** Returns the current period of an event; undefined if it is not running. */
export function currentPeriod(server: GameServer, role: Role, name: EventName): (EventPeriod & TimeSpan) | undefined {
  const day = server.openDayOf(role);
  const period = periods(name).find(({ first, last }) => first <= day && day <= last);
  if (!period) return undefined;
  const dayBeforeOpening = server.dayOf() - day;
  return {
    ...period,
    from: server.secondsAt(dayBeforeOpening + period.first),
    until: server.secondsAt(dayBeforeOpening + period.last + 1),
  };
}

// Modes

/** Weekdays on which a mode opens (1 is Monday), the hour at which it opens, and for how many hours. */
export type Opening = readonly [days: readonly number[], hour: number, hours: number];
const DAILY = [1, 2, 3, 4, 5, 6, 7];
const modes = {
  worldBoss: [[DAILY, 10, 12]],
  /** The seal map is reset whenever one of these openings begins. */
  sealMap: [...[9, 11, 13, 15, 17, 19].map((hour): Opening => [DAILY, hour, 2]), [DAILY, 21, 12]],
  guildBoss: [
    [DAILY, 12, 0.5],
    [DAILY, 20, 0.5],
  ],
  guildGuard: [[[1, 4], 10, 12]],
  guildWar: [[[2, 5], 10, 10]],
  guildWarBoxes: [[[2, 5], 10, 12]],
  strongholds: [[[3, 6], 21, 0.5]],
  miningDouble: [[[6, 7], 10, 12]],
  crossLadder: [[[1], 0, 4 * 24 + 22]],
  /** Six rounds of ten minutes on each day: the score stage on Saturday, and the knock-out on Sunday. */
  championship: [[[6, 7], 19, 1]],
  teamContest: [[[2], 0, 3 * 24]],
  warCollege: [[[1], 0, 6 * 24 + 22]],
} satisfies Record<string, readonly Opening[]>;
export type ModeName = keyof typeof modes;
export const openings = (mode: ModeName): readonly Opening[] => modes[mode];

/** Returns 1 for Monday to 7 for Sunday. `day` is a day of `server.dayOf()`, by default today. */
export const weekday = (server: GameServer, day = server.dayOf()): number => ((day + 3) % 7) + 1;

/** Returns the opening hours of a mode in the last, the present and the next week. */
function allOpeningHours(server: GameServer, mode: ModeName): TimeSpan[] {
  const monday = server.dayOf() - weekday(server) + 1;
  return [monday - 7, monday, monday + 7].flatMap((first) =>
    openings(mode).flatMap(([days, hour, length]) =>
      days.map((day) => ({
        from: server.secondsAt(first + day - 1, hour),
        until: server.secondsAt(first + day - 1, hour + length),
      })),
    ),
  );
}
/** Returns the current opening hours of a mode, or the next ones. */
export function openingHours(server: GameServer, mode: ModeName): TimeSpan & { isOpen: boolean } {
  const now = server.seconds;
  const [next] = allOpeningHours(server, mode)
    .filter(({ until }) => until > now)
    .sort((a, b) => a.from - b.from);
  return { ...next, isOpen: next.from <= now };
}
/** Returns the current opening hours of a mode, or the last ones. */
export function lastOpeningHours(server: GameServer, mode: ModeName): TimeSpan {
  const [last] = allOpeningHours(server, mode)
    .filter(({ from }) => from <= server.seconds)
    .sort((a, b) => b.from - a.from);
  return last;
}

/** Returns the current season of the dragon cave. A season has three days. */
export function caveSeason(server: GameServer): TimeSpan & { n: number } {
  const n = Math.floor(server.dayOf() / 3);
  return { n, from: server.secondsAt(3 * n), until: server.secondsAt(3 * n + 3) };
}

/** Returns the current period of the dungeon crawl. A period has two days. */
export function crawlPeriod(server: GameServer): TimeSpan & { n: number } {
  const n = Math.floor(server.dayOf() / 2);
  return { n, from: server.secondsAt(2 * n), until: server.secondsAt(2 * n + 2) };
}

/** Returns the camps whose dungeons are open today: one camp per day, and all on Sunday. */
export const openCamps = (server: GameServer): readonly number[] =>
  weekday(server) === 7 ? [1, 2, 3] : [((weekday(server) - 1) % 3) + 1];

/**
 * Returns the ids of a day's bonuses, which increase the rewards of a mode or lower its costs. `SjjlConst` lists them.
 * The default is today.
 */
export function bonusModes(server: GameServer, day?: number): readonly number[] {
  const dayOfWeek = weekday(server, day);
  const first = [201, 301, 401, 501, 801, 601, 701][dayOfWeek - 1];
  return dayOfWeek === 7 ? [first] : [first, 100 + dayOfWeek];
}
