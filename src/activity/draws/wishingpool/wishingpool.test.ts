/*
 * Plays the wishing pool in a simulated game and compares what the page shows with the model and
 * with the role that the server keeps. Changing `game.role` does not by itself update the model,
 * which learns its state from messages. Time passes through `game.run`, so a test has to run the
 * 2,000 ms of the coin rain before it can expect the reward window.
 */
import { expect, it } from 'vitest';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { RedId } from '../../../home/red/RedId';
import { type Game, isOpen, play } from '../../../testing/play';
import { ActivityConst } from '../../framework/ActivityConst';
import { WishPoolBoxCMD, WishPoolDoCMD, type WishPoolDoInfo, WishPoolInfoCMD } from './messages';

const { GONG_XI_HUO_DE, QIANDAO } = ViewId;
const model = () => models.f_getWishPool();
const isRed = () => models.red.f_isRed(RedId.WISHING_POOL);
const openPool = (game: Game) => game.open(QIANDAO, ActivityConst.$_WISH_POOL);
/**
 * Has to match `MoneyConst.$_ITEM_COIN`: the view looks for that item to name the number of coins
 * in the toast for a lucky wish.
 */
const COINS = 90_000_002;

it('each wish brings coins, and costs diamonds once the free wishes of the day are used up', async () => {
  // Enough for four paid wishes, 10 + 15 + 20 + 30 = 75, which leaves 39, one short of the fifth.
  const game = await play({ level: 60, openDay: 3, values: { f_gold: 114, f_coin: 0 } });
  expect(isRed()).toBe(true);
  openPool(game);
  const seen = [];
  for (let i = 0; i < 7; i++) {
    const before = game.role.values.f_gold;
    seen.push(`${game.text('$_cost')} ${game.sees('$_wish') && before}`);
    game.tap('许愿');
    // The seventh wish is not sent, so there is no rain or reward window to wait for.
    if (i === 6) break;
    game.run(2000);
    expect(isOpen(GONG_XI_HUO_DE)).toBe(true);
    game.close(GONG_XI_HUO_DE);
    game.run();
  }
  expect(seen).toEqual([
    '今日免费许愿：2/2 114',
    '今日免费许愿：1/2 114',
    '今日剩余许愿：5/5 114',
    '今日剩余许愿：4/5 104',
    '今日剩余许愿：3/5 89',
    '今日剩余许愿：2/5 69',
    // The player cannot afford this wish: it costs 40 diamonds.
    '今日剩余许愿：1/5 39',
  ]);
  expect([game.role.deeds.wish, game.role.wishingPool.progress]).toEqual([6, 6]);
  // A lower bound, because lucky wishes bring more than the usual amount.
  expect(game.role.values.f_coin).toBeGreaterThanOrEqual(6 * 30_000);

  // The first box requires five wishes.
  game.tap('取消');
  // The free wishes are used up, so this dot can only come from the box.
  expect(isRed()).toBe(true);
  game.tap('$_box');
  expect(game.server.received(WishPoolBoxCMD)).toEqual([{ id: 1 }]);
  expect(model().f_info.$_boxId).toEqual([1]);
  expect(isRed()).toBe(false);
});

it('the second tap of a double tap does not pay the higher price of the next wish', async () => {
  const game = await play({ level: 60, openDay: 3, values: { f_gold: 100 } });
  Object.assign(game.role.wishingPool, { free: 2 });
  openPool(game);
  game.tapQuickly('许愿');
  game.tapQuickly('许愿');
  game.run();
  // One wish at 10 leaves 90. If the second tap counted too, its price of 15 would leave 75.
  expect([game.role.values.f_gold, game.text('$_cost')]).toEqual([90, '今日剩余许愿：4/5']);
});

/** `$_critState` is 1 for a lucky wish, which brings more coins than usual. */
const wish = ($_critState: number, $_quantity: number): WishPoolDoInfo => ({
  $_critState,
  $_critRate: $_critState ? 15_000 : 10_000,
  $_award: [{ f_base_id: COINS, $_quantity }],
});
/**
 * `$_isDone` must not be 0, or `f_onAnswer` ignores the awards.
 */
const answer = (...$_awards: WishPoolDoInfo[]) => ({ $_type: 0, $_isDone: 1, $_awards });

