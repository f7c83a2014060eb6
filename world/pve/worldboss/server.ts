import {
  VivoBossGainCMD,
  VivoBuyItemCMD,
  VivoCombatBossCMD,
  VivoCombatPVPCMD,
  VivoEnterCMD,
  VivoGaunzhuCMD,
  VivoGiveUpBossGainCMD,
  VivoGuwuCMD,
  VivoKillGainCMD,
  VivoOpenPanelCMD,
  VivoRoleInfoCMD,
  VivoTaskGainCMD,
  VivoTipsCMD,
} from '../../../src/pve/worldboss/messages';
import { onFightEnd } from '../../battle/pvp/fights';
import { claim } from '../../core/claims';
import { Refusal } from '../../core/errorCodes';
import { playing, refuse } from '../../core/notices';
import { reward } from '../../core/values';
import { uses } from '../../items/stores/server';
import type { Feature } from '../../server/GameServer';
import { addTimedFights, buy, sendCounts, sendPurchases } from './attempts';
import { attackBoss, attackPlayer, endPlayerFight, PLAYER_FIGHT } from './fights';
import { EXTRA_FIGHT_ITEM, TICKET } from './goods';
import { simulateAll, watch } from './lifecycle';
import {
  currentBosses,
  growRole,
  newProgress,
  passOf,
  sendCurrentBosses,
  sendWaitingTimes,
  stopFighting,
} from './progress';
import { claimNormalBoss, claimVipBoss, tasksOf } from './rewards';
import { bosses as table } from './tables';
import { bossList } from './updates';
import { bossesOf } from './worldBosses';

uses.set(EXTRA_FIGHT_ITEM, (server, role) => {
  role.worldBoss.extraFights++;
  server.atEndOfRequest(() => sendCounts(server, role));
  return '';
});
onFightEnd(PLAYER_FIGHT, endPlayerFight);

export const worldBossServer: Feature = (server) => {
  const { answer, push, rolePart, eachDay, onEnter, eachMinute, onGrowTo } = server;
  rolePart('worldBoss', newProgress);

  onEnter((role) => {
    addTimedFights(server, role);
    const $_bosses = table.rows.map(({ id = 0 }) => passOf(role, id));
    push(VivoRoleInfoCMD, { $_bosses, $_tasks: role.worldBoss.claimedTasks }, role);
    sendCounts(server, role);
    sendPurchases(server, role);
    sendWaitingTimes(server, role);
    sendCurrentBosses(server, role);
  });
  eachDay((role) => {
    Object.assign(role.worldBoss, { used: 0, claimedVip: 0, bought: {} });
    sendCounts(server, role);
    sendPurchases(server, role);
  });
  eachMinute((serverId, _, isPast) => {
    if (isPast) return;
    simulateAll(server, serverId);
    for (const role of playing(server, serverId)) if (addTimedFights(server, role)) sendCounts(server, role);
  });
  onGrowTo((role, level) => {
    growRole(role, level);
    if (role.worldBoss.defeated.length) reward(server, role, `item,${TICKET},2|item,${EXTRA_FIGHT_ITEM},1`);
  });

  // Bosses

  answer(VivoOpenPanelCMD, (role, { $_isOpen }) => {
    if (!$_isOpen) return;
    simulateAll(server, role.server);
    return bossList(server, role);
  });
  answer(VivoEnterCMD, (role, { $_vivoId }) => {
    watch(server, role, $_vivoId);
    return { $_vivoId };
  });
  // The client stores which bosses the player follows, and tells him when one of them returns.
  answer(VivoGaunzhuCMD, () => {});
  answer(VivoTipsCMD, (role, { $_isTips }) => {
    role.worldBoss.hasTips = $_isTips;
    return { $_isTips };
  });
  answer(VivoGuwuCMD, (role, { $_vivoId }) => {
    const boss = bossesOf(server, role.server)[$_vivoId];
    if (!boss) return Refusal.WRONG;
    if (boss.cheers.includes(role.id)) refuse(server, role, Refusal.ATTEMPTS);
    else boss.cheers.push(role.id);
    return { $_vivoId, $_count: boss.cheers.length };
  });

  // Fights

  answer(VivoCombatBossCMD, (role, { $_vivoId }) => {
    const refusal = attackBoss(server, role, $_vivoId);
    return { $_result: refusal, ...currentBosses(role) };
  });
  answer(VivoCombatPVPCMD, (role, { $_vivoId, rid }) => ({ $_result: attackPlayer(server, role, $_vivoId, rid) }));
  answer(VivoGiveUpBossGainCMD, (role, { $_vivoId }) => {
    stopFighting(role, $_vivoId);
    return currentBosses(role);
  });
  answer(VivoBuyItemCMD, (role, { $_type }) => ({ $_result: buy(server, role, $_type) }));

  // Rewards

  answer(VivoKillGainCMD, (role, { $_vivoId }) => ({ $_result: claimNormalBoss(server, role, $_vivoId) }));
  answer(VivoBossGainCMD, (role, { $_vivoId }) => claimVipBoss(server, role, $_vivoId) || { $_vivoId });
  // In this message, `$_vivoId` is the id of the task.
  answer(VivoTaskGainCMD, (role, { $_vivoId }) => {
    return claim(server, role, tasksOf(role), $_vivoId, Refusal.NOT_DONE) || { $_vivoId };
  });
};
