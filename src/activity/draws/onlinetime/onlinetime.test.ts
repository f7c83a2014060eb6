import { expect, it } from 'vitest';
import { drawLot, noDraws } from '../../../../world/activity/draws/odds';
import { BIG_EGG_REWARD, eggs, lots } from '../../../../world/activity/draws/onlinetime/tables';
import { runCommand } from '../../../../world/core/admin';
import { errorCodes, Refusal } from '../../../../world/core/errorCodes';
import { randomFrom } from '../../../../world/server/GameServer';
import { FULL_RATE } from '../../../core/config/rates';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { DailyActivityId } from '../../../home/icons/IconConst';
import { RedId } from '../../../home/red/RedId';
import { type Game, isOpen, play } from '../../../testing/play';
import { activities } from '../../framework/activities';
import { ZxjlInfoCMD } from './messages';

const { ZXJL, ZXJL_SHOW, GONG_XI_HUO_DE } = ViewId;
const MINUTE = 60_000;
const model = () => models.f_getZxjl();
const isRed = () => models.red.f_isRed(RedId.ONLINE_TIME);
const hasIcon = () => (activities.runsOfIcon(DailyActivityId.$_ZXJL)?.length ?? 0) > 0;
const requests = (game: Game) => game.server.received(ZxjlInfoCMD).length;

function breakEgg(game: Game) {
  game.tap('$_btn0');
  game.runUntil(() => isOpen(GONG_XI_HUO_DE), 'the rewards of the egg are shown');
  game.close(GONG_XI_HUO_DE);
}

it('the player can break the big egg after all small eggs', async () => {
  const game = await play({ level: 40 });
  game.open(ZXJL);
  expect(isRed()).toBe(false);
  expect(hasIcon()).toBe(true);
  expect(game.text('$_wait')).toMatch(/^00:5\d$/);
  game.tap('$_btn0');
  expect([game.toasts(), requests(game)]).toEqual([['在线时间不足，请稍后再来'], 0]);

  game.run(MINUTE);
  expect([isRed(), game.sees('$_red')]).toEqual([true, true]);
  game.tap('$_btn0');
  // Tap again during the hammer animation: this must not break another egg.
  game.tap('$_btn0');
  game.runUntil(() => isOpen(GONG_XI_HUO_DE), 'the rewards of the egg are shown');
  game.close(GONG_XI_HUO_DE);
  game.run();
  expect(requests(game)).toBe(1);
  expect(model().$_lastId).toBe(1);
  expect(isRed()).toBe(false);

  runCommand(game.world, game.role, 'online 45');
  controls.$_zxjl.f_sendTimeInfo();
  game.run();
  // The server breaks all small eggs that are ready. The big egg can only be broken after them.
  breakEgg(game);
  game.run(500);
  expect(model().$_lastId).toBe(6);
  breakEgg(game);
  expect(model().$_awardArr).toHaveLength(BIG_EGG_REWARD.split('|').length);
  game.run();
  expect(isRed()).toBe(false);
  expect(hasIcon()).toBe(false);
  expect(model().$_lastId).toBe(7);
  game.tap('$_btn0');
  expect([game.toasts(), requests(game)]).toEqual([['今天的彩蛋已全部砸开'], 3]);
});

it('an egg is broken even if the response is lost, and time without a connection is not online time', async () => {
  const game = await play({ level: 40 });
  game.run(3 * MINUTE);
  game.open(ZXJL);
  const release = game.server.hold();
  game.tap('$_btn0');
  game.world.isOpen = false;
  game.world.drop();
  release();
  const { now } = game.world;
  game.world.now = () => now() + 20 * MINUTE;
  game.world.isOpen = true;
  game.runUntil(() => model().$_lastId === 1, 'the server has sent the state again');
  game.run(1000);
  expect(Math.floor(model().$_temptime / 60)).toBe(3);
  expect(requests(game)).toBe(1);
  expect(isRed()).toBe(false);
  game.close(GONG_XI_HUO_DE);
  game.run(2 * MINUTE);
  breakEgg(game);
  expect([model().$_lastId, game.role.onlineTime.last]).toEqual([2, 2]);
});

