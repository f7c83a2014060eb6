import { expect, test } from 'vitest';
import { runCommand } from '../../../world/core/admin';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { RedId } from '../../home/red/RedId';
import { isOpen, play } from '../../testing/play';
import { GiftState } from './DailyChargeModel';
import { DailyChargeInfoCMD } from './messages';
import { FundVIPInfo } from './records';

const { READY, OPEN } = GiftState;
const model = () => models.f_getDailyCharge();
const isRed = (id: number) => models.red.f_isRed(id);

test('the gifts for recharging can be claimed once a day', async () => {
  const game = await play({ level: 30, date: new Date(2024, 4, 8, 23, 59, 30) });
  game.open(ViewId.DAILY_CHARGE_GIFTS);
  expect(model().f_showIcon).toBe(true);
  expect(model().f_ani).toBe(false);
  expect(game.text('$_today')).toBe('今日已充值 0 钻石');
  game.tap('$_claim');
  expect(isOpen(ViewId.CHONGZHI)).toBe(true);

  runCommand(game.world, game.role, 'pay 1 2');
  game.run(800);
  game.close(ViewId.GONG_XI_HUO_DE);
  expect([isRed(RedId.DAILY_OFFERS), [1, 2, 3, 4].map((gift) => model().f_getGiftState(gift))]).toEqual([
    true,
    [READY, READY, OPEN, OPEN],
  ]);
  game.open(ViewId.DAILY_CHARGE_GIFTS);
  for (let i = 0; i < 2; i++) {
    game.tap('$_claim');
    game.close(ViewId.GONG_XI_HUO_DE);
    game.open(ViewId.DAILY_CHARGE_GIFTS);
    game.tap('$_tabBack', 1);
  }
  expect([game.role.dailyCharge.got, isRed(RedId.DAILY_OFFERS)]).toEqual([[1, 2], false]);
  game.runUntil(() => models.f_getCharge().$_dailyGold === 0, 'the next day has begun');
  game.run();
  expect([1, 2].map((gift) => model().f_getGiftState(gift))).toEqual([OPEN, OPEN]);
});

test('the icon of the recharge gifts disappears when no gift is left to claim', async () => {
  const game = await play({ level: 30, paid: { gold: 5000 } });
  game.server.push(DailyChargeInfoCMD, { $_set: 1, $_gifts: [1, 2, 3] });
  expect([model().f_showIcon, model().f_getFirstOpenGift()]).toEqual([true, 4]);
  game.server.push(DailyChargeInfoCMD, { $_set: 1, $_gifts: [1, 2, 3, 4] });
  expect([model().f_showIcon, isRed(RedId.DAILY_OFFERS)]).toEqual([false, false]);
  game.server.push(DailyChargeInfoCMD, { $_set: 99, $_gifts: [] });
  expect(model().f_showIcon).toBe(false);
  expect(model().f_getFirstOpenGift()).toBe(0);
  expect(isRed(RedId.DAILY_OFFERS)).toBe(false);
});

test("a VIP fund has a red dot until today's reward has been claimed", async () => {
  const game = await play({ level: 30 });
  const now = game.world.seconds - 60;
  const fund = ($_type: number, days: number, $_getList: number[]) =>
    new FundVIPInfo({ $_type, $_startTime: now - days * 86_400, $_getList });
  const reds = (...funds: FundVIPInfo[]) => {
    model().f_updateFundVIP([1, 2], funds);
    game.run();
    return [isRed(RedId.VIP_FUND), isRed(RedId.VIP_FUND_2)];
  };
  expect(reds(fund(1, 2, [1, 2]), fund(2, 2, [3]))).toEqual([true, false]);
  expect([model().f_getIsGet(2, 3), model().f_getIsGet(1, 3)]).toEqual([true, false]);
  expect(reds(fund(1, 29, []), fund(2, 30, []))).toEqual([true, false]);
  expect(reds(fund(1, 0, []))).toEqual([true, false]);
  expect(reds()).toEqual([false, false]);
});
