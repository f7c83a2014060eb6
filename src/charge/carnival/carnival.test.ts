import { expect, test } from 'vitest';
import { runCommand } from '../../../world/core/admin';
import { ActivityConst } from '../../activity/framework/ActivityConst';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { RedId } from '../../home/red/RedId';
import { isOpen, play } from '../../testing/play';
import { ZhuanshiKhInfoCMD, ZhuanshiKhZhuanGainCMD } from './messages';

const isRed = () => models.red.f_isRed(RedId.CARNIVAL_2);
const digits = [0, 1, 2, 3, 4].map((i) => `$_num${i}`);

test('a spin of the diamond carnival wins more diamonds than it costs', async () => {
  const game = await play({ level: 40, openDay: 23, paid: { gold: 100 }, values: { f_gold: 500 } as never });
  game.close();
  expect(isRed()).toBe(true);
  game.open(ViewId.ACTIVITY_TITLE, ActivityConst.$_ZHUANSHI_KH0);
  expect(game.text('$_countTxt')).toBe('可抽取次数：2');
  expect(game.text('$_btnCost')).toBe('20');
  expect(game.sees('$_des')).toBe(false);
  game.tapQuickly('$_btnBack');
  game.run(0);
  const { f_gold } = game.role.values;
  expect([f_gold > 500, digits.some((digit) => game.sees(digit))]).toEqual([true, false]);
  // The digits stop from right to left. A payment during the animation does not interrupt them.
  runCommand(game.world, game.role, 'pay 1 2');
  game.runUntil(() => digits.some((digit) => game.sees(digit)), 'the first digit has stopped');
  expect([digits.map((digit) => game.sees(digit)), game.text('$_countTxt')]).toEqual([
    [false, false, false, false, true],
    '可抽取次数：1',
  ]);
  game.run(1600);
  expect([isOpen(ViewId.GONG_XI_HUO_DE), game.text('$_countTxt')]).toEqual([true, '可抽取次数：2']);
  game.close(ViewId.GONG_XI_HUO_DE);

  for (let i = 0; i < 2; i++) {
    game.tap('$_btnBack');
    game.run(3000);
    game.close(ViewId.GONG_XI_HUO_DE);
  }
  expect([game.text('$_des'), isRed()]).toEqual(['今日再充值 280 钻石可解锁下一次抽取', false]);
  game.tap('$_btnBack');
  expect([game.toasts(), game.server.received(ZhuanshiKhZhuanGainCMD).length]).toEqual([['抽取次数不足'], 3]);
  game.tap('取消');

  game.server.push(ZhuanshiKhInfoCMD, { $_actId: 0, $_count: 0, $_endTs: 0 });
  game.run();
  expect(isOpen(ViewId.ACTIVITY_TITLE)).toBe(false);
});

test('a tap right after the response, before the next frame, does not spin again', async () => {
  const game = await play({ level: 40, openDay: 23 });
  game.open(ViewId.ACTIVITY_TITLE, ActivityConst.$_ZHUANSHI_KH0);
  const carnival = models.f_getZhuanshiKh();
  carnival.f_setPrize(carnival.$_actId, 1, 30);
  expect(() => game.tapQuickly('$_btnBack')).toThrow('takes no touches');
});

test('on a new day, the diamond carnival shows how much the player must recharge for the next spin', async () => {
  const game = await play({ level: 40, openDay: 23 });
  const { $_actId, $_endTs } = models.f_getZhuanshiKh();
  // The player used three spins on the days before and has not recharged today.
  game.server.push(ZhuanshiKhInfoCMD, { $_actId, $_count: 3, $_endTs });
  game.open(ViewId.ACTIVITY_TITLE, ActivityConst.$_ZHUANSHI_KH0);
  expect(game.text('$_des')).toBe('今日再充值 680 钻石可解锁下一次抽取');
});
