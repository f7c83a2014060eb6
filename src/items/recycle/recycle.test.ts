import { expect, test, vi } from 'vitest';
import { equipment } from '../../../world/content/goods';
import { heroItem, piece } from '../../../world/content/ids';
import { changeItem, extraOf, findItem, giveItem, itemsOf, type Thing } from '../../../world/items/stores/things';
import { GameManager } from '../../core/GameManager';
import { serverClock } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { AlertPanel } from '../../core/ui/AlertPanel';
import { ViewId } from '../../core/ViewId';
import type { Image } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { type Game, isOpen, play } from '../../testing/play';
import { ItemsConst } from '../stores/ItemsConst';
import { ItemHuishouCsCMD, ItemHuishouFjCMD } from '../stores/messages';
import { HuishouConst, HuishouEvent } from './HuishouConst';
import { Label } from './tables';
import { HuishouFjSelectView } from './views/HuishouFjSelectView';
import type { HuishouFjView } from './views/HuishouFjView';
import type { HuishouPanel } from './views/HuishouPanel';
import type { Gain, HuishouPreview } from './views/HuishouPreview';

const { $_TAB_COMPOSE, $_TAB_FENJIE, $_TAB_CHONGSHENG } = HuishouConst;
const { $_VIEW_TYPE_HERO, $_VIEW_TYPE_EQM, $_VIEW_TYPE_BAOWU, $_VIEW_TYPE_ZHANLING, $_HERO_HUITUI } = HuishouConst;
const { $_EXATTR_LEV, $_EXATTR_TUPO, $_EXATTR_PHASE, $_EXATTR_REFINE, $_EXATTR_SKILL } = ItemsConst;
const model = () => models.f_huishou;
/** Selects an item in the list below the slots. */
function select(id: number): void {
  models.f_getHeroHouse().f_changeSelectHeroID = id;
}
/** Returns the amounts that the open preview shows, by item id. */
const previewedAmounts = (): Map<number, number> => {
  const [, , gains] = (Manager_T.$_view.f_getView<HuishouPreview>(ViewId.HUISHOU_PREVIEW)?.f_getBackData() ?? []) as [
    number,
    number,
    Gain[],
  ];
  return new Map(gains.map((gain) => ('f_base_id' in gain ? [gain.f_base_id, gain.$_quantity] : [gain[0], gain[1]])));
};
const countOf = (item: number) => models.f_getItems().f_getSelfCount(item);
/** Gives the player an item and returns its object id. */
const give = (game: Game, item: number, extras: Record<number, number> = {}) => {
  const [{ id }] = giveItem(game.world, game.role, item, 1, { extras });
  game.run(100);
  return id;
};
const openDecomposing = (game: Game, kind: number = $_VIEW_TYPE_BAOWU) =>
  game.open<HuishouPanel>(ViewId.HUISHOU, $_TAB_FENJIE, $_VIEW_TYPE_HERO, '', kind).$__currentView as HuishouFjView;

test.each([
  ['heroes', $_VIEW_TYPE_HERO, heroItem(104), { [$_EXATTR_LEV]: 20 }, 90_000_006],
  ['equipment', $_VIEW_TYPE_EQM, equipment(1, 3), { [$_EXATTR_LEV]: 5 }, 90_000_007],
  ['treasures', $_VIEW_TYPE_BAOWU, piece(5, 3), {}, 90_000_110],
])('decomposing %s gives the player the gains that the preview has shown', async (_, kind, item, extras, money) => {
  const game = await play({ level: 60 });
  const id = give(game, item, extras);
  openDecomposing(game, kind);
  game.tap('$_btnBack0');
  expect(model().$_selectIds[0]).toBe(id);
  game.tap('$_btnBack1');
  const gains = previewedAmounts();
  expect(gains.get(money)).toBeGreaterThan(0);
  const before = new Map([...gains.keys()].map((gained) => [gained, countOf(gained)]));
  game.tap('$_btn1');
  game.run(3000);
  for (const [gained, count] of gains) expect(countOf(gained)).toBe((before.get(gained) ?? 0) + count);
  expect([findItem(game.role, id), isOpen(ViewId.GONG_XI_HUO_DE)]).toEqual([undefined, true]);
  expect(game.server.received(ItemHuishouFjCMD)).toEqual([
    { $_isPreview: true, $_type: kind, $_ids: [id] },
    { $_isPreview: false, $_type: kind, $_ids: [id] },
  ]);
});

