import { expect, test, vi } from 'vitest';
import { countDeed } from '../../../world/core/deeds';
import { givePaidTrack } from '../../../world/tasks/pass/server';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { RedId } from '../../home/red/RedId';
import { type Game, isOpen, play } from '../../testing/play';
import { BraveConst } from './BraveConst';
import { BraveBuyLvCMD, BraveCMD, BraveGetRewardCMD, BraveGetTaskCMD } from './messages';
import { BraveTaskData } from './records';
import type { BravePanel } from './views/BravePanel';

const { $_TAB_TASK_DAY, $_TAB_TASK_MONTH, $_TAB_REWARD } = BraveConst;
const model = () => models.f_getBraveModel();
const isRed = () => models.red.f_isRed(RedId.PASS);
const open = (game: Game, tab?: number) => {
  const panel = Manager_T.$_view.f_show<BravePanel>(ViewId.BRAVE, tab ? [tab] : null);
  game.run();
  return panel as BravePanel;
};
/** Waits for the response and closes the window of gained items. */
const closeRewards = (game: Game) => {
  game.run();
  game.close(ViewId.GONG_XI_HUO_DE);
  game.run();
};
/**
 * Starts a season with this experience. `marks` contains pairs of a level and its mark. The mark is 1 if only the free
 * reward has been claimed, and higher if all rewards have been claimed.
 */
const startSeason = (game: Game, $_exp: number, $_isVIP = false, marks: [number, number][] = []) =>
  game.server.push(BraveCMD, { $_level: 1, $_isVIP, $_exp, $_tasks: [], $_marks: new Map(marks) });

test('the red dots disappear when the player has claimed all tasks and levels', async () => {
  const game = await play({ level: 30, openDay: 3 });
  // The window that presents the best players of the server may have opened by itself.
  game.close();
  open(game, $_TAB_TASK_DAY);
  expect(game.text('$_text')).toBe('登录1天');
  expect(game.text('$_count')).toBe('1/1');
  expect(isRed()).toBe(true);
  game.tap('$_btnBack');
  closeRewards(game);
  expect([game.server.received(BraveGetTaskCMD), game.toasts()]).toEqual([[{ id: 101 }], ['勇者经验+20']]);
  expect(game.text('$_expTxt')).toBe('勇者经验：20');
  expect(game.sees('$_got', 0)).toBe(true);
  expect(isRed()).toBe(false);

  countDeed(game.world, game.role, 'quickFight');
  game.run();
  expect(isRed()).toBe(true);
  expect(game.sees('$_tabRed2')).toBe(true);
  expect(game.sees('$_tabRed1')).toBe(false);
  game.role.pass.exp = 90;
  controls.$_activity.f_getBraveTask(102);
  closeRewards(game);
  expect(game.sees('$_tabRed2')).toBe(false);
  expect(game.sees('$_tabRed1')).toBe(true);
  expect(isRed()).toBe(true);

  game.close(ViewId.BRAVE);
  open(game);
  game.tap('$_btnBack');
  closeRewards(game);
  expect(game.server.received(BraveGetRewardCMD)).toEqual([{ id: 1 }]);
  expect([isRed(), game.role.pass.marks]).toEqual([false, { 1: 1 }]);
  // The remaining reward of the level needs the paid track.
  game.tap('$_btnBack');
  expect(isOpen(ViewId.BRAVE_BUY_VIP_TIP)).toBe(true);
});

