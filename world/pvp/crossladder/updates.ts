import {
  CrossPvpAtkCountCMD,
  CrossPvpGainCMD,
  CrossPvpInfoCMD,
  CrossPvpRoleInfoCMD,
  CrossPvpSelfRankCMD,
} from '../../../src/pvp/crossladder/messages';
import { CrossPvpAtkData, CrossPvpGainData, CrossPvpSelfRankData } from '../../../src/pvp/crossladder/records';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { isOpenFor, joinSeason } from './progress';
import { ladderRank, seasonNow } from './season';

// The messages that tell the client of the player's progress

/**
 * Values of the weekly championship (`pvp/championship`), in which the best players of the ladder fight. The messages of
 * the ladder contain them.
 */
interface Championship {
  $_isWeekOpen: boolean;
  $_isWeekZan: boolean;
  /** Rank with which the player qualified. If undefined, his rank in the ladder is sent. */
  $_weekScoreRank?: number;
}
let championshipOf = (_server: GameServer, _role: Role): Championship => ({ $_isWeekOpen: false, $_isWeekZan: false });
export function provideChampionship(describe: typeof championshipOf): void {
  championshipOf = describe;
}

function sendSeason(server: GameServer, role: Role): void {
  const { until } = seasonNow(server);
  const { $_isWeekOpen, $_weekScoreRank = ladderRank(server, role) } = championshipOf(server, role);
  server.push(CrossPvpInfoCMD, { $_isCross: 1, $_endTime: until, $_isWeekOpen, $_weekScoreRank }, role);
}
export function sendRole(server: GameServer, role: Role): void {
  const { chests, hasLiked, seenRank } = role.crossLadder;
  const { $_isWeekZan } = championshipOf(server, role);
  server.push(
    CrossPvpRoleInfoCMD,
    { $_weekGift: chests, $_isZan: hasLiked ? 1 : 0, $_lastRank: seenRank, $_isWeekZan },
    role,
  );
}
/**
 * Sends the player's rank. Also sends `CrossPvpInfoCMD`, which tells the client whether the player takes part in the
 * championship.
 */
export function sendRank(server: GameServer, role: Role): void {
  if (!isOpenFor(server, role)) return;
  sendSeason(server, role);
  const own = role.crossLadder;
  const rank = ladderRank(server, role);
  if (rank && (!own.bestRank || rank < own.bestRank)) own.bestRank = rank;
  const values = { $_highestRank: own.bestRank, $_rank: rank, $_score: own.score };
  server.push(CrossPvpSelfRankCMD, new CrossPvpSelfRankData(values), role);
}
export function sendAttacks(server: GameServer, role: Role): void {
  const { used, fights } = role.crossLadder;
  server.push(CrossPvpAtkCountCMD, new CrossPvpAtkData({ $_atkCount: used, $_weekAtkCount: fights }), role);
}
function sendGain(server: GameServer, role: Role): void {
  const { gain, gainRank } = role.crossLadder;
  server.push(CrossPvpGainCMD, new CrossPvpGainData({ $_isGain: gain, $_gainRank: gainRank }), role);
}
/** Pushes all data that the client does not request. */
export function sendLadder(server: GameServer, role: Role): void {
  if (!isOpenFor(server, role)) return;
  joinSeason(server, role);
  sendRole(server, role);
  sendRank(server, role);
  sendAttacks(server, role);
  sendGain(server, role);
}
