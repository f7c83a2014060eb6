import { expect, it } from 'vitest';
import { noDraws } from '../../../../world/activity/draws/odds';
import { wheelsOf } from '../../../../world/activity/draws/wheel/tables';
import { GameConst } from '../../../core/config/GameConst';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { RedId } from '../../../home/red/RedId';
import { type Game, isOpen, play } from '../../../testing/play';
import { WheelCost, WheelDraw } from './LuckyTableConst';
import { LuckyTableBoxCMD, LuckyTableInfoCMD, LuckyTableTurnCMD } from './messages';
import type { LuckyTableView } from './views/LuckyTableView';

const REWARDS = ViewId.GONG_XI_HUO_DE;
/** Id of the first wheel in the first round of the event. */
const [firstWheel] = wheelsOf(1);
let game: Game;
/** Requested draws: the payment method and the kind of each. */
const requestedDraws = () =>
  game.server.received(LuckyTableTurnCMD).map(({ $_cost_type, $_ops_type }) => [$_cost_type, $_ops_type]);
const isRed = () => models.red.f_isRed(RedId.LUCKY_WHEEL);
const record = () => models.f_getLuckyTable().$_info.get(firstWheel);
function closeRewards(): void {
  expect(isOpen(REWARDS)).toBe(true);
  game.close(REWARDS);
  game.run(400);
}

it('the first draw of the day is free; later ones cost the price on the button', async () => {
  game = await play({ level: 30, openDay: 3, values: { f_gold: 500 } });
  game.open(ViewId.LUCKY_TABLE);
  expect([isRed(), game.text('$_free')]).toEqual([true, '今日免费：1/1']);
  game.tap('$_one');
  game.run(500);
  expect([isOpen(REWARDS), requestedDraws()]).toEqual([false, [[WheelCost.FREE, WheelDraw.ONE]]]);
  game.run(3000);
  closeRewards();
  expect([game.text('$_free'), record()?.$_score]).toEqual(['今日免费：0/1', 10]);
  const before = game.role.values.f_gold;
  game.tap('$_ten');
  expect(before - game.role.values.f_gold).toBeLessThanOrEqual(450);
  // A tap during the animation does not draw again.
  game.tap('$_ten');
  game.run(3000);
  closeRewards();
  expect([requestedDraws().slice(1), record()?.$_count]).toEqual([[[WheelCost.MONEY, WheelDraw.TEN]], 11]);
  game.tap('$_ten');
  expect([game.toasts(), requestedDraws().length]).toEqual([['钻石不足'], 2]);
});

it('the player sees the rewards of a draw even if he closes the screen before the animation ends', async () => {
  game = await play({ level: 30, openDay: 3 });
  game.open(ViewId.LUCKY_TABLE);
  game.tap('$_one');
  game.tap('$_close');
  closeRewards();
  expect(isOpen(ViewId.LUCKY_TABLE)).toBe(false);

  // This time the response arrives after the screen has been closed.
  game.role.values.f_gold = 1000;
  game.open(ViewId.LUCKY_TABLE);
  game.server.push(LuckyTableInfoCMD, { $_kind: 1, $_records: [] });
  const release = game.server.hold();
  game.tap('$_one');
  game.tap('$_close');
  expect(isOpen(REWARDS)).toBe(false);
  release();
  closeRewards();
  expect(game.role.luckyWheel.wheels[firstWheel].count).toBe(2);
});

it('the player can claim a box only once, even if he still has the required score', async () => {
  const wheels = { [firstWheel]: { score: 60, count: 6, free: 1, boxes: [], drawn: noDraws() } };
  game = await play({ level: 30, openDay: 3, luckyWheel: { n: 1, wheels } });
  game.open(ViewId.LUCKY_TABLE);
  game.tap('$_box');
  closeRewards();
  expect([game.server.received(LuckyTableBoxCMD).length, record()?.$_rewardArr.length]).toEqual([1, 1]);
  game.tap('$_box');
  expect([isOpen(ViewId.DAILY_ACT_BOX_TIPS), game.server.received(LuckyTableBoxCMD).length]).toEqual([true, 1]);
});

it('the boxes of another wheel are shown from the first one on', async () => {
  game = await play({ level: 30, openDay: 3 });
  const view = game.open<LuckyTableView>(ViewId.LUCKY_TABLE);
  view.$_boxes.viewport.scrollH = 100;
  view.f_setting(1);
  expect(view.$_boxes.viewport.scrollH).toBe(0);
});

it('the player can no longer draw from a wheel after its last day', async () => {
  game = await play({ level: 30, openDay: 7, date: new Date(2024, 4, 8, 23, 59, 30) });
  game.open(ViewId.LUCKY_TABLE);
  expect(game.text('$_time')).toContain('00:00:');
  game.run(40_000);
  // Close the offer that opens on this server day.
  game.close(ViewId.DXLB);
  game.tap('$_one');
  expect(game.text('$_free')).toBe('今日免费：0/0');
  expect(requestedDraws()).toEqual([]);
  expect(isRed()).toBe(false);
});

it('the player can still draw from a weekly wheel when the next week begins', async () => {
  // A Sunday
  game = await play({ level: 30, openDay: 3, date: new Date(2024, 4, 12, 23, 59, 30) });
  const row = GameManager.cvo.f_getZhuanPan().f_getTableRes(firstWheel);
  Object.assign(row ?? {}, { $_timeType: GameConst.$_WEEKLY, $_begin: '1', $_end: '7' });
  game.open(ViewId.LUCKY_TABLE);
  game.run(60_000);
  game.close(ViewId.DXLB);
  game.tap('$_one');
  expect([game.toasts(), requestedDraws().length]).toEqual([[], 1]);
});
