/*
 * Plays the flash deals from the tap on a row to the message the server receives. The first test
 * buys a deal, taps deals whose conditions are not met and ends on the next day. The second starts
 * with a weekly activity in which no deal can be bought yet, then adds a recharge and a few
 * diamonds to change the outcome of a tap. `listedPrices` makes the order of the rows visible.
 */
import { expect, test } from 'vitest';
import { runCommand } from '../../../world/core/admin';
import { ActivityConst } from '../../activity/framework/ActivityConst';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { DailyActivityId } from '../../home/icons/IconConst';
import { RedId } from '../../home/red/RedId';
import { isOpen, play } from '../../testing/play';
import type { ChongzhiPanel } from '../recharge/views/ChongzhiPanel';
import { DailySecKillBuyCMD } from './messages';

const model = () => models.f_getDailySecKill();
const isRed = () => models.red.f_isRed(RedId.FLASH_DEALS);
/** Prices of the deals in the order in which the screen lists them. */
const listedPrices = (id: number) =>
  model()
    .f_getDeals(id, id)
    .map(({ $_cvo }) => $_cvo.$_lossItem[0].num);

test('each flash deal can be bought once while its activity is running', async () => {
  // The clock starts five minutes before midnight, so that the long run at the end of the test
  // crosses into the next day.
  const game = await play({
    level: 30,
    openDay: 3,
    date: new Date(2024, 4, 8, 23, 55),
    values: { f_gold: 1000 } as never,
    paid: { gold: 60 },
  });
  const icon = () => models.f_getActIcon().f_getActIconInfo(DailyActivityId.$_DAILY_CHARGE);
  expect([isRed(), !!icon()]).toEqual([true, true]);
  game.open(ViewId.DAILY_CHARGE);
  game.run();
  expect([isOpen(ViewId.DAILY_SEC_KILL), listedPrices(1)]).toEqual([true, [50, 98, 198, 488]]);
  game.tap('$_btnBack');
  game.tap('$_yes');
  expect([game.server.received(DailySecKillBuyCMD), game.role.values.f_gold]).toEqual([[{ $_actid: 1, id: 10 }], 950]);
  expect(isOpen(ViewId.GONG_XI_HUO_DE)).toBe(true);
  game.close(ViewId.GONG_XI_HUO_DE);
  // The bought deal of 50 moves behind the others, so the row indexes used below refer to the new
  // order.
  expect([listedPrices(1), isRed()]).toEqual([[98, 198, 488, 50], false]);

  // If a condition is not met, a dialog explains it and leads to the screen on which the player can change that.
  game.tap('$_btnBack');
  expect(game.text('$_text')).toBe('VIP等级不足，是否前往提升？');
  game.tap('$_no');
  game.tap('$_btnBack', 1);
  expect(game.text('$_text')).toBe('今日累计充值12元后才能购买，是否前往充值？');
  game.tap('$_yes');
  expect([isOpen(ViewId.CHONGZHI), isOpen(ViewId.DAILY_CHARGE)]).toEqual([true, false]);
  // After midnight the deal of 50 is back in front. Activity 1 is no longer among the running
  // ones, but its deals can still be listed by id.
  game.run(400_000);
  expect([listedPrices(1), model().f_getActIDArr()]).toEqual([
    [50, 98, 198, 488],
    [2, 4],
  ]);
});

test('a tap on a weekly deal that the player cannot buy tells him what is missing', async () => {
  const game = await play({ level: 30, openDay: 3, flashDeals: { week: 1, signed: [1, 2], charged: [1] } });
  game.open(ViewId.DAILY_CHARGE, 1);
  game.run();
  expect(listedPrices(4)).toEqual([60, 98, 98, 298]);
  const deals = () => model().f_getDeals(4, 4);
  expect(deals().map(({ $_isCanGet, $_extracond }) => [$_isCanGet, $_extracond])).toEqual([
    [false, false],
    [false, false],
    [false, true],
    [false, false],
  ]);
  game.tap('$_btnBack', 1);
  expect(game.toasts()).toEqual(['累计登录5天后才能购买']);
  // This deal lacks a day with a recharge, but its `$_extracond` is true, so the button reacts and
  // offers a recharge.
  game.tap('$_btnBack', 2);
  expect(game.text('$_text')).toContain('今日充值任意金额即可达成');
  game.tap('$_no');
  runCommand(game.world, game.role, 'pay 1 1');
  game.run(800);
  expect(deals().filter(({ $_isCanGet }) => $_isCanGet)).toHaveLength(2);
  game.close(ViewId.GONG_XI_HUO_DE);

  // Ten diamonds do not cover even the cheapest deal, which costs 60. Confirming therefore sends
  // no purchase, but opens a second dialog that leads to the recharge screen.
  game.role.values.f_gold = 0;
  runCommand(game.world, game.role, 'gold 10');
  game.run(300);
  game.tap('$_btnBack', 0);
  game.tap('$_yes');
  expect(game.server.received(DailySecKillBuyCMD)).toEqual([]);
  game.tap('确定');
  expect(Manager_T.$_view.f_getView<ChongzhiPanel>(ViewId.CHONGZHI)?.f_getViewType()).toBe(
    ActivityConst.$_NORMAL_CHONGZHI,
  );
});
