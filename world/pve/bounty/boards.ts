import { OpenCVO } from '../../../src/core/config/OpenCVO';
import {
  RewardTaskFreeCMD,
  RewardTaskInfoCMD,
  RewardTaskLevelCMD,
  RewardTaskRefreshCMD,
  RewardTaskState,
  RewardTaskWorkingCMD,
} from '../../../src/pve/bounty/messages';
import { BOARDS, MAX_STARTED } from '../../../src/pve/bounty/RewardTaskConst';
import { type Candidate, needsOf } from '../../../src/pve/bounty/team';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { spend } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { freeHeroes, heroesAway, teamFor } from './heroes';
import { type Helper, type Lent, sendLent } from './lending';
import { bandAt, bandOf, levels, PERSON, type TaskRow, TEAM, tasks } from './tables';

// The boards on which a player finds his tasks: one for his own heroes, and one for teams with a lent hero

/** A task on a board of a role. */
export interface Task {
  /** Number of the task on the board. */
  slot: number;
  /** Id of the row in the task table. */
  task: number;
  /** When the task began, in server seconds. 0 if it has not begun, -1 if the player has claimed its reward. */
  start: number;
  /** True if the task began with the bounty privilege, which shortens tasks and increases their rewards. */
  isCut: boolean;
  /** Ids of the player's heroes who do the task. */
  heroes: number[];
  helper?: Helper;
}
declare module '../../server/World' {
  interface Role {
    bounty: {
      /** Bounty level. */
      level: number;
      /** Number of tasks that the player has done towards the next level, by board. */
      done: number[];
      /** Free refreshes that are left today, by board. */
      free: number[];
      boards: Record<number, Task[]>;
      lent: Lent[];
      /** Whether the boards are unlocked. */
      isBegun: boolean;
    };
  }
}

/** Number of tasks that a board offers at a time. */
const TASKS_OFFERED: Readonly<Record<number, number>> = { [PERSON]: 6, [TEAM]: 3 };
/** Free refreshes each day, by board. */
const FREE_REFRESHES = [2, 1];
const REFRESH_ITEM = 'item,40000067,1';
const REFRESH_PRICE = 'gold,30';
/**
 * The offered tasks are drawn from a pool. Up to this many tasks in the pool require a particular hero, whom the
 * player has.
 */
const CARD_TASKS = 5;

export const newBounty = (): Role['bounty'] => ({
  level: 1,
  done: [0, 0],
  free: [...FREE_REFRESHES],
  boards: { [PERSON]: [], [TEAM]: [] },
  lent: [],
  isBegun: false,
});
export const isBoard = (board: number) => board === PERSON || board === TEAM;
export const findTask = ({ bounty }: Role, board: number, slot: number): Task | undefined =>
  bounty.boards[board]?.find((task) => task.slot === slot);
/** Returns whether the player has begun as many tasks of a board as he can do in a day. */
export const isUsedUp = ({ bounty }: Role, board: number) =>
  bounty.boards[board].filter(({ start }) => start).length >= MAX_STARTED[board];

// Offered tasks

/** Replaces the tasks that have not begun. Most of the new ones can be done with the player's current heroes. */
export function offerTasks(server: GameServer, role: Role, board: number): void {
  const { boards } = role.bounty;
  const kept = boards[board].filter(({ start }) => start);
  const heroes = freeHeroes(role, board);
  const pool = poolFor(server, role, board, heroes);
  const canDo = (row: TaskRow) => board === TEAM || !!teamFor(row, heroes);
  const offered: Task[] = [];
  for (let slot = 1; offered.length < TASKS_OFFERED[board] && pool.length; slot++) {
    if (kept.some((task) => task.slot === slot)) continue;
    let index = Math.floor(server.random() * pool.length);
    // If the player cannot do this task, draw another one, at most three times.
    for (let i = 0; i < 3 && !canDo(pool[index]); i++) index = Math.floor(server.random() * pool.length);
    const [{ id }] = pool.splice(index, 1);
    offered.push({ slot, task: id, start: 0, isCut: false, heroes: [] });
  }
  boards[board] = [...kept, ...offered];
}
/** Returns the tasks that a board can offer to a player with this level, bounty level and these free heroes. */
function poolFor(server: GameServer, role: Role, board: number, heroes: readonly Candidate[]): TaskRow[] {
  const qualities = levels.rows[role.bounty.level - 1].$_qualityList.split(',').map(Number);
  const band = bandAt(role.values.f_level);
  const suitable = tasks.rows.filter((row) => bandOf(row.id) === band && qualities.includes(row.$_quality));
  /** Returns the card that a task requires, 0 if it requires none. */
  const requiredCard = ({ $_condition }: TaskRow) =>
    needsOf($_condition).find(({ kind }) => kind === 'card')?.value ?? 0;
  const pool = suitable.filter((row) => row.$_type === board && !requiredCard(row));
  if (board === TEAM) return pool;
  const cards = new Set(heroes.map(({ card }) => card));
  const cardTasks = suitable.filter((row) => cards.has(requiredCard(row)));
  for (let i = 0; i < CARD_TASKS && cardTasks.length; i++)
    pool.push(...cardTasks.splice(Math.floor(server.random() * cardTasks.length), 1));
  return pool;
}

