import { caveSeason } from '../../content/calendar';
import { gainsOf } from '../../content/goods';
import { pseudoRandom } from '../../content/pseudoRandom';
import { simulatedPlayerNumber } from '../../content/simulatedPlayers';
import { sendMail } from '../../core/mail';
import { beats, board, type Player, player, players, rolesOn } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { isMonster, newHolder } from './holders';
import { holes, type options, outputs, PROTECTION, ranks } from './tables';

export interface Hole {
  id: number;
  /** Id of a player or a monster, 0 if the hole is empty. */
  holder: number;
  /** Time at which the holder has come. All times are in server seconds. */
  since: number;
  /** Time at which the holder leaves. 0 for monsters, because they stay until they are beaten. */
  until: number;
  /** Until this time, only `winner` can occupy the hole. */
  safe: number;
  /** Id of the player for whom the hole was last reserved; 0 if there was none. */
  winner: number;
  /** Id of the last holder who was beaten; 0 if there was none. */
  loser: number;
}
/** A fight for a hole. */
export interface Report {
  id: number;
  hole: number;
  /** Time of the fight in server seconds. */
  ts: number;
  attacker: number;
  defender: number;
  isWin: boolean;
}
/** The cave of a server in one season. */
interface Cave {
  season: number;
  /** Begin and end of the season in server seconds. */
  began: number;
  ends: number;
  holes: Hole[];
  /** Newest first. */
  reports: Report[];
  /** Id of the newest report. */
  last: number;
}

declare module '../../server/World' {
  interface World {
    /** Caves by server id. */
    caves?: Record<number, Cave>;
  }
  interface Role {
    cave: {
      /** True if the role has unlocked the cave and the server has sent the state of the cave to the client. */
      isGreeted?: boolean;
      /** Attempts that the player has used today. */
      used: number;
      /** Attempts that he has bought today. */
      bought: number;
      /** Fights today that count for the tasks. */
      fought: number;
      /** Ids of the tasks whose reward he has claimed today. */
      claimed: number[];
      /** Number of minutes for which he has occupied holes in this season, without the hole that he occupies now. */
      minutes: number;
      /**
       * How often he has chosen each duration in this season, by the id of the hole. `option` is the id of a row of the
       * table `options`.
       */
      options: Record<number, [option: number, times: number][]>;
      /** Rewards of holes that he no longer holds. The key is a reward text without its count, such as "coin". */
      gains: Record<string, number>;
      /** True if the client must show the notice `MolongNotice.MAIL`. */
      mail: boolean;
      /** True if the client must show the notice `MolongNotice.ROBBED`. */
      robbed: boolean;
      /** His own fights, newest first. */
      reports: Report[];
    };
  }
}

const MINUTE = 60;
const HOUR = 3600;
const MAX_REPORTS = 30;
const MAX_OWN_REPORTS = 20;

/** Returns the cave of a server. If a new season has begun, ends the previous one first and fills the holes again. */
export function caveOf(server: GameServer, serverId: number): Cave {
  server.world.caves ??= {};
  const { caves } = server.world;
  const { n: season, from: began, until: ends } = caveSeason(server);
  const previous = caves[serverId];
  if (previous?.season === season) return previous;
  if (previous) endSeason(server, serverId, previous);
  const empty = { holder: 0, since: began, until: 0, safe: 0, winner: 0, loser: 0 };
  const cave: Cave = {
    season,
    began,
    ends,
    reports: [],
    last: previous?.last ?? 0,
    holes: holes.rows.map(({ id }) => ({ id, ...empty })),
  };
  for (const hole of cave.holes) {
    // 20 % of the holes stay empty, 30 % get a monster, the others a simulated player.
    const luck = pseudoRandom(serverId, season, hole.id);
    if (luck > 0.2) setHolder(hole, chooseHolder(cave, serverId, hole, season, luck < 0.5), server.seconds);
    // The holders have come at different times, so that their rewards differ.
    hole.since = Math.max(began, hole.since - Math.round(2 * HOUR * luck));
  }
  caves[serverId] = cave;
  return cave;
}
/** Returns the id of a new holder for a hole: a monster or a simulated player. */
function chooseHolder({ holes }: Cave, serverId: number, { id }: Hole, seed: number, wantsMonster: boolean): number {
  const holders = holes.map(({ holder }) => holder);
  return newHolder(serverId, id, seed, wantsMonster, holders);
}
/** Empties all holes and rewards the players in the ranking. */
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

/**
 * Returns the ranking by the number of minutes for which players have occupied holes. An average simulated player
 * occupies one for an eighth of the season.
 */
export function rankingOf(server: GameServer, role: Role, cave: Cave, now: number): ReturnType<typeof board> {
  const averageMinutes = (now - cave.began) / MINUTE / 8;
  const minutesOf = ({ id, cave: { minutes } }: Role) => {
    const currentHole = cave.holes.find(({ holder }) => holder === id);
    return minutes + minutesHeld(currentHole, now);
  };
  return board(server, role, `cave${cave.season}`, averageMinutes, minutesOf);
}
/** Returns the number of minutes for which the present holder has held the hole. */
const minutesHeld = (hole: Hole | undefined, now: number) =>
  hole ? Math.max(0, Math.floor((Math.min(now, hole.until) - hole.since) / MINUTE)) : 0;

// Rewards

