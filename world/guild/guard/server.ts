import { GwardEnter } from '../../../src/guild/guard/GwardConst';
import {
  GwardBuyCntCMD,
  GwardCombatAssistCMD,
  GwardCombatAtkCMD,
  GwardCombatSheCMD,
  GwardEnterCMD,
  GwardGuildAssistCMD,
  GwardGuildRankCMD,
  GwardOpenShouweiCMD,
  GwardReportListCMD,
  GwardRoleRankCMD,
  GwardTaskGainCMD,
} from '../../../src/guild/guard/messages';
import { DailyActivityId } from '../../../src/home/icons/IconConst';
import { onFightEnd } from '../../battle/pvp/fights';
import { openingHours } from '../../content/calendar';
import { adminCommands } from '../../core/admin';
import { claim, mailUnclaimed, mailUnclaimedNow } from '../../core/claims';
import { Refusal } from '../../core/errorCodes';
import { playing } from '../../core/notices';
import { registerGuildHours } from '../../home/icons/server';
import type { Feature } from '../../server/GameServer';
import { followLeaving, onMemberEnter } from '../core/guilds';
import { attackBySimulatedPlayer, reportList } from './attacks';
import { buyFight, restoreAttacks, restoreLater } from './attempts';
import { currentGuard, guardDuty, isRunning, passMinute, sendState } from './event';
import { attack, endFight, help, MODE, takeRevenge } from './fights';
import { newGuard } from './guards';
import { callForHelp } from './help';
import { selectTargets, targetList } from './opponents';
import { allTasksOf, guildRanking, isCross, playerRanking, tasksOf } from './score';
import { REFRESH_SECONDS } from './tables';

registerGuildHours(DailyActivityId.$_GWARD, 'guildGuard');
onFightEnd(MODE, endFight);

export const guildGuardServer: Feature = (server) => {
  const { answer, rolePart, eachMinute, world } = server;
  rolePart('guildGuard', newGuard);

  // The event

  onMemberEnter(server, (role) => {
    currentGuard(server, role);
    restoreAttacks(server, role);
    restoreLater(server, role);
    sendState(server, role);
  });
  /** True if the event was open when `eachMinute` last ran, by server id. */
  const wasOpen = new Map<number, boolean>();
  eachMinute((serverId, minute) => {
    const { isOpen } = openingHours(server, 'guildGuard');
    const hasChanged = wasOpen.get(serverId) !== isOpen;
    wasOpen.set(serverId, isOpen);
    const online = playing(server);
    for (const role of world.roles) {
      if (role.server !== serverId || !role.values.$_guildId) continue;
      passMinute(server, role, minute, { isOnline: online.includes(role), hasChanged });
    }
  });
  answer(GwardOpenShouweiCMD, (role) => guardDuty(server, role));

  // Opponents and fights

  answer(GwardEnterCMD, (role, { $_type }) => {
    if ($_type === GwardEnter.LEAVE || !role.values.$_guildId) return;
    const guard = currentGuard(server, role);
    if (!isRunning(server, guard)) return { $_isCross: isCross(server, guard), $_atkList: [] };
    const areAllBeaten = guard.targets.every(({ score }) => !score);
    const canRefresh = $_type === GwardEnter.REFRESH && server.seconds >= guard.looked + REFRESH_SECONDS;
    if (canRefresh) guard.looked = server.seconds;
    if (canRefresh || areAllBeaten) selectTargets(server, role);
    return { $_isCross: isCross(server, guard), $_atkList: targetList(server, role) };
  });
  answer(GwardCombatAtkCMD, (role, { $_tarRid }) => ({ $_result: attack(server, role, $_tarRid) }));
  answer(GwardCombatSheCMD, (role, { $_tarRid }) => ({ $_result: takeRevenge(server, role, $_tarRid) }));
  answer(GwardCombatAssistCMD, (role, { $_assistRid, $_tarRid }) => ({
    $_result: help(server, role, $_assistRid, $_tarRid),
  }));
  answer(GwardGuildAssistCMD, (role, { $_tarRid }) => {
    const isOpen = isRunning(server, currentGuard(server, role));
    return { $_result: isOpen ? callForHelp(server, role, $_tarRid) : Refusal.CLOSED };
  });
  answer(GwardBuyCntCMD, (role, { $_type }) => {
    const isOpen = isRunning(server, currentGuard(server, role)) && role.values.$_guildId;
    return { $_result: isOpen ? buyFight(server, role, $_type) : Refusal.CLOSED };
  });
  answer(GwardReportListCMD, (role) => {
    currentGuard(server, role);
    return reportList(server, role);
  });

  // Rankings and rewards

  answer(GwardRoleRankCMD, (role) => {
    currentGuard(server, role);
    return playerRanking(server, role);
  });
  answer(GwardGuildRankCMD, (role) => {
    currentGuard(server, role);
    return guildRanking(server, role);
  });
  answer(GwardTaskGainCMD, (role, { $_type, $_taskId }) => {
    currentGuard(server, role);
    const claims = tasksOf(server, role, $_type ? 1 : 0);
    return claim(server, role, claims, $_taskId, Refusal.NOT_DONE) || { $_type, $_taskId };
  });
  mailUnclaimed(server, '公会守卫', (role) => (role.guildGuard.until > server.seconds ? [] : allTasksOf(server, role)));
  // Players without a guild cannot claim these rewards.
  followLeaving(server, (role) => {
    mailUnclaimedNow(server, role, '你在原公会的守卫', allTasksOf(server, role));
    // One of the selected opponents may be a member of the next guild, so select new ones then.
    role.guildGuard.targets = [];
  });
};

// The texts of the game describe an attack as a raid on the grain wagon (粮车) that each player guards.
adminCommands.push({
  type: '公会',
  cmd: 'raid',
  desc: '有人来进攻粮车',
  example: 'raid',
  run(server, role) {
    if (!isRunning(server, currentGuard(server, role))) return '公会守卫尚未开始';
    attackBySimulatedPlayer(server, role, server.seconds);
    return `${role.guildGuard.reports[0]?.isWin}`;
  },
});
