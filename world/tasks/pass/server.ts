import { OpenCVO } from '../../../src/core/config/OpenCVO';
import {
  BraveBuyLvCMD,
  BraveBuyVIPCMD,
  BraveCMD,
  BraveGetRewardCMD,
  BraveGetTaskCMD,
} from '../../../src/tasks/pass/messages';
import { BraveTaskData } from '../../../src/tasks/pass/records';
import { CLAIMED } from '../../../src/tasks/progress';
import { weekday } from '../../content/calendar';
import { mailUnclaimed, passClaims } from '../../core/claims';
import { type Deeds, deedsAgo, onDeed, progressOf, todaysStart } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { isOpen, requireUnlock } from '../../core/gates';
import { refuse } from '../../core/notices';
import { PayKind, registerOffers } from '../../core/payments';
import { rewardAndShow, spend } from '../../core/values';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { deedOf } from '../daily/tables';
import { LAST_LEVEL, levels, offer, settings, TaskType, tasks } from './tables';

declare module '../../server/World' {
  interface Role {
    pass: {
      /** Number of the month, counted from the year 0. */
      season: number;
      /** Number of the week to which the weekly tasks belong. */
      week: number;
      /** Role level when the season began. */
      level: number;
      exp: number;
      isPaid: boolean;
      /** The role's deeds before the tasks began, by type of task. Only later deeds count for the tasks. */
      since: Record<number, Deeds>;
      /** Ids of the claimed tasks. */
      claimed: number[];
      /** The claimed rewards of each level, see `Mark`. */
      marks: Record<number, number>;
    };
  }
}

/** Which rewards of a level the role has claimed. */
const Mark = { NOTHING: 0, FREE: 1, ALL: 2 } as const;
type TaskRow = (typeof tasks.rows)[number];

const levelsOf = ({ pass }: Role) => {
  const group = levels.rows.findLast((row) => row.$_personLv <= pass.level)?.$_personLv;
  return levels.rows.filter((row) => row.$_personLv === group);
};
const taskData = (role: Role, { id, $_taskType, $_descId }: TaskRow) => {
  const { claimed, since } = role.pass;
  const $_progress = claimed.includes(id) ? CLAIMED : progressOf(role, deedOf($_descId), since[$_taskType]);
  return new BraveTaskData({ id, $_progress });
};
/** Claims the experience of a task. Returns false if the task is not finished or has already been claimed. */
function completeTask(role: Role, task: TaskRow): boolean {
  if (taskData(role, task).$_progress < Number(task.f_taskParam2)) return false;
  role.pass.claimed.push(task.id);
  role.pass.exp += task.$_rewardExp;
  return true;
}
const sendState = (server: GameServer, role: Role) => {
  const { level, isPaid, exp, marks } = role.pass;
  const $_marks = new Map(Object.entries(marks).map(([lv, mark]) => [Number(lv), mark]));
  const $_tasks = tasks.rows.map((task) => taskData(role, task));
  server.push(BraveCMD, { $_level: level, $_isVIP: isPaid, $_exp: exp, $_tasks, $_marks }, role);
};

/** Gives a role the paid track with its immediate rewards. */
export function givePaidTrack(server: GameServer, role: Role): void {
  if (role.pass.isPaid) return;
  role.pass.isPaid = true;
  const [{ $_reward }] = offer.rows;
  rewardAndShow(server, role, $_reward);
  server.push(BraveBuyVIPCMD, {}, role);
}