test('a rebirth undoes the levels of a hero and gives the player the materials', async () => {
  const game = await play({ level: 60, openDay: 30, values: { f_level: 60, f_gold: 100 } as never });
  const extras = { [$_EXATTR_LEV]: 50, [$_EXATTR_PHASE]: 1, [$_EXATTR_TUPO]: 1 };
  const id = give(game, heroItem(106), extras);
  // Move the hero into the line-up and out again. The client then has attributes that the server sends only for heroes
  // in the line-up.
  const previous = models.f_hero.f_getItemByPos(2)?.id ?? 0;
  for (const hero of [id, previous]) {
    controls.$_hero.f_changePos(hero, 2);
    game.run();
  }
  const heroInClient = models.f_getItems().f_getHeroItem(id);
  expect([heroInClient?.pos, heroInClient?.f_level]).toEqual([0, 50]);
  game.open(ViewId.HUISHOU, $_TAB_CHONGSHENG);
  game.tap('$_btnBack');
  game.toasts();
  game.tap('$_touch');
  game.tap('$_btnBack1');
  expect(model().f_selectItemId).toBe(id);
  expect(game.text('$_moneyNum1Txt')).toBe('50');
  expect(game.sees('$_tipsImg')).toBe(false);
  game.tap('$_btnBack');
  const gains = previewedAmounts();
  gains.delete(heroItem(106));
  const before = new Map([...gains.keys()].map((gained) => [gained, countOf(gained)]));
  game.tap('$_btn1');
  game.run(3000);
  for (const [gained, count] of gains) expect(countOf(gained)).toBe((before.get(gained) ?? 0) + count);
  const hero = findItem(game.role, id);
  expect([hero && extraOf(hero, $_EXATTR_LEV), hero && extraOf(hero, $_EXATTR_TUPO)]).toEqual([0, 1]);
  expect([game.role.values.f_gold, model().f_selectItemId]).toEqual([50, 0]);
  expect([heroInClient?.f_level, heroInClient?.f_phase]).toEqual([1, 0]);
});

test('every hero in the line-up except the main role can be reborn', async () => {
  const game = await play({ level: 60, values: { f_level: 60, f_gold: 100 } as never });
  const [main, second] = [1, 2].map((position) => models.f_hero.f_getItemByPos(position));
  const rebirth = (id = 0) => {
    game.open(ViewId.HUISHOU, $_TAB_CHONGSHENG);
    model().f_selectItemId = id;
    game.run(100);
    game.tap('$_btnBack');
  };
  rebirth(main?.id);
  expect(game.toasts()).toHaveLength(1);
  changeItem(game.world, game.role, findItem(game.role, second?.id ?? 0) as Thing, { extras: { [$_EXATTR_LEV]: 30 } });
  game.run();
  rebirth(second?.id);
  const price = Number(game.text('$_moneyNum1Txt'));
  game.tap('$_btn1');
  game.run(3000);
  expect(second?.pos).toBe(2);
  expect(second?.f_level).toBe(1);
  expect(price).toBe(20);
  expect(game.role.values.f_gold).toBe(80);
});

