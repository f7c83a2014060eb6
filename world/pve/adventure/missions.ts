import { SjjlConst } from '../../../src/activity/bonuswindows/SjjlConst';
import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { ShopMxwfCMD } from '../../../src/items/shop/messages';
import { CELLS, MaoXianConst as Event } from '../../../src/pve/adventure/MaoXianConst';
import {
  MaoXianConsumeLimitCMD,
  MaoXianEnemyCMD,
  MaoXianFinishCMD,
  MaoXianInitCMD,
  MaoXianProgressCMD,
  MaoXianSearchCMD,
  MaoXianTaskInfoCMD,
} from '../../../src/pve/adventure/messages';
import { MaoXianEventInfo, MaoXianFinishData } from '../../../src/pve/adventure/records';
import { costWithBonus } from '../../activity/bonuswindows/tables';
import { gainsOf } from '../../content/goods';
import { countDeed } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { reward, rewardAndShow, spend } from '../../core/values';
import { changeItem, itemsOf } from '../../items/stores/things';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { createBoards, FIGHTS, isResolvable, neighbours, START_CELL } from './boards';
import { completeMission, nextMissionOf, sendPassed } from './progress';
import { BOSS_GROUP, GROUPS_PER_MISSION, type Mission, missionKinds, missions } from './tables';
import { MAX_POTIONS, sendTeam, type TeamHero, teamOf } from './team';

// The course of a mission, and the messages about its state

/** A running mission. */
export interface Run {
  /** Id of the mission. */
  id: number;
  /** Number of the current board, 1-based. */
  page: number;
  /** Cell of the explorer, the figure that represents the player on the board. */
  at: number;
  /** All boards of the mission. Each one is a list of the events on its cells. */
  pages: number[][];
  /** Open cells of the current board. */
  open: number[];
  /** Number of cells opened on earlier boards. */
  opened: number;
  /** Groups of monsters on the current board, by cell. */
  groups: Record<number, number>;
  /** Remaining HP of the monsters that have fought, by cell and card. */
  enemies: Record<number, Record<number, number>>;
  team: TeamHero[];
  /** Progress of the task, such as the number of opened chests. */
  task: number;
  /** Number of beaten groups of monsters. */
  beaten: number;
  /** Ids of the goods that the player can buy from merchants. */
  shop: number[];
  /**
   * The last victory. `isReportedAgain` is true if the client has reported it twice, because the connection was lost.
   * The server then sends the list of rewards again, but the player does not get them twice.
   */
  won?: { cell: number; gains: string; isReportedAgain?: boolean };
  /** All rewards so far. */
  gains: string[];
  /** Percentage of found pairs, in a mission in which the player turns over cards to find pairs. */
  search?: number;
}

declare module '../../server/World' {
  interface Role {
    adventure: {
      level: number;
      exp: number;
      /** Explored percentage of each completed mission. Not always 100, because cells can stay closed. */
      passed: Record<number, number>;
      run?: Run;
    };
  }
}

export const rowOf = (id: number): Mission => missions.get(id);
export interface RunningMission {
  run: Run;
  row: Mission;
}
/** Returns the role's running mission with its table row, or undefined if there is none. */
export function runningMission({ adventure: { run } }: Role): RunningMission | undefined {
  return run && { run, row: rowOf(run.id) };
}

/** Callbacks for missions with their own rules, such as turning over cards to find pairs. */
interface MissionCallbacks {
  /** Called when the mission begins. */
  begin?(server: GameServer, role: Role, run: Run): void;
  /** Sends the state of the mission. Called when the mission begins and when the player returns to it. */
  sendState(server: GameServer, role: Role, run: Run): void;
  /** Called when the mission ends or the player gives up. Returns whether he has completed it, and its duration. */
  end?(server: GameServer, role: Role, run: Run): { isFinish: boolean; seconds?: number };
}
const callbacksByType = new Map<number, MissionCallbacks>();
/** Registers the callbacks: registerMissionType(MaoXianConst.$_TYPE_CARD, { begin, sendState, end }); */
export const registerMissionType = (type: number, callbacks: MissionCallbacks): void =>
  void callbacksByType.set(type, callbacks);

// State that the client receives

