import { expect, test } from 'vitest';
import { runCommand } from '../../../world/core/admin';
import { ActivityConst } from '../../activity/framework/ActivityConst';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { RedId } from '../../home/red/RedId';
import { isOpen, play } from '../../testing/play';
import { YuekaAwardCMD, YuekaData, YuekaDataCMD, YuekaTipsCMD } from './messages';

const model = () => models.f_getYueka();
const isRed = () => models.red.f_isRed(RedId.MONTH_CARDS);

test('a month card becomes active after enough recharges, and its reward can be claimed each day', async () => {
  const game = await play({ level: 30, date: new Date(2024, 4, 8, 23, 59, 20), openDay: 40 });
  game.open(ViewId.QIANDAO, ActivityConst.$_FULI_YUEKA);
  game.run();
  expect([game.text('$_progress'), isRed()]).toEqual(['累计充值 0/300 钻石', false]);
  game.tap('$_buttons');
  expect(isOpen(ViewId.CHONGZHI)).toBe(true);
  runCommand(game.world, game.role, 'pay 1 1');
  game.run();
  expect([model().$_yuekaData[1]?.$_money, model().f_isOpen(1)]).toEqual([6, false]);
  runCommand(game.world, game.role, 'pay 1 2');
  game.run(800);
  game.close(ViewId.GONG_XI_HUO_DE);
  expect(model().f_isOpen(1)).toBe(true);
  expect(model().f_isOpen(2)).toBe(false);
  expect(isRed()).toBe(true);

  game.open(ViewId.QIANDAO, ActivityConst.$_FULI_YUEKA);
  game.run();
  game.tap('$_buttons');
  game.close(ViewId.GONG_XI_HUO_DE);
  expect(game.server.received(YuekaAwardCMD)).toEqual([{ id: 1 }]);
  expect(isRed()).toBe(false);
  expect(game.text('$_left')).toBe('剩余29天');
  game.runUntil(isRed, 'the next day has begun');
});

test('a month card is inactive after its end, even before the server has reported it', async () => {
  // The server does not know the cards of this test, so it must not send its own state.
  const game = await play({ level: 30, server: 'normal' });
  const card = (id: number, seconds: number) =>
    new YuekaData({ id, $_endTime: game.world.seconds + seconds, $_dailyGain: 0, $_money: 0 });
  game.server.push(YuekaDataCMD, { $_mode: 1, $_cards: [card(1, 2), card(2, 90_000)] });
  expect([model().$_yuekaData[1]?.$_leftTime, model().$_yuekaData[2]?.$_leftTime]).toEqual([1, 2]);
  game.run(3000);
  expect([model().f_isOpen(1), models.f_getCharge().f_isChargeActive(2, 1)]).toEqual([false, false]);
  game.server.push(YuekaTipsCMD, { id: 1 });
  game.server.push(YuekaDataCMD, { $_mode: 0, $_cards: [card(2, -5)] });
  expect([model().$_yuekaData[1]?.$_needTips, model().f_isOpen(2)]).toEqual([true, false]);
  game.open(ViewId.YUEKA_TIPS, 1);
  game.tap('$_go');
  expect(game.server.received(YuekaTipsCMD)).toEqual([{ id: 1 }]);
  expect(model().$_yuekaData[1]?.$_needTips).toBe(false);
  expect(isOpen(ViewId.QIANDAO)).toBe(true);
  game.server.push(YuekaDataCMD, { $_mode: 1, $_cards: [card(2, 90)] });
  expect(Object.keys(model().$_yuekaData)).toEqual(['2']);

  // A card that is active again no longer has an expiry notice.
  game.server.push(YuekaTipsCMD, { id: 2 });
  game.server.push(YuekaDataCMD, { $_mode: 0, $_cards: [card(2, 90_000)] });
  expect(model().$_yuekaData[2]?.$_needTips).toBe(false);
});