test('the player can undo star-ups only of heroes with 6 to 10 stars', async () => {
  const game = await play({ level: 60, openDay: 30, values: { f_level: 60, f_gold: 100 } as never });
  const heroWithSixStars = give(game, heroItem(106), { [$_EXATTR_TUPO]: 1 });
  const heroWithFiveStars = give(game, heroItem(206), { [$_EXATTR_LEV]: 2 });
  const [main] = itemsOf(game.role);
  game.open(ViewId.HUISHOU, $_TAB_CHONGSHENG);
  const tryToTakeBackStars = (id: number) => {
    model().f_selectItemId = id;
    game.run(100);
    game.tap('$_btn2Back');
    return game.toasts();
  };
  expect([tryToTakeBackStars(main.id), tryToTakeBackStars(heroWithFiveStars)]).toEqual([
    ['主角不能回退'],
    ['6至10星的英雄才能回退'],
  ]);
  expect(tryToTakeBackStars(heroWithSixStars)).toEqual([]);
  expect(previewedAmounts().get(heroItem(106))).toBeGreaterThan(0);
  game.tap('$_btn1');
  game.run(3000);
  expect(game.server.received(ItemHuishouCsCMD).map(({ $_type }) => $_type)).toEqual([$_HERO_HUITUI, $_HERO_HUITUI]);
  const hero = findItem(game.role, heroWithSixStars);
  expect([hero && extraOf(hero, $_EXATTR_TUPO), game.role.values.f_gold]).toEqual([0, 50]);
});

test('a player without enough diamonds for a rebirth is asked to buy some', async () => {
  const game = await play({ level: 60, values: { f_level: 60, f_gold: 0 } as never });
  const ask = vi.spyOn(AlertPanel, 'f_show');
  const id = give(game, equipment(2, 5), { [$_EXATTR_LEV]: 9, [$_EXATTR_REFINE]: 1 });
  game.open(ViewId.HUISHOU, $_TAB_CHONGSHENG, $_VIEW_TYPE_EQM);
  game.tap('$_touch');
  game.tap('$_btnBack1');
  game.tap('$_btnBack');
  expect([ask.mock.calls.length, game.server.received(ItemHuishouCsCMD)]).toEqual([1, []]);
  expect(model().f_selectItemId).toBe(id);
});

test('a rebirth costs less while the server is new', async () => {
  const game = await play({ level: 60, openDay: 2 });
  const hero = give(game, heroItem(106), { [$_EXATTR_LEV]: 9 });
  const panel = game.open<HuishouPanel>(ViewId.HUISHOU);
  expect(panel.$_dazheImg).not.toBeNull();
  panel.f_setTabByType($_TAB_CHONGSHENG);
  model().f_selectItemId = hero;
  game.run(100);
  const prices = () => [game.text('$_moneyNum1Txt'), game.text('$_moneyNum2Txt'), game.sees('$_tipsImg')];
  expect([panel.$_dazheImg, ...prices()]).toEqual([null, '20', '20', true]);
  // The reduced price ends while the screen is open.
  vi.spyOn(serverClock(), 'f_getServerOpenDay').mockReturnValue(8);
  game.run(1100);
  expect(prices()).toEqual(['50', '50', false]);
});

test('the price of a rebirth has the icon of the currency in the table', async () => {
  const game = await play({ level: 60 });
  Object.assign(GameManager.cvo.f_getHuishou().f_getLabel(Label.EQM_COST) ?? {}, { $_valueStr: 'coin,3000' });
  game.open(ViewId.HUISHOU, $_TAB_CHONGSHENG, $_VIEW_TYPE_EQM);
  expect([game.part<Image>('$_money1Img').source, game.text('$_moneyNum1Txt')]).toEqual([
    'comN1_money_coin_png',
    '3000',
  ]);
});

