/*
 * Plays the knight tasks through a simulated game and checks the screen, the red dot and the
 * activity icon. Some tests do real deeds in the game world and let the server report the
 * progress. The others push a made-up round to the client with `startRound`, which replaces the
 * whole state of the model. Tests that depend on scrolling or on the clock must let time pass with
 * `game.run` before they look again.
 */
import { expect, test } from 'vitest';
import { countDeed } from '../../../world/core/deeds';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { DailyActivityId } from '../../home/icons/IconConst';
import { RedId } from '../../home/red/RedId';
import { type Game, isOpen, play } from '../../testing/play';
import { AimTaskTaskData } from '../goals/records';
import { CLAIMED } from '../progress';
import { KnightActAwardGetCMD, KnightActCMD, KnightActTaskGetCMD } from './messages';
import { KnightActData } from './records';

const model = () => models.f_getKnightAct();
const isRed = () => models.red.f_isRed(RedId.KNIGHTS);
const HOUR = 3600;

/** Starts a round that ends in an hour. Each number is the progress of one task. */
function startRound(game: Game, progresses: number[], more: Partial<KnightActData> = {}): void {
  // Task ids must be 1-based, because the model uses them as the number of the task when it looks
  // up the table row. So [999, 0, 0] gives task 1 a progress of 999.
  const $_taskList = progresses.map(($_progress, i) => new AimTaskTaskData({ id: i + 1, $_progress }));
  const $_finishTime = game.world.seconds + HOUR;
  // `more` is spread last so that a test can replace the round or its end.
  game.server.push(KnightActCMD, new KnightActData({ $_round: 1, $_finishTime, $_taskList, ...more }));
}

test('the player wins the hero by completing all tasks of the round', async () => {
  const game = await play({ level: 30, openDay: 3 });
  game.open(ViewId.KNIGHT_ACT);
  expect([game.text('$_pro'), isRed()]).toEqual(['任务进度：0/6', false]);
  // `$_awardBack` is also the name of the reward icon in each task, so an index is needed to pick
  // the prize button. No task is done yet, so this tap claims nothing and only shows a message.
  game.tap('$_awardBack', 0);
  for (const deed of ['login', 'boss', 'heroLevel', 'strengthen', 'quickFight', 'spend'] as const) {
    countDeed(game.world, game.role, deed, 200);
  }
  game.run();
  expect(game.text('$_pro')).toBe('任务进度：6/6');
  expect(isRed()).toBe(true);
  expect(game.sees('$_rightBtn')).toBe(true);
  expect(game.sees('$_leftBtn')).toBe(false);

  // The claim is sent directly, past the check in `KnightActItem`, so both requests reach the
  // server.
  for (let i = 0; i < 2; i++) {
    controls.$_aimTask.f_sendKnightTaskGet(1);
    game.run();
  }
  expect(game.server.received(KnightActTaskGetCMD)).toHaveLength(2);
  expect([model().f_getTask(1)?.$_progress, game.toasts()]).toEqual([CLAIMED, ['还有任务没有完成', '奖励已领取']]);
  game.close(ViewId.GONG_XI_HUO_DE);

  controls.$_aimTask.f_sendKnightAwardGet();
  game.run();
  expect(game.server.received(KnightActAwardGetCMD)).toHaveLength(1);
  expect(model().$_info.$_isGet).toBe(true);
  // The other tasks have not been claimed, but the claimed prize turns off the red dot.
  expect(isRed()).toBe(false);
  expect(game.sees('$_awardLight')).toBe(false);
});

test('the right arrow glows while it leads to a task that can be claimed', async () => {
  const game = await play({ level: 30 });
  game.open(ViewId.KNIGHT_ACT);
  startRound(game, [0, 0, 0, 999]);
  const arrows = () => ['$_leftBtn', '$_rightBtn', '$_rightLight'].map((part) => game.sees(part));
  // Of four tasks, only the last is hidden at the right, and its progress of 999 can be claimed.
  expect(arrows()).toEqual([false, true, true]);
  game.tap('$_rightBtn');
  // The arrows are updated only when the scrolling has finished.
  game.run(1000);
  expect(arrows()).toEqual([true, false, false]);
  // The list of a new round begins with its first task.
  startRound(game, [0, 0, 0, 0], { $_round: 2 });
  expect(arrows()).toEqual([false, true, false]);
  // Claimed tasks only move to the end of the list if there are more than three tasks.
  startRound(game, [CLAIMED, 0, 0]);
  expect([arrows(), [1, 2, 3].filter((i) => game.sees('$_yilingqu', i)).length]).toEqual([[false, false, false], 1]);
});

test('the icon on the home screen shows the hero of the current round', async () => {
  const game = await play({ level: 30 });
  const picture = () =>
    models.f_getGame().$_home?.f_leftTop?.f_actIcon.f_getIcon(DailyActivityId.$_KNIGHT_ACT)?.$_icon.source;
  const first = picture();
  expect(first).toBeTruthy();
  startRound(game, [0], { $_round: 2 });
  game.run(1000);
  expect([!!picture(), picture() !== first]).toEqual([true, true]);
});

test('the open screen says that the round has ended', async () => {
  const game = await play({ level: 30 });
  game.open(ViewId.KNIGHT_ACT);
  // Four seconds are left. After 6000 ms the end has passed, and the timer of the screen changes
  // the text without another message from the server.
  startRound(game, [0], { $_finishTime: game.world.seconds + 4 });
  expect([game.text('$_actTime'), model().f_showIcon()]).toEqual([expect.stringMatching(/：00:00:0\d$/), true]);
  game.run(6000);
  expect([game.text('$_actTime'), model().f_showIcon()]).toEqual(['本轮已结束', false]);
});

test('the open screen no longer shows the prize when the last round has ended', async () => {
  const game = await play({ level: 30 });
  game.open(ViewId.KNIGHT_ACT);
  const seen = () => ['$_kuang', '$_actDesc', '$_pro', '$_awardBack', '$_nobody'].map((part) => game.sees(part));
  expect(seen()).toEqual([true, true, true, true, false]);
  // An empty record has round 0, for which the table has no row.
  game.server.push(KnightActCMD, new KnightActData());
  expect([model().f_showIcon(), ...seen()]).toEqual([false, false, false, false, false, true]);
});

test('the screen of the knight tasks closes when a task leads the player to a scene', async () => {
  const game = await play({ level: 30 });
  game.open(ViewId.KNIGHT_ACT);
  // The second task is about bosses.
  startRound(game, [999, 0, 0]);
  // With three tasks the list stays sorted by id, so index 1 is task 2. Its progress is 0, so the
  // button follows the link of the task.
  game.tap('$_btnBack', 1);
  expect([isOpen(ViewId.KNIGHT_ACT), models.f_getScene().f_isShowHook]).toEqual([false, true]);
});

test('going back from the screen of a task returns to the knight tasks', async () => {
  const game = await play({ level: 30 });
  game.open(ViewId.KNIGHT_ACT);
  // The third task is about recruiting heroes.
  startRound(game, [999, 0, 0]);
  game.tap('$_btnBack', 2);
  game.run();
  const opened = Manager_T.$_view.f_topViewID;
  game.close(opened ?? 0, { back: true });
  game.run();
  expect([opened !== ViewId.KNIGHT_ACT, isOpen(ViewId.KNIGHT_ACT)]).toEqual([true, true]);
});
