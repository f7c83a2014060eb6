import { OpenCVO } from '../../../src/core/config/OpenCVO';
import {
  GPointBuffUpCMD,
  GPointChallengeCMD,
  GPointEnterViewCMD,
  GPointGetRewardCMD,
  GPointPointDetailCMD,
  GPointRecordCMD,
} from '../../../src/guild/strongholds/messages';
import { DailyActivityId } from '../../../src/home/icons/IconConst';
import { onFightEnd } from '../../battle/pvp/fights';
import { onUnlock } from '../../core/gates';
import { registerGuildHours } from '../../home/icons/server';
import type { Feature } from '../../server/GameServer';
import { followLeaving, onMemberEnter } from '../core/guilds';
import { challenge, endFight, FIGHT_KIND } from './challenges';
import { advance, sendState, updateRegularly } from './course';
import { sendMap, strongholdDetails, viewersOf } from './map';
import { newsFor } from './news';
import { buyBonus, claimReward, mailReward, newProgress, progressOf } from './progress';

registerGuildHours(DailyActivityId.$_GPOINT, 'strongholds');
onFightEnd(FIGHT_KIND, endFight);

export const strongholdServer: Feature = (server) => {
  const { answer, rolePart, eachMinute } = server;
  rolePart('strongholds', newProgress);

  // The contest and its map

  eachMinute((serverId) => advance(server, serverId));
  onMemberEnter(server, (role) => {
    advance(server, role.server);
    sendState(server, role);
  });
  // A member who reaches the required level during a contest gets a place. `sendState` tells his client.
  onUnlock(server, OpenCVO.$_GPOINT, (role) => {
    if (role.values.$_guildId) sendState(server, role);
  });
  answer(GPointEnterViewCMD, (role, { type: isOpened }) => {
    viewersOf(server).delete(role);
    if (isOpened && role.values.$_guildId) {
      advance(server, role.server);
      viewersOf(server).add(role);
      sendState(server, role);
      sendMap(server, role);
      updateRegularly(server);
    }
    return { $_result: 0 };
  });
  answer(GPointPointDetailCMD, (role, which) => {
    advance(server, role.server);
    return strongholdDetails(server, role, which);
  });
  answer(GPointRecordCMD, (role) => newsFor(server, role));

  // Challenges and rewards

  answer(GPointChallengeCMD, (role, { id, $_type }) => ({ $_result: challenge(server, role, id - 1, $_type) }));
  answer(GPointBuffUpCMD, (role) => {
    const refusal = buyBonus(server, role);
    return { $_result: refusal, $_buffLv: progressOf(server, role).buff };
  });
  answer(GPointGetRewardCMD, (role) => ({ $_result: claimReward(server, role) }));
  // Mail the reward when a player leaves his guild, because he can no longer claim it then.
  followLeaving(server, (role) => mailReward(server, role));
};