test('one button fills the slots with the least valuable items', async () => {
  const game = await play({ level: 60 });
  const valuable = [piece(5, 5), piece(6, 6)].map((item) => give(game, item));
  const cheap = [piece(5, 2), piece(5, 3), piece(6, 4)].map((item) => give(game, item));
  const view = openDecomposing(game);
  // One of these items is already in the last slot. It must not be in two slots afterwards.
  model().f_updateSelected(5, cheap[0]);
  const onChange = vi.fn();
  view.f_addE(model(), HuishouEvent.$_UPDATE_SLEECTED, onChange);
  game.tap('$_btnBack0');
  expect(model().$_selectIds).toEqual([...cheap, 0, 0, 0]);
  expect([onChange.mock.calls.length, valuable.some((id) => model().$_selectIds.includes(id))]).toEqual([1, false]);
  game.tap('$_closeBtnBack1');
  expect([model().$_selectIds, model().$_heroFjIsAuto]).toEqual([[cheap[0], 0, cheap[2], 0, 0, 0], false]);
});

test('a tap on an item in the list puts it into the first empty slot or removes it', async () => {
  const game = await play({ level: 60 });
  const ids = Array.from({ length: 7 }, () => give(game, piece(5, 3)));
  openDecomposing(game);
  for (const id of ids) select(id);
  expect(model().$_selectIds).toEqual(ids.slice(0, 6));
  select(ids[2]);
  select(0);
  expect(model().$_selectIds).toEqual(ids.slice(0, 6).with(2, 0));
  // A tap on an empty slot opens a list of the items that are not in a slot.
  const selectable = HuishouFjSelectView.f_getItems($_VIEW_TYPE_BAOWU).map((item) => item.id);
  expect(new Set(selectable)).toEqual(new Set([ids[2], ids[6]]));
  game.tap('$_touch2');
  game.tap('$_btnBack1');
  expect(model().$_selectIds.every(Boolean)).toBe(true);
});

test('the player must confirm before he decomposes a treasure with a skill', async () => {
  const game = await play({ level: 60 });
  const ask = vi.spyOn(AlertPanel, 'f_show');
  const skill = { $_type: $_EXATTR_SKILL, $_target: 1, $_value: 7, $_desc: '' };
  const [{ id }] = giveItem(game.world, game.role, piece(5, 3), 1, { rolled: [skill] });
  game.run(100);
  const view = openDecomposing(game);
  vi.spyOn(view, 'f_getItem').mockImplementation((requestedId) => {
    const treasure = models.f_getItems().f_getBagItem(requestedId);
    if (treasure) {
      treasure.f_getBaowuSkillMap = () =>
        new Map([
          [1, -1],
          [2, 7],
        ]);
    }
    return treasure;
  });
  model().f_updateSelected(0, id);
  game.tap('$_btnBack1');
  expect([ask.mock.calls.length, game.server.received(ItemHuishouFjCMD)]).toEqual([1, []]);
});

test('the recycling screen ignores previews for another kind of items or for only some of the slots', async () => {
  const game = await play({ level: 60 });
  const ids = [give(game, piece(5, 3)), give(game, piece(6, 3))];
  openDecomposing(game);
  for (const id of ids) select(id);
  const answer = { $_isPreview: true, $_gains: [{ $_itemBase: 90_000_110, $_count: 1 }] };
  game.server.push(ItemHuishouFjCMD, { ...answer, $_type: $_VIEW_TYPE_EQM, $_ids: ids });
  game.server.push(ItemHuishouFjCMD, { ...answer, $_type: 3, $_ids: ids });
  game.server.push(ItemHuishouFjCMD, { ...answer, $_type: $_VIEW_TYPE_BAOWU, $_ids: ids.slice(1) });
  expect(isOpen(ViewId.HUISHOU_PREVIEW)).toBe(false);
  game.server.push(ItemHuishouFjCMD, { ...answer, $_type: $_VIEW_TYPE_BAOWU, $_ids: ids });
  expect(isOpen(ViewId.HUISHOU_PREVIEW)).toBe(true);
});

