import { pseudoRandom } from '../../content/pseudoRandom';
import { simulatedPlayerNumber } from '../../content/simulatedPlayers';
import { board, playersOnAllServers } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { takesPart } from './participants';
import { tiers } from './tables';

/*
 * Computes the teams of a contest and their scores. A simulated player is in a team with the one who is next to him in
 * strength, or has no team-mate. Real players choose their team-mates themselves.
 *
 * `season` is the start of a contest in seconds. It identifies the contest.
 */

/** Duration of a contest in seconds. */
export const CONTEST_SECONDS = 3 * 24 * 3600;
/** Score of an average simulated player at the end of a contest. */
const AVERAGE_SCORE = 280;
/** Part of a simulated player's score that is random, from 0 to 1. */
const RANDOM_PART = 0.3;
/** Part of the simulated players who have no team-mate, from 0 to 1. */
const ALONE_PART = 0.15;

/** Returns the score that a player has won for his team. */
export function scoreOf(server: GameServer, id: number, season: number): number {
  const role = server.realRole(id);
  if (role) return takesPart(role, season) ? role.teamContest.score : 0;
  const progress = Math.min(1, Math.max(0, (server.seconds - season) / CONTEST_SECONDS));
  // From 2 for the strongest player to almost 0 for the weakest one
  const strength = 2 - simulatedPlayerNumber(id) / 105;
  return Math.round(
    AVERAGE_SCORE * progress * strength * (1 - RANDOM_PART / 2 + RANDOM_PART * pseudoRandom(id, season, 'teamContest')),
  );
}

/** Returns all real players in the contest, by the id of their team-mate. */
export const realPlayersByMate = (server: GameServer, season: number): Map<number, Role> =>
  new Map(server.world.roles.filter((role) => takesPart(role, season)).map((role) => [role.teamContest.mate, role]));

/** Returns the role ids of a player's team, captain first. */
export function teamOf(
  server: GameServer,
  id: number,
  season: number,
  byMate = realPlayersByMate(server, season),
): number[] {
  const role = server.realRole(id);
  if (role) {
    const { mate, isLeader } = role.teamContest;
    if (!takesPart(role, season)) return [];
    if (!mate) return [id];
    return isLeader ? [id, mate] : [mate, id];
  }
  const real = byMate.get(id);
  if (real) return real.teamContest.isLeader ? [real.id, id] : [id, real.id];
  const first = simulatedPlayerNumber(id) % 2 ? id - 1 : id;
  const isAlone = pseudoRandom(first, season, 'alone') < ALONE_PART || byMate.has(first) || byMate.has(first + 1);
  return isAlone ? [id] : [first, first + 1];
}

/** Returns the total score of a team. */
export const totalOf = (server: GameServer, team: readonly number[], season: number): number =>
  team.reduce((sum, id) => sum + scoreOf(server, id, season), 0);

/** Returns the best teams of all servers. */
export function ranking(server: GameServer, role: Role, season: number) {
  const byMate = realPlayersByMate(server, season);
  const scoreAsCaptain = ({ id }: { id: number }) => {
    const team = teamOf(server, id, season, byMate);
    return team[0] === id ? totalOf(server, team, season) : 0;
  };
  const { list } = board(server, role, 'teamContest', scoreAsCaptain, scoreAsCaptain, playersOnAllServers);
  return list.map(({ id, place, value }) => ({ place, value, team: teamOf(server, id, season, byMate) }));
}

/** Returns the tier for the total score of a team. */
export const tierAt = (score: number) =>
  tiers.rows.find(({ $_nextScore }) => $_nextScore > score) ?? tiers.rows[tiers.rows.length - 1];