test('the paid track unlocks further rewards and the monthly tasks', async () => {
  const game = await play({ level: 30 });
  const panel = open(game);
  game.tap('$_tab4');
  expect([game.toasts(), panel.$_tabType]).toEqual([['激活进阶之证后开启试炼挑战'], $_TAB_REWARD]);

  const f_normalPay = vi.fn();
  controls.register('$_charge', () => ({ f_normalPay, f_getChargeImgText: (price: number) => `${price}$` }) as never);
  game.tap('$_buyVIPBack');
  game.tap('$_buyBack');
  expect(f_normalPay).toHaveBeenCalledWith(
    expect.objectContaining({ id: 1, $_money: 198, $_gold: 1980, $_ctype: 11, $_haiwaiId: 1, $_haiwaiMoney: '29.99' }),
  );

  game.role.pass.exp = 100;
  game.role.pass.marks = { 1: 1 };
  startSeason(game, 100, false, [[1, 1]]);
  expect(isRed()).toBe(false);
  givePaidTrack(game.world, game.role);
  closeRewards(game);
  expect(model().f_isVIP).toBe(true);
  expect(game.sees('$_vipEffect')).toBe(true);
  expect(game.sees('$_buyVIPBack')).toBe(false);
  game.tap('$_buyBack');
  expect(f_normalPay).toHaveBeenCalledTimes(1);
  game.close(ViewId.BRAVE_BUY_VIP_TIP);
  // The paid rewards of level 1 can be claimed now. Its free reward has already been claimed.
  expect(model().f_getRewardState(1)).toBe(BraveConst.$_REWARD_STATE_CAN_GET);
  game.tap('$_btnBack');
  closeRewards(game);
  expect([model().f_getRewardState(1), game.role.pass.marks]).toEqual([BraveConst.$_REWARD_STATE_END_GET, { 1: 2 }]);
  game.tap('$_tab4');
  expect(panel.$_tabType).toBe($_TAB_TASK_MONTH);
});

test('the player can buy levels up to the highest one', async () => {
  const game = await play({ level: 30 });
  game.role.values.f_gold = 5000;
  open(game);
  controls.$_activity.f_buyBraveLv(41);
  game.run();
  expect([game.toasts(), model().$_nowExp]).toEqual([['操作失败，请稍后再试'], 0]);
  controls.$_activity.f_buyBraveLv(39);
  game.run();
  expect([model().f_nowRewardLv, game.role.values.f_gold]).toEqual([39, 1100]);
  game.tap('$_buyLvBack');
  game.tap('$_addBtn');
  expect(game.text('$_costTxt')).toBe('100');
  game.tap('$_buyBack');
  expect(model().f_nowRewardLv).toBe(40);
  expect(game.toasts()).toEqual(['勇者之证提升至40级']);
  expect(game.text('$_buyLvTxt')).toBe('已满级');
  game.tap('$_buyLvBack');
  expect(isOpen(ViewId.BATTLE_PASS_LEVELS)).toBe(false);
  expect(game.server.received(BraveBuyLvCMD)).toHaveLength(3);
});

test('the open screen shows the new season after midnight', async () => {
  const game = await play({ level: 30, date: new Date(2024, 4, 31, 23, 59, 50) });
  givePaidTrack(game.world, game.role);
  countDeed(game.world, game.role, 'quickFight', 40);
  closeRewards(game);
  const panel = open(game, $_TAB_TASK_MONTH);
  expect([game.text('$_count'), game.sees('$_tabRed4')]).toEqual(['20/20', true]);
  game.tap('$_btnBack');
  closeRewards(game);
  expect(game.text('$_expTxt')).toBe('勇者经验：200');

  game.run(12_000);
  expect(panel.$_tabType).toBe($_TAB_TASK_MONTH);
  expect(game.text('$_expTxt')).toBe('勇者经验：0');
  expect(game.sees('$_buyVIPBack')).toBe(true);
  expect(game.text('$_count')).toBe('1/20');
  expect(game.sees('$_tabRed4')).toBe(false);
  expect(game.sees('$_tabRed2')).toBe(true);
  expect(game.text('$_timeTxt')).toContain('29天23时');
});

/** The free reward of level 1 has been claimed, and all rewards of level 2 and 3. */
const CLAIMED_LEVELS: [number, number][] = [
  [1, 1],
  [2, 2],
  [3, 5],
];

