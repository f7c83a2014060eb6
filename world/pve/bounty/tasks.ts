import { SjjlConst } from '../../../src/activity/bonuswindows/SjjlConst';
import { TequanConst } from '../../../src/charge/privileges/TequanConst';
import { ChargeLabel } from '../../../src/charge/purchase/ChargeConst';
import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { FULL_RATE } from '../../../src/core/config/rates';
import { meetsAll, needsOf } from '../../../src/pve/bounty/team';
import { costWithBonus } from '../../activity/bonuswindows/tables';
import { hasPrivilege } from '../../charge/privileges/server';
import { constantOf } from '../../charge/purchase/tables';
import { multiplyCounts } from '../../content/goods';
import { countDeed } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { hasRoomFor, rewardAndShow, spend } from '../../core/values';
import { findItem } from '../../items/stores/things';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { findTask, isUsedUp, sendBoard, sendHeroesAway, sendLevel, sendTask, type Task } from './boards';
import { freeHeroes } from './heroes';
import { borrow, giveBack, offersFor } from './lending';
import { levels, TEAM, taskOf } from './tables';

// Doing a task: the player sends heroes, waits or pays to finish it now, and claims the reward

/** Returns the duration of a task in seconds. */
export function durationOf({ task, isCut }: Task): number {
  const { $_time } = taskOf(task);
  return isCut
    ? Math.max(1, Math.ceil(($_time * (FULL_RATE - constantOf(ChargeLabel.BOUNTY_TIME_CUT))) / FULL_RATE))
    : $_time;
}
const endOf = (task: Task) => task.start + durationOf(task);
const isFinished = (server: GameServer, task: Task) => task.start > 0 && endOf(task) <= server.seconds;

/** Sends heroes on a task. Returns 0, or the reason why this is not possible. */
export function startTask(server: GameServer, role: Role, board: number, slot: number, ids: readonly number[]): number {
  const task = findTask(role, board, slot);
  if (!isOpen(server, role, OpenCVO.$_REWARD_TASK)) return Refusal.NOT_OPEN;
  if (!task || task.start) return Refusal.IMPOSSIBLE;
  const row = taskOf(task.task);
  if (isUsedUp(role, board)) return Refusal.ATTEMPTS;
  const own = freeHeroes(role, board).filter(({ id }) => ids.includes(id));
  const borrowed = board === TEAM ? offersFor(server, role).filter(({ id }) => ids.includes(id)) : [];
  const team = [...own, ...borrowed];
  // Another player may have borrowed the hero since the player chose him.
  const isGone = (id: number) => !findItem(role, id) && !borrowed.some((hero) => hero.id === id);
  if (board === TEAM && ids.some(isGone)) return Refusal.LATE;
  const isValid = new Set(ids).size === ids.length && team.length === ids.length && own.length <= row.$_count;
  if (!isValid || (board === TEAM && (!own.length || borrowed.length !== 1))) return Refusal.WRONG;
  if (!meetsAll(needsOf(row.$_condition), team)) return Refusal.NOT_DONE;
  const cost = costWithBonus(server, SjjlConst.$_ID_XUANSHANG, row.$_consume);
  if (!spend(server, role, `reward_coin,${cost}`)) return Refusal.ITEMS;
  const isCut = hasPrivilege(server, role, TequanConst.$_TYPE_XUANSHANG);
  Object.assign(task, { start: server.seconds, isCut, heroes: own.map(({ id }) => id) });
  for (const hero of borrowed) task.helper = borrow(server, hero, task.task, endOf(task));
  sendHeroesAway(server, role, board);
  sendTask(server, role, board, task);
  return 0;
}

/** Finishes a running task now, for a price that falls with the remaining time. Returns 0, or why this is impossible. */
export function finishNow(server: GameServer, role: Role, board: number, slot: number): number {
  const task = findTask(role, board, slot);
  if (!task || task.start <= 0 || isFinished(server, task)) return Refusal.IMPOSSIBLE;
  const [currency, fullPrice] = taskOf(task.task).$_quickConsume.split(',');
  const cost = Math.floor((Number(fullPrice) * (endOf(task) - server.seconds)) / durationOf(task));
  if (!spend(server, role, `${currency},${cost}`)) return Refusal.DIAMONDS;
  task.start = server.seconds - durationOf(task);
  if (task.helper) giveBack(server, task.helper);
  sendTask(server, role, board, task);
  return 0;
}

// Rewards

/** Returns the tasks of a board whose rewards the player can claim. */
export const finishedTasks = (server: GameServer, { bounty }: Role, board: number): Task[] =>
  bounty.boards[board]?.filter((task) => isFinished(server, task)) ?? [];
/** Gives the reward of a task. Returns 0, or the reason why this is not possible. */
export function claimTask(server: GameServer, role: Role, board: number, slot: number): number {
  const task = findTask(role, board, slot);
  if (!task || task.start < 0) return Refusal.CLAIMED;
  return isFinished(server, task) ? claimTasks(server, role, board, [task]) : Refusal.NOT_DONE;
}
/** Gives the rewards of finished tasks. Returns 0, or the reason why this is not possible. */
export function claimTasks(server: GameServer, role: Role, board: number, finished: readonly Task[]): number {
  if (!finished.length) return Refusal.NOT_DONE;
  const { bounty } = role;
  const gains = finished.map(rewardOf).join('|');
  if (!hasRoomFor(role, gains)) return Refusal.FULL;
  // The client counts all claimed tasks on the board towards today's limit. So remove tasks from earlier days.
  const old = finished.filter(({ start }) => server.dayOf(start) < server.dayOf());
  for (const task of finished) Object.assign(task, { start: -1, heroes: [] });
  bounty.boards[board] = bounty.boards[board].filter((task) => !old.includes(task));
  rewardAndShow(server, role, gains);
  countDeed(server, role, 'bounty', finished.length);
  countTowardsNextLevel(role, board, finished);
  sendLevel(server, role);
  sendHeroesAway(server, role, board);
  for (const task of finished) sendTask(server, role, board, task);
  if (old.length) sendBoard(server, role, board);
  return 0;
}
function rewardOf({ task, isCut }: Task): string {
  const factor = isCut ? 1 + constantOf(ChargeLabel.BOUNTY_EXTRA_REWARDS) / FULL_RATE : 1;
  return multiplyCounts(taskOf(task).$_award, factor);
}
function countTowardsNextLevel({ bounty }: Role, board: number, finished: readonly Task[]): void {
  const next = levels.rows[bounty.level];
  if (!next) return;
  /** Minimum quality and number of the tasks that the next level requires, by board. */
  const required = [next.$_personValue, next.$_teamValue].map((text) => text.split(',').map(Number));
  const [minQuality] = required[board - 1];
  bounty.done[board - 1] += finished.filter(({ task }) => taskOf(task).$_quality >= minQuality).length;
  if (required.every(([, count], i) => bounty.done[i] >= count))
    Object.assign(bounty, { level: bounty.level + 1, done: [0, 0] });
}
