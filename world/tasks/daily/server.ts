import { OpenCVO } from '../../../src/core/config/OpenCVO';
import {
  DailyChengJiuSingleCMD,
  DailyChengjiuStageCMD,
  WeeklyTaskSingleCMD,
  WeeklyTaskStageCMD,
} from '../../../src/tasks/daily/messages';
import { weekday } from '../../content/calendar';
import { claim, mailUnclaimed } from '../../core/claims';
import { deedsAgo, onDeed, todaysStart } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { requireUnlock } from '../../core/gates';
import { refuse } from '../../core/notices';
import type { Feature } from '../../server/GameServer';
import { claimAchievement, claimStage, growRole, sendAchievements, sendAchievementsWith } from './achievements';
import { achievements, stages, weeklyBoxes, weeklyTasks } from './tables';
import {
  boxesOf,
  claimTask,
  closeLastWeek,
  newProgress,
  noProgress,
  sendList,
  sendTasksWith,
  startDay,
  taskLists,
  taskProgress,
} from './taskLists';

export const dailyTaskServer: Feature = (server) => {
  const { answer, rolePart, eachRole, eachDay, onEnter, onGrowTo, onCollect } = server;
  rolePart('dailyTasks', () => ({
    day: noProgress(),
    week: noProgress(),
    weekNumber: 0,
    claimed: [],
    points: 0,
    stage: 1,
  }));
  eachRole((role) => {
    const own = role.dailyTasks;
    if (own.weekNumber) return;
    Object.assign(own, { day: newProgress(role), week: newProgress(role), weekNumber: server.weekOf() });
  });
  mailUnclaimed(server, '每周任务', (role) => closeLastWeek(server, role));
  eachDay((role) => startDay(server, role));
  onEnter((role) => {
    for (const list of taskLists) sendList(server, role, list);
    sendAchievements(server, role);
  });
  onDeed(server, (role, deed) => {
    sendTasksWith(server, role, deed);
    sendAchievementsWith(server, role, deed);
  });

  // Daily and weekly tasks

  for (const list of taskLists) {
    requireUnlock(server, list.rule, list.Single, list.Box);
    answer(list.Single, (role, { $_taskId: id }) => {
      const task = list.tasks.find(id);
      if (!task) return Refusal.WRONG;
      const refusal = claimTask(server, role, list, task);
      if (refusal) refuse(server, role, refusal);
      return { id, $_progress: taskProgress(role, list, task) };
    });
    answer(list.Box, (role, { $_point }) => ({
      $_result: claim(server, role, boxesOf(role, list), $_point),
      $_point,
    }));
  }

  // Achievements

  requireUnlock(server, OpenCVO.DAILY_TASKS, DailyChengJiuSingleCMD, DailyChengjiuStageCMD);
  answer(DailyChengJiuSingleCMD, (role, { $_type: id }) => {
    const row = achievements.find(id);
    return row ? claimAchievement(server, role, row) : Refusal.WRONG;
  });
  answer(DailyChengjiuStageCMD, (role) => ({ $_result: claimStage(server, role) }));

  // Test roles

  onGrowTo((role) => {
    const own = role.dailyTasks;
    own.day = newProgress(role);
    // The role has also played on the earlier days of this week.
    own.week = newProgress(role, deedsAgo(role, weekday(server) - 1));
    growRole(role);
  });
  onCollect('claim', ({ ask }) => {
    for (const { id } of achievements.rows) ask(DailyChengJiuSingleCMD, { $_type: id });
    for (const _ of stages.rows) ask(DailyChengjiuStageCMD, {});
    for (const { id } of weeklyTasks.rows) ask(WeeklyTaskSingleCMD, { $_taskId: id });
    for (const { $_needPoint } of weeklyBoxes.rows) ask(WeeklyTaskStageCMD, { $_point: $_needPoint });
  });
  onCollect('startToday', ({ role }) => {
    role.dailyTasks.day.since = todaysStart(role);
  });
};
