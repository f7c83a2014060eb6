/*
 * Plays the offer for the first recharge on the screen and compares the claimed rows on the server
 * with the red dot, the icon and the texts. The tests cover claims on successive days, claims made
 * up for all at once, and server data that the tables do not know. Recharges are made with the
 * admin command `pay`.
 */
import { expect, test } from 'vitest';
import { runCommand } from '../../../world/core/admin';
import { activities } from '../../activity/framework/activities';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { DailyActivityId } from '../../home/icons/IconConst';
import { RedId } from '../../home/red/RedId';
import { isOpen, play } from '../../testing/play';
import { TierState } from './ChaozhishouchongConst';
import { ChaozhishouchongAwardCMD, ChaozhishouchongGetAllCMD, ChaozhishouchongInfoCMD } from './messages';

const model = () => models.f_getChaozhishouchong();
const isRed = () => models.red.f_isRed(RedId.FIRST_CHARGE);
/** Whether the icon is marked as recommended, and whether it glows. */
const icon = () => {
  // Without an icon both values are undefined, so a comparison with true or false fails instead of
  // passing by accident.
  const { isRecommended, glows } = activities.icon(DailyActivityId.$_CHAOZHISHOUCHONG) ?? {};
  return [isRecommended?.(), glows?.()];
};

test('after the first recharge, a reward can be claimed each day', async () => {
  // Thirty seconds before midnight, so that the reward of the second day is soon due.
  const game = await play({ level: 30, date: new Date(2024, 4, 8, 23, 59, 30) });
  game.open(ViewId.CHAOZHISHOUCHONG);
  // The offer has just been opened, so the icon stops glowing until a reward can be claimed. It
  // stays recommended until a tier is reached.
  expect(icon()).toEqual([true, false]);
  expect(isRed()).toBe(false);
  expect(game.text('$_total')).toBe('累计充值：0钻石');
  // The window is hidden while the recharge screen is open.
  game.tap('$_btn');
  const openScreens = () => [ViewId.CHONGZHI, ViewId.CHAOZHISHOUCHONG].map(isOpen);
  expect(openScreens()).toEqual([true, false]);
  game.close(ViewId.CHONGZHI, { back: true });
  expect(openScreens()).toEqual([false, true]);
  game.close(ViewId.CHAOZHISHOUCHONG, { back: true });

  runCommand(game.world, game.role, 'pay 1 1');
  game.run(800);
  game.close(ViewId.GONG_XI_HUO_DE);
  expect([icon(), isRed()]).toEqual([[false, true], true]);
  game.open(ViewId.CHAOZHISHOUCHONG);
  game.tap('$_btn');
  game.close(ViewId.GONG_XI_HUO_DE);
  expect(game.role.firstCharge.got).toEqual([1]);
  expect(isRed()).toBe(false);
  expect(game.sees('$_got0')).toBe(true);
  expect(game.sees('$_got2')).toBe(false);
  // The countdown runs to midnight. At 23:59:40, for example, `f_getState` calculates 1 * 86400 -
  // 86380 = 20 seconds, shown as 00:00:20.
  expect(game.text('$_time')).toMatch(/^00:00:\d\d$/);
  game.runUntil(isRed, 'the second day has begun');
  game.run();
  game.tap('$_btn');
  expect(game.server.received(ChaozhishouchongAwardCMD)).toEqual([{ id: 1 }, { id: 2 }]);
});

test('a player who recharges on the third server day or later can claim the rewards of all three days at once', async () => {
  const game = await play({ level: 30, openDay: 9 });
  // This recharge reaches two tiers. Each tier has three rewards, one for each day.
  runCommand(game.world, game.role, 'pay 1 4');
  game.run();
  game.close(ViewId.GONG_XI_HUO_DE);
  game.open(ViewId.CHAOZHISHOUCHONG);
  // Two tiers with three days each make six claims. The same button is tapped throughout, so the
  // screen has to move on to the second tier by itself.
  for (let i = 0; i < 6; i++) {
    game.tap('$_btn');
    game.close(ViewId.GONG_XI_HUO_DE);
  }
  expect(game.role.firstCharge.got).toEqual([1, 2, 3, 4, 5, 6]);
  expect(isRed()).toBe(false);
  expect(game.text('$_btnText')).toBe('已领完');
  expect(game.sees('$_got5')).toBe(true);
});

test('the offer for the first recharge ignores rewards and tiers that are not in the tables', async () => {
  const game = await play({ level: 30 });
  // Row 1 is day 1 of the tier that requires 6; row 99 does not exist and must leave no trace.
  game.server.push(ChaozhishouchongGetAllCMD, { $_ids: [1, 99] });
  game.server.push(ChaozhishouchongInfoCMD, { $_tiers: [[9, 5]] });
  expect(model().f_awardInfo(6)).toEqual([1]);
  expect(model().f_allRed()).toBe(false);
  // Tier type 9 has no amount in the table, so no tier counts as reached. `f_getState` checks this
  // before it looks at the claimed days, so the claim of day 1 makes no difference.
  expect(model().f_getState(6).$_state).toBe(TierState.NOT_REACHED);
});