/**
 * Returns the event that the client shows on a cell. A closed cell shows `$_CAN_OPEN` if a cell next to it is open and
 * empty, and otherwise `$_CAN_NOT_OPEN`.
 */
export function eventAt({ pages, page, open }: Run, cell: number): number {
  const events = pages[page - 1];
  if (!events) return Event.$_CAN_NOT_OPEN;
  if (open.includes(cell)) return events[cell];
  const canOpen = neighbours(cell).some((next) => open.includes(next) && events[next] === Event.$_WALK);
  return canOpen ? Event.$_CAN_OPEN : Event.$_CAN_NOT_OPEN;
}
const shownEventsOf = (run: Run): number[] =>
  run.pages.length ? Array.from({ length: CELLS }, (_, cell) => eventAt(run, cell)) : [];

function sendBoard({ push }: GameServer, role: Role): void {
  const { run } = role.adventure;
  const $_events = run
    ? shownEventsOf(run).map(($_eventId, $_gridId) => new MaoXianEventInfo({ $_gridId, $_eventId }))
    : [];
  const { at: $_currentIndex, id: $_missionId, page: $_page } = run ?? { at: -1, id: 0, page: 0 };
  push(MaoXianInitCMD, { $_currentIndex, $_time: 0, $_missionId, $_page, $_events }, role);
}
/** Returns the fields of `MaoXianEnemyCMD`. */
export const enemiesOf = ({ groups, enemies }: Run) => ({
  $_cells: Object.entries(groups).map(([cell, $_group]) => ({
    $_gridId: Number(cell),
    $_group,
    $_hp: Object.entries(enemies[Number(cell)] ?? {}).map(([card, hp]): [number, number] => [Number(card), hp]),
  })),
});
/** Returns the explored part of the mission in percent. */
const exploredOf = ({ search, opened, open, pages }: Run): number =>
  search ?? Math.floor((100 * (opened + open.length)) / (CELLS * pages.length));
/** Sends the progress of the task, the explored percentage, and how many of the groups of monsters are beaten. */
export function sendProgress({ push }: GameServer, role: Role): void {
  const { run } = role.adventure;
  if (!run) return;
  const [$_taskType] = rowOf(run.id).$_taskInfo.split(',').map(Number);
  const groupsLeft = run.pages
    .slice(run.page - 1)
    .flat()
    .filter((event) => FIGHTS.includes(event)).length;
  push(MaoXianTaskInfoCMD, { $_taskType, $_taskProgress: run.task }, role);
  push(MaoXianSearchCMD, { $_search: exploredOf(run) }, role);
  push(MaoXianProgressCMD, { $_curProgress: run.beaten, $_allProgress: run.beaten + groupsLeft }, role);
}
/** Sends the complete state of the running mission, when it begins or when the player returns. */
export function sendMission(server: GameServer, role: Role): void {
  const { run } = role.adventure;
  server.push(MaoXianEnemyCMD, { $_cells: [] }, role);
  if (run) {
    sendTeam(server, role);
    server.push(MaoXianEnemyCMD, enemiesOf(run), role);
    server.push(MaoXianConsumeLimitCMD, { $_limit: MAX_POTIONS }, role);
    server.push(ShopMxwfCMD, { $_goods: run.shop }, role);
  }
  sendBoard(server, role);
  sendProgress(server, role);
  if (run) callbacksByType.get(rowOf(run.id).$_type)?.sendState(server, role, run);
}

// Course of a mission

/**
 * Begins a mission for its price. With `isSweep`, completes it at once, which is possible after the player has explored
 * it completely. Returns 0, or the reason why this is not possible.
 */
