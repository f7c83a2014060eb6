import { expect, test } from 'vitest';
import { titleItem } from '../../../world/content/ids';
import { reward } from '../../../world/core/values';
import { positionAttributes } from '../../../world/hero/lineup/strength';
import { itemsOf } from '../../../world/items/stores/things';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { type Game, isOpen, play } from '../../testing/play';
import { TitleDressCMD, TitleSaleCMD, TitleUseCMD } from './messages';
import { TitleListItem } from './records';
import { TitleConst } from './TitleConst';

const DAY = 24 * 60 * 60 * 1000;
const model = () => models.f_getTitleModel();

/** Starts the game and gives the player items of these titles. */
async function playWithTitles(...ids: number[]): Promise<Game> {
  const game = await play({ level: 50, titles: { given: [1, 2, 3, 4, 5, 6, 7, 8] } });
  for (const id of ids) reward(game.world, game.role, `item,${titleItem(id)},1`);
  game.run();
  return game;
}

test('a title can be unlocked once, displayed and hidden', async () => {
  const game = await playWithTitles(2);
  expect(model().$_newGetTitleId).toBe(2);
  game.tap('$_btnYes');
  expect(isOpen(ViewId.TITLE)).toBe(true);
  expect(model().$_selectId).toBe(2);
  expect(model().$_newGetTitleId).toBe(0);
  const before = game.role.values.f_fight;
  game.tap('$_action');
  game.tap('$_goBtn');
  expect([model().$_nowTitleId, game.server.received(TitleDressCMD)]).toEqual([2, [{ $_titleId: 2 }]]);
  expect(game.role.values.f_fight).toBeGreaterThan(before);
  game.tap('$_action');
  expect([model().$_nowTitleId, model().f_getTitleBtnState(2)]).toEqual([0, TitleConst.$_BTN_DROP]);

  // The title cannot be unlocked again, even if the player gets a second item of this title. He can exchange the second
  // item for coins.
  controls.$_titleControl.f_useTitle(titleItem(2), 1);
  game.run();
  expect(game.toasts()).not.toEqual([]);
  reward(game.world, game.role, `item,${titleItem(2)},1`);
  game.run();
  controls.$_titleControl.f_useTitle(titleItem(2), 1);
  game.run();
  expect(itemsOf(game.role, titleItem(2))).toHaveLength(1);
  const { f_coin } = game.role.values;
  controls.$_titleControl.f_saleTitle(titleItem(2), 1);
  game.run();
  expect(itemsOf(game.role, titleItem(2))).toHaveLength(0);
  expect(game.role.values.f_coin).toBeGreaterThan(f_coin);
  expect([game.server.received(TitleUseCMD).length, game.server.received(TitleSaleCMD).length]).toEqual([3, 1]);
});

test('a new title is not announced while the title screen is open', async () => {
  const game = await playWithTitles();
  game.open(ViewId.TITLE);
  reward(game.world, game.role, `item,${titleItem(2)},1`);
  game.run(1000);
  expect([game.sees('$_btnYes'), model().$_newGetTitleId]).toEqual([false, 0]);
});

test('an expired title no longer strengthens the heroes', async () => {
  const game = await playWithTitles();
  const { world, role } = game;
  const attack = () => positionAttributes(role, 1).f_getAttrValue('atk');
  const without = attack();
  reward(world, role, `item,${titleItem(10)},1`);
  controls.$_titleControl.f_useTitle(titleItem(10), 1);
  game.run();
  expect([model().$_nowTitleId, model().f_isTitleActive(10)]).toEqual([10, true]);
  expect(attack()).toBeGreaterThan(without);
  const { now } = world;
  world.now = () => now() + DAY;
  game.run(70_000);
  expect(role.titles.worn).toBe(0);
  expect(model().$_nowTitleId).toBe(0);
  expect(attack()).toBe(without);
});

test('a title that expired while the player was offline is neither owned nor selected', async () => {
  const start = Math.floor(new Date(2024, 4, 1).getTime() / 1000);
  const game = await play({ level: 50, titles: { worn: 10, owned: [{ id: 10, start, seconds: 60, used: 1 }] } });
  expect([model().$_nowTitleId, model().$_activeTitleList]).toEqual([0, []]);
  expect(game.role.titles).toMatchObject({ worn: 0, owned: [] });
  game.open(ViewId.TITLE, 10);
  game.run();
  expect(model().$_selectId).toBe(3);
});

test('the client ignores titles that its tables do not contain', async () => {
  await play({ level: 50 });
  const owned = [999, 2].map((id) => new TitleListItem({ id, $_startTime: 0, $_seconds: 0 }));
  model().f_update(999, owned);
  expect([model().$_nowTitleId, model().$_activeTitleList.map(({ id }) => id)]).toEqual([0, [2]]);
});

test('a tap on another title selects it', async () => {
  const game = await playWithTitles();
  game.open(ViewId.TITLE);
  game.run();
  expect([model().$_selectId, game.text('$_from')]).toEqual([3, '通关主线8-15']);
  game.tap('$_gpTitle4');
  expect([model().$_selectId, game.text('$_from')]).toEqual([2, '玩家等级达到45级']);
  game.tap('$_listBtn');
  expect(isOpen(ViewId.TITLE_LIST)).toBe(true);
});

test.each([
  [TitleConst.$_LAYOUT_CENTER, [62, 186, 310]],
  [TitleConst.$_LAYOUT_LEFT, [0, 124, 248]],
  [TitleConst.$_LAYOUT_RIGHT, [248, 124, 0]],
  [TitleConst.$_LAYOUT_CENTER2, [0, 235, 470]],
])('for layout %i, f_getLayoutX places three parts at x = %j', async (type, places) => {
  const { TitleControl } = await import('./TitleControl');
  const { f_getLayoutX } = TitleControl.prototype;
  expect([1, 2, 3].map((i) => f_getLayoutX(type, 470, 98, 26, 3, i))).toEqual(places);
});
