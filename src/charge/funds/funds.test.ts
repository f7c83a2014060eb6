import { expect, test } from 'vitest';
import { runCommand } from '../../../world/core/admin';
import { setValues } from '../../../world/core/values';
import { ActivityConst } from '../../activity/framework/ActivityConst';
import { activities } from '../../activity/framework/activities';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { RedId } from '../../home/red/RedId';
import { isOpen, play } from '../../testing/play';
import { ChargeKind } from '../purchase/ChargeConst';
import { FundCMD, FundVIPGetCMD } from './messages';
import { FundChargeCVO, FundChargeDicCVO } from './tables';

const isRed = (id: number) => models.red.f_isRed(id);

test('after buying the growth fund, the player claims its rewards for all levels that he has reached', async () => {
  const game = await play({ level: 25, values: { f_gold: 0 } });
  game.open(ViewId.QIANDAO, ActivityConst.$_FULI_FUND);
  game.run();
  game.tap('$_claim');
  expect([game.toasts(), game.server.received(FundCMD)]).toEqual([['请先购买基金'], []]);
  const recommendedTabs = () =>
    Array.from({ length: 8 }, (_, tab) => game.sees('$_tuijian', tab)).filter(Boolean).length;
  expect(recommendedTabs()).toBe(3);
  game.tap('$_buy');
  game.close(ViewId.GONG_XI_HUO_DE);
  game.run();
  expect(models.f_getFund().f_isOpen).toBe(true);
  expect(isRed(RedId.GROWTH_FUND)).toBe(true);
  expect(game.role.values.f_gold).toBe(980);
  // The tabs of the fund and of the month cards are no longer recommended. Month cards are not sold: they become active
  // when the player has paid a certain amount for other offers.
  expect(recommendedTabs()).toBe(1);
  expect(runCommand(game.world, game.role, 'pay 9 1')).not.toContain('已支付');
  for (let i = 0; i < 2; i++) {
    expect(game.text('$_level')).toBe(`达到${10 * (i + 1)}级`);
    game.tap('$_claim');
    game.close(ViewId.GONG_XI_HUO_DE);
    game.run();
  }
  expect(game.server.received(FundCMD)).toEqual([{ id: 1 }, { id: 2 }]);
  expect(isRed(RedId.GROWTH_FUND)).toBe(false);
  expect(game.text('$_level')).toBe('达到30级');
  setValues(game.world, game.role, { f_level: 30 });
  game.run();
  expect(isRed(RedId.GROWTH_FUND)).toBe(true);

  // The tab disappears when the last reward has been claimed.
  const tab = () => activities.f_getIsOpenByIndex(ActivityConst.$_FULI_FUND);
  expect(tab()).toBe(true);
  const $_ids = GameManager.cvo
    .f_getFund()
    .f_getAllInfo()
    .map(({ id }) => id);
  game.server.push(FundCMD, { $_ids });
  game.run();
  expect(tab()).toBe(false);
  expect(isRed(RedId.GROWTH_FUND)).toBe(false);
  expect(isOpen(ViewId.QIANDAO)).toBe(true);
});

test('the client recommends the growth fund once a day when the player runs out of diamonds', async () => {
  const game = await play({ level: 25, values: { f_gold: 2000 } });
  const isRecommended = () => {
    setValues(game.world, game.role, { f_gold: 2000 });
    game.run(300);
    setValues(game.world, game.role, { f_gold: 50 });
    game.run(300);
    const isShown = models.f_getFund().f_showTips();
    game.run();
    game.close(ViewId.TUISONG_TIP);
    return isShown;
  };
  expect([1, 2, 3].map(isRecommended)).toEqual([true, false, false]);
  expect(models.f_getFund().f_gethaveTipsCount()).toBe(1);
});

test('one tap claims the rewards of a VIP fund for all days since the purchase', async () => {
  const game = await play({ level: 30 });
  game.open(ViewId.FUND_VIP_ACT, ActivityConst.$_ZUNXIANG1);
  game.run();
  expect(game.text('$_desc')).toContain('3280');
  game.tap('$_buy');
  game.close(ViewId.GONG_XI_HUO_DE);
  expect(isRed(RedId.VIP_FUND)).toBe(false);
  expect(isRed(RedId.VIP_FUND_2)).toBe(true);
  expect(game.text('$_day')).toBe('第1/30天');
  expect(runCommand(game.world, game.role, 'pay 10 3')).not.toContain('已支付');
  game.role.funds.vip[2].start -= 2 * 86_400;
  game.tap('$_claim');
  game.close(ViewId.GONG_XI_HUO_DE);
  game.run();
  expect([game.server.received(FundVIPGetCMD), game.role.funds.vip[2].got]).toEqual([[{ $_type: 2 }], [1, 2, 3]]);
  expect([isRed(RedId.VIP_FUND_2), game.text('$_day')]).toEqual([false, '第3/30天']);
  game.tap('$_preview');
  expect(isOpen(ViewId.FUND_VIP_PREVIEW)).toBe(true);
  expect(game.sees('$_tick', 2)).toBe(true);
  expect(game.sees('$_tick', 3)).toBe(false);
});

test('the open page of a VIP fund shows the next day after midnight', async () => {
  const game = await play({ level: 30, date: new Date(2024, 4, 8, 23, 59) });
  game.open(ViewId.FUND_VIP_ACT, ActivityConst.$_ZUNXIANG1);
  game.run();
  game.tap('$_buy');
  game.close(ViewId.GONG_XI_HUO_DE);
  expect(game.text('$_day')).toBe('第1/30天');
  game.run(120_000);
  expect(game.text('$_day')).toBe('第2/30天');
});

test('the page of a VIP fund never sells another fund, even if the table gives both the same number', () => {
  const rows = [
    new FundChargeCVO({ id: 2, $_ctype: ChargeKind.VIP_FUND, $_index: 1 }),
    new FundChargeCVO({ id: 4, $_ctype: ChargeKind.TOWER_FUND, $_index: 1 }),
  ];
  expect(new FundChargeDicCVO({ $_rows: rows }).f_getInfo(1)?.id).toBe(2);
});
