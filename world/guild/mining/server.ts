import { BattleEnterDunCMD } from '../../../src/battle/flow/messages';
import { SceneType } from '../../../src/battle/flow/SceneType';
import {
  GMingAtkCMD,
  GMingBuyCMD,
  GMingCMD,
  GMingGetDataCMD,
  GMingGetPitCMD,
  GMingGetRewardCMD,
  GMingMoveCMD,
  GMingPath,
  GMingPlayerDataCMD,
  GMingRecordCMD,
} from '../../../src/guild/mining/messages';
import { closeFight, onFightEnd } from '../../battle/pvp/fights';
import { adminCommands } from '../../core/admin';
import { Refusal } from '../../core/errorCodes';
import { reward } from '../../core/values';
import type { Feature } from '../../server/GameServer';
import { followLeaving } from '../core/guilds';
import { beginAttack, FIGHT_KIND, finishAttack, sendFights } from './fights';
import { sendOwnInfo, sendPlayers, viewersOf } from './map';
import { canMine, newMiner } from './miners';
import { claimReward, sendExtraPeriods } from './rewards';
import { attackWorkers, moveSimulatedPlayers } from './simulation';
import { buy, sendSupplies } from './supplies';
import { mines, points } from './tables';
import { leaveMines, occupyPit, walk, wayTo } from './travel';

// The client usually reports the result in a `GMingAtkCMD`. This handler is only called if it has lost the connection.
onFightEnd(FIGHT_KIND, finishAttack);

export const miningServer: Feature = (server) => {
  const { answer, rolePart, eachDay, eachMinute, onGrowTo } = server;
  rolePart('mining', () => newMiner(server.seconds));
  onGrowTo((role) => {
    role.mining = newMiner(server.seconds);
  });
  eachDay((role) => {
    role.mining.bought = {};
    if (canMine(server, role)) sendSupplies(server, role);
  });

  // The map

  answer(GMingCMD, (role) => {
    if (!canMine(server, role)) return;
    sendExtraPeriods(server, role);
    sendOwnInfo(server, role);
    sendSupplies(server, role);
  });
  answer(GMingPlayerDataCMD, (role) => {
    if (canMine(server, role)) sendPlayers(server, role);
  });
  answer(GMingGetDataCMD, (role) => {
    if (!canMine(server, role)) return;
    viewersOf(server).add(role);
    sendExtraPeriods(server, role);
    sendSupplies(server, role);
    sendPlayers(server, role);
  });

  // Moves and work

  answer(GMingPath, (role, { $_from, $_to }) => {
    const way = role.mining.point === $_from ? wayTo(server, role, $_to) : [];
    return { $_result: way.length ? 0 : Refusal.IMPOSSIBLE, $_points: way };
  });
  answer(GMingMoveCMD, (role, { $_point }) => {
    const way = wayTo(server, role, $_point);
    const refusal = walk(server, role, way);
    return { $_point, $_result: refusal, $_points: refusal ? [] : way };
  });
  answer(GMingGetPitCMD, (role, { $_point, $_pit }) => ({
    $_point,
    $_pit,
    $_result: occupyPit(server, role, $_point, $_pit),
  }));
  answer(GMingGetRewardCMD, (role) => ({ $_result: claimReward(server, role) }));
  answer(GMingBuyCMD, (role, { $_type, $_count }) => ({
    $_type,
    $_count,
    $_result: buy(server, role, $_type, $_count),
  }));
  followLeaving(server, (role) => leaveMines(server, role));

  // Fights

  server.afterRequest(BattleEnterDunCMD, (role, { $_type, $_cell: point, $_subCell: pit }) => {
    if ($_type === SceneType.$_GMING) beginAttack(server, role, point, pit);
  });
  answer(GMingAtkCMD, (role, request) => {
    const fight = closeFight(server, role, FIGHT_KIND, request.$_isWin);
    const { refusal, gains = '' } = fight ? finishAttack(server, role, fight) : { refusal: Refusal.LATE };
    reward(server, role, gains);
    return { ...request, $_result: refusal };
  });
  answer(GMingRecordCMD, (role) => sendFights(server, role));

  eachMinute((serverId, minute, isPast) => {
    attackWorkers(server, serverId, minute);
    if (!isPast) moveSimulatedPlayers(server, minute);
  });
};

adminCommands.push({
  type: '公会',
  cmd: 'mine',
  desc: '采矿已有一小时，位置：矿场 矿坑',
  example: 'mine 1 9',
  run(server, role, point, pit = 0) {
    const mine = points.rows[point];
    if (!mine?.$_maxNum || pit > mine.$_maxNum) return `1 ~ ${mines.length}`;
    Object.assign(role.mining, { point, pit, since: server.seconds - 3600 });
    return mine.$_name;
  },
});
