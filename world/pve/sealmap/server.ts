import {
  FyywAllInfoCMD,
  FyywBattlePlayerCMD,
  FyywCanBattleCMD,
  FyywCountInfoCMD,
  FyywDanMuCMD,
  FyywExtraCountCMD,
  FyywMonsterBattleResultCMD,
  FyywOneInfoCMD,
  FyywPlayerBattleResultCMD,
} from '../../../src/pve/sealmap/messages';
import { closeFight, onFightEnd, pairsOf } from '../../battle/pvp/fights';
import { rolesOn } from '../../core/players';
import type { Feature } from '../../server/GameServer';
import { addChallenge, counts, newDay, sendCounts } from './challenges';
import { comment, scheduleComments } from './comments';
import { attackBySimulatedPlayer, attackHolder, endFight, endMonsterFight, FIGHT_KIND, fightMonsters } from './fights';
import { mapInfo, mapOf, pointInfo } from './map';

onFightEnd(FIGHT_KIND, endFight);

export const sealMapServer: Feature = (server) => {
  const { answer, push, rolePart, eachDay, eachMinute, onGrowTo } = server;
  rolePart('sealMap', newDay);
  onGrowTo((role) => {
    role.sealMap = newDay();
  });

  // Map

  answer(FyywAllInfoCMD, (role) => {
    scheduleComments(server, role.server);
    return mapInfo(server, role);
  });
  // The request does not say which point it means, so send the first one.
  answer(FyywOneInfoCMD, (role) => pointInfo(server, role, 1));
  answer(FyywDanMuCMD, (role, { id }) => comment(server, role, id));
  eachMinute((serverId, _, isPast) => {
    const roles = rolesOn(server, serverId);
    if (isPast || !roles.length) return;
    const before = JSON.stringify(server.world.sealMaps?.[serverId]);
    const map = mapOf(server, serverId);
    for (const role of roles) attackBySimulatedPlayer(server, role);
    if (JSON.stringify(map) !== before) for (const role of roles) push(FyywAllInfoCMD, mapInfo(server, role), role);
  });

  // Challenges

  eachDay((role) => {
    Object.assign(role.sealMap, newDay());
    sendCounts(server, role);
  });
  answer(FyywCountInfoCMD, counts);
  answer(FyywExtraCountCMD, (role) => ({ $_result: addChallenge(server, role) }));

  // Fights

  answer(FyywCanBattleCMD, (role, { id }) => ({ id, $_isAllowed: fightMonsters(server, role, id) }));
  answer(FyywMonsterBattleResultCMD, (role, { id, $_data }) => {
    const gains = pairsOf(endMonsterFight(server, role, id, $_data));
    return { $_items: gains.map(([f_base_id, $_quantity]) => ({ f_base_id, $_quantity, f_infoDict: [] })) };
  });
  answer(FyywBattlePlayerCMD, (role, { id }) => ({ $_result: attackHolder(server, role, id) }));
  answer(FyywPlayerBattleResultCMD, (role, { $_result }) => {
    const outcome = closeFight(server, role, FIGHT_KIND, $_result === 1);
    if (outcome) endFight(server, role, outcome);
  });
};