it('if several results arrive at once, the page shows only the first one and the first lucky one', async () => {
  const game = await play({ level: 60 });
  openPool(game);
  game.server.push(WishPoolDoCMD, answer(wish(0, 1), wish(1, 2), wish(0, 3)));
  game.run(2500);
  expect(isOpen(GONG_XI_HUO_DE)).toBe(true);
  // The usual wish has been shown, and of the other two only the lucky one is kept.
  expect(model().$_awardInfo).toEqual([wish(1, 2)]);
  expect(game.toasts()).toEqual([]);
  game.close(GONG_XI_HUO_DE);
  game.run(2500);
  expect(isOpen(GONG_XI_HUO_DE)).toBe(true);
  expect(model().$_awardInfo).toEqual([]);
  // The rate of 15,000 is divided by `FULL_RATE`, which gives 1.5.
  expect(game.toasts()).toEqual(['许愿暴击！1.5倍收获，共得金币2']);
  game.close(GONG_XI_HUO_DE);

  // A tap on a box discards the results that have not been shown yet.
  game.server.push(WishPoolDoCMD, answer(wish(0, 1)));
  game.tap('$_box');
  game.close(ViewId.DAILY_ACT_BOX_TIPS);
  game.run(2500);
  // The rain still runs to its end, but its callback finds an empty list and opens nothing.
  expect(isOpen(GONG_XI_HUO_DE)).toBe(false);
  // So does leaving the page. A result that arrives later is not shown after the next wish either.
  game.server.push(WishPoolDoCMD, answer(wish(0, 1)));
  game.close(QIANDAO);
  // The model stores this result although the page is closed. Opening the page then empties the
  // list.
  game.server.push(WishPoolDoCMD, answer(wish(0, 2)));
  expect(isOpen(GONG_XI_HUO_DE)).toBe(false);
  openPool(game);
  expect(model().$_awardInfo).toEqual([]);
});

it('the player can make another wish during the coin rain', async () => {
  const game = await play({ level: 60 });
  openPool(game);
  for (let i = 0; i < 2; i++) game.tap('许愿');
  // No time is run between the taps, so the reward window is still closed.
  expect([game.server.received(WishPoolDoCMD).length, isOpen(GONG_XI_HUO_DE)]).toEqual([2, false]);
});

it('while a ranking counts wishes, the player can buy extra wishes at the price of the last regular one', async () => {
  const game = await play({ level: 60, openDay: 64, values: { f_gold: 100 } });
  Object.assign(game.role.wishingPool, { free: 2, paid: 4 });
  // The role was changed directly, so the model needs a fresh state before the page opens.
  controls.$_wishPool.f_sendInfo();
  game.run();
  openPool(game);
  const offers = [];
  for (let i = 0; i < 2; i++) {
    offers.push([game.text('$_cost'), model().offer.price?.num]);
    game.tap('许愿');
    game.run(2000);
    game.close(GONG_XI_HUO_DE);
    game.run();
  }
  // First 5 regular + 5 extra - 4 used = 6 are left, more than the 5 extra, so the label splits
  // them into 1 and 5. Then 5 are left, all of them extra, and the price falls back to that of the
  // fifth wish.
  expect(offers).toEqual([
    ['今日剩余许愿：1次，冲榜额外5次', 40],
    ['冲榜额外许愿：剩余5次', 40],
  ]);
  expect([game.role.values.f_gold, game.role.wishingPool.paid]).toEqual([20, 6]);
});

it('VIPs can buy additional wishes', async () => {
  const game = await play({ level: 60, values: { f_gold: 100 } });
  game.server.push(WishPoolInfoCMD, { ...model().f_info, $_freeTime: 2, $_costTime: 5 });
  // All free and paid wishes are used, and at VIP level 0 the offer is over.
  expect([model().offer.isOver, model().offer.label]).toEqual([true, ['wishpoolIV4']]);
  game.role.values.f_vipLevel = 1;
  Object.assign(models.$_role ?? {}, { f_vipLevel: 1 });
  expect([model().offer.label, model().offer.price?.num]).toEqual([['wishpoolIV3', 3, 3], 20]);
});

it('the wishing pool resets its boxes after a week', async () => {
  const game = await play({ level: 60 });
  expect(model().daysLeft).toBe(7);
  Object.assign(game.role.wishingPool, { progress: 9, claimed: [1] });
  // Keep the old clock in a variable: calling `game.world.now` inside its replacement would
  // recurse endlessly.
  const { now } = game.world;
  game.world.now = () => now() + 7 * 86_400_000;
  game.world.renew(game.role);
  expect([game.role.wishingPool.progress, game.role.wishingPool.claimed]).toEqual([0, []]);
});

it('a free wish causes a red dot even if the player cannot earn boxes at present', async () => {
  const game = await play({ level: 60 });
  const { f_info } = model();
  // 9 is more than the free wishes of a day; `freeLeft` stops at 0 instead of going negative.
  for (const [$_freeTime, hasRedDot] of [
    [0, true],
    [9, false],
  ] as const) {
    game.server.push(WishPoolInfoCMD, { ...f_info, $_cycleTime: 0, $_progress: 0, $_boxId: [], $_freeTime });
    game.run();
    expect(isRed()).toBe(hasRedDot);
  }
});
