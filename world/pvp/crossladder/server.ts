import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { LoginRoleSelectCMD } from '../../../src/login/messages';
import { SeasonGain } from '../../../src/pvp/crossladder/CrossPvpConst';
import {
  CrossPvpCombatCMD,
  CrossPvpEnterViewCMD,
  CrossPvpGetWeeklyAwardCMD,
  CrossPvpGiftCMD,
  CrossPvpListCMD,
  CrossPvpRank3ListCMD,
  CrossPvpRank3ZanCMD,
  CrossPvpRankListCMD,
  CrossPvpReportListCMD,
} from '../../../src/pvp/crossladder/messages';
import { LADDER } from '../../../src/pvp/crossladder/records';
import { onFightEnd } from '../../battle/pvp/fights';
import { adminCommands } from '../../core/admin';
import { claim, mailUnclaimed } from '../../core/claims';
import { Refusal } from '../../core/errorCodes';
import { onUnlock } from '../../core/gates';
import type { Feature } from '../../server/GameServer';
import type { Session } from '../../server/Session';
import { attack, attackBySimulatedPlayers, endFight, isAttackMinute } from './fights';
import { chooseFoes, foeList } from './opponents';
import { isOpenFor, joinSeason, newProgress } from './progress';
import { like, rankingList, sendTopThree, topThree } from './rankings';
import { reportList } from './reports';
import { chestsOf, claimSeasonReward, mailDailyReward } from './rewards';
import { currentSeason, ladderRank } from './season';
import { growRole } from './testers';
import { sendLadder, sendRank, sendRole } from './updates';

/** Seconds from the login until the player is in the city. */
const SECONDS_TO_CITY = 5;

onFightEnd(LADDER, endFight);

export const crossLadderServer: Feature = (server) => {
  const { answer, rolePart, eachDay, eachNight, onEnter, eachMinute, onGrowTo } = server;
  rolePart('crossLadder', newProgress);
  /** Connections of the players who have the ladder open. */
  const openLadders = new WeakSet<Session>();
  /** Value of `isOver` when `eachMinute` last ran. If it has changed, a season has ended or begun since then. */
  let wasOver: boolean | undefined;

  onEnter((role) => {
    wasOver ??= currentSeason(server).isOver;
    sendLadder(server, role);
  });
  onUnlock(server, OpenCVO.$_CROSS_PVP, (role) => sendLadder(server, role));
  // Let the client open the view in which the player claims his reward. It can only do so in the city.
  server.afterRequest(LoginRoleSelectCMD, (role, { $_curIsReConnect }) => {
    if ($_curIsReConnect) return;
    server.after(SECONDS_TO_CITY, () => {
      const { gain, isTold } = role.crossLadder;
      if (isOpenFor(server, role) && gain === SeasonGain.READY && !isTold) sendTopThree(server, role, true);
    });
  });
  eachNight((role) => mailDailyReward(server, role));
  eachDay((role) => {
    role.crossLadder.used = 0;
    sendLadder(server, role);
  });
  eachMinute((serverId, minute, isPast) => {
    // Computing the scores of all players takes milliseconds. For many missed minutes, that would be too slow.
    if (isPast && !isAttackMinute(minute)) return;
    const { isOver } = currentSeason(server);
    if (isAttackMinute(minute)) attackBySimulatedPlayers(server, serverId, minute);
    if (isPast) return;
    const hasSeasonChanged = isOver !== wasOver;
    wasOver = isOver;
    for (const session of server.sessions) {
      const { role } = session;
      if (role && hasSeasonChanged) {
        sendLadder(server, role);
        sendTopThree(server, role);
      } else if (role && openLadders.has(session)) sendRank(server, role);
    }
  });
  onGrowTo((role) => growRole(server, role));

  answer(CrossPvpEnterViewCMD, (role, { $_type }, session) => {
    if ($_type === 0) openLadders.delete(session);
    else if (isOpenFor(server, role)) {
      openLadders.add(session);
      joinSeason(server, role);
      role.crossLadder.seenRank = ladderRank(server, role);
      sendRank(server, role);
      sendRole(server, role);
    }
  });

  // Fights

  answer(CrossPvpListCMD, (role, { $_type }) => {
    if (!isOpenFor(server, role)) return { $_list: [] };
    if ($_type === 1 || !role.crossLadder.foes.length) chooseFoes(server, role);
    return { $_list: foeList(server, role) };
  });
  answer(CrossPvpCombatCMD, (role, { $_roleId }) => ({ $_result: attack(server, role, $_roleId) }));
  answer(CrossPvpReportListCMD, (role) => ({ $_list: reportList(server, role) }));

  // Rankings

  answer(CrossPvpRankListCMD, (role) => ({ $_list: rankingList(server, role) }));
  answer(CrossPvpRank3ListCMD, (role) => {
    // The view in which the player claims his reward requests the list when it opens.
    role.crossLadder.isTold = true;
    return topThree(server, role);
  });
  answer(CrossPvpRank3ZanCMD, (role, { $_rank }) => ({ $_result: like(server, role, $_rank) }));

  // Rewards

  answer(CrossPvpGiftCMD, (role, { id }) => {
    joinSeason(server, role);
    const isOpen = isOpenFor(server, role);
    return { $_result: isOpen ? claim(server, role, chestsOf(server, role), id) : Refusal.WRONG, id };
  });
  mailUnclaimed(server, '天梯赛', (role) =>
    role.crossLadder.season === currentSeason(server).from ? [] : [chestsOf(server, role)],
  );
  answer(CrossPvpGetWeeklyAwardCMD, (role) => ({ $_result: claimSeasonReward(server, role) }));
};

adminCommands.push({
  type: '天梯赛',
  cmd: 'ladderscore',
  desc: '天梯积分',
  example: 'ladderscore 1500',
  run(server, role, score) {
    if (!(score >= 0 && score <= 9999)) return '0 ~ 9999';
    joinSeason(server, role);
    Object.assign(role.crossLadder, { score, fights: Math.max(1, role.crossLadder.fights) });
    sendLadder(server, role);
    return `第${ladderRank(server, role)}名`;
  },
});
