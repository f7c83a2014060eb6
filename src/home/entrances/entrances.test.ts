import { expect, it, vi } from 'vitest';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import type { Image } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import type { Scroller_TT } from '../../framework/ui/scroll/Scroller_TT';
import { type Game, isOpen, play } from '../../testing/play';
import { RedId } from '../red/RedId';
import { FubenEnterCVO } from './tables';

function replaceEntrances(ids: readonly number[]): void {
  const rows = ids.map((id) =>
    Object.assign(new FubenEnterCVO(), {
      id,
      index: 1,
      $_pic: `${id}`,
      $_des: `进入${id}`,
      $_des1: `锁${id}`,
      $_gains: [],
    }),
  );
  const all = Object.fromEntries(rows.map((row) => [row.id, row]));
  vi.spyOn(GameManager.cvo.f_getFubenEnter(), 'f_getAllInfo').mockReturnValue(all);
}
const texts = (game: Game) =>
  [0, 1, 2, 3, 4, 5].map((i) => (game.sees('$_descTxt', i) ? game.text('$_descTxt', i) : '')).filter(Boolean);
const scrollPolicy = (game: Game) => game.part<Scroller_TT>('$_scroller').scrollPolicyV;

it('a list of entrances shows which game modes are locked', async () => {
  const game = await play({ level: 40, openDay: 1, values: { f_checkPoint: 60 } });
  replaceEntrances([1, 2, 4, 5, 10, 17]);
  game.open(ViewId.FUBEN_ENTER);
  // The guild war (5) has no text while it is locked, and the escort (17) never has one. The dream boss (10) is hidden
  // until it opens.
  expect([texts(game), scrollPolicy(game)]).toEqual([['进入1', '锁2', '进入4'], 'off']);

  const { red } = models;
  for (const id of [RedId.TRIAL, RedId.CAMP_DUNGEON]) red.f_setRed(id, true);
  game.run(100);
  expect([0, 1, 2, 3].map((i) => game.part<Image>('$_red', i).visible)).toEqual([false, false, true, false]);
});

it('a tap on an entrance opens the game mode only if it is not locked', async () => {
  const game = await play({ level: 40, openDay: 1, values: { f_checkPoint: 60 } });
  const show = vi.spyOn(Manager_T.$_view, 'f_show');
  replaceEntrances([1, 2, 4]);
  game.open(ViewId.FUBEN_ENTER);
  game.tap('$_bgLayer', 1);
  expect(game.toasts()).toHaveLength(1);
  expect(show.mock.calls.map(([view]) => view)).not.toContain(ViewId.N_SHILIAN_MAIN);
  show.mockReturnValue(undefined as never);
  game.tap('$_bgLayer', 2);
  expect(show.mock.lastCall?.[0]).toBe(ViewId.CAMP_DUN_SELECT);
});

it('a tap outside a list of entrances does not close it', async () => {
  const game = await play({ level: 40, openDay: 1, values: { f_checkPoint: 60 } });
  game.open(ViewId.FUBEN_ENTER);
  game.close(ViewId.FUBEN_ENTER, { outside: true });
  expect(isOpen(ViewId.FUBEN_ENTER)).toBe(true);
  game.tap('$_btnCloseBack');
  expect(isOpen(ViewId.FUBEN_ENTER)).toBe(false);
});

it('a list of more than five entrances can be scrolled', async () => {
  const game = await play({ level: 60, openDay: 10, values: { f_checkPoint: 60 } });
  replaceEntrances([1, 2, 4, 5, 10, 17]);
  game.open(ViewId.FUBEN_ENTER);
  expect([texts(game), scrollPolicy(game)]).toEqual([['进入1', '进入2', '进入4', '进入5', '进入10'], 'on']);
});
