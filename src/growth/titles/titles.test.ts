import { expect, test } from 'vitest';
import { titleItem } from '../../../world/content/ids';
import { reward } from '../../../world/core/values';
import { positionAttributes } from '../../../world/hero/lineup/strength';
import { itemsOf } from '../../../world/items/stores/things';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { expiring } from '../../home/frame/expired';
import { type Game, isOpen, play } from '../../testing/play';
import { TitleDressCMD, TitleSaleCMD, TitleUseCMD } from './messages';
import { TitleListItem } from './records';
import { TitleConst } from './TitleConst';

const DAY = 24 * 60 * 60 * 1000;
const model = () => models.f_getTitleModel();
const ended = () => expiring.flatMap(({ list }) => list()).filter(({ view }) => view === ViewId.TITLE);

async function holding(...ids: number[]): Promise<Game> {
  const game = await play({ level: 50, titles: { given: [1, 2, 3, 4, 5, 6, 7, 8] } });
  for (const id of ids) reward(game.world, game.role, `item,${titleItem(id)},1`);
  game.run();
  return game;
}

test('a new title is told of, brought, shown at once, taken off and given back', async () => {
  const game = await holding(2);
  expect(model().$_newGetTitleId).toBe(2);
  game.tap('$_btnYes');
  expect([isOpen(ViewId.TITLE), model().$_selectId, model().$_newGetTitleId]).toEqual([true, 2, 0]);
  const before = game.role.values.f_fight;
  game.tap('$_action');
  game.tap('$_goBtn');
  expect([model().$_nowTitleId, game.server.got(TitleDressCMD)]).toEqual([2, [{ $_titleId: 2 }]]);
  expect(game.role.values.f_fight).toBeGreaterThan(before);
  game.tap('$_action');
  expect([model().$_nowTitleId, model().f_getTitleBtnState(2)]).toEqual([0, TitleConst.$_BTN_DROP]);

  // Another item of the same title has no effect but can be recycled.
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
  expect([game.server.got(TitleUseCMD).length, game.server.got(TitleSaleCMD).length]).toEqual([3, 1]);
});

test('who looks at titles when a new one comes is not asked whether to go there', async () => {
  const game = await holding();
  game.open(ViewId.TITLE);
  reward(game.world, game.role, `item,${titleItem(2)},1`);
  game.run(1000);
  expect([game.sees('$_btnYes'), model().$_newGetTitleId]).toEqual([false, 0]);
});

test('a title ends by the clock of the server, and what it gave with it', async () => {
  const game = await holding();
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
  expect([role.titles.worn, model().$_nowTitleId, attack()]).toEqual([0, 0, without]);
  expect(ended()).toMatchObject([{ id: 10 }]);
  expect(game.toasts().join()).toContain('群星闪耀');
  game.open(ViewId.TITLE, 10);
  game.run();
  expect([ended(), game.toasts().join()]).toEqual([[], expect.stringContaining('群星闪耀')]);
});

test('one that ended while the player was away is told at his entry', async () => {
  const start = Math.floor(new Date(2024, 4, 1).getTime() / 1000);
  const game = await play({ level: 50, titles: { worn: 10, owned: [{ id: 10, start, seconds: 60, used: 1 }] } });
  expect([model().$_nowTitleId, model().$_activeTitleList, ended()]).toMatchObject([0, [], [{ id: 10 }]]);
  expect(game.role.titles).toMatchObject({ worn: 0, owned: [], ended: [] });
});

test('a title that the tables lack is left out', async () => {
  await play({ level: 50 });
  const owned = [999, 2].map((id) => new TitleListItem({ id, $_startTime: 0, $_seconds: 0 }));
  model().f_update(999, owned);
  expect([model().$_nowTitleId, model().$_activeTitleList.map(({ id }) => id)]).toEqual([0, [2]]);
});

test('a finger turns the titles, a tap brings the next one', async () => {
  const game = await holding();
  game.open(ViewId.TITLE);
  game.run();
  expect([model().$_selectId, game.text('$_from')]).toEqual([3, '通关主线8-15']);
  game.tap('$_gpTitle4');
  expect([model().$_selectId, game.text('$_from')]).toEqual([2, '角色等级达到45级']);
  game.tap('$_listBtn');
  expect(isOpen(ViewId.TITLE_LIST)).toBe(true);
});

test.each([
  [TitleConst.$_LAYOUT_CENTER, [62, 186, 310]],
  [TitleConst.$_LAYOUT_LEFT, [0, 124, 248]],
  [TitleConst.$_LAYOUT_RIGHT, [248, 124, 0]],
  [TitleConst.$_LAYOUT_CENTER2, [0, 235, 470]],
])('layout %i', async (type, places) => {
  const { TitleControl } = await import('./TitleControl');
  const { f_getLayoutX } = TitleControl.prototype;
  expect([1, 2, 3].map((i) => f_getLayoutX(type, 470, 98, 26, 3, i))).toEqual(places);
});
