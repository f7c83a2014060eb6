import { chance } from '../../content/chance';
import { people, personOf } from '../../content/people';
import { beats, type Player, player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';

/** A fight for a rank, by ids; the ranks are those before it. */
export interface Report {
  id: number;
  ts: number;
  attacker: number;
  defender: number;
  from: number;
  to: number;
  isWin: boolean;
}
interface Ladder {
  /** The ids of all on the server, the first one first. */
  order: number[];
  /** The last fights of the people among themselves. */
  reports: Report[];
  /** The number of the last report. */
  last: number;
}
declare module '../../server/World' {
  interface World {
    /** By server. */
    ladders?: Record<number, Ladder>;
  }
}

export const rankIn = ({ order }: Ladder, id: number): number => order.indexOf(id) + 1;

/** So many fights of others can be watched. */
const KEPT = 10;
/** The people begin in the order of their strength, whoever comes stands last. */
export function ladderOf(server: GameServer, serverId: number): Ladder {
  server.world.ladders ??= {};
  const { ladders } = server.world;
  if (!ladders[serverId]) {
    ladders[serverId] = { order: people(serverId, 1).map(({ id }) => id), reports: [], last: 0 };
    // There have been fights before.
    const now = Math.floor(server.seconds / 60);
    for (let ago = 10 * KEPT; ago > 0; ago -= 5) climb(server, serverId, now - ago);
  }
  return ladders[serverId];
}
export function join(ladder: Ladder, id: number): void {
  if (!ladder.order.includes(id)) ladder.order.push(id);
}
/** Where somebody belongs by his strength, as one of a number of people. */
export function place(ladder: Ladder, id: number, stronger: number): void {
  ladder.order = ladder.order.filter((other) => other !== id);
  ladder.order.splice(stronger, 0, id);
}

/** The attacker takes the rank of whom he has beaten, if that is the better one. */
export function fight(ladder: Ladder, attacker: number, defender: number, isWin: boolean, ts: number): Report {
  const from = rankIn(ladder, attacker);
  const to = rankIn(ladder, defender);
  if (isWin && to < from) {
    ladder.order[to - 1] = attacker;
    ladder.order[from - 1] = defender;
  }
  return { id: ++ladder.last, ts, attacker, defender, from, to, isWin };
}

const SHOWN = 8;
const BELOW = 3;
/** Whom somebody can attack: he may try his luck far above, or the next one. */
function rivalsOf(rank: number): number[] {
  const step = Math.max(1, Math.floor(rank / (2 * SHOWN + 2)));
  const above = Array.from({ length: SHOWN }, (_, i) => rank - step * (SHOWN - i));
  return above.filter((other) => other > 1);
}
/** The ranks that he sees: the first, his rivals, he himself and who comes next. */
export function shownTo({ order }: Ladder, rank: number): number[] {
  const below = Array.from({ length: BELOW + 1 }, (_, i) => rank + i);
  return [...new Set([1, ...rivalsOf(rank), ...below])].filter((other) => other <= order.length);
}

/** Two of the people fight: the ladder is never the same for long. */
export function climb(server: GameServer, serverId: number, minute: number): Report | undefined {
  const ladder = ladderOf(server, serverId);
  const from = 2 + Math.floor(chance(serverId, minute, 'from') * (ladder.order.length - 1));
  const to = Math.max(1, from - 1 - Math.floor((chance(serverId, minute, 'to') * from) / 10));
  const [attacker, defender] = [ladder.order[from - 1], ladder.order[to - 1]];
  // Real players fight for themselves.
  if (personOf(attacker) < 0 || personOf(defender) < 0) return undefined;
  const lead = personOf(defender) - personOf(attacker);
  const isWin = chance(serverId, minute, 'wins') < 0.5 + lead / 40;
  const report = fight(ladder, attacker, defender, isWin, 60 * minute);
  ladder.reports = [report, ...ladder.reports].slice(0, KEPT);
  return report;
}

const FAR = 40;
/** Somebody of like power who stands below the player wants his rank. */
export function attackOn(server: GameServer, role: Role, minute: number): Report | undefined {
  const ladder = ladderOf(server, role.server);
  const own = player(server, role, role.id);
  const rank = rankIn(ladder, role.id);
  if (!own) return undefined;
  const below = ladder.order.slice(rank, rank + FAR).flatMap((id) => player(server, role, id) ?? []);
  const distance = (one: Player) => Math.abs(one.power / own.power - 1);
  const [rival] = below.filter(({ id }) => personOf(id) >= 0).sort((a, b) => distance(a) - distance(b));
  return rival && fight(ladder, rival.id, role.id, beats(rival, own, minute), 60 * minute);
}
