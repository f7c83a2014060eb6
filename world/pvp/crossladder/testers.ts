import { SeasonGain } from '../../../src/pvp/crossladder/CrossPvpConst';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { chooseFoes } from './opponents';
import { isOpenFor, joinSeason } from './progress';
import { addReport } from './reports';
import { FIRST_SCORE, ladderRank } from './season';

/** Scores of a test role before and after its last three fights. */
const SCORES = [
  [1130, 1150],
  [1142, 1130],
  [1114, 1142],
];

/** Puts a test role into the middle of a season, with an unclaimed reward for the previous season. */
export function growRole(server: GameServer, role: Role): void {
  if (!isOpenFor(server, role)) return;
  joinSeason(server, role);
  const own = role.crossLadder;
  Object.assign(own, { fights: 9, score: FIRST_SCORE + 150, used: 2, chests: [1], isTold: true });
  Object.assign(own, { gain: SeasonGain.READY, gainRank: ladderRank(server, role), reports: [] });
  chooseFoes(server, role);
  for (const [i, foe] of own.foes.entries()) {
    const [before, after] = SCORES[i];
    addReport(role, { ts: server.seconds - 3600 * (3 - i), attacker: role.id, defender: foe, before, after });
  }
}