export const passServer: Feature = (server) => {
  const { answer, push, rolePart, firstDay, eachDay, onEnter, onGrowTo } = server;
  /** Returns the day of the month (1-based) and the number of days in the month. */
  const monthProgress = () => {
    const today = new Date(1000 * server.seconds);
    const length = new Date(today.getFullYear(), today.getMonth() + 1, 0).getDate();
    return { day: today.getDate(), length };
  };
  /**
   * Returns the part of the week or month that a role misses, from 0 to 1: the days before its tasks began. Weekly
   * tasks end with the month at the latest, so the days of the next month also count as missed. `daysAgo` is the number
   * of days since the tasks began.
   */
  const missingPart = (type: number, daysAgo: number) => {
    if (type === TaskType.DAY) return 0;
    const { day, length } = monthProgress();
    const leftInMonth = length - day + 1;
    if (type === TaskType.MONTH) return (length - leftInMonth - daysAgo) / length;
    const leftInWeek = Math.min(8 - weekday(server), leftInMonth);
    return (7 - leftInWeek - daysAgo) / 7;
  };
  /**
   * Starts the tasks of a type. If a role starts in the middle of the week or month, or if the month ends during the
   * week, it has less time. So the part of each task that corresponds to the missing time counts as done. For test
   * roles, the tasks can start `daysAgo` days ago.
   */
  const startTasks = (role: Role, type: number, daysAgo = 0) => {
    const { pass } = role;
    const since = daysAgo ? deedsAgo(role, daysAgo) : todaysStart(role);
    const missing = missingPart(type, daysAgo);
    for (const { $_taskType, $_descId, f_taskParam2 } of tasks.rows) {
      const deed = deedOf($_descId);
      if ($_taskType === type) since[deed] = (since[deed] ?? 0) - Math.floor(missing * Number(f_taskParam2));
    }
    pass.since[type] = since;
    pass.claimed = pass.claimed.filter((id) => tasks.find(id)?.$_taskType !== type);
  };
  const currentSeason = () => {
    const today = new Date(1000 * server.seconds);
    return today.getFullYear() * 12 + today.getMonth();
  };
  /** Starts the daily tasks, and in a new week the weekly tasks. In a new season, resets the pass and all tasks. */
  const startNewPeriods = (role: Role) => {
    const { pass } = role;
    const season = currentSeason();
    const week = server.weekOf();
    const isNew = pass.season !== season;
    if (isNew) Object.assign(pass, { season, level: role.values.f_level, exp: 0, isPaid: false, marks: {} });
    startTasks(role, TaskType.DAY);
    if (isNew || pass.week !== week) startTasks(role, TaskType.WEEK);
    if (isNew) startTasks(role, TaskType.MONTH);
    pass.week = week;
  };

  rolePart('pass', () => ({
    season: 0,
    week: 0,
    level: 1,
    exp: 0,
    isPaid: false,
    since: {},
    claimed: [],
    marks: {},
  }));
  firstDay((role) => {
    if (!role.pass.season) startNewPeriods(role);
  });
  mailUnclaimed(server, '勇者之证', (role) => {
    const { pass } = role;
    if (!pass.season || !isOpen(server, role, OpenCVO.$_BRAVE)) return [];
    const isOver = pass.season !== currentSeason();
    // Claim the finished tasks whose time is over, because their experience may reach further levels.
    const ending: number[] = [TaskType.DAY, ...(isOver || pass.week !== server.weekOf() ? [TaskType.WEEK] : [])];
    if (isOver && pass.isPaid) ending.push(TaskType.MONTH);
    for (const task of tasks.rows.filter(({ $_taskType }) => ending.includes($_taskType))) completeTask(role, task);
    if (!isOver) return [];
    const all = levelsOf(role).map(({ lv: level, $_needExp, $_reward: free, $_vipReward: paid }) => {
      return { level, free, paid, isReached: pass.exp >= $_needExp };
    });
    return [passClaims(all, pass.marks, pass.isPaid)];
  });
  eachDay((role) => {
    startNewPeriods(role);
    sendState(server, role);
  });
  onEnter((role) => sendState(server, role));
  onDeed(server, (role, deed) => {
    for (const task of tasks.rows) {
      if (deedOf(task.$_descId) === deed && !role.pass.claimed.includes(task.id))
        push(BraveGetTaskCMD, taskData(role, task), role);
    }
  });

  requireUnlock(server, OpenCVO.$_BRAVE, BraveGetTaskCMD, BraveGetRewardCMD, BraveBuyLvCMD);
  answer(BraveGetTaskCMD, (role, { id }) => {
    const task = tasks.find(id);
    if (!task) return Refusal.WRONG;
    const { pass } = role;
    const isLocked = task.$_taskType === TaskType.MONTH && !pass.isPaid;
    if (!isLocked && completeTask(role, task)) {
      push(BraveBuyLvCMD, { $_result: 0, $_exp: pass.exp }, role);
    } else refuse(server, role, pass.claimed.includes(id) ? Refusal.CLAIMED : Refusal.NOT_DONE);
    return taskData(role, task);
  });

  answer(BraveGetRewardCMD, (role, { id: $_lv }) => {
    const { marks, exp, isPaid } = role.pass;
    const newMark = isPaid ? Mark.ALL : Mark.FREE;
    const mark = marks[$_lv] ?? Mark.NOTHING;
    const level = levelsOf(role).find(({ lv }) => lv === $_lv);
    if (!level || exp < level.$_needExp || mark >= newMark) {
      refuse(server, role, mark >= newMark ? Refusal.CLAIMED : Refusal.NOT_DONE);
      return { $_lv, $_mark: mark };
    }
    const gains = [mark === Mark.FREE ? '' : level.$_reward, isPaid ? level.$_vipReward : ''];
    rewardAndShow(server, role, gains.filter(Boolean).join('|'));
    marks[$_lv] = newMark;
    return { $_lv, $_mark: newMark };
  });

  answer(BraveBuyLvCMD, (role, { lv: count }) => {
    const { pass } = role;
    const passLevels = levelsOf(role);
    const expOf = (lv: number) => passLevels.find((level) => level.lv === lv)?.$_needExp ?? 0;
    const reached = passLevels.findLast((level) => level.$_needExp <= pass.exp)?.lv ?? 0;
    const refused = (refusal: number) => ({ $_result: refusal, $_exp: pass.exp });
    if (count < 1 || reached + count > LAST_LEVEL) return refused(Refusal.WRONG);
    if (!spend(server, role, settings.rows[0].str, count)) return refused(Refusal.DIAMONDS);
    // Keep the experience towards the next level.
    pass.exp += expOf(reached + count) - expOf(reached);
    return { $_result: 0, $_exp: pass.exp };
  });

  // The experience of a test role depends on its day. It has claimed the rewards of all reached levels except the last
  // two. From day 30 on, it has the paid track.
  onGrowTo((role, level) => {
    const days = Math.min(30, server.openDayOf(role));
    const exp = 50 + 110 * days;
    const reached = levels.rows.filter((row) => row.$_personLv === 1 && row.$_needExp <= exp).map(({ lv }) => lv);
    const isPaid = days >= 30;
    const marks = Object.fromEntries(reached.slice(0, -2).map((lv) => [lv, isPaid ? Mark.ALL : Mark.FREE]));
    Object.assign(role.pass, { level, exp, isPaid, marks, claimed: [] });
    const daysBefore = Math.min(days, monthProgress().day) - 1;
    startTasks(role, TaskType.DAY);
    startTasks(role, TaskType.WEEK, Math.min(weekday(server) - 1, daysBefore));
    startTasks(role, TaskType.MONTH, daysBefore);
  });

  server.onCollect('claim', ({ ask }) => {
    for (const { id, $_taskType } of tasks.rows) if ($_taskType !== TaskType.DAY) ask(BraveGetTaskCMD, { id });
    for (let id = 1; id <= LAST_LEVEL; id++) ask(BraveGetRewardCMD, { id });
  });
  server.onCollect('startToday', ({ role }) => {
    role.pass.since[TaskType.DAY] = todaysStart(role);
  });
};

registerOffers(
  PayKind.BATTLE_PASS,
  offer.rows.map(({ id, $_priceRMB: $_money }) => ({ id, $_money })),
  givePaidTrack,
  { refuses: (_, role) => role.pass.isPaid },
);
