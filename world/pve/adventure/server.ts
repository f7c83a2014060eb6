import { CELLS, CellAction, MaoXianConst as Event } from '../../../src/pve/adventure/MaoXianConst';
import {
  MaoXianBattleResCMD,
  MaoXianEnemyCMD,
  MaoXianEnterCMD,
  MaoXianFightHandlerCMD,
  MaoXianHeroHPCMD,
  MaoXianItemConsumeCMD,
  MaoXianMoneyHandlerCMD,
  MaoXianQuitCMD,
  MaoXianSingleCMD,
} from '../../../src/pve/adventure/messages';
import { adminCommands } from '../../core/admin';
import { Refusal } from '../../core/errorCodes';
import { followThings } from '../../items/stores/things';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { FIGHTS, START_CELL } from './boards';
import { moveExplorer, openCell, payForEvent, resolveEvent, useForce } from './cells';
import { banishMonsters, endFight, recordMonsterHp } from './fights';
import {
  enemiesOf,
  enterMission,
  finishMission,
  type RunningMission,
  runningMission,
  sendMission,
  startMission,
} from './missions';
import { growRole, passedOf, sendLevel, sendPassed } from './progress';
import { events, LEVELS, missions } from './tables';
import { recordHp, strengthenTeam, teamHp, usePotions } from './team';

/** What the player can do on a cell, by `CellAction`. */
const cellActions: Readonly<
  Record<number, (server: GameServer, role: Role, mission: RunningMission, cell: number) => void>
> = {
  [CellAction.ARRIVED]: moveExplorer,
  [CellAction.OPENED]: openCell,
  [CellAction.HANDLED]: resolveEvent,
  [CellAction.MAGIC]: banishMonsters,
};

export const adventureServer: Feature = (server) => {
  const { answer, rolePart, onEnter, onGrowTo } = server;
  rolePart('adventure', () => ({ level: 1, exp: 0, passed: {} }));
  onGrowTo(growRole);

  // Missions

  onEnter((role) => {
    sendLevel(server, role);
    sendPassed(server, role);
    sendMission(server, role);
  });
  answer(MaoXianEnterCMD, (role, { id, $_type }) => {
    return enterMission(server, role, id, $_type === 1) || passedOf(role);
  });
  answer(MaoXianQuitCMD, (role) => {
    const mission = runningMission(role);
    if (!mission) return Refusal.OVER;
    // The client sends this request when the player gives up, and also when he has beaten all monsters in a mission of
    // the monster type.
    const isMonsterMission = mission.row.$_type === Event.$_TYPE_MONSTER;
    const isAnyLeft = mission.run.pages.flat().some((event) => FIGHTS.includes(event));
    finishMission(server, role, isMonsterMission && !isAnyLeft);
  });

  // Cells

  answer(MaoXianSingleCMD, (role, { $_gridId, $_type }) => {
    const mission = runningMission(role);
    if (mission) cellActions[$_type]?.(server, role, mission, $_gridId);
  });
  answer(MaoXianMoneyHandlerCMD, (role, { $_gridId }) => {
    const mission = runningMission(role);
    return mission ? payForEvent(server, role, mission, $_gridId) : Refusal.OVER;
  });
  answer(MaoXianFightHandlerCMD, (role, { $_gridId, $_heroId }) => {
    const mission = runningMission(role);
    return mission ? useForce(server, role, mission, $_gridId, $_heroId) : Refusal.OVER;
  });

  // Fights and the team

  answer(MaoXianEnemyCMD, (role, { $_gridId, $_data }) => {
    const mission = runningMission(role);
    if (!mission) return { $_cells: [] };
    recordMonsterHp(mission, $_gridId, $_data);
    return enemiesOf(mission.run);
  });
  answer(MaoXianHeroHPCMD, (role, { $_data }) => {
    const { run } = role.adventure;
    if (!run) return;
    recordHp(run.team, $_data);
    return teamHp(run.team);
  });
  answer(MaoXianBattleResCMD, (role) => {
    const mission = runningMission(role);
    if (mission) endFight(server, role, mission);
  });
  answer(MaoXianItemConsumeCMD, (role, { $_idList }) =>
    runningMission(role) ? usePotions(server, role, $_idList) : Refusal.OVER,
  );
  // Update the team when the heroes become stronger during a mission.
  const rolesToUpdate = new Set<Role>();
  followThings(server, (role) => {
    if (!role.adventure.run || rolesToUpdate.has(role)) return;
    rolesToUpdate.add(role);
    server.atEndOfRequest(() => {
      rolesToUpdate.delete(role);
      strengthenTeam(server, role);
    });
  });
};

/** All events that an open cell can contain, in the order of their ids. */
const openCellEvents = events.rows.map(({ $_eventId }) => $_eventId).filter((event) => event > Event.$_BUFF);
adminCommands.push({
  type: '副本',
  cmd: 'adventure',
  desc: '冒险等级 第几个冒险 open：地图全开，all：每种事件各一格',
  example: 'adventure 3 1 open 或 adventure 3 1 all',
  run(server, role, level, mission, words) {
    const newLevel = Math.min(LEVELS, Math.max(1, level));
    const earlier = missions.rows.filter(({ $_diff }) => $_diff < newLevel);
    role.adventure = { level: newLevel, exp: 0, passed: Object.fromEntries(earlier.map(({ id }) => [id, 100])) };
    sendLevel(server, role);
    sendPassed(server, role);
    const row = missions.rows.filter(({ $_diff }) => $_diff === newLevel)[(mission ?? 0) - 1];
    if (row) startMission(server, role, row);
    const { run } = role.adventure;
    const isAll = words.includes('all');
    if (run?.pages.length && isAll) {
      run.pages[0] = openCellEvents.toSpliced(START_CELL, 0, Event.$_WALK);
      run.groups = { [run.pages[0].indexOf(Event.$_FIGHT)]: 1 };
    }
    if (run && (isAll || words.includes('open'))) run.open = Array.from({ length: CELLS }, (_, cell) => cell);
    sendMission(server, role);
    return `冒险等级${newLevel}`;
  },
});
