import { AttrType } from '../../../src/hero/attributes/AttrType';
import { ShopMxwfCMD } from '../../../src/items/shop/messages';
import { CELLS, MaoXianConst as Event } from '../../../src/pve/adventure/MaoXianConst';
import {
  MaoXianConsumeLimitCMD,
  MaoXianEnemyCMD,
  MaoXianEnterCMD,
  MaoXianFinishCMD,
  MaoXianHeroCMD,
  MaoXianHeroHPCMD,
  MaoXianInitCMD,
  MaoXianItemReturnCMD,
  MaoXianLevelCMD,
  MaoXianProgressCMD,
  MaoXianSearchCMD,
  MaoXianTaskInfoCMD,
} from '../../../src/pve/adventure/messages';
import { MaoXianEventInfo, MaoXianFinishData } from '../../../src/pve/adventure/records';
import { gainsOf } from '../../content/goods';
import { countDeed } from '../../core/deeds';
import { defineNotice, NoticeAt, notice } from '../../core/notices';
import { lineup, player } from '../../core/players';
import { reward } from '../../core/values';
import { changeItem, itemsOf } from '../../items/stores/things';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { ENTRANCE, FIGHTS, isTask, makePages, neighbours } from './boards';
import { BOSS_GROUP, GROUPS_PER_MISSION, groups, kinds, levels, type Mission, missions } from './tables';

interface Explorer {
  id: number;
  card: number;
  attrs: [id: number, value: number][];
  hp: number;
  most: number;
}
/** A running mission. */
export interface Run {
  id: number;
  /** Number of the current board, 1-based. */
  page: number;
  /** Cell of the explorer. */
  at: number;
  /** Events on the cells of all boards, and the open cells of the current one. */
  pages: number[][];
  open: number[];
  /** Number of cells opened on earlier boards. */
  opened: number;
  // For the current board, by cell: the group of monsters, and the remaining HP of those that have fought
  groups: Record<number, number>;
  enemies: Record<number, Record<number, number>>;
  team: Explorer[];
  /** Progress of the task. */
  task: number;
  beaten: number;
  /** Goods that the player can buy from merchants. */
  shop: number[];
  /** The last victory. Kept because the client reports it again if the response was lost. */
  won?: { cell: number; gains: string; isToldAgain?: boolean };
  /** All rewards so far. */
  gains: string[];
  /** Explored percentage of a board without cells to open. */
  search?: number;
}

declare module '../../server/World' {
  interface Role {
    adventure: {
      level: number;
      exp: number;
      /** Explored percentage of each finished mission. */
      passed: Record<number, number>;
      run?: Run;
    };
  }
}

/** Maximum number of heroes that can receive potions at once. */
export const MAX_POTIONS = 3;

export const rowOf = (id: number): Mission | undefined => missions.rows.find((row) => row.id === id);
const firstOf = (level: number) => kinds.length * (level - 1) + 1;
/** Returns the mission after the last finished one. */
export const nextMissionOf = ({ adventure: { passed, level } }: Role): number =>
  Math.max(firstOf(level), ...Object.keys(passed).map((id) => Number(id) + 1));

/** Callbacks of a mission type that does not use the board of cells. */
interface Board {
  /** Called when the mission begins. */
  begin?(role: Role, run: Run): void;
  /** Called when the mission begins and when the player returns to it. Sends its state to the client. */
  tell(role: Role, run: Run): void;
  /** Called when the mission ends or the player gives up. Returns whether it was finished, and its duration. */
  end?(role: Role, run: Run): { isFinish: boolean; seconds?: number };
}
const boards = new Map<number, Board>();
/** Registers the callbacks of a mission type: registerBoard(MaoXianConst.$_TYPE_CARD, { begin, tell, end }); */
export const registerBoard = (type: number, board: Board): void => void boards.set(type, board);

// State that the client receives

/**
 * Returns the event that the client sees on a cell. Closed cells can be opened if they are next to an open, empty one.
 */
export function eventAt({ pages, page, open }: Run, cell: number): number {
  const events = pages[page - 1];
  if (!events) return Event.$_CAN_NOT_OPEN;
  if (open.includes(cell)) return events[cell];
  const isNear = neighbours(cell).some((one) => open.includes(one) && events[one] === Event.$_WALK);
  return isNear ? Event.$_CAN_OPEN : Event.$_CAN_NOT_OPEN;
}
const cellsOf = (run: Run): number[] =>
  run.pages.length ? Array.from({ length: CELLS }, (_, cell) => eventAt(run, cell)) : [];

