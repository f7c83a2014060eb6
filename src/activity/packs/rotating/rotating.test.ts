/*
 * Plays the sale of rotating packs in a simulated game: buying both packs, changing groups at
 * midnight and moving from one round to the next. Each test starts a game on a chosen server day,
 * acts through taps and elapsed time, then compares the role's purchases with what the icon, the
 * red marks and the screen show. The last test puts its own groups into the table, so it does not
 * depend on the configured packs.
 */
import { expect, test } from 'vitest';
import { runCommand } from '../../../../world/core/admin';
import { GameConst } from '../../../core/config/GameConst';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { DailyActivityId } from '../../../home/icons/IconConst';
import { RedId } from '../../../home/red/RedId';
import { isOpen, play } from '../../../testing/play';
import { activities } from '../../framework/activities';
import { XjhlCVO } from './tables';

const model = () => models.f_getXjhl();
/**
 * The general mark comes first, then the one for new packs: `[false, true]` means that only the
 * second is on.
 */
const reds = () => [RedId.ROTATING_PACKS, RedId.ROTATING_PACKS_NEW].map((id) => models.red.f_isRed(id));
/** First server day of a week with rotating packs. */
const FIRST_DAY = 22;

test('each of the two packs can be bought once, then the icon disappears', async () => {
  const game = await play({ level: 30, openDay: FIRST_DAY });
  // The pair holds the number of groups on sale behind the icon and whether the icon glows.
  const icon = () => [activities.runsOfIcon(DailyActivityId.$_XJHL)?.length, activities.icon(24)?.glows?.()];
  expect([icon(), reds()]).toEqual([
    [1, true],
    [true, true],
  ]);
  game.open(ViewId.XJHL);
  game.run();
  expect([icon(), reds()]).toEqual([
    [1, false],
    [false, false],
  ]);
  game.tap('$_choice1');
  // A refused payment must record nothing and leave the button usable for the next attempt.
  game.host = 'refuses';
  game.tap('$_buybtn0');
  expect(game.role.rotatingPacks).toEqual([]);
  game.host = 'pays';
  game.tap('$_buybtn0');
  game.close(ViewId.GONG_XI_HUO_DE);
  expect(game.role.paid.count['3_112']).toBe(1);
  expect(game.sees('$_price')).toBe(false);
  expect(game.sees('$_buybtn2')).toBe(true);
  // The command does not go through the screen, so the limit of one purchase must also hold
  // without the disabled button.
  expect(runCommand(game.world, game.role, 'pay 3 112')).not.toContain('已支付');

  game.tap('$_close');
  // No index is passed, so `f_show` searches for an unbought pack: 112 at index 1 is bought, 111
  // at index 0 is not, which selects 0.
  game.open(ViewId.XJHL);
  // The remaining pack is selected.
  game.tap('$_buybtn0');
  game.close(ViewId.GONG_XI_HUO_DE);
  expect([game.role.rotatingPacks, icon()]).toEqual([
    [112, 111],
    [0, false],
  ]);
});

test('at midnight the open screen shows the next packs; if there are none, the old ones can no longer be bought', async () => {
  const game = await play({ level: 30, openDay: FIRST_DAY + 1, date: new Date(2024, 4, 8, 23, 59) });
  game.open(ViewId.XJHL);
  // 90 seconds after 23:59 it is 00:00:30 on the next server day.
  game.run(90_000);
  game.tap('$_buybtn0');
  // The group changed while the screen was open, and the view calls `f_see` only in `f_show`, so
  // the new packs still count as unseen.
  expect([game.role.rotatingPacks, reds()]).toEqual([[121], [false, true]]);

  // Day 28 is the last of the seven days that start at day 22, so no group follows at midnight.
  const lastDay = await play({ level: 30, openDay: FIRST_DAY + 6, date: new Date(2024, 4, 8, 23, 59) });
  lastDay.open(ViewId.XJHL);
  lastDay.run(90_000);
  lastDay.tap('$_buybtn0');
  // `f_drawInfo` keeps the old packs on screen, but `f_onBuy` compares them with the current rows
  // and shows the toast instead of paying.
  expect([lastDay.toasts(), lastDay.role.rotatingPacks]).toEqual([['活动已经结束'], []]);
  lastDay.tap('$_close');
  open(ViewId.XJHL);
  lastDay.run(500);
  expect([isOpen(ViewId.XJHL), reds()]).toEqual([false, [false, false]]);
});

test('when the round of a pack ends at midnight, the pack of the next round goes on sale', async () => {
  const game = await play({ openDay: 3, date: new Date(2024, 4, 10, 23, 59) });
  const round = (id: number, $_round: number, $_end: string, $_begin = '1') =>
    [
      id,
      [
        new XjhlCVO({
          id,
          $_onlyid: id,
          $_timeType: GameConst.$_LOOP,
          $_round,
          $_begin,
          $_end,
          $_mainicon: 'xjhl_icon_1',
        }),
      ],
    ] as const;
  // Server day 3 is May 10, so round 1 covers May 8 to 10. Round 2 then takes four days, May 11 to
  // 14, and its exclusive end is the start of May 15. Months in `Date` count from 0, so 4 is May.
  GameManager.cvo.f_getXJHL().$_groups = new Map([round(1, 1, '3'), round(2, 2, '4'), round(3, 2, '4')]);
  expect(model().f_runs[0].id).toBe(1);
  game.run(90_000);
  // If two groups have the same round, the first one is used.
  expect(model().f_runs).toMatchObject([{ id: 2, end: new Date(2024, 4, 15).getTime() / 1000 }]);
});
