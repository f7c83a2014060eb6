import { expect, test } from 'vitest';
import { ActivityConst } from '../../activity/framework/ActivityConst';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { RedId } from '../../home/red/RedId';
import type { CheckPointCVO } from '../../scene/campaign/tables';
import { isOpen, play } from '../../testing/play';
import { VipGainCMD } from './messages';
import { VipConst } from './VipConst';

const isRed = () => models.red.f_isRed(RedId.VIP);

test('a new VIP level has a daily reward and a gift that can be bought', async () => {
  const game = await play({ level: 30, values: { f_gold: 0 } });
  expect(isRed()).toBe(false);
  game.open(ViewId.CHONGZHI, ActivityConst.$_VIP);
  game.run(200);
  expect(game.text('$_total')).toBe('累计充值60');
  expect(game.sees('$_daily')).toBe(false);
  expect(game.sees('$_preview')).toBe(true);
  // The player has not reached this VIP level, so the button asks whether he wants to recharge.
  game.tap('$_buy');
  game.tap('取消');

  controls.$_charge.f_normalPay(GameManager.cvo.f_getSysCharge().f_getCharge(2) as never);
  game.run(800);
  game.close(ViewId.GONG_XI_HUO_DE);
  expect(models.f_getVip().lv).toBe(2);
  expect(game.sees('$_daily')).toBe(false);
  expect(isRed()).toBe(true);
  game.tap('$_right');
  expect(game.text('$_total')).toBe('累计充值300');
  expect(game.sees('$_daily')).toBe(true);
  expect(game.sees('$_dailyRed')).toBe(true);
  game.tap('$_daily');
  expect(game.role.vip).toEqual({ isGot: true, gifts: [] });
  expect(isRed()).toBe(false);
  expect(isOpen(ViewId.GONG_XI_HUO_DE)).toBe(true);
  game.close(ViewId.GONG_XI_HUO_DE);
  game.tap('$_buy');
  expect(game.role.vip.gifts).toEqual([2]);
  expect(models.$_role?.f_gold).toBe(550);
  expect(game.sees('$_buy')).toBe(false);
  expect(game.server.received(VipGainCMD)).toEqual([
    { $_type: 1, $_level: 2 },
    { $_type: 2, $_level: 2 },
  ]);
});

test('the VIP page shows the highest level whose gift can be bought', async () => {
  await play({ level: 30, values: { f_vipLevel: 5 }, vip: { gifts: [1, 2, 3, 5] } });
  const model = models.f_getVip();
  expect(model.f_getCurShowLv).toBe(4);
  expect(model.f_isVipMax).toBe(false);
  expect(model.f_getPrivilegeTimes(VipConst.$_VIVO_CNT)).toBe(1);
  model.f_initVipInfo(1, [1, 2, 3, 4, 5]);
  expect([model.f_getCurShowLv, model.f_getPrivilegeTimes(99)]).toEqual([5, undefined]);
});

test('a VIP level above the highest one in the table counts as the highest one', async () => {
  const game = await play({ level: 30, values: { f_vipLevel: 5 } });
  const model = models.f_getVip();
  Object.assign(models.$_role ?? {}, { $_vipLevel: 99 });
  expect(model.lv).toBe(15);
  expect(model.f_isVipMax).toBe(true);
  expect(model.f_getGoldForNextVip(10)).toBe(0);
  expect(model.f_getPrivilegeTimes(VipConst.$_ARENA_CNT)).toBe(17);
  game.open(ViewId.CHONGZHI, ActivityConst.$_VIP);
  game.run(5000);
  expect([game.sees('$_right'), game.sees('$_need')]).toEqual([false, false]);
});

test('VIP level and pets increase the idle income', async () => {
  await play({ values: { f_vipLevel: 10 } });
  const row = { exp: 1000, $_money: 1, $_qingbao: 0, $_rewardCoin: 10, $_heroExp: 10 } as CheckPointCVO;
  const vip = controls.$_vip;
  expect(vip.f_addVipExp(row)).toBe(1300);
  expect(vip.f_addVipMoney(row)).toBe(2);
  expect(vip.f_addVipQingbao(row)).toBe(0);
  const pets = { f_getAddExp: () => 500, f_getAddReward: () => 1 };
  models.register('f_getPetDress', () => pets as never);
  expect([vip.f_addVipExp(row), vip.f_addVipRewardCoin(row)]).toEqual([1350, 11]);
});

test('a link can open the VIP page at a certain level', async () => {
  const game = await play({ level: 30 });
  game.open(ViewId.CHONGZHI, ActivityConst.$_VIP, 2);
  expect(game.text('$_total')).toBe('累计充值300');
  game.tap('$_right');
  const next = game.text('$_total');
  game.open(ViewId.CHONGZHI, ActivityConst.$_VIP, 2);
  game.run(200);
  expect([next === '累计充值300', game.text('$_total')]).toEqual([false, '累计充值300']);
});
