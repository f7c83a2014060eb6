import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { TowerFinishCMD, TowerInfoCMD, TowerSpecAwardCMD } from '../../../src/pve/dungeon/messages';
import { provideCompletedFloors } from '../../charge/towerfund/server';
import { opensAt } from '../../content/curve';
import { adminCommands } from '../../core/admin';
import { claim } from '../../core/claims';
import { countDeed } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { refuse } from '../../core/notices';
import { reward } from '../../core/values';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { registerRanking } from '../../social/rankings/boards';
import { RankType } from '../../social/rankings/tables';
import { FLOORS, floors } from './tables';

declare module '../../server/World' {
  interface Role {
    tower: {
      /** The highest floor that has been passed. */
      floor: number;
      /** Floors whose special reward has been claimed. */
      claimed: number[];
    };
  }
}

provideCompletedFloors((role) => role.tower.floor);
registerRanking(RankType.TOWER, {
  simulated: ({ level }) => (level >= opensAt(OpenCVO.TOWER) ? level : 0),
  real: (role) => role.tower.floor,
});

function sendTower({ push }: GameServer, role: Role): void {
  const { floor, claimed } = role.tower;
  push(TowerInfoCMD, { $_towerId: floor, $_isFinish: floor >= FLOORS }, role);
  push(TowerSpecAwardCMD, { $_ids: claimed }, role);
}

export const towerServer: Feature = (server) => {
  const { answer, push, rolePart, onEnter, onGrowTo } = server;
  rolePart('tower', () => ({ floor: 0, claimed: [] }));
  onEnter((role) => sendTower(server, role));
  onGrowTo((role, level) => {
    const floor = isOpen(server, role, OpenCVO.TOWER) ? Math.min(FLOORS, Math.max(0, level - 8)) : 0;
    const awards = floors.rows.filter(({ id, $_specAward }) => $_specAward && id <= floor);
    role.tower = { floor, claimed: awards.slice(0, -1).map(({ id }) => id) };
  });

  answer(TowerFinishCMD, (role, { $_missionId }) => {
    const row = floors.rows[$_missionId - 1];
    const isNext = row?.id === role.tower.floor + 1;
    // The client repeats the report if the connection was lost, so the floor may have been counted already.
    if (isNext && isOpen(server, role, OpenCVO.TOWER) && role.values.f_checkPoint >= row.$_condition) {
      role.tower.floor++;
      countDeed(server, role, 'tower');
      reward(server, role, row.$_gain);
    }
    const { floor } = role.tower;
    push(TowerInfoCMD, { $_towerId: floor, $_isFinish: floor >= FLOORS }, role);
    return {};
  });
  answer(TowerSpecAwardCMD, (role, { $_missionId }) => {
    const { floor, claimed } = role.tower;
    // The rewards can only be claimed in order.
    const next = floors.rows.find(({ id, $_specAward }) => $_specAward && !claimed.includes(id));
    const rewards = floors.rows.map(({ id, $_specAward: gains }) => {
      return { id, gains, isReached: id <= floor && (id === next?.id || claimed.includes(id)) };
    });
    const refusal = claim(server, role, { claimed, rewards }, $_missionId, Refusal.NOT_DONE);
    if (refusal) refuse(server, role, refusal);
    return { $_ids: claimed };
  });
};

adminCommands.push({
  type: '副本',
  cmd: 'tower',
  desc: '无尽之塔通关层数',
  example: 'tower 30',
  run(server, role, floor) {
    role.tower = { floor: Math.min(FLOORS, Math.max(0, floor)), claimed: [] };
    sendTower(server, role);
    return `第${role.tower.floor}层`;
  },
});