/** Returns what the role has gathered as the holder of a hole. The key is a reward text without its count. */
export function gatheredRewards(role: Role, hole: Hole, now: number): Record<string, number> {
  const { level } = role.adventure;
  const rows = outputs.rows.filter(({ id }) => id === hole.id);
  const row = rows.find(({ $_minLev, $_maxLev }) => $_minLev <= level && level <= $_maxLev);
  const minutes = minutesHeld(hole, now);
  return Object.fromEntries(
    gainsOf(row?.$_gains ?? '').map(({ text, count }) => [
      text.slice(0, text.lastIndexOf(',')),
      Math.floor((count * minutes) / 60),
    ]),
  );
}
/** Returns the reward text for such rewards: `{ coin: 300 }` becomes "coin,300". */
export const toRewardText = (gains: Record<string, number>): string =>
  Object.entries(gains)
    .filter(([, count]) => count > 0)
    .map(([key, count]) => `${key},${count}`)
    .join('|');

// Changes of holders

/** Gives a hole to a simulated player, who stays for a few hours, or to a monster, which stays until it is beaten. */
function setHolder(hole: Hole, holder: number, now: number): void {
  const hours = 2 + 4 * pseudoRandom(hole.id, holder, now);
  const until = isMonster(holder) ? 0 : Math.round(now + hours * HOUR);
  Object.assign(hole, { holder, since: now, until });
}
/** Empties a hole. If the holder is a real player, he can collect the gathered rewards. */
export function vacate(server: GameServer, hole: Hole, now: number): void {
  const role = server.realRole(hole.holder);
  if (role) {
    for (const [key, count] of Object.entries(gatheredRewards(role, hole, now))) {
      role.cave.gains[key] = (role.cave.gains[key] ?? 0) + count;
    }
    role.cave.minutes += minutesHeld(hole, now);
    role.cave.mail = true;
  }
  Object.assign(hole, { holder: 0, since: now, until: 0 });
}
/** Lets a role occupy a hole, or extends the time if it already holds the hole. */
export function occupy(hole: Hole, role: Role, option: (typeof options.rows)[number], now: number): void {
  const isOwn = hole.holder === role.id;
  const seconds = option.$_timeCd * HOUR;
  Object.assign(hole, isOwn ? { until: hole.until + seconds } : { holder: role.id, since: now, until: now + seconds });
  const used = role.cave.options[hole.id] ?? [];
  const times = used.find(([id]) => id === option.id)?.[1] ?? 0;
  role.cave.options[hole.id] = [...used.filter(([id]) => id !== option.id), [option.id, times + 1]];
}

/** Adds a report to the own fights of a player. Does nothing if he is not a real player. */
function addOwnReport(server: GameServer, id: number, report: Report): void {
  const progress = server.realRole(id)?.cave;
  if (progress) progress.reports = [report, ...progress.reports].slice(0, MAX_OWN_REPORTS);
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
  for (const id of [attacker, defender]) addOwnReport(server, id, report);
  if (!isWin) return;
  const loser = server.realRole(defender);
  if (loser) loser.cave.robbed = true;
  vacate(server, hole, ts);
  Object.assign(hole, { safe: ts + PROTECTION, winner: attacker, loser: defender });
}

/**
 * Records a fight that ended after the defender had already left or lost the hole. The hole does not change. The report
 * is added only to the attacker's own fights.
 */
export function recordLateFight(server: GameServer, cave: Cave, fight: Omit<Report, 'id'>): void {
  addOwnReport(server, fight.attacker, { id: ++cave.last, ...fight });
}

/** Lets a simulated player of similar power attack the hole of a role. If he wins, he occupies it. */
export function attackByRival(server: GameServer, cave: Cave, hole: Hole, role: Role, ts: number): void {
  const defender = player(server, role, role.id);
  if (!defender) return;
  const powerDifference = ({ power }: Player) => Math.abs(power / defender.power - 1);
  const isFree = ({ id }: Player) => simulatedPlayerNumber(id) >= 0 && cave.holes.every(({ holder }) => holder !== id);
  const [rival] = players(server, role)
    .filter(isFree)
    .sort((a, b) => powerDifference(a) - powerDifference(b));
  const isWin = beats(rival, defender, ts);
  recordFight(server, cave, hole, rival.id, isWin, ts);
  if (isWin) setHolder(hole, rival.id, ts);
}

/** Average number of minutes until an empty hole gets a holder, and until a simulated or real holder is attacked. */
const Wait = { EMPTY: 60, SIMULATED: 300, REAL_PLAYER: 400 };
/** Simulates what happens to a hole in one minute. Returns whether it has changed. */
export function simulateMinute(server: GameServer, serverId: number, cave: Cave, hole: Hole, minute: number): boolean {
  const now = minute * MINUTE;
  const comesNow = (wait: number) => now > hole.safe && pseudoRandom(serverId, hole.id, minute) < 1 / wait;
  const role = server.realRole(hole.holder);
  if (hole.until && hole.until <= now) vacate(server, hole, hole.until);
  else if (!hole.holder) {
    if (!comesNow(Wait.EMPTY)) return false;
    const wantsMonster = pseudoRandom(hole.id, minute) < 0.4;
    setHolder(hole, chooseHolder(cave, serverId, hole, minute, wantsMonster), now);
  } else if (role) {
    if (!comesNow(Wait.REAL_PLAYER)) return false;
    attackByRival(server, cave, hole, role, now);
  } else {
    if (!comesNow(Wait.SIMULATED)) return false;
    const rival = chooseHolder(cave, serverId, hole, minute, false);
    recordFight(server, cave, hole, rival, true, now);
    setHolder(hole, rival, now);
  }
  return true;
}
