import { expect, test, vi } from 'vitest';
import { averageTier, equipment, findGood } from '../../../world/content/goods';
import { setValues } from '../../../world/core/values';
import { EventShop } from '../../../world/items/shop/tables';
import { kindOf } from '../../../world/items/stores/kinds';
import { ConditionVO } from '../../core/config/ConditionVO';
import { GameManager } from '../../core/GameManager';
import { LinkType } from '../../core/links/LinkType';
import { send } from '../../core/net/message';
import { serverClock } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { AlertPanel } from '../../core/ui/AlertPanel';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import { RedId } from '../../home/red/RedId';
import { SystemMidnightCMD } from '../../login/messages';
import { isOpen, play } from '../../testing/play';
import { ItemsConst } from '../stores/ItemsConst';
import { ShopBuyCMD, ShopNoticeRedCMD, ShopQueryCMD, ShopRefreshCMD } from './messages';
import { ShopConst } from './ShopConst';
import { type ShopIndexCVO, type ShopItemCvo, ShopVipInfo } from './tables';
import { RankActivityShopView } from './views/eventShops';
import type { ShopBuyView } from './views/ShopBuyView';
import type { ShopView } from './views/ShopView';

const model = () => models.f_getShop();
const goods = (id: number) => GameManager.cvo.f_getShopItem().f_getInfo(id) as ShopItemCvo;
const chosenAmount = () => Manager_T.$_view.f_getView<ShopBuyView>(ViewId.SHOP_BUY)?.$_itemAmount;
/** Goods id of the recruiting ticket, which costs diamonds. */
const TICKET = 1101;
/** Id of the hero shop. */
const HERO_SHOP = 2;
/** Goods id of a hero that costs honor. */
const HERO = 4201;

const richValues = { f_gold: 10_000, f_coin: 1e6, f_soul: 100_000, f_honor: 1e6 };
const playRich = (level = 60, server?: 'normal') =>
  play({ level, server, values: { ...richValues, f_level: level } as never });

test('a player can buy up to the purchase limit', async () => {
  const game = await playRich();
  game.open(ViewId.SHOP);
  expect([game.text('$_itemName'), game.text('$_buyPrice'), game.text('$_limitText')]).toEqual([
    '招募券',
    '50',
    '已购 0/2',
  ]);
  game.tap('$_buyBtn');
  game.tap('$_addBtn');
  game.tap('$_addBtn');
  expect([chosenAmount(), game.text('$_price1')]).toEqual([2, '100']);
  game.tap('$_rightBtn');
  game.run(1000);
  expect(game.server.received(ShopBuyCMD)).toEqual([{ id: TICKET, $_count: 2 }]);
  expect(game.role.values.f_gold).toBe(richValues.f_gold - 100);
  // The window of gained items covers the shop until the player closes it.
  expect(isOpen(ViewId.GONG_XI_HUO_DE)).toBe(true);
  game.close(ViewId.GONG_XI_HUO_DE);
  game.run(100);
  expect(game.text('$_limitText')).toBe('已购 2/2');
  expect(game.sees('$_buyBack', 0)).toBe(false);
  expect(game.sees('$_fullImage')).toBe(true);
});

test('a purchase fails with a message if the goods no longer exist', async () => {
  const game = await playRich();
  send(ShopBuyCMD, { id: 999_999, $_count: 1 });
  game.run();
  expect(game.toasts()).toEqual(['操作失败，请稍后再试']);
});

test.each([
  ['500', 2],
  ['1', 1],
  ['0', 0],
  ['', 0],
])('with a purchase limit of 2, a player who types the amount "%s" buys %i', async (typed, bought) => {
  const game = await playRich();
  game.open(ViewId.SHOP);
  game.tap('$_buyBtn');
  game.type('$_txtItemAmountInput', typed);
  game.tap('$_rightBtn');
  expect(game.server.received(ShopBuyCMD)).toEqual(bought ? [{ id: TICKET, $_count: bought }] : []);
});

test.each([-3, Number.NaN, 0.9])('the purchase dialog does not accept the amount %d', async (amount) => {
  const dialog = (await playRich()).open<ShopBuyView>(ViewId.SHOP_BUY);
  dialog.f_setData(TICKET, ViewId.SHOP);
  dialog.f_setAmount(amount);
  dialog.f_onBuy();
  expect([dialog.$_itemAmount, dialog.$_buyButton.f_isGray]).toEqual([0, true]);
});

