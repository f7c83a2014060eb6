import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { Patch } from '../../../src/tasks/daily/DailyTaskConst';
import {
  DailyChengJiuInfoCMD,
  DailyChengJiuPointCMD,
  DailyChengJiuSingleCMD,
  DailyChengjiuStageCMD,
  DailyTaskInfoCMD,
  DailyTaskPointCMD,
  DailyTaskSingleCMD,
  DailyTaskStageCMD,
  WeeklyTaskInfoCMD,
  WeeklyTaskPointCMD,
  WeeklyTaskSingleCMD,
  WeeklyTaskStageCMD,
} from '../../../src/tasks/daily/messages';
import { AchievementInfo } from '../../../src/tasks/daily/records';
import { CLAIMED } from '../../../src/tasks/progress';
import { weekday } from '../../content/calendar';
import { type Claims, claim, mailUnclaimed } from '../../core/claims';
import { type Deeds, deedsAgo, onDeed, progressOf, todaysStart } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { isOpen, requireUnlock } from '../../core/gates';
import { refuse } from '../../core/notices';
import { rewardAndShow } from '../../core/values';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import {
  achievements,
  chainOf,
  chainStarts,
  dailyBoxes,
  dailyTasks,
  deedOf,
  effects,
  stages,
  weeklyBoxes,
  weeklyTasks,
} from './tables';

