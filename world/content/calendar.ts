import type { GameServer } from '../server/GameServer';
import type { Role } from '../server/World';

/*
 * When things happen. Events go by the days of the role's own server, so that everybody has the good first week: that
 * comes once, then the weeks A, B and C take turns for a year. Modes go by weekday and hour, for all.
 */

type Week = 'first' | 'A' | 'B' | 'C';
interface Event {
  /** The activity hub in which it is shown in each of its weeks; 0 for an icon of its own. */
  weeks: Partial<Record<Week, number>>;
  /** Its days within the week, if not all. */
  days?: readonly [first: number, last: number];
}
const events = {
  /** In recruiting, then equipment (A) and spirits (C). */
  race: { weeks: { first: 1, A: 7, C: 1 } },
  newServerPacks: { weeks: { first: 1 } },
  offers: { weeks: { first: 1, B: 1 } },
  luckyWheel: { weeks: { first: 0, C: 0 } },
  onlineTime: { weeks: { first: 0, B: 0 } },
  newRoleBoss: { weeks: { first: 0 } },
  bossLadder: { weeks: { A: 1 } },

  /** In week B a cross-server race may be held in it. */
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

/** One time that an event takes place. */
export interface Run {
  /** The how manieth it is, from 1 on: the id of the activity, which has rows of its own. */
  n: number;
  /** Its first and last server day. */
  first: number;
  last: number;
  week: Week;
  hub: number;
}

const WEEKS = 52;
const TURNS = ['A', 'B', 'C'] as const;

/** All times of an event in the first year of a server, for the rows of its table. */
export function runs(name: EventName): Run[] {
  const { weeks, days: [from, to] = [1, 7] }: Event = events[name];
  const all: Run[] = [];
  for (let i = 0; i < WEEKS; i++) {
    const week = i ? TURNS[(i - 1) % TURNS.length] : 'first';
    const hub = weeks[week];
    if (hub !== undefined) all.push({ n: all.length + 1, first: 7 * i + from, last: 7 * i + to, week, hub });
  }
  return all;
}

/** A time in seconds since 1970. */
interface Span {
  from: number;
  until: number;
}

/** The time of the event that is now, with when it began and ends; none when it does not run. */
export function runOf(server: GameServer, role: Role, name: EventName): (Run & Span) | undefined {
  const day = server.openDayOf(role);
  const run = runs(name).find(({ first, last }) => first <= day && day <= last);
  const opened = server.dayOf() - day;
  return run && { ...run, from: server.secondsAt(opened + run.first), until: server.secondsAt(opened + run.last + 1) };
}

// Modes

/** On which days of the week, Monday the first, from which hour, and for how many. */
export type Opening = readonly [days: readonly number[], hour: number, hours: number];
const DAILY = [1, 2, 3, 4, 5, 6, 7];
const modes = {
  worldBoss: [[DAILY, 10, 12]],
  /** Begins anew with each. */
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
  /** By score on Saturday, then the knock-out: six rounds of ten minutes. */
  championship: [[[6, 7], 19, 1]],
  teamContest: [[[2], 0, 3 * 24]],
  warCollege: [[[1], 0, 6 * 24 + 22]],
} satisfies Record<string, readonly Opening[]>;
export type ModeName = keyof typeof modes;
export const openings = (mode: ModeName): readonly Opening[] => modes[mode];

/** From 1, a Monday, to 7. */
export const weekday = (server: GameServer): number => ((server.dayOf() + 3) % 7) + 1;

/** From when until when a mode is open: now, or the next time. */
export function hours(server: GameServer, mode: ModeName): Span & { isOpen: boolean } {
  const now = server.seconds;
  const monday = server.dayOf() - weekday(server) + 1;
  const spans = [monday - 7, monday, monday + 7].flatMap((first) =>
    openings(mode).flatMap(([days, hour, length]) =>
      days.map((day) => ({
        from: server.secondsAt(first + day - 1, hour),
        until: server.secondsAt(first + day - 1, hour + length),
      })),
    ),
  );
  const [next] = spans.filter(({ until }) => until > now).sort((a, b) => a.from - b.from);
  return { ...next, isOpen: next.from <= now };
}

/** The season of the dragon cave, three days long. */
export function caveSeason(server: GameServer): Span & { n: number } {
  const n = Math.floor(server.dayOf() / 3);
  return { n, from: server.secondsAt(3 * n), until: server.secondsAt(3 * n + 3) };
}

/** The period of the dungeon crawl, two days long. */
export function crawlPeriod(server: GameServer): Span & { n: number } {
  const n = Math.floor(server.dayOf() / 2);
  return { n, from: server.secondsAt(2 * n), until: server.secondsAt(2 * n + 2) };
}

/** The camps whose dungeons are open today: one after another, on Sunday all. */
export const openCamps = (server: GameServer): readonly number[] =>
  weekday(server) === 7 ? [1, 2, 3] : [((weekday(server) - 1) % 3) + 1];

/** The modes that give more today, as the client numbers them. */
export function bonusModes(server: GameServer): readonly number[] {
  const day = weekday(server);
  const first = [201, 301, 401, 501, 801, 601, 701][day - 1];
  return day === 7 ? [first] : [first, 100 + day];
}