test('a player with too few diamonds is asked to buy some', async () => {
  const ask = vi.spyOn(AlertPanel, 'f_show');
  const game = await play({ values: { f_gold: 10 } as never });
  game.open(ViewId.SHOP);
  game.tap('$_buyBtn');
  expect(chosenAmount()).toBe(1);
  game.tap('$_rightBtn');
  expect(ask.mock.calls.map(([question]) => question)).toEqual(['钻石不足，是否前往充值？']);
  expect(game.server.received(ShopBuyCMD)).toEqual([]);
});

test('the player cannot choose a higher amount than he can buy at once', async () => {
  const game = await playRich();
  game.open(ViewId.SHOP);
  const dialog = game.open<ShopBuyView>(ViewId.SHOP_BUY);
  const maximum = (row: Partial<ShopItemCvo>) => {
    Object.assign(goods(TICKET), { loss: undefined, costs: undefined, $_limit: 0, $_label2: '', ...row });
    dialog.f_setData(TICKET, ViewId.SHOP);
    game.run(50);
    return dialog.f_maxBuyAmount();
  };
  expect(maximum({ $_price1: 3000 })).toBe(3);
  expect(maximum({ $_price1: 30_000 })).toBe(1);
  expect(maximum({ $_price1: 1 })).toBe(99);
  expect(maximum({ $_price1: 0 })).toBe(99);
  expect(maximum({ $_price1: 1, $_label2: 'coin', $_price2: 500_000 })).toBe(2);
  expect(maximum({ $_price1: 0, $_limit: 100_000 })).toBe(32_767);
  expect([game.sees('$_icon2'), game.text('$_txtBuyCount')]).toEqual([false, '还可购买：100000']);
});

test('the player uses his free refreshes before he pays for others', async () => {
  const game = await playRich();
  game.open(ViewId.SHOP, HERO_SHOP);
  /** Returns the text without the countdown to the next free refresh. */
  const freeCount = () => game.text('$_textFreeCount').replace(/\d\d:\d\d:\d\d/, '…');
  const counts = () => [freeCount(), game.text('$_textRestCount'), game.sees('$_refPrice')];
  expect(counts()).toEqual(['免费刷新次数：2/2', '付费刷新次数：2', false]);
  const before = model().f_getShopIDs(HERO_SHOP, 1);
  const refresh = () => {
    game.tap('$_refBtn');
  };
  refresh();
  expect(counts()).toEqual(['免费刷新次数：1/2 (…)', '付费刷新次数：2', false]);
  expect(model().f_getShopIDs(HERO_SHOP, 1)).not.toEqual(before);
  refresh();
  expect([...counts(), game.role.values.f_gold]).toEqual(['免费刷新次数：0/2 (…)', '付费刷新次数：2', true, 10_000]);
  refresh();
  refresh();
  expect([game.text('$_textRestCount'), game.role.values.f_gold]).toEqual(['付费刷新次数：0', 9960]);
  refresh();
  expect([game.toasts(), game.server.received(ShopRefreshCMD).length]).toEqual([['今日的刷新次数已用完'], 4]);
});

test('the equipment shop sells what the player can buy and use, also after he has reached a new level', async () => {
  const game = await playRich(14);
  for (const level of [14, 38, 57, 76]) {
    setValues(game.world, game.role, { f_level: level });
    game.run();
    const shown = model().f_getShopIDs1(ShopConst.$_SHOP_EQM, 1);
    const minWorth = findGood(equipment(1, averageTier(level)))?.worth ?? 0;
    const isWanted = ({ $_base_id: item }: ShopItemCvo) =>
      kindOf(item).group !== ItemsConst.$_GROUP_EQUIP || (findGood(item)?.worth ?? 0) >= minWorth;
    expect(shown.length).toBeGreaterThan(5);
    expect(shown.filter((row) => !isWanted(row) || !ConditionVO.f_isAllSatisfy(row.$_cond))).toEqual([]);
  }
  // The rune shop was still locked at the login.
  expect(model().f_getShopIDs1(ShopConst.$_SHOP_SHENWEN, 1)).not.toEqual([]);
});

test('a refresh brings other goods even if only a few are unlocked', async () => {
  const game = await playRich(14);
  game.open(ViewId.SHOP, ShopConst.$_SHOP_EQM);
  const before = model().f_getShopIDs(ShopConst.$_SHOP_EQM, 1);
  game.tap('$_refBtn');
  expect(model().f_getShopIDs(ShopConst.$_SHOP_EQM, 1)).not.toEqual(before);
});

test('the shop shows a free refresh that has become available while it was closed', async () => {
  const game = await playRich();
  game.open(ViewId.SHOP, HERO_SHOP);
  game.tap('$_refBtn');
  game.close(ViewId.SHOP);
  game.run(4 * 60 * 60 * 1000 + 1000);
  game.open(ViewId.SHOP, HERO_SHOP);
  game.run();
  expect([game.text('$_textFreeCount'), game.sees('$_refPrice')]).toEqual(['免费刷新次数：2/2', false]);
});