export function enterMission(server: GameServer, role: Role, id: number, isSweep: boolean): number {
  const { level, passed, run } = role.adventure;
  const row = missions.find(id);
  if (run || !isOpen(server, role, OpenCVO.$_MXWF) || row?.$_diff !== level) return Refusal.NOT_DONE;
  const isReady = isSweep
    ? (passed[id] ?? 0) >= 100
    : id <= nextMissionOf(role) && role.values.f_fight >= row.$_needCombat;
  if (!isReady) return Refusal.NOT_DONE;
  const cost = costWithBonus(server, SjjlConst.$_ID_MAOXIAN, gainsOf(row.$_consume)[0].count);
  if (!spend(server, role, `qingbao,${cost}`)) return Refusal.ITEMS;
  if (isSweep) {
    rewardAndShow(server, role, `${row.$_award}|${row.$_taskAward}`);
    countDeed(server, role, 'adventure');
    completeMission(server, role, row, 100);
  } else startMission(server, role, row);
  return 0;
}
export function startMission(server: GameServer, role: Role, row: Mission): void {
  const run: Run = {
    id: row.id,
    page: 0,
    at: START_CELL,
    pages: createBoards(row.$_type, server.random),
    open: [],
    opened: 0,
    groups: {},
    enemies: {},
    team: teamOf(server, role),
    task: 0,
    beaten: 0,
    shop: [],
    gains: [],
  };
  role.adventure.run = run;
  if (run.pages.length) startNextBoard(server, run);
  else Object.assign(run, { page: 1, at: -1 });
  callbacksByType.get(row.$_type)?.begin?.(server, role, run);
  countDeed(server, role, 'adventure');
  sendMission(server, role);
}
/** Called when a mission begins and when the player uses a portal. */
export function startNextBoard(server: GameServer, run: Run): void {
  run.opened += run.open.length;
  Object.assign(run, { page: run.page + 1, at: START_CELL, open: [START_CELL], groups: {}, enemies: {} });
  const hasBoss = rowOf(run.id).$_type === Event.$_TYPE_BOSS && run.page === run.pages.length;
  const firstGroup = 1 + ((run.id - 1) % missionKinds.length);
  for (const [cell, event] of run.pages[run.page - 1].entries()) {
    // For `$_TALK_FIGHT`, which is a fight after a talk, the client chooses the monsters.
    if (event === Event.$_FIGHT)
      run.groups[cell] = hasBoss ? BOSS_GROUP : firstGroup + Math.floor(server.random() * GROUPS_PER_MISSION);
  }
}

/** Ends the mission. `isComplete` is false if the player gave up. */
export function finishMission(server: GameServer, role: Role, isComplete: boolean): void {
  const { run } = role.adventure;
  if (!run) return;
  const row = rowOf(run.id);
  const outcome = callbacksByType.get(row.$_type)?.end?.(server, role, run);
  const isFinish = outcome?.isFinish ?? isComplete;
  const isTaskDone = run.task >= Number(row.$_taskInfo.split(',')[1]);
  // Monster and boss missions count as completely explored when they are won, even if some cells are still closed.
  const isWonByFighting = row.$_type === Event.$_TYPE_MONSTER || row.$_type === Event.$_TYPE_BOSS;
  const explored = isFinish && isWonByFighting ? 100 : exploredOf(run);
  const won = [isFinish && row.$_award, isFinish && isTaskDone && row.$_taskAward].filter(Boolean).join('|');
  reward(server, role, won);
  const $_getExp = isFinish ? row.$_mxExp : 0;
  const eventsLeft = run.pages
    .slice(run.page - 1)
    .flat()
    .filter(isResolvable).length;
  const $_data = new MaoXianFinishData({
    $_missionId: run.id,
    $_isFinish: isFinish,
    $_progress: explored,
    $_leftEvent: eventsLeft,
    $_battleCount: run.beaten,
    $_getExp,
    $_costTime: outcome?.seconds ?? -1,
    $_itemInfoList: sumRewards([...run.gains, won]),
  });
  role.adventure.run = undefined;
  for (const key of itemsOf(role, Event.$_ITEM_KEY)) changeItem(server, role, key, { count: 0 });
  const sendResult = () => server.push(MaoXianFinishCMD, { $_data }, role);
  if (isFinish) {
    completeMission(server, role, row, explored, () => {
      sendPassed(server, role);
      sendResult();
    });
  } else sendResult();
  sendMission(server, role);
}
/** Adds up all rewards for the result window. Leaves out portal keys, because the player loses them at the end. */
function sumRewards(gains: readonly string[]) {
  const counts = new Map<number, number>();
  for (const { good, count } of gains.flatMap(gainsOf)) {
    if (good && good.id !== Event.$_ITEM_KEY) counts.set(good.id, (counts.get(good.id) ?? 0) + count);
  }
  return Array.from(counts, ([f_base_id, $_quantity]) => ({ f_base_id, $_quantity, $_attrs: [] }));
}