/** Progress of a role in the daily or weekly tasks. */
interface TaskProgress {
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
      day: TaskProgress;
      week: TaskProgress;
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

/** Unlock rule of the task panel. */
const DAILY_RULE = 17;
const lists = [
  {
    name: 'day' as const,
    rule: DAILY_RULE,
    tasks: dailyTasks,
    boxes: dailyBoxes,
    Info: DailyTaskInfoCMD,
    Points: DailyTaskPointCMD,
    Single: DailyTaskSingleCMD,
    Box: DailyTaskStageCMD,
  },
  {
    name: 'week' as const,
    rule: OpenCVO.$_WEEKLY_TASK,
    tasks: weeklyTasks,
    boxes: weeklyBoxes,
    Info: WeeklyTaskInfoCMD,
    Points: WeeklyTaskPointCMD,
    Single: WeeklyTaskSingleCMD,
    Box: WeeklyTaskStageCMD,
  },
];
type TaskRow = (typeof dailyTasks.rows)[number];
type Achievement = (typeof achievements.rows)[number];

export const dailyTaskServer: Feature = (server) => {
  const { answer, push, rolePart, eachDay, onEnter, onGrowTo } = server;
  const startList = (role: Role, since = todaysStart(role)): TaskProgress => ({
    level: role.values.f_level,
    since,
    points: 0,
    claimed: [],
    boxes: [],
  });
  const progress = (role: Role, { since, claimed }: TaskProgress, task: TaskRow) =>
    claimed.includes(task.id)
      ? CLAIMED
      : Math.min(Number(task.$_param), progressOf(role, deedOf(task.$_enumId), since));

  const isFinished = (role: Role, list: TaskProgress, task: TaskRow) =>
    progress(role, list, task) >= Number(task.$_param) && role.values.f_level >= task.$_openLevel;
  const gainsOf = (role: Role, { $_exp, $_exAward }: TaskRow) => {
    const base = effects.rows.find(({ $_level }) => $_level === role.dailyTasks.day.level)?.$_baseExp ?? 0;
    return [`exp,${$_exp * base}`, $_exAward].filter(Boolean).join('|');
  };
  const boxesOf = ({ level, points, boxes: claimed }: TaskProgress, boxes: typeof dailyBoxes): Claims => {
    const group = boxes.rows.findLast(({ $_level }) => $_level <= level)?.$_level;
    const rewards = boxes.rows
      .filter(({ $_level }) => $_level === group)
      .map(({ $_needPoint: id, $_award: gains }) => ({ id, gains, isReached: points >= id }));
    return { claimed, rewards };
  };

  const sendState = (role: Role, { name, tasks, Info, Points }: (typeof lists)[number]) => {
    const list = role.dailyTasks[name];
    const $_tasks = new Map(tasks.rows.map((task) => [task.id, progress(role, list, task)]));
    push(Info, { $_level: list.level, $_tasks, $_boxes: list.boxes }, role);
    push(Points, { $_points: list.points }, role);
  };

  rolePart('dailyTasks', () => ({
    day: {} as TaskProgress,
    week: {} as TaskProgress,
    weekNumber: 0,
    claimed: [],
    points: 0,
    stage: 1,
  }));
  server.eachRole((role) => {
    const part = role.dailyTasks;
    if (part.weekNumber) return;
    Object.assign(part, { day: startList(role), week: startList(role), weekNumber: server.weekOf() });
  });
  mailUnclaimed(server, '每周任务', (role) => {
    const { week, weekNumber } = role.dailyTasks;
    if (weekNumber === server.weekOf() || !isOpen(server, role, OpenCVO.$_WEEKLY_TASK)) return [];
    const finished = weeklyTasks.rows.filter((task) => isFinished(role, week, task));
    const rewards = finished.map((task) => ({ id: task.id, gains: gainsOf(role, task), isReached: true }));
    // The points of these tasks can open further boxes.
    week.points += finished.reduce((sum, task) => sum + task.$_point, 0);
    return [{ claimed: week.claimed, rewards }, boxesOf(week, weeklyBoxes)];
  });
  eachDay((role) => {
    const part = role.dailyTasks;
    part.day = startList(role);
    sendState(role, lists[0]);
    if (part.weekNumber === server.weekOf()) return;
    part.week = startList(role);
    part.weekNumber = server.weekOf();
    sendState(role, lists[1]);
  });
  onEnter((role) => {
    for (const list of lists) sendState(role, list);
    sendAchievements(role);
  });

  // Daily and weekly tasks

  onDeed(server, (role, deed) => {
    // While a role is being created, deeds are counted before this data exists.
    if (!role.dailyTasks?.weekNumber) return;
    for (const { name, tasks, Single } of lists) {
      const list = role.dailyTasks[name];
      for (const task of tasks.rows) {
        if (deedOf(task.$_enumId) !== deed || list.claimed.includes(task.id)) continue;
        push(Single, { id: task.id, $_progress: progress(role, list, task) }, role);
      }
    }
    for (const row of currentAchievements(role)) {
      if (deedOf(row.$_enumId) === deed && !isClaimed(role, row.id)) sendAchievement(role, row.id);
    }
  });

  requireUnlock(server, DAILY_RULE, DailyChengJiuSingleCMD, DailyChengjiuStageCMD);
  for (const { name, rule, tasks, boxes, Points, Single, Box } of lists) {
    requireUnlock(server, rule, Single, Box);
    answer(Single, (role, { $_taskId: id }) => {
      const list = role.dailyTasks[name];
      const task = tasks.rows.find((row) => row.id === id);
      if (!task) return;
      if (!isFinished(role, list, task)) {
        refuse(server, role, list.claimed.includes(id) ? Refusal.CLAIMED : Refusal.NOT_DONE);
        return { id, $_progress: progress(role, list, task) };
      }
      list.claimed.push(id);
      list.points += task.$_point;
      rewardAndShow(server, role, gainsOf(role, task));
      push(Points, { $_points: list.points }, role);
      return { id, $_progress: CLAIMED };
    });

    answer(Box, (role, { $_point }) => {
      const list = role.dailyTasks[name];
      return { $_result: claim(server, role, boxesOf(list, boxes), $_point), $_point };
    });
  }

  // Achievements

  const isClaimed = (role: Role, id: number) => role.dailyTasks.claimed.includes(id);
  const isReached = (role: Role, row: Achievement) => progressOf(role, deedOf(row.$_enumId)) >= Number(row.$_param);
  /**
   * Returns the first unclaimed achievement in the chain that contains this id. If all are claimed, returns the last.
   */
  const currentOfChain = (role: Role, id: number) => {
    const chain = chainOf(id);
    return chain.find((achievement) => !isClaimed(role, achievement.id)) ?? chain[chain.length - 1];
  };
  const currentAchievements = (role: Role) => chainStarts.map((start) => currentOfChain(role, start));
  const infoOf = (role: Role, id: number) => {
    const row = achievements.rows.find((achievement) => achievement.id === id);
    const $_value = row ? Math.min(Number(row.$_param), progressOf(role, deedOf(row.$_enumId))) : 0;
    return new AchievementInfo({ id, $_value, $_claimed: isClaimed(role, id) ? 1 : 0 });
  };
  const sendAchievement = (role: Role, id: number, $_operation: number = Patch.CHANGE) =>
    push(DailyChengJiuSingleCMD, { $_operation, $_info: infoOf(role, id) }, role);
  const sendPoints = (role: Role) =>
    push(DailyChengJiuPointCMD, { $_points: role.dailyTasks.points, $_stage: role.dailyTasks.stage }, role);
  const sendAchievements = (role: Role) => {
    push(DailyChengJiuInfoCMD, { $_all: currentAchievements(role).map(({ id }) => infoOf(role, id)) }, role);
    sendPoints(role);
  };

  answer(DailyChengJiuSingleCMD, (role, { $_type: id }) => {
    const row = achievements.rows.find((achievement) => achievement.id === id);
    if (!row) return;
    const isClaimable = currentAchievements(role).includes(row) && !isClaimed(role, id) && isReached(role, row);
    if (!isClaimable) {
      refuse(server, role, isClaimed(role, id) ? Refusal.CLAIMED : Refusal.NOT_DONE);
      return { $_operation: Patch.CHANGE, $_info: infoOf(role, id) };
    }
    role.dailyTasks.claimed.push(id);
    role.dailyTasks.points += row.$_point;
    rewardAndShow(server, role, row.$_exAward);
    const next = currentOfChain(role, id);
    if (next !== row) sendAchievement(role, next.id, Patch.ADD);
    sendPoints(role);
    // The client removes a claimed achievement from its list. The last achievement of a chain stays in the list.
    return { $_operation: next === row ? Patch.CHANGE : Patch.REMOVE, $_info: infoOf(role, id) };
  });
  answer(DailyChengjiuStageCMD, (role) => {
    const part = role.dailyTasks;
    const next = stages.rows.find((row) => row.$_allPoint > part.stage);
    if (!next) return { $_result: Refusal.CLAIMED };
    if (next.$_allPoint > part.points) return { $_result: Refusal.NOT_DONE };
    part.stage = next.$_allPoint;
    rewardAndShow(server, role, next.$_award);
    sendPoints(role);
    return { $_result: 0 };
  });

  // Test roles have played on the earlier days of this week. They can claim the last reached achievement of each chain.
  onGrowTo((role) => {
    const part = role.dailyTasks;
    part.day = startList(role);
    part.week = startList(role, deedsAgo(role, weekday(server) - 1));
    const reached = achievements.rows.filter((row) => isReached(role, row));
    part.claimed = reached.filter(({ id }) => reached.some((later) => later.id === id + 1)).map(({ id }) => id);
    part.points = part.claimed.length * achievements.rows[0].$_point;
    part.stage = stages.rows.findLast((row) => row.$_allPoint <= part.points - 100)?.$_allPoint ?? 1;
  });

  server.onCollect('claim', ({ ask }) => {
    for (const { id } of achievements.rows) ask(DailyChengJiuSingleCMD, { $_type: id });
    for (const _ of stages.rows) ask(DailyChengjiuStageCMD, {});
    for (const { id } of weeklyTasks.rows) ask(WeeklyTaskSingleCMD, { $_taskId: id });
    for (const { $_needPoint } of weeklyBoxes.rows) ask(WeeklyTaskStageCMD, { $_point: $_needPoint });
  });
  server.onCollect('startToday', ({ role }) => {
    role.dailyTasks.day.since = todaysStart(role);
  });
};