test('the player never pays for a refresh while the button still shows a free one', async () => {
  const game = await playRich();
  game.open(ViewId.SHOP, HERO_SHOP);
  game.tap('$_refBtn');
  const release = game.server.hold();
  for (let i = 0; i < 3; i++) {
    game.tap('$_refBtn');
    game.run(1600);
  }
  release();
  expect([game.server.received(ShopRefreshCMD).length, game.role.values.f_gold]).toEqual([2, 10_000]);
});

test('the second tap of a double tap on the last free refresh does not pay for another one', async () => {
  // Other servers answer after the time in which a second tap counts as a double tap.
  const game = await playRich(60, 'normal');
  game.open(ViewId.SHOP, HERO_SHOP);
  game.tap('$_refBtn');
  game.run(1000);
  game.tapQuickly('$_refBtn');
  game.run(100);
  expect(game.sees('$_refPrice')).toBe(true);
  game.tap('$_refBtn');
  expect([game.server.received(ShopRefreshCMD).length, game.role.values.f_gold]).toEqual([2, 10_000]);
});

test('a tap that was meant for the last free refresh does not pay if the price has just appeared', async () => {
  const game = await playRich(60, 'normal');
  game.open(ViewId.SHOP, HERO_SHOP);
  game.tap('$_refBtn');
  game.run(1000);
  const release = game.server.hold();
  game.tapQuickly('$_refBtn');
  game.run(1000);
  release(100);
  expect(game.sees('$_refPrice')).toBe(true);
  game.tap('$_refBtn');
  expect(game.server.received(ShopRefreshCMD)).toHaveLength(2);
  game.tap('$_refBtn');
  expect(game.server.received(ShopRefreshCMD)).toHaveLength(3);
});

test('the refresh button is visible if a shop has only free refreshes', async () => {
  const game = await playRich();
  const tab = GameManager.cvo.f_getShopIndex().f_getInfo(HERO_SHOP, 1) as ShopIndexCVO;
  tab.$_refresh_count = new ShopVipInfo('');
  game.open(ViewId.SHOP, HERO_SHOP);
  expect([game.sees('$_refBtn'), game.sees('$_textDesc')]).toEqual([true, false]);
});

test('the player can filter the goods by camp', async () => {
  const game = await playRich();
  const shop = game.open<ShopView>(ViewId.SHOP, HERO_SHOP, 2);
  const camps = () =>
    ((shop.$_shopItemScroller.f_container?.f_getDataProvider() ?? []) as ShopItemCvo[]).map(({ $_camp }) => $_camp);
  expect(new Set(camps())).toEqual(new Set([2]));
  game.tap('$_all');
  expect(new Set(camps()).size).toBeGreaterThan(1);
  expect(game.sees('$_tab')).toBe(false);
});

test('the text below the goods says when the selected tab is renewed', async () => {
  const game = await playRich();
  const shop = game.open<ShopView>(ViewId.SHOP, HERO_SHOP, 2);
  model().f_openShop1(ShopConst.$_SHOP_ARENA);
  game.run(100);
  expect(game.sees('$_campLayer')).toBe(false);
  expect(shop.$_tab?.x).toBe(708 - 2 * 131);
  expect(game.text('$_textDesc')).toBe('13小时后刷新');
  // The second tab is never renewed. It shows its description instead.
  if (shop.$_tab) shop.$_tab.f_selectedIndex = 1;
  game.run(100);
  expect(game.text('$_textDesc')).toBe('每件限购一次，等级越高，商品越好');
  expect(shop.f_getBackData()).toEqual([ShopConst.$_SHOP_ARENA, 2, 1]);
});

test.each([
  ['the first shop', 1, 6, 0],
  ['a visible shop', 3, 6, 6],
  ['a shop whose icon was cut off', 6, 60, 117],
])('after the player has selected %s, its icon is completely visible', async (_, shop, before, after) => {
  const game = await playRich();
  game.open(ViewId.SHOP, 2);
  const { $_shopTypeIconSscroller: shopList } = Manager_T.$_view.f_getView<ShopView>(ViewId.SHOP) as ShopView;
  shopList.f_scrollTo(before, false);
  model().f_openShop1(shop);
  game.run(100);
  expect(shopList.viewport.scrollH).toBe(after);
});

