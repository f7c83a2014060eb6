import { pseudoRandom } from '../../content/pseudoRandom';
import { simulatedPlayerNumber, simulatedPlayers } from '../../content/simulatedPlayers';
import { beats, type Player, player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';

/** A past fight in the ladder. `attacker` and `defender` are role ids, `from` and `to` their ranks before the fight. */
export interface Report {
  id: number;
  /** Time of the fight in seconds (server time). */
  ts: number;
  attacker: number;
  defender: number;
  from: number;
  to: number;
  isWin: boolean;
}
interface Ladder {
  /** Role ids of all players on the server, by rank. */
  order: number[];
  /** Latest fights between simulated players. */
  reports: Report[];
  /** Id of the latest report. */
  last: number;
}
declare module '../../server/World' {
  interface World {
    /** By server id. */
    ladders?: Record<number, Ladder>;
  }
}

export const rankIn = ({ order }: Ladder, id: number): number => order.indexOf(id) + 1;

/** Number of past fights between simulated players that a ladder keeps. Players can watch them. */
const MAX_REPORTS = 10;
/**
 * Returns the ladder of a server. At first, it contains the simulated players, strongest first. Real players join at
 * the end.
 */
export function ladderOf(server: GameServer, serverId: number): Ladder {
  server.world.ladders ??= {};
  const { ladders } = server.world;
  if (!ladders[serverId]) {
    ladders[serverId] = { order: simulatedPlayers(serverId, 1).map(({ id }) => id), reports: [], last: 0 };
    // Add some past fights.
    const now = Math.floor(server.seconds / 60);
    for (let ago = 10 * MAX_REPORTS; ago > 0; ago -= 5) fightAmongSimulated(server, serverId, now - ago);
  }
  return ladders[serverId];
}
export function join(ladder: Ladder, id: number): void {
  if (!ladder.order.includes(id)) ladder.order.push(id);
}
/**
 * Moves a player to a rank that suits his strength. `stronger` is the number of players who belong above him. Only
 * simulated players make room for him. Other real players keep their ranks, because without a fight they would have no
 * report that explains the change.
 */
export function place({ order }: Ladder, id: number, stronger: number): void {
  const canMove = (other: number) => other === id || simulatedPlayerNumber(other) >= 0;
  const places = order.flatMap((other, i) => (canMove(other) ? i : []));
  const moved = places.map((i) => order[i]).filter((other) => other !== id);
  moved.splice(places.filter((i) => i < stronger).length, 0, id);
  for (const [n, i] of places.entries()) order[i] = moved[n];
}

/** Records a fight. If the attacker wins and the defender had the better rank, they swap ranks. */
export function fight(ladder: Ladder, attacker: number, defender: number, isWin: boolean, ts: number): Report {
  const from = rankIn(ladder, attacker);
  const to = rankIn(ladder, defender);
  if (isWin && to < from) {
    ladder.order[to - 1] = attacker;
    ladder.order[from - 1] = defender;
  }
  return { id: ++ladder.last, ts, attacker, defender, from, to, isWin };
}

/** Number of opponents above the player in the list that he sees. */
const OPPONENTS_ABOVE = 8;
/** Number of players below him in that list. */
const PLAYERS_BELOW = 3;
/**
 * Returns the ranks of the opponents above a player, at equal distances. The further down the player is, the larger is
 * this distance. It is at least a quarter of the way from his rank up to `suitableRank`, so that a player who is
 * stronger than his rank rises quickly.
 */
function opponentRanks(rank: number, suitableRank: number): number[] {
  const usualStep = Math.floor(rank / (2 * OPPONENTS_ABOVE + 2));
  const step = Math.max(1, usualStep, Math.floor((rank - suitableRank) / 4));
  const above = Array.from({ length: OPPONENTS_ABOVE }, (_, i) => rank - step * (OPPONENTS_ABOVE - i));
  return above.filter((other) => other > 1);
}
/**
 * Returns the ranks that a player sees: the first one, his opponents, his own and those just below. `suitableRank` is
 * his rank by power.
 */
export function visibleRanks({ order }: Ladder, rank: number, suitableRank: number): number[] {
  const below = Array.from({ length: PLAYERS_BELOW + 1 }, (_, i) => rank + i);
  return [...new Set([1, ...opponentRanks(rank, suitableRank), ...below])].filter((other) => other <= order.length);
}

/** Lets two simulated players fight, so that the ladder keeps changing. */
export function fightAmongSimulated(server: GameServer, serverId: number, minute: number): Report | undefined {
  const ladder = ladderOf(server, serverId);
  const from = 2 + Math.floor(pseudoRandom(serverId, minute, 'from') * (ladder.order.length - 1));
  const to = Math.max(1, from - 1 - Math.floor((pseudoRandom(serverId, minute, 'to') * from) / 10));
  const [attacker, defender] = [ladder.order[from - 1], ladder.order[to - 1]];
  if (simulatedPlayerNumber(attacker) < 0 || simulatedPlayerNumber(defender) < 0) return undefined;
  // Strong simulated players have low numbers, so `lead` is positive if the attacker is stronger.
  const lead = simulatedPlayerNumber(defender) - simulatedPlayerNumber(attacker);
  const isWin = pseudoRandom(serverId, minute, 'wins') < 0.5 + lead / 40;
  const report = fight(ladder, attacker, defender, isWin, 60 * minute);
  ladder.reports = [report, ...ladder.reports].slice(0, MAX_REPORTS);
  return report;
}

/** Maximum number of ranks between the role and a simulated player who attacks it. */
const MAX_ATTACKER_DISTANCE = 40;
/**
 * Lets a simulated player attack the role: one with a lower rank and similar power. Returns undefined if there is none.
 */
export function attackRole(server: GameServer, role: Role, minute: number): Report | undefined {
  const ladder = ladderOf(server, role.server);
  const own = player(server, role, role.id);
  const rank = rankIn(ladder, role.id);
  if (!own) return undefined;
  const below = ladder.order.slice(rank, rank + MAX_ATTACKER_DISTANCE).flatMap((id) => player(server, role, id) ?? []);
  const distance = (one: Player) => Math.abs(one.power / own.power - 1);
  const [rival] = below.filter(({ id }) => simulatedPlayerNumber(id) >= 0).sort((a, b) => distance(a) - distance(b));
  return rival && fight(ladder, rival.id, role.id, beats(rival, own, minute), 60 * minute);
}
