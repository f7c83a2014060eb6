import { caveSeason } from '../../content/calendar';
import { gainsOf } from '../../content/goods';
import { pseudoRandom } from '../../content/pseudoRandom';
import { simulatedPlayerNumber } from '../../content/simulatedPlayers';
import { sendMail } from '../../core/mail';
import { beats, board, type Player, player, players } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { isMonster, newcomer } from './holders';
import { holes, type options, outputs, PROTECTION, ranks } from './tables';

export interface Hole {
  id: number;
  /** Id of a player or a monster, 0 if the hole is empty. */
  holder: number;
  // In server seconds. `until` is 0 for monsters, because they stay until they are beaten
  since: number;
  until: number;
  safe: number;
  winner: number;
  loser: number;
}
/** A fight for a hole. */
export interface Report {
  id: number;
  hole: number;
  ts: number;
  attacker: number;
  defender: number;
  isWin: boolean;
}
interface Cave {
  season: number;
  began: number;
  ends: number;
  holes: Hole[];
  /** Newest first. */
  reports: Report[];
  last: number;
}

declare module '../../server/World' {
  interface World {
    /** Caves by server id. */
    caves?: Record<number, Cave>;
  }
  interface Role {
    cave: {
      /** The role has received the state of the cave since it unlocked it. */
      isGreeted?: boolean;
      // Today
      used: number;
      bought: number;
      fought: number;
      claimed: number[];
      // This season: minutes in holes, and the number of uses of each option by hole
      minutes: number;
      options: Record<number, [option: number, times: number][]>;
      /** Rewards that can be collected. The key is a reward text without its count, such as "coin". */
      gains: Record<string, number>;
      mail: boolean;
      robbed: boolean;
      reports: Report[];
    };
  }
}

const MINUTE = 60;
const HOUR = 3600;
const MAX_REPORTS = 30;
const MAX_OWN_REPORTS = 20;

const rolesOn = (server: GameServer, serverId: number) => server.world.roles.filter((role) => role.server === serverId);
const roleOf = (server: GameServer, id: number) => server.world.roles.find((role) => role.id === id);

/**
 * Returns the cave of a server in the current season. When a new season begins, empties the holes and rewards the
 * ranking.
 */
export function caveOf(server: GameServer, serverId: number): Cave {
  server.world.caves ??= {};
  const { caves } = server.world;
  const { n: season, from: began, until: ends } = caveSeason(server);
  const before = caves[serverId];
  if (before?.season === season) return before;
  if (before) endSeason(server, serverId, before);
  const empty = { holder: 0, since: began, until: 0, safe: 0, winner: 0, loser: 0 };
  const cave: Cave = {
    season,
    began,
    ends,
    reports: [],
    last: before?.last ?? 0,
    holes: holes.rows.map(({ id }) => ({ id, ...empty })),
  };
  for (const hole of cave.holes) {
    const luck = pseudoRandom(serverId, season, hole.id);
    if (luck > 0.2)
      occupyForSimulatedPlayer(hole, chooseNewcomer(cave, serverId, hole, season, luck < 0.5), server.seconds);
    // Set different arrival times in the past, so that the holders do not all leave together.
    hole.since = Math.max(began, hole.since - Math.round(2 * HOUR * luck));
  }
  caves[serverId] = cave;
  return cave;
}
function chooseNewcomer({ holes }: Cave, serverId: number, { id }: Hole, minute: number, isBeast: boolean): number {
  const holders = holes.map(({ holder }) => holder);
  return newcomer(serverId, id, minute, isBeast, holders);
}
function endSeason(server: GameServer, serverId: number, cave: Cave): void {
  for (const hole of cave.holes) vacate(server, hole, cave.ends);
  const roles = rolesOn(server, serverId);
  const places = roles.map((role) => rankingOf(server, role, cave, cave.ends).place);
  for (const [i, role] of roles.entries()) {
    const row = ranks.rows.find(({ $_rank }) => $_rank === places[i]);
    if (row) {
      const text = `你在本赛季魔龙窟占领排名中获得第${places[i]}名`;
      sendMail(server, role.id, { title: '魔龙窟排名奖励', text, gains: row.$_gains });
    }
    Object.assign(role.cave, { minutes: 0, options: {} });
  }
}

/** Returns the ranking by occupation time. An average simulated player holds a hole for an eighth of the time. */
export function rankingOf(server: GameServer, role: Role, cave: Cave, now: number): ReturnType<typeof board> {
  const usual = (now - cave.began) / MINUTE / 8;
  const held = (one: Role) =>
    one.cave.minutes +
    minutesHeld(
      cave.holes.find(({ holder }) => holder === one.id),
      now,
    );
  return board(server, role, `cave${cave.season}`, usual, held);
}
const minutesHeld = (hole: Hole | undefined, now: number) =>
  hole ? Math.max(0, Math.floor((Math.min(now, hole.until) - hole.since) / MINUTE)) : 0;

// Output

