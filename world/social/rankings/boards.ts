import { SIMULATED_PLAYERS, type SimulatedPlayer, simulatedPlayer } from '../../content/simulatedPlayers';
import { board, type Player, player } from '../../core/players';
import { isHero } from '../../hero/lineup/strength';
import { itemsOf } from '../../items/stores/things';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { heroesAt, RankType, stages } from './tables';

/**
 * Functions that return the value by which a ranking sorts the players: `simulated` for simulated players, `real` for
 * real ones. Players with the value 0 are not listed.
 */
interface Ranking {
  simulated(person: SimulatedPlayer): number;
  real(role: Role): number;
}
const rankings = new Map<number, Ranking>();
/**
 * Adds a ranking to the list of rankings. Add its rows to `tables.ts` first:
 *
 *   registerRanking(RankType.TOWER, { simulated: ({ level }) => level, real: (role) => role.tower.floor });
 */
export function registerRanking(type: number, ranking: Ranking): void {
  rankings.set(type, ranking);
}
registerRanking(RankType.POWER, { simulated: (one) => one.power, real: ({ values }) => values.f_fight });
registerRanking(RankType.LEVEL, { simulated: (one) => one.level, real: ({ values }) => values.f_level });
registerRanking(RankType.CAMPAIGN, { simulated: (one) => one.checkpoint, real: ({ values }) => values.f_checkPoint });
registerRanking(RankType.HEROES, {
  simulated: ({ level }) => heroesAt(level),
  real: (role) => new Set(itemsOf(role).flatMap((thing) => (isHero(thing) ? thing.item : []))).size,
});

/** Returns the types of all rankings. */
export const rankedTypes = (): number[] => [...rankings.keys()].sort((a, b) => a - b);
export const isRanked = (type: number): boolean => rankings.has(type);
export const scoreOf = (role: Role, type: number): number => rankings.get(type)?.real(role) ?? 0;
export function boardOf(server: GameServer, role: Role, type: number) {
  const { simulated, real } = rankings.get(type) as Ranking;
  return board(server, role, `ranking ${type}`, simulated, real);
}

// A stage of a ranking is a value that players can reach, such as level 50. The functions below find the players who
// reached it first.

const thresholdsOf = (type: number) =>
  stages.rows.filter(({ $_type }) => $_type === type).map(({ $_rank_cond }) => $_rank_cond);
const keyOf = (type: number, cond: number) => `${type},${cond}`;

/** If the role has reached new stages, saves the time for each. Returns the types of the rankings with new stages. */
export function saveReachedStages(role: Role, now: number): number[] {
  const { reached } = role.rankings;
  return rankedTypes().filter((type) => {
    const newStages = thresholdsOf(type).filter((cond) => scoreOf(role, type) >= cond && !reached[keyOf(type, cond)]);
    for (const cond of newStages) reached[keyOf(type, cond)] = now;
    return newStages.length > 0;
  });
}

const DAY = 86_400;
// `dayOf` does a binary search in the days from 0 to LAST_DAY. STEPS is the number of its iterations.
const LAST_DAY = 400;
const STEPS = 16;
/** Number of simulated players whom `winnersOf` considers: the strongest ones. */
const MAX_CANDIDATES = 8;
const dates = new Map<string, number>();
/**
 * Returns when a simulated player reaches a stage, in days since the opening of the server, or infinity if he never
 * does. The fraction is the time of day. `i` is the index of the player.
 */
function dayOf(serverId: number, i: number, type: number, cond: number): number {
  const key = `${serverId},${i},${keyOf(type, cond)}`;
  let reachedAt = dates.get(key);
  if (reachedAt === undefined) {
    const hasReached = (day: number) => (rankings.get(type)?.simulated(simulatedPlayer(serverId, i, day)) ?? 0) >= cond;
    let [before, after] = [0, LAST_DAY];
    for (let step = 0; step < STEPS; step++) {
      const middle = (before + after) / 2;
      if (hasReached(middle)) after = middle;
      else before = middle;
    }
    reachedAt = hasReached(after) ? after : Number.POSITIVE_INFINITY;
    dates.set(key, reachedAt);
  }
  return reachedAt;
}

export interface Winner {
  player: Player;
  time: number;
}
/** Returns the first players who reached a stage, and when. */
export function winnersOf(server: GameServer, role: Role, type: number, cond: number, count: number): Winner[] {
  const today = server.openDayOf(role);
  const midnight = server.secondsAt();
  /**
   * Converts days since the opening of the server to server seconds. On past days, a fraction of 0.5 means noon. On the
   * present day, it means the middle between midnight and now, so that the result is never in the future.
   */
  const timeOf = (day: number) => {
    const isToday = day > today - 1;
    const length = isToday ? server.seconds - midnight : DAY;
    return Math.floor(midnight + (Math.ceil(day) - today) * DAY + (day - Math.ceil(day) + 1) * length);
  };
  const candidates = Array.from({ length: Math.min(MAX_CANDIDATES, SIMULATED_PLAYERS) }, (_, i) => ({
    id: simulatedPlayer(role.server, i, today).id,
    day: dayOf(role.server, i, type, cond),
  }));
  const real = server.world.roles.filter((other) => other.server === role.server);
  return [
    ...candidates.filter(({ day }) => day <= today).map(({ id, day }) => ({ id, time: timeOf(day) })),
    ...real.flatMap((other) => {
      const time = other.rankings.reached[keyOf(type, cond)];
      return time ? [{ id: other.id, time }] : [];
    }),
  ]
    .sort((a, b) => a.time - b.time)
    .slice(0, count)
    .flatMap(({ id, time }) => {
      const winner = player(server, role, id);
      return winner ? [{ player: winner, time }] : [];
    });
}
