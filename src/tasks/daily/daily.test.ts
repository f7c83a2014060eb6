import { expect, test } from 'vitest';
import { countDeed, reached } from '../../../world/core/deeds';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { RedId } from '../../home/red/RedId';
import { isOpen, play } from '../../testing/play';
import { CLAIMED } from '../progress';
import { DailyActConst } from './DailyTaskConst';
import { DailyChengJiuInfoCMD, DailyTaskPointCMD, DailyTaskSingleCMD, DailyTaskStageCMD } from './messages';
import { AchievementInfo } from './records';
import type { DailyActBoxTips } from './views/DailyActBoxTips';
import type { DailyActPanel } from './views/DailyActPanel';
import type { WeeklyActView } from './views/WeeklyActView';

const red = (id: number) => models.red.f_isRed(id);
const model = () => models.f_getDailyTask();
/** Closes the reward list. */

test('the player can claim each task and each box only once', async () => {
  const game = await play({ level: 30, openDay: 3 });
  game.open(ViewId.DAILY_ACT);
  expect(game.text('$_text')).toBe('登录1天');
  expect(game.text('$_count')).toBe('1/1');
  expect(game.sees('$_light')).toBe(true);
  expect([game.text('$_pointText'), red(RedId.TASKS_DAILY)]).toEqual(['0/100', true]);

  game.tap('$_btnBack');
  game.close(ViewId.GONG_XI_HUO_DE);
  game.run();
  expect(game.server.received(DailyTaskSingleCMD)).toEqual([{ $_taskId: 1 }]);
  expect([game.text('$_pointText'), red(RedId.TASKS_DAILY)]).toEqual(['10/100', false]);
  // Claimed tasks are at the end of the list.
  expect(game.text('$_text')).not.toBe('登录1天');

  controls.$_dailyTask.f_sendGetTask(1);
  game.run();
  expect([game.toasts(), game.text('$_pointText')]).toEqual([['奖励已领取'], '10/100']);
  // The server can also push this message when the player has not tapped anything. Then, no toast may appear.
  game.server.push(DailyTaskSingleCMD, { id: 1, $_progress: CLAIMED });
  expect(game.toasts()).toEqual([]);

  game.tap('$_touch', 0);
  expect(game.part<DailyActBoxTips>('$_gains', 0)).toBeDefined();
  expect(isOpen(ViewId.DAILY_ACT_BOX_TIPS)).toBe(true);
  game.close(ViewId.DAILY_ACT_BOX_TIPS);

  countDeed(game.world, game.role, 'quickFight');
  game.run();
  game.tap('$_btnBack');
  game.close(ViewId.GONG_XI_HUO_DE);
  game.tap('$_touch', 0);
  game.close(ViewId.GONG_XI_HUO_DE);
  expect(game.server.received(DailyTaskStageCMD)).toEqual([{ $_point: 20 }]);
  expect([model().$_taskGetList, red(RedId.TASKS_DAILY)]).toEqual([[20], false]);
  controls.$_dailyTask.f_sendGetTaskStage(20);
  controls.$_dailyTask.f_sendGetTaskStage(40);
  game.run();
  expect(game.toasts()).toEqual(['奖励已领取', '条件尚未达到']);
});

test('the open task panel shows the new daily and weekly tasks after midnight', async () => {
  // Sunday
  const game = await play({ level: 30, openDay: 3, date: new Date(2024, 4, 12, 23, 59, 50) });
  countDeed(game.world, game.role, 'quickFight', 7);
  game.open(ViewId.DAILY_ACT);
  controls.$_dailyTask.f_sendGetTask(1);
  controls.$_dailyTask.f_sendGetTaskWeekly(3);
  game.run();
  game.close(ViewId.GONG_XI_HUO_DE);
  expect([model().f_getTask(1), model().f_getWeeklyTask(3)]).toEqual([CLAIMED, CLAIMED]);
  expect(game.text('$_pointText')).toBe('10/100');

  game.run(11_000);
  // This claim stands for a tap just before midnight that reaches the server after midnight.
  controls.$_dailyTask.f_sendGetTask(3);
  game.run();
  expect(game.toasts().at(-1)).toBe('条件尚未达到');
  expect(model().f_getTask(1)).toBe(1);
  expect(model().f_getWeeklyTask(3)).toBe(0);
  expect(game.text('$_pointText')).toBe('0/100');
  expect(red(RedId.TASKS_DAILY)).toBe(true);
});

test('the task list keeps its scroll position when the player returns from the screen of a task', async () => {
  const game = await play({ level: 30, openDay: 3 });
  const panel = game.open<DailyActPanel>(ViewId.DAILY_ACT, DailyActConst.$_WEEKLY_ACTIVITY_TASK);
  expect(panel.f_getBackData()).toEqual([DailyActConst.$_WEEKLY_ACTIVITY_TASK, true]);
  model().f_updateOneWeeklyTask(5, 49);
  game.run();
  expect(game.text('$_text')).toBe('英雄升级50次');
  const list = () => {
    const shown = Manager_T.$_view.$_openningViews.get(ViewId.DAILY_ACT) as DailyActPanel | undefined;
    return shown?.$__currentView as WeeklyActView;
  };
  list().$_scroller.f_scrollTo(30, false);
  game.run();
  game.tap('$_btnBack');
  expect(isOpen(ViewId.HERO)).toBe(true);
  game.close(ViewId.HERO, { back: true });
  game.run();
  expect(list().$_scroller.viewport.scrollV).toBe(30);
});