/** Returns the gathered rewards. The key is a reward text without its count. */
export function gatheredRewards(role: Role, hole: Hole, now: number): Record<string, number> {
  const level = role.adventure?.level ?? 0;
  const row = outputs.rows.find((one) => one.id === hole.id && one.$_minLev <= level && level <= one.$_maxLev);
  const minutes = minutesHeld(hole, now);
  return Object.fromEntries(
    gainsOf(row?.$_gains ?? '').map(({ text, count }) => [
      text.slice(0, text.lastIndexOf(',')),
      Math.floor((count * minutes) / 60),
    ]),
  );
}
export const textOf = (gains: Record<string, number>): string =>
  Object.entries(gains)
    .filter(([, count]) => count > 0)
    .map(([thing, count]) => `${thing},${count}`)
    .join('|');

// Changes of holders

/** Lets a simulated player or a monster occupy a hole. Players stay for a few hours, monsters until they are beaten. */
function occupyForSimulatedPlayer(hole: Hole, holder: number, now: number): void {
  const hours = 2 + 4 * pseudoRandom(hole.id, holder, now);
  const until = isMonster(holder) ? 0 : Math.round(now + hours * HOUR);
  Object.assign(hole, { holder, since: now, until });
}
/** Empties a hole. The holder can collect what it has gathered. */
export function vacate(server: GameServer, hole: Hole, now: number): void {
  const role = roleOf(server, hole.holder);
  if (role) {
    for (const [thing, count] of Object.entries(gatheredRewards(role, hole, now))) {
      role.cave.gains[thing] = (role.cave.gains[thing] ?? 0) + count;
    }
    role.cave.minutes += minutesHeld(hole, now);
    role.cave.mail = true;
  }
  Object.assign(hole, { holder: 0, since: now, until: 0 });
}
export function occupy(hole: Hole, role: Role, option: (typeof options.rows)[number], now: number): void {
  const isOwn = hole.holder === role.id;
  const seconds = option.$_timeCd * HOUR;
  Object.assign(hole, isOwn ? { until: hole.until + seconds } : { holder: role.id, since: now, until: now + seconds });
  const used = role.cave.options[hole.id] ?? [];
  const times = used.find(([id]) => id === option.id)?.[1] ?? 0;
  role.cave.options[hole.id] = [...used.filter(([id]) => id !== option.id), [option.id, times + 1]];
}

/** Records a fight. If the attacker has won, the hole becomes empty and is reserved for him. */
export function recordFight(
  server: GameServer,
  cave: Cave,
  hole: Hole,
  attacker: number,
  isWin: boolean,
  ts: number,
): void {
  const defender = hole.holder;
  const report = { id: ++cave.last, hole: hole.id, ts, attacker, defender, isWin };
  cave.reports = [report, ...cave.reports].slice(0, MAX_REPORTS);
  for (const id of [attacker, defender]) {
    const own = roleOf(server, id)?.cave;
    if (own) own.reports = [report, ...own.reports].slice(0, MAX_OWN_REPORTS);
  }
  if (!isWin) return;
  const loser = roleOf(server, defender);
  if (loser) loser.cave.robbed = true;
  vacate(server, hole, ts);
  Object.assign(hole, { safe: ts + PROTECTION, winner: attacker, loser: defender });
}

/** Lets a simulated player of similar power attack a role's hole and occupy it after a victory. */
export function attackByRival(server: GameServer, cave: Cave, hole: Hole, role: Role, ts: number): void {
  const own = player(server, role, role.id);
  if (!own) return;
  const distance = (one: Player) => Math.abs(one.power / own.power - 1);
  const isFree = ({ id }: Player) => simulatedPlayerNumber(id) >= 0 && cave.holes.every(({ holder }) => holder !== id);
  const [rival] = players(server, role)
    .filter(isFree)
    .sort((a, b) => distance(a) - distance(b));
  const isWin = beats(rival, own, ts);
  recordFight(server, cave, hole, rival.id, isWin, ts);
  if (isWin) occupyForSimulatedPlayer(hole, rival.id, ts);
}

/** Average number of minutes until a newcomer takes an empty hole, or attacks a simulated or a real player. */
const Wait = { EMPTY: 60, PEOPLE: 300, PLAYER: 400 };
/** Simulates a minute for a hole. Returns whether anything has changed. */
export function simulateMinute(server: GameServer, serverId: number, cave: Cave, hole: Hole, minute: number): boolean {
  const now = minute * MINUTE;
  const isDue = (wait: number) => now > hole.safe && pseudoRandom(serverId, hole.id, minute) < 1 / wait;
  const role = roleOf(server, hole.holder);
  if (hole.until && hole.until <= now) vacate(server, hole, hole.until);
  else if (!hole.holder) {
    if (!isDue(Wait.EMPTY)) return false;
    occupyForSimulatedPlayer(
      hole,
      chooseNewcomer(cave, serverId, hole, minute, pseudoRandom(hole.id, minute) < 0.4),
      now,
    );
  } else if (role) {
    if (!isDue(Wait.PLAYER)) return false;
    attackByRival(server, cave, hole, role, now);
  } else {
    if (!isDue(Wait.PEOPLE)) return false;
    const rival = chooseNewcomer(cave, serverId, hole, minute, false);
    recordFight(server, cave, hole, rival, true, now);
    occupyForSimulatedPlayer(hole, rival, now);
  }
  return true;
}