test('the state of a level depends on the rewards that the player has claimed', async () => {
  const game = await play({ level: 30 });
  const {
    $_REWARD_STATE_NOT_GET: LOCKED,
    $_REWARD_STATE_CAN_GET: CLAIMABLE,
    $_REWARD_STATE_CONTINUE_GET: NEEDS_PAID_TRACK,
    $_REWARD_STATE_END_GET: DONE,
  } = BraveConst;
  startSeason(game, 550, false, CLAIMED_LEVELS);
  const states = () => [1, 2, 3, 4, 6].map((lv) => model().f_getRewardState(lv));
  expect(states()).toEqual([NEEDS_PAID_TRACK, DONE, DONE, CLAIMABLE, LOCKED]);
  startSeason(game, 550, true, CLAIMED_LEVELS);
  expect(states()).toEqual([CLAIMABLE, DONE, DONE, CLAIMABLE, LOCKED]);

  const row = GameManager.cvo.f_getBraveCVO().f_getRewardCVO(1, 4);
  if (!row) throw new Error('no such level');
  // A level with only paid rewards waits for the paid track. A level without any rewards is done.
  const { $_reward, $_vipReward } = row;
  row.$_reward = undefined;
  startSeason(game, 550);
  expect(model().f_getRewardState(4)).toBe(NEEDS_PAID_TRACK);
  row.$_vipReward = [];
  expect(model().f_getRewardState(4)).toBe(DONE);
  Object.assign(row, { $_reward, $_vipReward });
});

test('the list of levels begins one row above the first claimable level, or at the top if there is none', async () => {
  const game = await play({ level: 30 });
  startSeason(game, 550, false, [...CLAIMED_LEVELS, [4, 1]]);
  open(game);
  expect(game.text('$_needTxt')).toBe('400');
  game.close(ViewId.BRAVE);
  startSeason(game, 550, false, [...CLAIMED_LEVELS, [4, 1], [5, 1]]);
  open(game);
  expect(game.text('$_needTxt')).toBe('100');
});

test('some tasks require a progress of 1, although their text contains another number', async () => {
  const game = await play({ level: 30 });
  const task = GameManager.cvo.f_getBraveCVO().f_getTaskCVO(103);
  if (!task) throw new Error('no such task');
  const { $_descId } = task;
  task.$_descId = 1014;
  game.server.push(BraveGetTaskCMD, new BraveTaskData({ id: 103, $_progress: 1 }));
  expect(task.f_taskParam).toBe(1);
  expect(task.f_taskParam2).toBe(3);
  expect(model().f_getTaskState(103)).toBe(2);
  task.$_descId = $_descId;
});

test('the weekly tasks end with the season if the week continues into the next month', async () => {
  const game = await play({ level: 30, date: new Date(2024, 4, 30, 12) });
  open(game, BraveConst.$_TAB_TASK_WEEK);
  expect(game.text('$_timeTxt', 1)).toMatch(/1天11时$/);
});

test.each([
  ['on a Monday, four days before the end of the season', new Date(2026, 11, 28, 12), 4],
  ['on the last day of the season', new Date(2026, 11, 31, 12), 1],
  ['on a Friday, the first day of the season', new Date(2027, 0, 1, 12), 3],
  ['on a Monday in the middle of the season', new Date(2027, 0, 11, 12), 7],
])('a player who starts %s has enough days for the weekly tasks', async (_, date, daysLeft) => {
  await play({ date });
  const login = GameManager.cvo.f_getBraveCVO().f_getTaskCVO(201);
  const progress = model().$_taskData.get(201)?.$_progress ?? 0;
  // Today already counts.
  expect((login?.f_taskParam ?? 0) - progress).toBeLessThan(daysLeft);
  expect(progress).toBeGreaterThan(0);
});

test('the level of the pass depends on its experience', async () => {
  await play();
  const table = GameManager.cvo.f_getBraveCVO();
  expect([0, 99, 100, 250, 99_999].map((exp) => table.f_getRewardLv(1, exp))).toEqual([0, 0, 1, 2, 40]);
});

test('the list of rewards depends on the role level', async () => {
  await play();
  const table = GameManager.cvo.f_getBraveCVO();
  expect([0, 1, 45, 60].map((level) => table.f_getLv(level))).toEqual([0, 1, 40, 60]);
});
