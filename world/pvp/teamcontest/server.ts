import { SceneType } from '../../../src/battle/flow/SceneType';
import { OpenCVO } from '../../../src/core/config/OpenCVO';
import {
  TopTeamAcceptCMD,
  TopTeamApplyCMD,
  TopTeamEnrollCMD,
  TopTeamInviteCMD,
  TopTeamInviteListCMD,
  TopTeamResultCMD,
} from '../../../src/pvp/teamcontest/messages';
import { ChatChannelType } from '../../../src/social/chat/ChatConst';
import { endsFight } from '../../battle/flow/server';
import { Refusal } from '../../core/errorCodes';
import { isOpen, onUnlock } from '../../core/gates';
import { playing } from '../../core/notices';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { apply, decide, invite, openTeams } from './applications';
import { endFight, enroll, growRole, restoreAttempts, startContest } from './contest';
import { newParticipant, runningContest, takesPartNow } from './participants';
import { sendAttempts, sendMembers, sendRanking, sendState } from './state';

/** Interval in minutes at which scores and ranking are pushed. */
const SCORES_INTERVAL = 10;

export const teamContestServer: Feature = (server) => {
  const { answer, rolePart, eachDay, onEnter, eachMinute, onGrowTo } = server;
  rolePart('teamContest', newParticipant);

  // The contest

  const renew = (role: Role) => {
    startContest(server, role);
    sendState(server, role);
  };
  eachDay(renew);
  // A player who unlocks the function during a contest can sign up at once.
  onUnlock(server, OpenCVO.$_TOP_TEAM, renew);
  onEnter((role) => {
    startContest(server, role);
    restoreAttempts(server, role);
    sendState(server, role);
  });
  eachMinute((serverId, minute, isPast) => {
    if (isPast) return;
    for (const role of playing(server, serverId)) {
      if (restoreAttempts(server, role)) sendAttempts(server, role);
      if (minute % SCORES_INTERVAL || !takesPartNow(server, role)) continue;
      // The team-mate may have changed the score.
      sendMembers(server, role);
      sendRanking(server, role);
    }
  });
  answer(TopTeamEnrollCMD, (role) => {
    startContest(server, role);
    if (!isOpen(server, role, OpenCVO.$_TOP_TEAM)) return { $_result: Refusal.NOT_OPEN };
    if (runningContest(server) && !takesPartNow(server, role)) enroll(server, role);
    sendState(server, role);
    return { $_result: 0 };
  });

  // Teams

  answer(TopTeamInviteListCMD, (role) => (takesPartNow(server, role) ? openTeams(server, role) : { $_list: [] }));
  answer(TopTeamInviteCMD, (role, { $_channel }) => {
    const isPossible = $_channel === ChatChannelType.$_SERVER;
    return { $_result: isPossible ? invite(server, role) : Refusal.IMPOSSIBLE };
  });
  answer(TopTeamApplyCMD, (role, { $_captainId }) => ({ $_result: apply(server, role, $_captainId) }));
  answer(TopTeamAcceptCMD, (role, { $_rId, $_isAccept }) => ({ $_result: decide(server, role, $_rId, $_isAccept) }));

  // Fights

  answer(TopTeamResultCMD, (role, { $_isWin }) => {
    const isNew = endsFight(role, SceneType.$_TOP_TEAM);
    return { $_result: isNew ? endFight(server, role, $_isWin) : 0, $_isWin };
  });

  onGrowTo((role, level) => growRole(server, role, level));
};