test('the weekly tasks have no red dot while their tab is locked', async () => {
  const game = await play({ level: 15 });
  const panel = game.open<DailyActPanel>(ViewId.DAILY_ACT, 'no tab');
  expect(panel.f_getBackData()[0]).toBe(DailyActConst.$_DAILY_ACTIVITY_TASK);
  expect(panel.f_check(DailyActConst.$_WEEKLY_ACTIVITY_TASK)).toBe(false);
  expect(game.toasts()).toHaveLength(1);
  countDeed(game.world, game.role, 'quickFight', 7);
  game.run();
  expect(red(RedId.TASKS_WEEKLY)).toBe(false);
});

test('the next achievement and the next box replace the claimed ones', async () => {
  const game = await play({ level: 30, openDay: 3 });
  reached(game.world, game.role, 'level', 30);
  game.open(ViewId.DAILY_ACT, DailyActConst.$_DAILY_ACHIEVEMENT);
  expect([game.text('$_text'), red(RedId.ACHIEVEMENTS)]).toEqual(['玩家等级达到10级', true]);
  // A finished achievement shows the button instead of the progress, an unfinished one only the progress.
  const seen = (row: number) => [game.sees('$_count', row), game.sees('$_btnBack', row)];
  expect([seen(0), seen(1)]).toEqual([
    [false, true],
    [true, false],
  ]);
  // Three achievements for levels have already been reached.
  for (let i = 0; i < 3; i++) {
    game.tap('$_btnBack');
    game.close(ViewId.GONG_XI_HUO_DE);
    game.run();
  }
  expect(model().$_cjPoint).toBe(30);
  expect(model().f_getCJ(1)).toBeUndefined();
  expect(model().f_getCJ(4)?.$_value).toBe(30);
  expect(game.sees('$_boxLight')).toBe(true);
  game.tap('$_boxTouch');
  game.close(ViewId.GONG_XI_HUO_DE);
  expect(model().$_cjStage).toBe(30);
  expect(model().f_nextStage).toBe(80);
  expect(game.sees('$_boxLight')).toBe(false);
  game.tap('$_boxTouch');
  expect(isOpen(ViewId.DAILY_ACT_BOX_TIPS)).toBe(true);
});

test('an achievement that is missing from the tables is not listed', async () => {
  const game = await play({ level: 30 });
  game.open(ViewId.DAILY_ACT, DailyActConst.$_DAILY_ACHIEVEMENT);
  const $_all = [1, 9999].map((id) => new AchievementInfo({ id, $_value: 5 }));
  game.server.push(DailyChengJiuInfoCMD, { $_all });
  expect([game.sees('$_text', 0), game.sees('$_text', 1)]).toEqual([true, false]);
});

test('a message tells the player that he has claimed the last box of the achievements', async () => {
  const game = await play({ level: 30 });
  const last = GameManager.cvo.f_getDailyTask().$_cjStageList.at(-1) ?? 0;
  game.open(ViewId.DAILY_ACT, DailyActConst.$_DAILY_ACHIEVEMENT);
  model().f_updateChengJiuPoint(30_000, last);
  game.run();
  game.tap('$_boxTouch');
  expect([game.toasts(), model().f_nextStage]).toEqual([['所有阶段奖励都已领取'], undefined]);
});

test('the rewards of the boxes depend on the level that the role had when its task list was created', async () => {
  const game = await play({ level: 30 });
  const table = GameManager.cvo.f_getDailyTask();
  const groupOf = (level: number) => table.f_getTaskStageInfoList(level)[0].$_level;
  expect([0, 1, 19, 20, 59, 200, 99_999].map(groupOf)).toEqual([1, 1, 1, 20, 40, 80, 1]);
  model().$_initLevel = 5000;
  game.open(ViewId.DAILY_ACT);
  expect(game.sees('$_gains')).toBe(true);
});

test('a finished task that requires a higher role level shows no red dot', async () => {
  const game = await play({ level: 30 });
  game.server.push(DailyTaskPointCMD, { $_points: 0 });
  model().f_updateDailyTaskInfo(30, new Map([[12, 5]]), []);
  game.run();
  expect(red(RedId.TASKS_DAILY)).toBe(false);
});

// The levels at which the daily and the weekly tasks are unlocked, and at which further daily tasks appear
test.each([12, 14, 15, 20, 60])('at level %i, each listed task leads to a screen that is unlocked', async (level) => {
  await play({ level });
  const table = GameManager.cvo.f_getDailyTask();
  const daily = table.f_getTaskIdList().map((id) => table.f_getTaskCvo(id));
  const weekly = OpenCVO.f_isOpenOne(OpenCVO.$_WEEKLY_TASK)
    ? table.f_getWTaskIdList().map((id) => table.f_getWTaskCvo(id))
    : [];
  const links = [...daily, ...weekly].flatMap((task) => task?.$_viewLink || []);
  expect(links.filter((link) => !GameManager.cvo.f_getViewLink().f_getCvo(link)?.f_isOpen())).toEqual([]);
});
