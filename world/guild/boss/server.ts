import {
  GbossAtkBossCMD,
  GbossAtkRoleCMD,
  GbossEnterCMD,
  GbossGrabListCMD,
  GbossNoticeRecListCMD,
  GbossShowRoleInfosCMD,
} from '../../../src/guild/boss/messages';
import { GuildLevUpCMD } from '../../../src/guild/core/messages';
import { DailyActivityId } from '../../../src/home/icons/IconConst';
import { onFightEnd } from '../../battle/pvp/fights';
import { registerGuildHours } from '../../home/icons/server';
import type { Feature } from '../../server/GameServer';
import { guildOf, onMemberEnter, realMembers } from '../core/guilds';
import { advance, refusalFor, update, updateRegularly } from './event';
import { attackBoss, attackPlayer, endFight, PLAYER_FIGHT, targetList } from './fights';
import { newProgress, progressOf } from './hunts';
import { newsFor } from './news';
import { sendBoss, sendState, shownMembers, viewersOf } from './screen';

registerGuildHours(DailyActivityId.$_GBOSS, 'guildBoss');
onFightEnd(PLAYER_FIGHT, endFight);

export const guildBossServer: Feature = (server) => {
  const { answer, rolePart, eachMinute, afterRequest } = server;
  rolePart('guildBoss', newProgress);

  // The event

  eachMinute((serverId) => update(server, serverId));
  onMemberEnter(server, (role) => {
    advance(server, role.server);
    sendState(server, role);
  });
  // The treasures depend on the guild's level, so send them again when it rises.
  afterRequest(GuildLevUpCMD, (role) => {
    const guild = guildOf(server, role);
    if (guild) for (const member of realMembers(server, guild)) sendBoss(server, member);
  });

  // The boss screen

  answer(GbossEnterCMD, (role, { $_isEnter }) => {
    const viewers = viewersOf(server);
    viewers.delete(role);
    if (!$_isEnter) return;
    const refusal = refusalFor(server, role);
    if (refusal) return { $_result: refusal };
    viewers.add(role);
    sendState(server, role);
    updateRegularly(server);
    return { $_result: 0 };
  });
  answer(GbossShowRoleInfosCMD, (role) => ({ $_roles: shownMembers(server, role) }));
  answer(GbossNoticeRecListCMD, (role) => newsFor(server, role));

  // Fights

  answer(GbossAtkBossCMD, (role) => {
    const refusal = attackBoss(server, role);
    const { attacks, rest } = progressOf(server, role);
    return { $_result: refusal, $_bossAtkCnt: attacks, $_atkBossTs: rest };
  });
  answer(GbossGrabListCMD, (role) => ({ $_roles: targetList(server, role) }));
  answer(GbossAtkRoleCMD, (role, { $_tarRid }) => {
    const refusal = attackPlayer(server, role, $_tarRid);
    const { grabs, restGrab } = progressOf(server, role);
    return { $_result: refusal, $_roleAtkCnt: grabs, $_atkRoleTs: restGrab };
  });
};