export const passedOf = (role: Role) => ({
  $_passed: Object.entries(role.adventure.passed).map(([id, percent]): [number, number] => [Number(id), percent]),
});
export function sendLevel({ push }: GameServer, role: Role): void {
  const { level, exp } = role.adventure;
  push(MaoXianLevelCMD, { $_level: level, exp }, role);
  push(MaoXianEnterCMD, passedOf(role), role);
}
export function sendBoard({ push }: GameServer, role: Role): void {
  const { run } = role.adventure;
  const $_events = run ? cellsOf(run).map(($_eventId, $_gridId) => new MaoXianEventInfo({ $_gridId, $_eventId })) : [];
  const { at: $_currentIndex, id: $_missionId, page: $_page } = run ?? { at: -1, id: 0, page: 0 };
  push(MaoXianInitCMD, { $_currentIndex, $_time: 0, $_missionId, $_page, $_events }, role);
}
export const teamHp = ({ team }: Run) => ({
  $_heroes: team.map(({ id, hp, most }) => ({ id, hp, $_hpMax: most })),
});
export function sendTeam({ push }: GameServer, role: Role): void {
  const { run } = role.adventure;
  const team = run?.team ?? [];
  push(MaoXianHeroCMD, { $_heroes: team.map(({ id, card, attrs }) => ({ id, $_card: card, $_attrs: attrs })) }, role);
  if (run) push(MaoXianHeroHPCMD, teamHp(run), role);
}
export const enemiesOf = ({ groups, enemies }: Run) => ({
  $_cells: Object.entries(groups).map(([cell, $_group]) => ({
    $_gridId: Number(cell),
    $_group,
    $_hp: Object.entries(enemies[Number(cell)] ?? {}).map(([card, hp]): [number, number] => [Number(card), hp]),
  })),
});
const exploredOf = ({ search, opened, open, pages }: Run): number =>
  search ?? Math.floor((100 * (opened + open.length)) / (CELLS * pages.length));
/** Sends the progress of the task, the explored percentage and the number of monsters. */
export function sendProgress({ push }: GameServer, role: Role): void {
  const { run } = role.adventure;
  if (!run) return;
  const [$_taskType] = (rowOf(run.id)?.$_taskInfo ?? '').split(',').map(Number);
  const left = run.pages
    .slice(run.page - 1)
    .flat()
    .filter((event) => FIGHTS.includes(event)).length;
  push(MaoXianTaskInfoCMD, { $_taskType, $_taskProgress: run.task }, role);
  push(MaoXianSearchCMD, { $_search: exploredOf(run) }, role);
  push(MaoXianProgressCMD, { $_curProgress: run.beaten, $_allProgress: run.beaten + left }, role);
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
  if (run) boards.get(rowOf(run.id)?.$_type ?? 0)?.tell(role, run);
}

// Team

/**
 * Returns the heroes of the line-up with their current attributes. The HP of heroes in `before` keeps its ratio to the
 * maximum.
 */
export function teamOf(server: GameServer, role: Role, before: readonly Explorer[] = []): Explorer[] {
  const one = player(server, role, role.id);
  return (one ? lineup(server, one) : []).map(({ $_heroId: id, $_heroBase: card, $_attrs: attrs }) => {
    const most = attrs.find(([attr]) => attr === AttrType.$_hp_Max)?.[1] ?? 1;
    const old = before.find((hero) => hero.id === id);
    const hp = old ? old.hp && Math.max(1, Math.round((old.hp * most) / old.most)) : most;
    return { id, card, attrs, hp, most };
  });
}
/** Updates the team when the heroes have become stronger. Heroes that have left the line-up stay unchanged. */
export function strengthenTeam(server: GameServer, role: Role): void {
  const { run } = role.adventure;
  if (!run) return;
  const now = teamOf(server, role, run.team);
  const team = run.team.map((hero) => now.find(({ id }) => id === hero.id) ?? hero);
  if (JSON.stringify(team) === JSON.stringify(run.team)) return;
  run.team = team;
  sendTeam(server, role);
}

// Course of a mission