test('a link opens a shop that is still locked, but the player cannot buy there', async () => {
  const game = await play({ level: 5, values: richValues as never });
  const shop = game.open<ShopView>(ViewId.SHOP, `${HERO_SHOP}`);
  expect([shop.$_shopID, game.toasts()]).toEqual([HERO_SHOP, []]);
  controls.$_shop.buy(HERO, 1);
  game.run();
  expect([game.toasts().length, game.role.values.f_honor]).toEqual([1, richValues.f_honor]);
});

test('every link to a shop stays locked at least as long as the shop', async () => {
  await play();
  const { cvo } = GameManager;
  const links = cvo.f_getViewLink().$_data.f_values.filter((link) => link.$_viewId === LinkType.$_SHOP_ITEM_PANEL);
  const unlockedTooEarly = links.filter(({ $_params: [shop], $_openId }) => {
    const level = cvo.f_getShopType().f_getByShopId(Number(shop))?.$_cond[0]?.$_value ?? 0;
    return (cvo.f_getOpen().f_getCVO($_openId)?.f_getOpenLimit('lev') ?? 0) < level;
  });
  expect([links.length > 5, unlockedTooEarly.map(({ id }) => id)]).toEqual([true, []]);
});

test('at midnight, the player sees new goods and can buy again up to the daily limits', async () => {
  const game = await play({ level: 60, date: new Date(2024, 4, 8, 23, 59), shop: { bought: { [TICKET]: 2 } } });
  const red = () => models.red.f_isRed(133);
  game.open(ViewId.SHOP);
  expect(model().f_get_shop_buy_count(TICKET)).toBe(2);
  game.run(90_000);
  game.server.push(SystemMidnightCMD, { $_time: new Date(2024, 4, 9).getTime() / 1000 });
  expect(model().f_get_shop_buy_count(TICKET)).toBe(0);
  expect([model().f_isRefresh(HERO_SHOP, 1), red()]).toEqual([true, true]);
  game.server.push(ShopNoticeRedCMD, { $_shop_id: 7, $_index: 1 });
  for (const shop of [1, HERO_SHOP, 3, 7]) model().markSeen(shop, 1);
  for (const tab of [2, 3, 4]) model().markSeen(1, tab);
  game.run(400);
  expect([model().f_isRefresh(7, 1), red()]).toEqual([false, false]);
});

test('an event shop reports a purchase as a short message instead of a window', async () => {
  const game = await playRich();
  const [goodsOfSecretShop] = GameManager.cvo.f_getShopItem().f_getShopIdInfo(13_003);
  controls.$_shop.buy(goodsOfSecretShop.id, 1);
  game.run(300);
  expect(game.toasts()).toEqual(['购买成功！每份500钻石，含招募券×10']);
  expect(isOpen(ViewId.GONG_XI_HUO_DE)).toBe(false);
});

test.each<[name: string, date: string, ways: number, serverOpening: Date, isOpen: boolean]>([
  [
    'a discount shop for servers that opened on 1 March or earlier appears on a server that opened on 1 March',
    '2021-3-1',
    1,
    new Date(2021, 2, 1, 23),
    true,
  ],
  [
    'a discount shop for servers that opened on 1 March or earlier does not appear on a server that opened on 2 March',
    '2021-3-1',
    1,
    new Date(2021, 2, 2),
    false,
  ],
  [
    'a discount shop for servers that opened after 1 March does not appear on a server that opened on 1 March',
    '2021-3-1',
    2,
    new Date(2021, 2, 1, 23),
    false,
  ],
  [
    'a discount shop for servers that opened after 1 March appears on a server that opened on 2 March',
    '2021-3-1',
    2,
    new Date(2021, 2, 2),
    true,
  ],
  ['a discount shop for servers of any age appears on every server', '', 0, new Date(2021, 2, 2), true],
])('%s', async (_, $_openday, $_ways, serverOpening, isOpen) => {
  const game = await play({ date: new Date(serverOpening.getTime() + 3_600_000), openDay: 1 });
  serverClock().f_updateSeverOpenTime(serverOpening.getTime() / 1000);
  Object.assign(GameManager.cvo.f_getShopIndex().f_getShopInfo(13_004) ?? {}, { $_openday, $_ways });
  expect(model().f_shopActRankShowID().length > 0).toBe(isOpen);
  game.run(0);
});