it('the time during which the device sleeps is not online time', async () => {
  const game = await play({ level: 40 });
  game.world.isOpen = false;
  game.sleep(20 * MINUTE);
  expect([Math.floor(model().$_temptime / 60), isRed()]).toEqual([0, false]);
});

/** Five minutes before midnight. */
const evening = new Date(2024, 4, 8, 23, 55);

it('the player gets new eggs at midnight', async () => {
  const game = await play({ level: 40, openDay: 6, date: evening, onlineTime: { last: 7, seconds: 9000 } });
  expect(hasIcon()).toBe(false);
  game.run(5.5 * MINUTE);
  expect(hasIcon()).toBe(true);
  expect(model().$_lastId).toBe(0);
  expect(isRed()).toBe(false);
  game.run(MINUTE);
  expect([isRed(), game.role.onlineTime.last]).toEqual([true, 0]);
});

it('the screen with the eggs closes when the event ends', async () => {
  const game = await play({ level: 40, openDay: 7, date: evening, onlineTime: { seconds: 100 } });
  game.open(ZXJL);
  expect([hasIcon(), isRed()]).toEqual([true, true]);
  game.run(6 * MINUTE);
  expect(hasIcon()).toBe(false);
  expect(isRed()).toBe(false);
  expect(isOpen(ZXJL)).toBe(false);
  expect(requests(game)).toBe(0);
});

it('counts the online time even if the server only reports the last broken egg', async () => {
  const game = await play({ level: 40 });
  model().f_init();
  game.server.push(ZxjlInfoCMD, { $_lastId: 0 });
  game.run(MINUTE + 2000);
  expect(isRed()).toBe(true);
});

it('closing the screen during the hammer animation shows the rewards at once', async () => {
  const game = await play({ level: 40, onlineTime: { seconds: 100 } });
  game.open(ZXJL);
  game.tap('$_btn0');
  expect(isOpen(GONG_XI_HUO_DE)).toBe(false);
  game.tap('$_closeBtn');
  expect([isOpen(ZXJL), isOpen(GONG_XI_HUO_DE)]).toEqual([false, true]);
});

it.each([
  ['the player has not been online long enough', { openDay: 7 }, Refusal.NOT_DONE],
  ['the event has ended', { openDay: 8 }, Refusal.OVER],
  ['the player has already broken all eggs', { onlineTime: { last: eggs.length } }, Refusal.CLAIMED],
])('the server refuses to break an egg if %s', async (_, options, refusal) => {
  const game = await play({ level: 40, ...options });
  const { last } = game.role.onlineTime;
  game.toasts();
  controls.$_zxjl.f_sendGet();
  game.run();
  const { $_content } = errorCodes.find(refusal) ?? {};
  expect([game.role.onlineTime.last, game.toasts()]).toEqual([last, [$_content]]);
});

it('the preview states the chances of the rewards in small eggs', async () => {
  const game = await play({ level: 40 });
  game.open(ZXJL);
  game.tap('$_preview');
  expect([isOpen(ZXJL_SHOW), game.text('$_des')]).toEqual([true, expect.stringContaining('概率')]);
});

it('small eggs contain each reward as often as the preview states', () => {
  const random = randomFrom(3);
  const draws = 100_000;
  const counts = new Map<number, number>();
  for (let i = 0; i < draws; i++) {
    const id = drawLot(random, lots, noDraws())?.id ?? 0;
    counts.set(id, (counts.get(id) ?? 0) + 1);
  }
  expect(lots.reduce((sum, { rate }) => sum + rate, 0)).toBe(FULL_RATE);
  for (const { id, rate, gains } of lots) {
    expect(Math.abs((counts.get(id) ?? 0) / draws - rate / FULL_RATE), gains).toBeLessThan(0.003);
  }
});