export function startMission(server: GameServer, role: Role, row: Mission): void {
  const run: Run = {
    id: row.id,
    page: 0,
    at: ENTRANCE,
    pages: makePages(row.$_type, server.random),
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
  if (run.pages.length) turnPage(server, run);
  else Object.assign(run, { page: 1, at: -1 });
  boards.get(row.$_type)?.begin?.(role, run);
  countDeed(server, role, 'adventure');
  sendMission(server, role);
}
export function turnPage(server: GameServer, run: Run): void {
  run.opened += run.open.length;
  Object.assign(run, { page: run.page + 1, at: ENTRANCE, open: [ENTRANCE], groups: {}, enemies: {} });
  const isBoss = rowOf(run.id)?.$_type === Event.$_TYPE_BOSS && run.page === run.pages.length;
  const first = 1 + ((run.id - 1) % kinds.length);
  for (const [cell, event] of run.pages[run.page - 1].entries()) {
    // For other fights, the client chooses the monsters.
    if (event === Event.$_FIGHT)
      run.groups[cell] = isBoss ? BOSS_GROUP : first + Math.floor(server.random() * GROUPS_PER_MISSION);
  }
}
export const groupOf = (level: number, group: number) =>
  groups.rows.find((row) => row.$_diff === level && row.$_group === group);

/** Gives the player a reward from a cell. The client shows the items flying into the bag. */
export function giveFoundItems(server: GameServer, role: Role, cell: number, gains: string): void {
  reward(server, role, gains);
  role.adventure.run?.gains.push(gains);
  const all = gainsOf(gains);
  const $_items = all.flatMap(({ good }) => good?.id ?? []);
  server.push(MaoXianItemReturnCMD, { $_gridId: cell, $_items }, role);
  // The client only names the first item and no amounts, so send a notice with all amounts.
  const amounts = all.flatMap(({ good, count }) => (good && count > 1 ? `${good.name}+${count}` : []));
  if (amounts.length) notice(server, found, [amounts.join('，')], role);
}
const found = defineNotice({ id: 2301, at: NoticeAt.PASSING, text: '{0}' });

/** Ends the mission. `reached` is whether the player has reached its end. */
export function finishMission(server: GameServer, role: Role, reached: boolean): void {
  const { run } = role.adventure;
  const row = run && rowOf(run.id);
  if (!row) return;
  const board = boards.get(row.$_type)?.end?.(role, run);
  const isFinish = board?.isFinish ?? reached;
  const isTaskDone = run.task >= Number(row.$_taskInfo.split(',')[1]);
  const needsAll = row.$_type === Event.$_TYPE_MONSTER || row.$_type === Event.$_TYPE_BOSS;
  const explored = isFinish && needsAll ? 100 : exploredOf(run);
  const won = [isFinish && row.$_award, isFinish && isTaskDone && row.$_taskAward].filter(Boolean).join('|');
  reward(server, role, won);
  const $_getExp = isFinish ? row.$_mxExp : 0;
  const left = run.pages
    .slice(run.page - 1)
    .flat()
    .filter(isTask).length;
  const $_data = new MaoXianFinishData({
    $_missionId: run.id,
    $_isFinish: isFinish,
    $_progress: explored,
    $_leftEvent: left,
    $_battleCount: run.beaten,
    $_getExp,
    $_costTime: board?.seconds ?? -1,
    $_itemInfoList: sumRewards([...run.gains, won]),
  });
  role.adventure.run = undefined;
  for (const key of itemsOf(role, Event.$_ITEM_KEY)) changeItem(server, role, key, { count: 0 });
  const sendResult = () => server.push(MaoXianFinishCMD, { $_data }, role);
  if (isFinish) completeMission(server, role, row, explored, sendResult);
  else sendResult();
  sendMission(server, role);
}
/** Sums up the rewards for the result. Portal keys are left out, because they are lost at the end. */
function sumRewards(gains: readonly string[]) {
  const counts = new Map<number, number>();
  for (const { good, count } of gains.flatMap(gainsOf)) {
    if (good && good.id !== Event.$_ITEM_KEY) counts.set(good.id, (counts.get(good.id) ?? 0) + count);
  }
  return Array.from(counts, ([f_base_id, $_quantity]) => ({ f_base_id, $_quantity, $_attrs: [] }));
}
/**
 * Adds the exp of a finished mission. The level rises if the exp is sufficient and the last mission of the level is
 * finished. `tell` sends the result and is called before the level rises.
 */
export function completeMission(server: GameServer, role: Role, row: Mission, explored: number, tell = () => {}): void {
  const { adventure } = role;
  const { passed } = adventure;
  passed[row.id] = Math.max(passed[row.id] ?? 0, explored);
  adventure.exp += row.$_mxExp;
  sendLevel(server, role);
  tell();
  const need = levels.rows[adventure.level - 1].$_need;
  if (adventure.exp >= need && passed[firstOf(adventure.level + 1) - 1] !== undefined && levels.rows[adventure.level]) {
    adventure.exp -= need;
    adventure.level++;
    sendLevel(server, role);
  }
}
