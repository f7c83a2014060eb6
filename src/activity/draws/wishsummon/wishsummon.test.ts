import { expect, it } from 'vitest';
import { WISH } from '../../../../world/activity/draws/tickets';
import { amountHeld, reward } from '../../../../world/core/values';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { RedId } from '../../../home/red/RedId';
import { type Game, isOpen, play } from '../../../testing/play';
import { ActivityConst } from '../../framework/ActivityConst';
import { activities } from '../../framework/activities';
import { WishDraw } from './HeartWishConst';
import { HeartWishChooseCMD, HeartWishTurnCMD } from './messages';

const { GONG_XI_HUO_DE, ACTIVITY_TITLE2 } = ViewId;
const model = () => models.f_getxyzm();
const isRed = () => models.red.f_isRed(RedId.WISH_SUMMON_2);
/** Payment method of each requested draw. */
const requestedDraws = (game: Game) => game.server.received(HeartWishTurnCMD).map(({ $_type }) => $_type);
const possessions = (game: Game) => JSON.stringify([game.role.items.things, game.role.values.f_coin]);

async function openWithPrizeChosen() {
  const game = await play({ level: 60, openDay: 15, values: { f_gold: 250 } });
  game.open(ACTIVITY_TITLE2, ActivityConst.$_HEARTWISH2);
  game.tap('召唤1次');
  expect(game.toasts()).toEqual(['请先选择心愿大奖']);
  game.part<{ choose(): void }>('$_itemgroup').choose();
  game.run();
  game.tap('确定');
  expect([game.toasts(), game.server.received(HeartWishChooseCMD)]).toEqual([['请先选择心愿大奖'], []]);
  game.tap('$_back');
  game.tap('确定');
  return game;
}

it('wish summons are free at first, then cost diamonds or tickets', async () => {
  const game = await openWithPrizeChosen();
  expect(model().$_chooseid).toBe(211);
  expect(game.text('$_descount')).toBe('再召唤120次必得心愿大奖');
  expect(isRed()).toBe(true);

  for (let i = 0; i < 5; i++) {
    game.tap('召唤1次');
    // A second tap during the animation does not draw again.
    game.tap('召唤1次');
    game.runUntil(() => isOpen(GONG_XI_HUO_DE), 'the rewards are shown');
    game.close(GONG_XI_HUO_DE);
  }
  expect([requestedDraws(game), isRed()]).toEqual([Array(5).fill(WishDraw.FREE), false]);

  game.tap('召唤1次');
  game.run(3000);
  game.close(GONG_XI_HUO_DE);
  expect([requestedDraws(game).at(-1), game.role.values.f_gold]).toEqual([WishDraw.ONE_MONEY, 150]);
  // The player cannot afford ten draws until he has enough tickets.
  game.tap('召唤10次');
  expect([requestedDraws(game).length, game.sees('确定')]).toEqual([6, true]);
  game.tap('取消');
  reward(game.world, game.role, `item,${WISH.id},10`);
  game.run();
  game.tap('召唤10次');
  game.run(3000);
  expect(requestedDraws(game).at(-1)).toBe(WishDraw.TEN_ITEM);
  expect(amountHeld(game.role, WISH)).toBe(0);
  expect(game.role.values.f_gold).toBe(150);
  expect([model().$_idarr.length, model().f_won(model().f_runs[0]?.id ?? 0).length]).toEqual([10, 11]);
  game.close(GONG_XI_HUO_DE);
  // The plus button opens the shop that sells the tickets.
  game.tap('$_add');
  game.run(1000);
  expect([isOpen(ViewId.ACTIVITY), game.sees('心愿之花')]).toEqual([true, true]);
});

it('the player gets a drawn prize and sees it once even if he closes the screen during the animation', async () => {
  const game = await openWithPrizeChosen();
  const before = possessions(game);
  game.tap('召唤1次');
  expect(possessions(game)).not.toBe(before);
  game.close(ACTIVITY_TITLE2);
  expect(isOpen(GONG_XI_HUO_DE)).toBe(true);
  game.close(GONG_XI_HUO_DE);
  game.run(3000);
  expect(isOpen(GONG_XI_HUO_DE)).toBe(false);
});

it('the guarantee begins anew when the player draws the grand prize', async () => {
  const game = await openWithPrizeChosen();
  game.role.heartWish.drawn.since = 119;
  game.tap('召唤1次');
  game.runUntil(() => isOpen(GONG_XI_HUO_DE), 'the rewards are shown');
  expect([model().$_idarr, game.text('$_descount')]).toEqual([[211], '再召唤120次必得心愿大奖']);
});

it('the page shows no rewards if the response to a draw is empty', async () => {
  const game = await openWithPrizeChosen();
  game.server.push(HeartWishTurnCMD, { $_idarr: [] });
  game.run(3000);
  expect([isOpen(GONG_XI_HUO_DE), game.sees('$_itemgroup')]).toEqual([false, true]);
});

it.each([
  [14, false],
  [15, true],
  [21, true],
  [22, false],
])('on server day %i, the wish summon is available: %s', async (openDay, isAvailable) => {
  await play({ level: 40, openDay });
  const tabs = [ActivityConst.$_HEARTWISH, ActivityConst.$_HEARTWISH2].map((tab) => activities.f_getIsOpenByIndex(tab));
  expect([tabs, isRed()]).toEqual([[false, isAvailable], isAvailable]);
});
