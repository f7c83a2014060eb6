import { OTHER_FIGHTERS } from '../../../src/pvp/teamcontest/TopTeamConst';
import { pick, pseudoRandom } from '../../content/pseudoRandom';
import { simulatedPlayerNumber } from '../../content/simulatedPlayers';
import { type Player, playersOnAllServers, similarPlayers } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { realPlayersByMate, teamOf } from './teams';

// Selects simulated players of similar power: possible team-mates, and the other players in a fight

/** Maximum number of simulated players in the list of possible team-mates. */
const MAX_LISTED = 8;
/** The players in a fight are chosen at random from this many players of similar power. */
const SIMILAR_PLAYERS = 30;
/** Powers of the players that `chooseFighters` returns, relative to the power of the role. */
const FIGHTER_STRENGTHS = [0.95, 1, 0.8, 0.85, 0.9];

const allSimulatedPlayers = (server: GameServer, role: Role): Player[] =>
  playersOnAllServers(server, role).filter(({ id }) => simulatedPlayerNumber(id) >= 0);

/** Returns simulated players who have no team-mate. */
export function playersWithoutTeam(server: GameServer, role: Role, season: number): Player[] {
  const byMate = realPlayersByMate(server, season);
  const alone = allSimulatedPlayers(server, role).filter(
    ({ id }) => teamOf(server, id, season, byMate).length === 1 && !byMate.has(id),
  );
  return similarPlayers(alone, role.values.f_fight, MAX_LISTED);
}

/**
 * Returns the role ids of the other players in the next fight: two on the role's side, then three opponents. If the
 * role has a team-mate, he fights instead of the first one.
 */
export function chooseFighters(server: GameServer, role: Role): number[] {
  const { mate, fights } = role.teamContest;
  const all = allSimulatedPlayers(server, role).filter(({ id }) => id !== mate);
  const chosen: number[] = [];
  for (let i = 0; i < OTHER_FIGHTERS; i++) {
    const similar = similarPlayers(all, FIGHTER_STRENGTHS[i] * role.values.f_fight, SIMILAR_PLAYERS);
    const free = similar.filter(({ id }) => !chosen.includes(id));
    chosen.push(pick(free, pseudoRandom(role.id, fights, i, 'fighter')).id);
  }
  return chosen;
}