export function unlockBoards(server: GameServer, role: Role): void {
  role.bounty.isBegun = true;
  for (const board of BOARDS) offerTasks(server, role, board);
}
/** Called when a new day begins. Keeps only tasks that are running or whose reward the player has not claimed. */
export function startDay(server: GameServer, role: Role): void {
  const { bounty } = role;
  bounty.free = [...FREE_REFRESHES];
  if (!bounty.isBegun) return;
  for (const board of BOARDS) {
    bounty.boards[board] = bounty.boards[board].filter(({ start }) => start > 0);
    offerTasks(server, role, board);
  }
  sendState(server, role);
}
/**
 * Replaces the offered tasks at the player's request. Some refreshes are free, the others cost an item or diamonds.
 * Returns 0, or the reason why this is not possible.
 */
export function refresh(server: GameServer, role: Role, board: number): number {
  const { free } = role.bounty;
  if (!isOpen(server, role, OpenCVO.$_REWARD_TASK)) return Refusal.NOT_OPEN;
  if (isUsedUp(role, board)) return Refusal.ATTEMPTS;
  if (free[board - 1] > 0) free[board - 1]--;
  else if (!spend(server, role, REFRESH_ITEM) && !spend(server, role, REFRESH_PRICE)) return Refusal.DIAMONDS;
  offerTasks(server, role, board);
  sendFreeRefreshes(server, role);
  return 0;
}

// Messages to the client

export function sendBoard(server: GameServer, role: Role, board: number): void {
  // Tasks that have begun come first.
  const order = ({ start }: Task) => (start > 0 ? 0 : 1);
  const $_tasks = [...role.bounty.boards[board]]
    .sort((a, b) => order(a) - order(b))
    .map(
      ({ slot, task, start, isCut }) =>
        new RewardTaskState({ $_slot: slot, $_task: task, $_start: start, $_isCut: isCut }),
    );
  server.push(RewardTaskRefreshCMD, { type: board, $_tasks }, role);
}
export function sendTask(
  server: GameServer,
  role: Role,
  board: number,
  { slot, start, isCut }: Pick<Task, 'slot' | 'start' | 'isCut'>,
): void {
  server.push(RewardTaskInfoCMD, { $_type: board, $_serverIndex: slot, $_start: start, $_isCut: isCut }, role);
}
export function sendHeroesAway(server: GameServer, role: Role, board: number): void {
  server.push(RewardTaskWorkingCMD, { $_type: board, $_heroIdList: heroesAway(role, board) }, role);
}
function sendFreeRefreshes(server: GameServer, role: Role): void {
  const [$_person, $_team] = role.bounty.free;
  server.push(RewardTaskFreeCMD, { $_person, $_team }, role);
}
export function sendLevel(server: GameServer, role: Role): void {
  const { level: $_level, done } = role.bounty;
  const [$_personCnt, $_teamCnt] = done;
  server.push(RewardTaskLevelCMD, { $_level, $_personCnt, $_teamCnt }, role);
}
export function sendState(server: GameServer, role: Role): void {
  sendLevel(server, role);
  sendFreeRefreshes(server, role);
  sendLent(server, role);
  for (const board of BOARDS) {
    sendHeroesAway(server, role, board);
    sendBoard(server, role, board);
  }
}
