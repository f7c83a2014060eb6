import { Kf1v1WeekLastRank3ListCMD } from '../../../src/pvp/championship/messages';
import { Kf1v1LastRank3Info } from '../../../src/pvp/championship/records';
import { Refusal } from '../../core/errorCodes';
import { player } from '../../core/players';
import { reward } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { isOpenFor } from '../crossladder/progress';
import { currentWeek } from './currentWeek';
import { playerFields } from './fighters';
import { scheduledRound } from './schedule';

// The top three of the last championship. Each player can like one of them

/** Reward for liking one of the top three. */
const LIKE_REWARD = 'coin,5000';

/** Returns the top three. If `$_settleTs` is not 0, the client presents them in a window. */
function topThree(server: GameServer, role: Role, $_settleTs = 0) {
  const $_list = currentWeek(server).best.flatMap(({ id, likes }, i) => {
    const one = player(server, role, id);
    if (!one) return [];
    const { rid: $_rid, $_srvId, $_name, lev: $_lev, sex: $_sex, $_icon, $_iconBack } = playerFields(one);
    const look = { $_heroBase: one.card, $_heroStar: one.star, $_lastRank: i + 1, $_zanCnt: likes };
    return new Kf1v1LastRank3Info({ $_rid, $_srvId, $_name, $_lev, $_sex, $_icon, $_iconBack, ...look });
  });
  return { $_isCross: true, $_list, $_settleTs };
}
export function sendTopThree(server: GameServer, role: Role): void {
  server.push(Kf1v1WeekLastRank3ListCMD, topThree(server, role), role);
}
/**
 * Returns the top three for an open championship screen. The client presents them in a window once after each
 * championship. The server waits until no stage is running, because the window would cover the live fight and the bets.
 */
export function presentTopThree(server: GameServer, role: Role) {
  const { settled } = currentWeek(server);
  const own = role.championship;
  const isNew = own.seen < settled && !scheduledRound(server);
  if (isNew) own.seen = settled;
  return topThree(server, role, isNew ? settled : 0);
}
/** Likes one of the top three. Returns 0, or the reason why this is not possible. */
export function like(server: GameServer, role: Role, rank: number): number {
  const { best, settled } = currentWeek(server);
  const liked = best[rank - 1];
  const own = role.championship;
  if (!liked || !isOpenFor(server, role)) return Refusal.IMPOSSIBLE;
  if (own.liked === settled) return 0;
  own.liked = settled;
  liked.likes++;
  reward(server, role, LIKE_REWARD);
  sendTopThree(server, role);
  return 0;
}
