import { OpenCVO } from '../../../src/core/config/OpenCVO';
import {
  DailyTaskInfoCMD,
  DailyTaskPointCMD,
  DailyTaskSingleCMD,
  DailyTaskStageCMD,
  WeeklyTaskInfoCMD,
  WeeklyTaskPointCMD,
  WeeklyTaskSingleCMD,
  WeeklyTaskStageCMD,
} from '../../../src/tasks/daily/messages';
import { CLAIMED } from '../../../src/tasks/progress';
import type { Deed } from '../../content/deeds';
import type { Claims } from '../../core/claims';
import { type Deeds, progressOf, todaysStart } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { rewardAndShow } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { dailyBoxes, dailyTasks, deedOf, effects, weeklyBoxes, weeklyTasks } from './tables';

// The daily and the weekly tasks. Finished tasks bring points, and the points open boxes

/** Progress of a role in the daily or weekly tasks. */
interface ListProgress {
  /** Role level when the day or week began for the role. */
  level: number;
  /** All deeds of the role before the day or week. They do not count. */
  since: Deeds;
  points: number;
  /** Ids of the claimed tasks. */
  claimed: number[];
  /** Claimed boxes, each given by the number of points that opens it. */
  boxes: number[];
}
declare module '../../server/World' {
  interface Role {
    dailyTasks: {
      day: ListProgress;
      week: ListProgress;
      /** Number of the week to which the weekly tasks belong. */
      weekNumber: number;
      /** Ids of the achievements that have been claimed. */
      claimed: number[];
      /** Achievement points. */
      points: number;
      /** The last claimed stage of the achievements, given by the number of points that opens it. */
      stage: number;
    };
  }
}
export const noProgress = (): ListProgress => ({ level: 1, since: {}, points: 0, claimed: [], boxes: [] });
/** Returns the progress at the start of a day or week. */
export const newProgress = (role: Role, since = todaysStart(role)): ListProgress => ({
  ...noProgress(),
  level: role.values.f_level,
  since,
});

const dailyList = {
  name: 'day',
  rule: OpenCVO.DAILY_TASKS,
  tasks: dailyTasks,
  boxes: dailyBoxes,
  Info: DailyTaskInfoCMD,
  Points: DailyTaskPointCMD,
  Single: DailyTaskSingleCMD,
  Box: DailyTaskStageCMD,
} as const;
const weeklyList = {
  name: 'week',
  rule: OpenCVO.$_WEEKLY_TASK,
  tasks: weeklyTasks,
  boxes: weeklyBoxes,
  Info: WeeklyTaskInfoCMD,
  Points: WeeklyTaskPointCMD,
  Single: WeeklyTaskSingleCMD,
  Box: WeeklyTaskStageCMD,
} as const;
export const taskLists = [dailyList, weeklyList];
type TaskList = (typeof taskLists)[number];
type Task = (typeof dailyTasks.rows)[number];

/** Returns how much of a task the role has done, or `CLAIMED`. */
export function taskProgress(role: Role, { name }: TaskList, task: Task): number {
  const { since, claimed } = role.dailyTasks[name];
  if (claimed.includes(task.id)) return CLAIMED;
  return Math.min(Number(task.$_param), progressOf(role, deedOf(task.$_enumId), since));
}
const isFinished = (role: Role, list: TaskList, task: Task) =>
  taskProgress(role, list, task) >= Number(task.$_param) && role.values.f_level >= task.$_openLevel;
function gainsOf(role: Role, { $_exp, $_exAward }: Task): string {
  const base = effects.rows.find(({ $_level }) => $_level === role.dailyTasks.day.level)?.$_baseExp ?? 0;
  return [`exp,${$_exp * base}`, $_exAward].filter(Boolean).join('|');
}
/** Claims a finished task. Returns 0, or the reason why this is not possible. */
export function claimTask(server: GameServer, role: Role, list: TaskList, task: Task): number {
  const progress = role.dailyTasks[list.name];
  if (!isFinished(role, list, task)) return progress.claimed.includes(task.id) ? Refusal.CLAIMED : Refusal.NOT_DONE;
  progress.claimed.push(task.id);
  progress.points += task.$_point;
  rewardAndShow(server, role, gainsOf(role, task));
  server.push(list.Points, { $_points: progress.points }, role);
  return 0;
}
/** Returns the boxes for the level that the role had when the day or week began. */
export function boxesOf(role: Role, { name, boxes }: TaskList): Claims {
  const { level, points, boxes: claimed } = role.dailyTasks[name];
  const group = boxes.rows.findLast(({ $_level }) => $_level <= level)?.$_level;
  const rewards = boxes.rows
    .filter(({ $_level }) => $_level === group)
    .map(({ $_needPoint: id, $_award: gains }) => ({ id, gains, isReached: points >= id }));
  return { claimed, rewards };
}

export function sendList({ push }: GameServer, role: Role, list: TaskList): void {
  const { level, points, boxes } = role.dailyTasks[list.name];
  const $_tasks = new Map(list.tasks.rows.map((task) => [task.id, taskProgress(role, list, task)]));
  push(list.Info, { $_level: level, $_tasks, $_boxes: boxes }, role);
  push(list.Points, { $_points: points }, role);
}
/** Sends the progress of the tasks that ask for a deed. */
export function sendTasksWith(server: GameServer, role: Role, deed: Deed): void {
  for (const list of taskLists) {
    for (const task of list.tasks.rows) {
      if (deedOf(task.$_enumId) !== deed || role.dailyTasks[list.name].claimed.includes(task.id)) continue;
      server.push(list.Single, { id: task.id, $_progress: taskProgress(role, list, task) }, role);
    }
  }
}

// New days and weeks

/** Called when a new day begins for the role. Starts the daily tasks again, and in a new week also the weekly ones. */
export function startDay(server: GameServer, role: Role): void {
  const own = role.dailyTasks;
  own.day = newProgress(role);
  sendList(server, role, dailyList);
  if (own.weekNumber === server.weekOf()) return;
  own.week = newProgress(role);
  own.weekNumber = server.weekOf();
  sendList(server, role, weeklyList);
}
/**
 * If the role's last week is over, adds the points of the finished tasks that he has not claimed. Returns his unclaimed
 * rewards.
 */
export function closeLastWeek(server: GameServer, role: Role): Claims[] {
  const { week, weekNumber } = role.dailyTasks;
  if (weekNumber === server.weekOf() || !isOpen(server, role, weeklyList.rule)) return [];
  const finished = weeklyTasks.rows.filter((task) => isFinished(role, weeklyList, task));
  const rewards = finished.map((task) => ({ id: task.id, gains: gainsOf(role, task), isReached: true }));
  // The points of these tasks can open further boxes.
  week.points += finished.reduce((sum, task) => sum + task.$_point, 0);
  return [{ claimed: week.claimed, rewards }, boxesOf(role, weeklyList)];
}
