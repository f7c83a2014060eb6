import { expect, test } from 'vitest';
import { runCommand } from '../../../world/core/admin';
import { ActivityConst } from '../../activity/framework/ActivityConst';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import type { Image } from '../../engine';
import { RedId } from '../../home/red/RedId';
import { play } from '../../testing/play';
import { DailyGiftCMD } from './messages';

const isRed = () => models.red.f_isRed(RedId.DAILY_GIFT);

test('each daily pack can be claimed or bought a limited number of times per day', async () => {
  const game = await play({ level: 30, date: new Date(2024, 4, 8, 23, 59) });
  game.open(ViewId.QIANDAO, ActivityConst.$_DAILY_GIFT);
  game.run();
  expect([isRed(), game.part<Image>('$_limit').source]).toEqual([true, 'mrlb_xiangou03_png']);
  for (let i = 0; i < 2; i++) {
    game.tap('$_free');
    game.close(ViewId.GONG_XI_HUO_DE);
  }
  // The server refuses the second claim.
  expect([game.server.received(DailyGiftCMD).length, game.role.dailyPacks[1]]).toEqual([2, 1]);
  expect([isRed(), game.sees('$_got')]).toEqual([false, true]);
  for (let i = 0; i < 3; i++) {
    game.tap('$_buy');
    game.close(ViewId.GONG_XI_HUO_DE);
    game.run(2000);
  }
  expect([game.role.dailyPacks[11], game.part<Image>('$_limit').source]).toEqual([3, null]);
  expect(runCommand(game.world, game.role, 'pay 5 11')).not.toContain('已支付');
  game.runUntil(isRed, 'the next day has begun');
  game.run();
  expect(game.part<Image>('$_limit').source).toBe('mrlb_xiangou03_png');
});

test('some daily packs require an active month card', async () => {
  const game = await play({ level: 30 });
  game.open(ViewId.QIANDAO, ActivityConst.$_DAILY_GIFT);
  game.run();
  game.tap('$_buy', 2);
  game.tap('确定');
  expect([game.role.paid.money, game.sees('$_progress')]).toEqual([0, true]);
  expect(runCommand(game.world, game.role, 'pay 5 13')).not.toContain('已支付');
  runCommand(game.world, game.role, 'pay 1 2');
  game.run();
  game.close(ViewId.GONG_XI_HUO_DE);
  game.open(ViewId.QIANDAO, ActivityConst.$_DAILY_GIFT);
  game.run();
  game.tap('$_buy', 2);
  expect(game.role.dailyPacks[13]).toBe(1);
});