test('the items in the slots are still there when the player comes back to the recycling screen', async () => {
  const game = await play({ level: 60 });
  const ids = [give(game, piece(5, 3)), give(game, piece(6, 3))];
  const panel = game.open<HuishouPanel>(ViewId.HUISHOU, $_TAB_FENJIE);
  for (const id of ids) select(id);
  const back = panel.f_getBackData();
  game.open(ViewId.HUISHOU, ...(back.with(4, [...ids, 12_345]) as unknown[]));
  expect(model().$_selectIds.slice(0, 3)).toEqual([...ids, 0]);
  // The slots are empty if a link opens the screen for another kind of items.
  GameManager.$_link.f_link(9, 1, '3', '1', '', `${$_VIEW_TYPE_EQM}`);
  game.run(100);
  expect([model().$_fjViewType, model().$_selectIds.some(Boolean)]).toEqual([$_VIEW_TYPE_EQM, false]);
  model().raise(HuishouEvent.$_CHANGE_VIEW, $_VIEW_TYPE_ZHANLING);
  expect([model().$_fjViewType, model().$_selectIds.some(Boolean)]).toEqual([$_VIEW_TYPE_ZHANLING, false]);
});

test('the slots are still filled automatically when the player comes back to the recycling screen', async () => {
  const game = await play({ level: 60 });
  give(game, piece(5, 3));
  const isOn = () => game.part<Image>('$_btnLabel0').source === 'label_btn_qxzd_png';
  const panel = game.open<HuishouPanel>(ViewId.HUISHOU, $_TAB_FENJIE);
  game.tap('$_btnBack0');
  const back = panel.f_getBackData();
  game.close(ViewId.HUISHOU);
  game.open(ViewId.HUISHOU, ...back);
  expect([isOn(), model().$_heroFjIsAuto]).toEqual([true, true]);
  // Another kind of items begins with empty slots.
  model().raise(HuishouEvent.$_CHANGE_VIEW, $_VIEW_TYPE_ZHANLING);
  expect([isOn(), model().$_heroFjIsAuto]).toEqual([false, false]);
  game.close(ViewId.HUISHOU);
  game.open(ViewId.HUISHOU, $_TAB_FENJIE);
  expect([isOn(), model().$_heroFjIsAuto]).toEqual([false, false]);
});

test('the recycling screen opens the tab for composing if the requested tab is locked', async () => {
  const game = await play({ level: 10 });
  const panel = game.open<HuishouPanel>(ViewId.HUISHOU, $_TAB_FENJIE);
  expect(panel.$__tabType).toBe($_TAB_COMPOSE);
  expect([panel.f_check($_TAB_FENJIE), game.toasts().length]).toEqual([false, 1]);
});

test.each([
  [4, 51, 116, 'off'],
  [1, 51 + 174, 116, 'off'],
  [9, 51, 348, 'off'],
  [13, 51, 390, 'on'],
])(
  'with %i gains, the centred list of the preview is at x %i and %i pixels high, and scrolling is %s',
  async (count, x, height, policy) => {
    const game = await play();
    const gains = Array.from({ length: count }, () => [90_000_002, 5] as const);
    const { $_scroller } = game.open<HuishouPreview>(ViewId.HUISHOU_PREVIEW, $_TAB_FENJIE, $_VIEW_TYPE_EQM, gains);
    expect($_scroller.x).toBe(x);
    expect($_scroller.height).toBe(height);
    expect($_scroller.scrollPolicyV).toBe(policy);
  },
);

test('the slots of items that the player no longer has become empty at the next attempt to decompose them', async () => {
  const game = await play({ level: 60 });
  give(game, piece(5, 3));
  openDecomposing(game);
  game.tap('$_btnBack0');
  game.tap('$_btnBack1');
  game.server.breakAfter(ItemHuishouFjCMD);
  game.tap('$_btn1');
  game.run(10_000);
  for (const view of [ViewId.GONG_XI_HUO_DE, ViewId.HUISHOU_PREVIEW]) game.close(view);
  game.toasts();
  game.tap('$_btnBack1');
  expect([game.toasts(), game.sees('$_icon0')]).toEqual([['请先放入要分解的物品'], false]);
});
