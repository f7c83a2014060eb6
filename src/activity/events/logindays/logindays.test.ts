/*
 * Plays the login gifts against a simulated game and server: claiming through the page, a change
 * of day while online, and the end of the activity. The checks cover the texts on the page, the
 * requests that the server receives, the red dot and the player's balance.
 */
import { expect, it } from 'vitest';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { RedId } from '../../../home/red/RedId';
import { play } from '../../../testing/play';
import { ActivityConst } from '../../framework/ActivityConst';
import { activities } from '../../framework/activities';
import { ShiwanYuanbaoCMD } from './messages';

const isRed = () => models.red.f_isRed(RedId.LOGIN_DAYS);

it('the player can claim a gift for each number of login days that he has reached', async () => {
  // Five days with gift 2 claimed leave gifts 3 and 5 to claim, while gift 7 is still out of
  // reach.
  const game = await play({ level: 20, loginDays: { count: 5, claimed: [2] } });
  game.open(ViewId.ACTIVITY, ActivityConst.$_SHIWANHAOLI);
  const rows = () => [0, 1, 2].map((i) => game.text('$_requireLabel', i));
  expect(rows()).toEqual(['累计登录3天', '累计登录5天', '累计登录7天']);
  expect(game.text('$_proLabel', 2)).toBe('(5/7)');
  expect(isRed()).toBe(true);
  const { f_gold, f_vipExp } = game.role.values;
  // After the first claim the list is sorted again, so the second tap hits the next gift. The
  // reward window has to be closed in between.
  for (const _ of [1, 2]) {
    game.tap('$_claim');
    game.close(ViewId.GONG_XI_HUO_DE);
    game.run(400);
  }
  expect(game.server.received(ShiwanYuanbaoCMD)).toEqual([{ id: 3 }, { id: 5 }]);
  expect(rows()[0]).toBe('累计登录7天');
  expect(isRed()).toBe(false);
  expect(game.role.values).toMatchObject({ f_gold: f_gold + 150, f_vipExp: f_vipExp + 10 });
});

it('a day that begins while the player is online counts as a login day', async () => {
  // Months count from 0, so this is 8 May, one minute before midnight.
  const game = await play({ level: 20, date: new Date(2024, 4, 8, 23, 59) });
  expect([models.f_getShiwanYuanbao().$_loginDays, isRed()]).toEqual([1, false]);
  // Two minutes in milliseconds, which moves the clock to 00:01 of the next day.
  game.run(120_000);
  expect([models.f_getShiwanYuanbao().$_loginDays, isRed()]).toEqual([2, true]);
});

it('the hub no longer shows the login gifts when the player has claimed all of them', async () => {
  const game = await play({ level: 20 });
  const $_claimed = models.f_getShiwanYuanbao().rows.map(({ $_day }) => $_day);
  // The high day count shows that the claims alone decide whether the hub keeps the gifts.
  game.server.push(ShiwanYuanbaoCMD, { $_loginDays: 400, $_claimed });
  expect(activities.f_getIsOpenByIndex(ActivityConst.$_SHIWANHAOLI)).toBe(false);
});
