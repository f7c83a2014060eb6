import { expect, it } from 'vitest';
import { countDeed } from '../../../../world/core/deeds';
import { order, PayKind, paid } from '../../../../world/core/payments';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { RedId } from '../../../home/red/RedId';
import { type Game, isOpen, play } from '../../../testing/play';
import { LostTreasureGradeCMD, LostTreasureTaskCMD } from './messages';
import { LostTreasureActCVO, TimeType } from './tables';

const isRed = () => models.red.f_isRed(RedId.LOST_TREASURE);
const clues = () => models.f_getLostTreasure().f_clues;
/** Closes the rewards window. */
function closeRewards(game: Game): void {
  game.run();
  game.close(ViewId.GONG_XI_HUO_DE);
  game.run();
}

it('the player can open a treasure with the clues from tasks', async () => {
  const game = await play({ level: 20, openDay: 15 });
  game.open(ViewId.LOST_TREASURE);
  // The first task is to log in, so it is already finished.
  expect(isRed()).toBe(true);
  expect(clues()).toBe(0);
  expect(game.text('$_desc', 1)).toBe('登录1天\n(1/1)');
  countDeed(game.world, game.role, 'quickFight');
  countDeed(game.world, game.role, 'draw', 3);
  game.run(2500);
  for (const i of [0, 1, 2]) {
    game.tapQuickly('$_tower', i);
    // The second tap of a double tap does not follow the link of the finished task.
    game.tapQuickly('$_tower', i);
    game.run(4000);
  }
  expect(isOpen(ViewId.LOST_TREASURE)).toBe(true);
  expect([game.server.received(LostTreasureTaskCMD).length, clues()]).toEqual([3, 3]);
  game.tap('$_giftIcon');
  game.tap('$_claim');
  closeRewards(game);
  expect(game.server.received(LostTreasureGradeCMD)).toEqual([{ $_stageId: 101 }]);
  expect(clues()).toBe(0);
  expect(isRed()).toBe(false);
  // Without enough clues, the button leads back to the tasks.
  game.tap('$_claim', 1);
  expect(isOpen(ViewId.LOST_TREASURE_DETAIL)).toBe(false);
});

it('the player claims the recharge rewards one after another', async () => {
  const game = await play({ level: 20, openDay: 15 });
  game.open(ViewId.LOST_TREASURE);
  const nextReward = () => models.f_getLostTreasure().f_getCurChargeShow()?.$_id;
  expect([nextReward(), game.part<{ state: string }>('$_charge').state]).toEqual([1, 'open']);
  // The player has not recharged enough, so the button opens the recharge screen. Closing it leads back.
  game.tap('$_charge');
  const shown = () => [ViewId.CHONGZHI, ViewId.LOST_TREASURE].map(isOpen);
  expect(shown()).toEqual([true, false]);
  game.close(ViewId.CHONGZHI, { back: true });
  expect(shown()).toEqual([false, true]);
  paid(game.world, order(game.world, game.role, PayKind.PRODUCT, 2)?.id ?? '');
  closeRewards(game);
  game.tap('$_charge');
  closeRewards(game);
  expect([nextReward(), game.part<{ state: string }>('$_charge').state]).toEqual([2, 'ready']);
});

// The event runs until server day 21.
it.each([
  ['the lost treasure has new tasks after midnight', 20, 602, 702],
  ['the screen of the lost treasure closes when the event ends', 21, 702, undefined],
])('%s', async (_, openDay, before, after) => {
  const game = await play({ level: 20, openDay, date: new Date(2024, 4, 8, 23, 59, 40) });
  game.open(ViewId.LOST_TREASURE);
  const secondTask = () => models.f_getLostTreasure().f_getOpenCvo()?.$_taskList[1][0];
  expect(secondTask()).toBe(before);
  game.run(25_000);
  expect([secondTask(), isOpen(ViewId.LOST_TREASURE)]).toEqual([after, !!after]);
});

/** Returns the row for a day of an event that is scheduled by calendar dates. */
const rowOfDay = ($_nth: number) =>
  Object.assign(new LostTreasureActCVO(), {
    $_actId: 1,
    $_nth,
    $_timeType: TimeType.DATES,
    $_begin: '2024-1-30',
    $_end: '2024-2-3',
  });

it('an event that is scheduled by dates does not run on its end date', () => {
  expect(rowOfDay(1).$_timeRule).toMatchObject({ $_begin: '2024-1-30', $_end: '2024-2-2' });
});

it('the days of an event continue into the next month', () => {
  expect(rowOfDay(3).$_timeRuleSelf).toMatchObject({ $_begin: '2024-2-1', $_end: '2024-2-1' });
});