test('the time range of a shop does not begin before the server has reached the required age', async () => {
  await play();
  const clock = serverClock();
  const at = (...date: [number, number, number, number?]) => new Date(...date).getTime() / 1000;
  const rule = model().f_resolveTime('{date,{2021,5,1},{2021,5,7},3}', ShopConst.$_OPEN_DATES);
  clock.f_updateSeverOpenTime(at(2021, 4, 2, 9));
  expect(model().f_getTypeExtraTime(rule)).toEqual([at(2021, 4, 5, 9), at(2021, 4, 8)]);
  clock.f_updateSeverOpenTime(at(2020, 1, 1));
  expect(model().f_getTypeExtraTime(rule)).toEqual([at(2021, 4, 1), at(2021, 4, 8)]);
  clock.f_updateSeverOpenTime(at(2021, 4, 2, 9));
  expect(model().f_getTypeOpenTime(model().f_resolveTime('{open,{3,9}}', 4))?.[1]).toBe(at(2021, 4, 11));
  expect(model().f_getTypeOpenTime(model().f_resolveTime('{open,{3,}}', 4))).toBeUndefined();
});

test('the activity hub shows only three tabs of the exchange shops', async () => {
  await play();
  const table = GameManager.cvo.f_getShopIndex();
  vi.spyOn(table, 'f_getShopIndexs').mockReturnValue([1, 2, 3, 4, 5]);
  const id = GameManager.cvo.f_getShopItem().f_getShopIdInfo(13_001)[0].id;
  for (const tab of [1, 3, 4, 5]) model().f_refreshShop(13_001, tab, 0, 0, 0, [id]);
  expect([...model().f_shopActShowID()]).toEqual([
    [17, [13_001, 1]],
    [18, [13_001, 3]],
    [19, [13_001, 4]],
  ]);
});

test('the number of paid refreshes depends on the VIP level', async () => {
  await play();
  const count = (level: number, text: string) =>
    GameManager.cvo.f_getShopIndex().getRefreshCount(level, new ShopVipInfo(text));
  expect([0, 3, 5, 9].map((level) => count(level, '0,2|5,4'))).toEqual([2, 0, 4, 4]);
  expect(count(3, '')).toBe(0);
});

test('closing the screen `MAGIC_CLASS` also closes its money bar', async () => {
  const game = await play();
  const hide = vi.spyOn(Manager_T.$_view, 'f_checkHide');
  game.open(ViewId.MAGIC_CLASS);
  game.tap('$_closeBtn');
  expect(hide.mock.calls).toEqual([[ViewId.TOP_INFO, ViewId.MAGIC_CLASS]]);
});

test('sold-out goods move down the list of an event shop', async () => {
  const game = await play({ level: 30, openDay: 3 });
  const red = () => models.red.f_isRed(208);
  expect(red()).toBe(true);
  const view = new RankActivityShopView();
  view.f_setData(EventShop.RANK);
  Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_COMMON, view);
  game.run(100);
  const order = () => view.$__shopItemScroller.f_container?.f_getDataProvider().map((row) => (row as ShopItemCvo).id);
  const [first, ...others] = GameManager.cvo.f_getShopItem().f_getShopIdInfo(EventShop.RANK);
  const unlimited = others.pop();
  expect(order()).toEqual([first, ...others, unlimited].map((row) => row?.id));
  model().buy(first.id, first.$_limit);
  game.run(400);
  expect(order()).toEqual([...others, first, unlimited].map((row) => row?.id));
  expect([game.text('$_timetext'), red()]).toEqual(['剩余时间：4天13时', false]);
  view.f_dispose();
});

test.each([1, 0])('tab number %i with new goods has a red dot until the player leaves the tab', async (tab) => {
  const game = await play({ level: 60 });
  vi.spyOn(GameManager.cvo.f_getShopIndex(), 'f_getShopIndexs').mockReturnValue([tab]);
  const shop = ShopConst.$_SHOP_ARENA;
  game.server.push(ShopNoticeRedCMD, { $_shop_id: shop, $_index: tab });
  const redDots = () => [model().f_isRefresh(shop, tab), models.red.f_isRed(RedId.ARENA_SHOP)];
  game.open(ViewId.SHOP, `${shop}`);
  expect(redDots()).toEqual([true, true]);
  game.close(ViewId.SHOP);
  game.run();
  expect(redDots()).toEqual([false, false]);
});

test('the red dot of the arena shop turns off when everything there is sold out', async () => {
  const game = await playRich();
  const shop = ShopConst.$_SHOP_ARENA;
  const amounts = () => [1, 2].flatMap((tab) => model().f_getShopIDs1(shop, tab)).map((row) => [row.id, row.$_limit]);
  game.run(400);
  expect(models.red.f_isRed(RedId.ARENA_SHOP)).toBe(true);
  game.server.push(ShopQueryCMD, { $_bought: new Map(amounts() as [number, number][]) });
  game.run(400);
  expect(models.red.f_isRed(RedId.ARENA_SHOP)).toBe(false);
});
