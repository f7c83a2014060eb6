import { expect, test } from 'vitest';
import { runCommand } from '../../../world/core/admin';
import { ActivityConst } from '../../activity/framework/ActivityConst';
import { activities } from '../../activity/framework/activities';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import type { Image } from '../../engine';
import { DailyActivityId } from '../../home/icons/IconConst';
import { RedId } from '../../home/red/RedId';
import { picturesOn } from '../../testing/parts';
import { isOpen, play } from '../../testing/play';
import { TequanBuyCMD, TequanInfoCMD, TequanState, TequanTipsCMD } from './messages';

const model = () => models.f_getTequan();
const isRecommended = () => models.red.f_isRed(RedId.PRIVILEGES);

test('a privilege card, bought for money or diamonds, gives its bonus while it is active', async () => {
  const game = await play({ level: 30, values: { f_gold: 1000 } });
  const quickFights = () => [models.f_getBattle().$_quickFightFreeCount, model().f_getQuickBuyCnt()];
  expect(isRecommended()).toBe(true);
  expect(quickFights()).toEqual([1, 0]);
  expect(activities.runsOfIcon(DailyActivityId.$_GUIZU)?.length).toBe(1);
  game.open(ViewId.CHONGZHI, ActivityConst.$_GUIZU_TEQUAN);
  game.run();
  const isMarked = () => [0, 1, 2, 3, 4].some((tab) => game.sees('$_tuijian', tab));
  expect(isMarked()).toBe(true);
  game.tap('$_buy');
  game.close(ViewId.GONG_XI_HUO_DE);
  expect(isRecommended()).toBe(false);
  expect(isMarked()).toBe(false);
  expect(quickFights()).toEqual([2, 3]);
  expect(model().f_getDailyDunCnt()).toBe(0);
  // The card moves to the end of the list and cannot be bought again.
  expect([game.text('$_desc'), game.text('$_time', 4)]).toEqual([
    '30天内日常副本每日付费次数+1，免费次数+1',
    '剩余30天',
  ]);
  expect(runCommand(game.world, game.role, 'pay 8 1')).not.toContain('已支付');

  game.tap('$_buy', 2);
  game.tap('确定');
  expect(game.server.received(TequanBuyCMD)).toEqual([{ id: 4 }]);
  expect(model().f_getXsCdSub()).toBe(2000);
  // The first card brings 300 diamonds, and the second one costs 300.
  expect(game.role.values.f_gold).toBe(1000 + 300 - 300);
});

test('a card that is renewed on the day it expires adds free quick fights only once that day', async () => {
  const end = new Date(2024, 4, 9, 0, 0, 20).getTime() / 1000;
  const privileges = { 1: { end, isNew: true, count: 1 } };
  const game = await play({ level: 30, date: new Date(2024, 4, 8, 23, 59, 50), privileges });
  const freeQuickFights = () => models.f_getBattle().$_quickFightFreeCount;
  game.run(20_000);
  expect([game.world.seconds < end, freeQuickFights()]).toEqual([true, 2]);
  game.run(20_000);
  expect(runCommand(game.world, game.role, 'pay 8 1')).toContain('已支付');
  game.run();
  expect([game.role.privileges[1].count, freeQuickFights()]).toEqual([2, 2]);
});

test('the notice about an expired privilege card stays until the player has confirmed it', async () => {
  const game = await play({ level: 30 });
  const end = game.world.seconds + 50;
  game.role.privileges = { 2: { end, isNew: true, count: 1 } };
  const stateUntil = (second: number, isForever = 0) =>
    new TequanState({ id: 2, $_isForever: isForever, $_endTs: second, $_activeCnt: 1 });
  game.server.push(TequanInfoCMD, { $_mode: 1, $_cards: [stateUntil(end)] });
  game.open(ViewId.CHONGZHI, ActivityConst.$_GUIZU_TEQUAN);
  game.run(1500);
  expect([game.text('$_time', 4), game.sees('$_buy', 4)]).toEqual([expect.stringMatching(/^00:00:[45]\d$/), false]);
  game.runUntil(() => model().f_getInfo(2).f_isShowTips(), 'the player is notified of the expired card');
  game.run();
  expect(game.text('$_time', 4)).toBe('');

  // A full update does not remove the notice.
  game.server.push(TequanInfoCMD, { $_mode: 1, $_cards: [] });
  expect(model().f_getInfo(2).f_isShowTips()).toBe(true);
  game.open(ViewId.TEQUAN_TIPS, 2);
  game.tap('$_go');
  expect(game.server.received(TequanTipsCMD)).toEqual([{ id: 2 }]);
  expect(model().f_getInfo(2).f_isShowTips()).toBe(false);
  expect(game.role.privileges[2].isNew).toBe(false);
  expect(isOpen(ViewId.CHONGZHI)).toBe(true);

  // On the client's clock the card may still have a second left when the server reports its end.
  game.server.push(TequanInfoCMD, { $_mode: 0, $_cards: [stateUntil(game.world.seconds + 1)] });
  game.server.push(TequanTipsCMD, { id: 2 });
  expect(model().f_getInfo(2).f_isShowTips()).toBe(true);

  game.server.push(TequanInfoCMD, { $_mode: 0, $_cards: [stateUntil(0, 1)] });
  expect([game.part<Image>('$_forever', 4).visible, model().f_getDailyDunCnt()]).toEqual([true, 1]);
});

test('the home screen shows all expired cards', async () => {
  const game = await play({ level: 30 });
  const end = game.world.seconds - 1;
  const { privileges } = game.role;
  for (const id of [1, 2, 3]) {
    privileges[id] = { end, isNew: true, count: 1 };
    game.server.push(TequanTipsCMD, { id });
  }
  const visibleCards = [...picturesOn()].filter((name) => name.startsWith('gztq_xuanzhang'));
  expect(visibleCards).toEqual([1, 2, 3].map((id) => `gztq_xuanzhang0${id}_png`));
});
