import { CrossPvpListCMD } from '../../../src/pvp/crossladder/messages';
import { CrossPvpData } from '../../../src/pvp/crossladder/records';
import { pick, pseudoRandom } from '../../content/pseudoRandom';
import { simulatedPlayerNumber } from '../../content/simulatedPlayers';
import { player, playersOnAllServers, similarPlayers } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { playerFields } from './rankings';
import { currentStandings, scoreIn } from './season';

// The three opponents whom a player can attack

/** Powers of the three opponents, relative to the player's. The screen shows the first opponent in the middle. */
const FOE_STRENGTHS = [0.85, 0.75, 0.95];
/** Each opponent is chosen at random from this many players of similar power. */
const SIMILAR_PLAYERS = 30;

/** Chooses new opponents: simulated players of similar power from other servers. */
export function chooseFoes(server: GameServer, role: Role): void {
  const own = role.crossLadder;
  const strangers = playersOnAllServers(server, role).filter(
    ({ id, server: home }) => home !== role.server && simulatedPlayerNumber(id) >= 0,
  );
  own.draws++;
  own.foes = [];
  for (const [i, share] of FOE_STRENGTHS.entries()) {
    const free = strangers.filter(({ id }) => !own.foes.includes(id));
    const candidates = similarPlayers(free, share * role.values.f_fight, SIMILAR_PLAYERS);
    own.foes.push(pick(candidates, pseudoRandom(role.id, own.draws, i, 'foe')).id);
  }
}
/** Returns the opponents for the client. */
export function foeList(server: GameServer, role: Role): CrossPvpData[] {
  const standings = currentStandings(server);
  return role.crossLadder.foes
    .flatMap((id) => player(server, role, id) ?? [])
    .map((one) => new CrossPvpData({ ...playerFields(one), $_fight: one.power, $_score: scoreIn(standings, one.id) }));
}
export function sendFoes(server: GameServer, role: Role): void {
  server.push(CrossPvpListCMD, { $_list: foeList(server, role) }, role);
}
