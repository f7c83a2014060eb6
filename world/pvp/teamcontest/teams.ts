import { OTHER_FIGHTERS } from '../../../src/pvp/teamcontest/TopTeamConst';
import { pseudoRandom } from '../../content/pseudoRandom';
import { simulatedPlayerNumber } from '../../content/simulatedPlayers';
import { board, type Player, playersOnAllServers } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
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
/** Maximum number of simulated players in the list of possible team-mates. */
const MAX_LISTED = 8;
/** The players in a fight are chosen at random from this many players of similar power. */
const SIMILAR_PLAYERS = 30;

const roleOf = (server: GameServer, id: number): Role | undefined => server.world.roles.find((role) => role.id === id);
/** Returns true if a role has signed up for this contest. */
export const takesPart = ({ teamContest: own }: Role, season: number): boolean =>
  own.isEnrolled && own.season === season;

/** Returns the score that a player has won for his team. */
export function scoreOf(server: GameServer, id: number, season: number): number {
  const role = roleOf(server, id);
  if (role) return takesPart(role, season) ? role.teamContest.score : 0;
  const progress = Math.min(1, Math.max(0, (server.seconds - season) / CONTEST_SECONDS));
  // From 2 for the strongest player to almost 0 for the weakest one
  const strength = 2 - simulatedPlayerNumber(id) / 105;
  return Math.round(
    AVERAGE_SCORE * progress * strength * (1 - RANDOM_PART / 2 + RANDOM_PART * pseudoRandom(id, season, 'teamContest')),
  );
}

/** Returns all real players in the contest, by the id of their team-mate. */
const realPlayersByMate = (server: GameServer, season: number): Map<number, Role> =>
  new Map(server.world.roles.filter((role) => takesPart(role, season)).map((role) => [role.teamContest.mate, role]));

/** Returns the role ids of a player's team, captain first. */
export function teamOf(
  server: GameServer,
  id: number,
  season: number,
  byMate = realPlayersByMate(server, season),
): number[] {
  const role = roleOf(server, id);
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

/** Returns the simulated players of all servers. */
const allSimulatedPlayers = (server: GameServer, role: Role): Player[] =>
  playersOnAllServers(server, role).filter(({ id }) => simulatedPlayerNumber(id) >= 0);
/** Returns the players whose power is closest to `share` times the role's own. */
function similarTo(all: readonly Player[], role: Role, share: number): Player[] {
  const power = share * role.values.f_fight;
  return [...all].sort((a, b) => Math.abs(a.power - power) - Math.abs(b.power - power)).slice(0, SIMILAR_PLAYERS);
}

/** Returns simulated players of similar power who have no team-mate. */
export function playersWithoutTeam(server: GameServer, role: Role, season: number): Player[] {
  const byMate = realPlayersByMate(server, season);
  const alone = allSimulatedPlayers(server, role).filter(
    ({ id }) => teamOf(server, id, season, byMate).length === 1 && !byMate.has(id),
  );
  return similarTo(alone, role, 1).slice(0, MAX_LISTED);
}

/** Powers of the players that `chooseFighters` returns, relative to the power of the role. */
const FIGHTER_STRENGTHS = [0.95, 1, 0.8, 0.85, 0.9];
/**
 * Returns the role ids of the other players in the next fight: two on the role's side, then three opponents. If the
 * role has a team-mate, he fights instead of the first one.
 */
export function chooseFighters(server: GameServer, role: Role): number[] {
  const { mate, fights } = role.teamContest;
  const all = allSimulatedPlayers(server, role).filter(({ id }) => id !== mate);
  const chosen: number[] = [];
  for (let i = 0; i < OTHER_FIGHTERS; i++) {
    const free = similarTo(all, role, FIGHTER_STRENGTHS[i]).filter(({ id }) => !chosen.includes(id));
    chosen.push(free[Math.floor(pseudoRandom(role.id, fights, i, 'fighter') * free.length)].id);
  }
  return chosen;
}
