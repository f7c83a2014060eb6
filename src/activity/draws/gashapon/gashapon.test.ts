/*
 * Plays the capsule machine through its screens against a simulated server and checks what the
 * player sees, what the client has sent and what the model holds. The first four cases start from
 * `openWithPrizeChosen`; the last one only checks on which server days the machine is available.
 * Time passes through `game.run`, so a check that depends on an animation or a server push has to
 * come after it.
 */
import { expect, it } from 'vitest';
import { CAPSULE } from '../../../../world/activity/draws/tickets';
import { amountHeld, reward } from '../../../../world/core/values';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { DailyActivityId } from '../../../home/icons/IconConst';
import { RedId } from '../../../home/red/RedId';
import { type Game, isOpen, play } from '../../../testing/play';
import { ActivityConst } from '../../framework/ActivityConst';
import { activities } from '../../framework/activities';
import { XyndChooseCMD, XyndTurnCMD } from './messages';

const { GONG_XI_HUO_DE, ACTIVITY_TITLE } = ViewId;
const model = () => models.f_getXynd();
const isRed = () => models.red.f_isRed(RedId.GASHAPON);
const draws = (game: Game) => game.server.received(XyndTurnCMD).length;
const openTab = (game: Game) => game.open(ACTIVITY_TITLE, ActivityConst.$_XYND);

/**
 * Also checks that a choice is required: one tap on the draw button and one on the confirm button,
 * both without a selected prize, give the same message once each.
 */
async function openWithPrizeChosen(gold: number, date?: Date) {
  const game = await play({ level: 60, openDay: 8, date, values: { f_gold: gold } });
  openTab(game);
  game.tap('扭一次');
  game.part<{ choose(): void }>('$_item').choose();
  game.run();
  game.tap('确定');
  expect(game.toasts()).toEqual(['请先选择你的大奖', '请先选择你的大奖']);
  // The tap selects the hero and opens his description.
  game.tap('$_icon');
  game.close(ViewId.HERO_INFO);
  game.tap('确定');
  return game;
}

it('the player draws each small prize at most once before the grand prize', async () => {
  const game = await openWithPrizeChosen(100);
  expect(game.server.received(XyndChooseCMD)).toEqual([{ $_chooseid: 101 }]);
  // A prize is chosen and the player has no tickets. His diamonds do not matter for the red dot,
  // although they can pay for a draw.
  expect(isRed()).toBe(false);
  expect(game.text('$_counttext')).toBe('25');
  game.tap('扭一次');
  game.run(3000);
  // The capsule opens above all other views. A tap closes it.
  game.tap('$_cover');
  expect(isOpen(GONG_XI_HUO_DE)).toBe(true);
  expect(game.role.values.f_gold).toBe(0);
  expect(game.text('$_counttext')).toBe('24');
  game.close(GONG_XI_HUO_DE);
  // The player has neither tickets nor diamonds, so the game asks whether he wants to recharge.
  game.tap('扭一次');
  expect([draws(game), game.sees('取消')]).toEqual([1, true]);
  game.tap('取消');

  reward(game.world, game.role, `item,${CAPSULE.id},40`);
  game.run();
  expect(isRed()).toBe(true);
  // The draw above counts too, so its prize is the first entry.
  const won = [model().$_eggid];
  // Ends at the latest with the last capsule. With 24 left, the 40 tickets are enough for all
  // draws.
  while (won.at(-1) !== 101) {
    game.tap('扭一次');
    game.close();
    game.close(GONG_XI_HUO_DE);
    won.push(model().$_eggid);
    openTab(game);
  }
  // A set drops duplicates, so equal sizes mean that no prize came twice.
  expect(new Set(won).size).toBe(won.length);
  // The machine has been filled again.
  expect(model().$_idarr).toEqual([]);
  expect(model().$_count).toBe(0);
  // The first draw cost diamonds, each later one a ticket: 40 - (won.length - 1). After ten draws,
  // nine tickets are used and 31 remain.
  expect(amountHeld(game.role, CAPSULE)).toBe(41 - won.length);
});

it('if the server refuses a draw, no reward window opens and the chosen grand prize stays visible', async () => {
  const game = await openWithPrizeChosen(0);
  game.server.push(XyndTurnCMD, { $_eggid: 0 });
  game.run(3000);
  expect([isOpen(GONG_XI_HUO_DE), game.sees('$_item')]).toEqual([false, true]);
});

it('the player can draw even if the machine does not contain the chosen grand prize', async () => {
  const game = await openWithPrizeChosen(100);
  // No prize has this id, but it is not 0, so it still counts as a choice.
  game.server.push(XyndChooseCMD, { $_chooseid: 999 });
  game.tap('扭一次');
  expect([game.toasts(), draws(game)]).toEqual([[], 1]);
});

it('a draw after midnight still plays its animation before the prize shows', async () => {
  // The game starts 30 seconds before midnight, so the run of 60 seconds below crosses it.
  const game = await openWithPrizeChosen(500, new Date(2024, 4, 8, 23, 59, 30));
  // At midnight, the hub replaces the page with a new one.
  game.run(60_000);
  game.close(ViewId.DXLB);
  game.tap('扭一次');
  // The request has gone out, but the reward window has to wait for the animation.
  expect([draws(game), isOpen(GONG_XI_HUO_DE)]).toEqual([1, false]);
  game.run(3000);
  game.tap('$_cover');
  expect(isOpen(GONG_XI_HUO_DE)).toBe(true);
});

// The days lie on both sides of each limit, so they show that day 8 and day 14 are included.
it.each([
  [7, false],
  [8, true],
  [14, true],
  [15, false],
])('on server day %i, the capsule machine is available: %s', async (openDay, isAvailable) => {
  await play({ level: 40, openDay });
  const icon = (activities.runsOfIcon(DailyActivityId.$_NIUCDAN)?.length ?? 0) > 0;
  expect(icon).toBe(isAvailable);
  expect(activities.f_getIsOpenByIndex(ActivityConst.$_XYND)).toBe(isAvailable);
  // No prize is chosen in a new game, so the red dot is on whenever a machine runs, even without
  // tickets.
  expect(isRed()).toBe(isAvailable);
});
