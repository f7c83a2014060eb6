import { SeasonGain } from '../../../src/pvp/crossladder/CrossPvpConst';
import type { Claims } from '../../core/claims';
import { Refusal } from '../../core/errorCodes';
import { sendMail } from '../../core/mail';
import { rewardAndShow } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { isOpenFor } from './progress';
import { currentSeason, ladderRank, seasonReward } from './season';
import { bandAt, chestsAt } from './tables';

// The rewards for attacks (chests), for the rank at the end of each day, and for the rank at the end of the season

export const chestsOf = (server: GameServer, role: Role): Claims => ({
  claimed: role.crossLadder.chests,
  rewards: chestsAt(server.openDayOf(role)).map(({ id, $_count, $_gain: gains }) => {
    return { id, gains, isReached: role.crossLadder.fights >= $_count };
  }),
});
/** Mails the reward for the rank at the end of the day. After a season, the final rank counts. */
export function mailDailyReward(server: GameServer, role: Role): void {
  const own = role.crossLadder;
  if (!own.fights || !isOpenFor(server, role)) return;
  const { from, isOver } = currentSeason(server);
  const rank = own.season === from && !isOver ? ladderRank(server, role) : own.gainRank;
  if (!rank) return;
  const { $_dailyGain: gains } = bandAt(rank, server.openDayOf(role));
  sendMail(server, role.id, { title: '天梯赛每日奖励', text: `你在天梯赛中以第${rank}名结束了这一天`, gains });
}
/** Claims the reward for the last season. Returns 0, or the reason why this is not possible. */
export function claimSeasonReward(server: GameServer, role: Role): number {
  const own = role.crossLadder;
  if (own.gain === SeasonGain.CLAIMED) return Refusal.CLAIMED;
  if (own.gain !== SeasonGain.READY) return Refusal.NOT_DONE;
  own.gain = SeasonGain.CLAIMED;
  rewardAndShow(server, role, seasonReward(server, role));
  return 0;
}
