import { CrossPvpRank3ListCMD } from '../../../src/pvp/crossladder/messages';
import { CrossPvpData } from '../../../src/pvp/crossladder/records';
import { Refusal } from '../../core/errorCodes';
import { type Player, player } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { isOpenFor, joinSeason } from './progress';
import { currentSeason, currentStandings } from './season';

// The ranking of this season, and the top three of the last one, whom players can like

/** Number of players in the ranking. */
const RANKING_SIZE = 50;

/** Returns the fields of a player that all lists contain. */
export const playerFields = (one: Player) => ({
  $_roleId: one.id,
  $_srvId: one.server,
  $_roleName: one.name,
  $_heroBase: one.card,
  $_heroStar: one.star,
});
/** Returns the ranking for the client. */
export const rankingList = (server: GameServer, role: Role): CrossPvpData[] =>
  currentStandings(server)
    .slice(0, RANKING_SIZE)
    .flatMap(({ id, score }) => {
      const one = player(server, role, id);
      if (!one) return [];
      const look = { $_sex: one.sex, $_icon: one.portrait, $_iconBack: one.frame, $_fight: one.power };
      return new CrossPvpData({ ...playerFields(one), ...look, $_score: score });
    });

/**
 * Returns the top three for the client. If `$_isOpen` is true, the client opens the view in which the player sees them
 * and claims his reward for the season.
 */
export const topThree = (server: GameServer, role: Role, $_isOpen = false) => ({
  $_unused: 0,
  $_list: currentSeason(server).best.flatMap(({ id, likes }, i) => {
    const one = player(server, role, id);
    return one ? new CrossPvpData({ ...playerFields(one), $_lastRank: i + 1, $_zanCount: likes }) : [];
  }),
  $_isOpen,
});
export function sendTopThree(server: GameServer, role: Role, isOpen = false): void {
  server.push(CrossPvpRank3ListCMD, topThree(server, role, isOpen), role);
}
/** Likes the player with this rank. Returns 0, or the reason why this is not possible. */
export function like(server: GameServer, role: Role, rank: number): number {
  joinSeason(server, role);
  const liked = currentSeason(server).best[rank - 1];
  if (!isOpenFor(server, role) || !liked) return Refusal.IMPOSSIBLE;
  if (role.crossLadder.hasLiked) return Refusal.CLAIMED;
  role.crossLadder.hasLiked = true;
  liked.likes++;
  sendTopThree(server, role);
  return 0;
}
