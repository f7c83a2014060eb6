import { expect, test } from 'vitest';
import { discounts, pools } from '../../../../world/activity/packs/cart/tables';
import { periods } from '../../../../world/content/calendar';
import { setValues } from '../../../../world/core/values';
import { GameManager } from '../../../core/GameManager';
import { serverClock } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { typing } from '../../../engine';
import { RedId } from '../../../home/red/RedId';
import { findParts } from '../../../testing/parts';
import { type Game, play } from '../../../testing/play';
import { ActivityConst } from '../../framework/ActivityConst';
import { activities } from '../../framework/activities';
import { FkgwcBuyCMD, FkgwcCMD, FkgwcInfo } from './messages';
import { FkgwcDisCountCVO } from './tables';

const [period] = periods('cart');
const goods = pools.rows.filter(({ $_groupid }) => $_groupid === period.n);
const TAB = ActivityConst.$_DREVIKGOUWUCHE2;
const model = () => models.f_getFkgwc();
const isRed = () => models.red.f_isRed(RedId.CART_3);
const texts = (game: Game, ...parts: string[]) => parts.map((part) => game.text(part));

async function openCart(openDay = period.first, date?: Date): Promise<Game> {
  const game = await play({ level: 60, openDay, date });
  setValues(game.world, game.role, { f_gold: 100_000 });
  game.close();
  game.open(ViewId.ACTIVITY_TITLE2, TAB);
  return game;
}
/** Puts an item into the cart by typing the amount into the dialog. */
function put(game: Game, cell: number, amount: string): void {
  game.tap('$_add', cell);
  game.type('$_txtItemAmountInput', amount);
  game.tap('$_rightBtn');
}
function buy(game: Game): void {
  game.tap('$_btn');
  game.tap('$_yes');
  game.close(ViewId.GONG_XI_HUO_DE);
}

test('the discount grows with the total price', async () => {
  const game = await openCart();
  game.run(400);
  game.tap('$_btn');
  expect([game.toasts(), isRed()]).toEqual([['购物车是空的，先放入喜欢的商品吧'], false]);
  put(game, 0, '4');
  expect([...texts(game, '$_originalprize', '$_discountprize', '$_reducetext1'), isRed()]).toEqual([
    '400',
    '',
    '再买100可减50',
    true,
  ]);
  put(game, 1, '99');
  expect(texts(game, '$_originalprize', '$_discountprize', '$_reducetext0', '$_reducetext1')).toEqual([
    '1900',
    '1750',
    '已减150钻石',
    '再买1100可减600',
  ]);
  game.tap('$_add', 1);
  expect(game.toasts()).toEqual(['已达到限购数量']);

  buy(game);
  expect(game.role.values.f_gold).toBe(98_250);
  expect(game.text('$_limit', 0)).toBe('可购：16/20');
  expect(model().$_infoArr).toEqual([]);
  expect(isRed()).toBe(false);
  // Sold-out items come last.
  expect(model().f_sortShopList(period.n).at(-1)?.$_cvo.$_itemid).toBe(goods[1].$_itemid);
});

test('the confirmation shows the new price if the server answers while it is open', async () => {
  const game = await openCart();
  put(game, 0, '4');
  put(game, 3, '1');
  game.tap('$_btncar');
  const release = game.server.hold();
  for (let i = 0; i < 3; i++) game.tap('$_addBtn', 0);
  game.tap('$_decBtn', 1);
  game.tap('$_btn');
  expect([game.sees('700钻石'), game.sees('$_yes')]).toEqual([true, true]);
  release();
  game.run();
  expect(game.text('$_text')).toBe('花费650钻石，买下整个购物车？\n已减50钻石,再买300可减150');
  game.tap('$_yes');
  expect([game.role.values.f_gold, game.server.received(FkgwcCMD).map(({ $_num }) => $_num)]).toEqual([
    99_350,
    [4, 1, 5, 6, 7, 0],
  ]);
});

test('a response from the server does not overwrite the amount that the player is typing', async () => {
  const game = await openCart();
  for (const cell of [0, 1, 2]) put(game, cell, '4');
  game.tap('$_btncar');
  /** Changes the cart, and lets the response arrive while the player is typing an amount. */
  const changeWhileTyping = (change: () => void, line: number, amount: string) => {
    const release = game.server.hold();
    change();
    game.tapQuickly('$_txtItemAmountInput', line);
    typing.field?.edit(amount.slice(0, 1));
    release();
    typing.field?.edit(amount);
  };
  changeWhileTyping(() => game.type('$_txtItemAmountInput', '5'), 1, '10');
  changeWhileTyping(() => game.tapQuickly('$_addBtn', 0), 0, '11');
  expect(model().$_infoArr.map(({ $_num }) => $_num)).toEqual([6, 10, 4]);
  // A tap empties the amount field of the second line. If the player types nothing, the line is removed from the cart.
  changeWhileTyping(() => game.tapQuickly('$_txtItemAmountInput', 1), 0, '13');
  if (typing.field) typing.end(typing.field);
  game.run();
  expect(model().$_infoArr.map(({ $_num }) => $_num)).toEqual([13, 4]);
  expect([game.text('$_name', 0), findParts('$_txtItemAmountInput').length]).toEqual([
    expect.stringContaining('13'),
    2,
  ]);
  // Closing the page while the amount field has focus does not change the amount.
  game.tapQuickly('$_txtItemAmountInput');
  game.close();
  game.run();
  expect(model().$_infoArr.map(({ $_num }) => $_num)).toEqual([13, 4]);
});

test.each([
  ['first', period.first, new Date(2024, 4, 8, 0, 1)],
  ['last', period.last, new Date(2024, 4, 8, 22)],
])('on the %s day, every combination of items costs the displayed price', async (_, day, date) => {
  const game = await openCart(day, date);
  const [a, b, c, d, ...others] = goods;
  const reductions = new Set<number>();
  const choices = [a, b, c, d].map(({ $_limit }, i) => (i < 2 ? [0, 2, $_limit] : [0, $_limit]));
  const carts = choices.reduce<number[][]>(
    (all, amounts) => all.flatMap((cart) => amounts.map((amount) => [...cart, amount])),
    [[]],
  );
  for (const includesOthers of [false, true]) {
    for (const cart of carts) {
      const amounts = [...cart, ...others.map(({ $_limit }) => (includesOthers ? $_limit : 0))];
      game.role.cart = { lines: [], bought: {} };
      game.role.values.f_gold = 100_000;
      for (const [n, amount] of amounts.entries())
        if (amount) controls.$_fkgwc.f_sendPutInfo(goods[n].$_itemid, amount);
      game.run(100);
      const { total, reduce } = model().f_computePrize(period.n);
      const shown = Number(game.text('$_discountprize') || game.text('$_originalprize'));
      controls.$_fkgwc.f_sendBuy();
      game.run(66);
      expect(100_000 - game.role.values.f_gold, `${amounts}`).toBe(shown);
      expect(total - reduce, `${amounts}`).toBe(shown);
      reductions.add(reduce);
    }
  }
  expect([...reductions].sort((x, y) => x - y)).toEqual(discounts.rows.map(({ $_reduce }) => $_reduce));
});

test('purchases above the limit, without enough diamonds or after the last day are refused', async () => {
  const game = await openCart(period.last, new Date(2024, 4, 8, 23, 58));
  const { world, role } = game;
  for (const $_num of [-1, 21]) world.askAs(role, FkgwcCMD, { id: goods[0].$_itemid, $_num });
  expect(role.cart.lines).toEqual([]);
  put(game, 0, '2');
  setValues(world, role, { f_gold: 199 });
  game.run(400);
  game.tap('$_btn');
  game.tap('$_yes');
  expect([game.sees('钻石不足，是否前往充值？'), game.server.received(FkgwcBuyCMD)]).toEqual([true, []]);
  game.tap('取消');
  // The server also refuses, and offers the player to buy diamonds.
  world.askAs(role, FkgwcBuyCMD, {});
  game.run();
  expect(role.cart.bought).toEqual({});
  game.tap('取消');

  setValues(world, role, { f_gold: 500 });
  serverClock().f_updateServerTime(world.secondsAt(world.dayOf() + 1) - 5);
  game.toasts();
  game.tapQuickly('$_btn');
  expect(game.toasts()).toEqual(['活动已经结束']);
  game.run(130_000);
  expect(activities.f_getIsOpenByIndex(TAB)).toBe(false);
  expect(isRed()).toBe(false);
  expect(model().$_infoArr).toEqual([]);
  world.askAs(role, FkgwcBuyCMD, {});
  expect(role.values.f_gold).toBe(500);
});

test('items from other activities are part of the total, but do not count towards the discount', async () => {
  const game = await openCart();
  const table = GameManager.cvo.f_getFkgwc();
  const tier = ($_min: number, $_max: number, $_reduce: number) => new FkgwcDisCountCVO({ $_min, $_max, $_reduce });
  table.$_discounts = new Map([[1, [tier(200, 299, 20), tier(500, 999, 60)]]]);
  /** Fills the cart and returns the four values of `CartPrice`. */
  const price = (...lines: [id: number, amount: number][]) => {
    game.server.push(FkgwcCMD, { $_list: lines.map(([id, $_num]) => new FkgwcInfo({ id, $_num })) });
    return Object.values(model().f_computePrize(period.n));
  };
  const [item, itemOfOtherActivity] = [goods[0].$_itemid, goods[0].$_itemid + 100];
  expect(price([item, 1])).toEqual([100, 0, 100, 20]);
  // The total is between two tiers.
  expect(price([item, 4])).toEqual([400, 20, 100, 60]);
  expect(price([item, 20], [itemOfOtherActivity, 3])).toEqual([2300, 60, -1, 0]);
  price([itemOfOtherActivity, 3]);
  game.tap('$_btn');
  expect(game.toasts()).toEqual(['购物车是空的，先放入喜欢的商品吧']);
  expect(game.text('$_originalprize')).toBe('');
  expect(game.text('$_cartext')).toBe('1');
});
