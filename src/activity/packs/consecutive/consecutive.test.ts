import { expect, it } from 'vitest';
import { runCommand } from '../../../../world/core/admin';
import { order, PayKind, paid } from '../../../../world/core/payments';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import type { Image } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { DailyActivityId } from '../../../home/icons/IconConst';
import { RedId } from '../../../home/red/RedId';
import { isOpen, play } from '../../../testing/play';
import { activities } from '../../framework/activities';
import { LianChongData, LiancIJinduCMD, LiancInfoCMD } from './messages';
import { ringIndex, ringOf } from './ring';
import type { LianchlView } from './views/LianchlView';

const FIRST_DAY = 8;
const model = () => models.f_getLianchl();
const isRed = () => models.red.f_isRed(RedId.DAILY_PURCHASE);
const isAvailable = () => !!activities.runsOfIcon(DailyActivityId.$_LCHL)?.length;

it('the player can buy one pack per day, and gets a reward for the third one', async () => {
  const bought = [11, 12];
  const game = await play({ level: 30, openDay: FIRST_DAY + 2, consecutivePacks: { n: 1, bought } });
  const { role } = game;
  game.close();
  expect([isRed(), isAvailable()]).toEqual([true, true]);
  game.open(ViewId.LIANCHL);
  game.run(400);
  const sources = () => [0, 1, 2, 3].map((i) => `${game.part<Image>(`$_text${i}`).source}`.includes('lit'));
  expect(isRed()).toBe(false);
  expect(sources()).toEqual([true, true, false, false]);
  expect(game.part<Image>('$_text2').x).toBe(289);
  // The packs of other days are not for sale.
  for (const id of [11, 14]) expect(runCommand(game.world, role, `pay 14 ${id}`)).not.toContain('已支付');
  game.tap('$_bgLayer1');
  expect(game.server.received(LiancIJinduCMD)).toEqual([]);
  Manager_T.$_tip.f_hide();
  game.tap('$_buy');
  game.close(ViewId.GONG_XI_HUO_DE);
  game.run(400);
  expect(role.paid.money).toBe(12);
  expect(role.consecutivePacks.bought).toEqual([11, 12, 13]);
  expect(isRed()).toBe(true);
  expect(game.sees('$_hand')).toBe(true);
  game.tap('$_bgLayer1');
  game.close(ViewId.GONG_XI_HUO_DE);
  game.run(1500);
  expect(role.consecutivePacks.claimed).toEqual([1]);
  expect(isRed()).toBe(false);
  expect(game.sees('$_hand')).toBe(false);
  expect(sources()).toEqual([false, false, false, false]);

  // The sale has three packs, so there is no pack to buy on its fourth day.
  const start = game.world.seconds - 3.5 * 86_400;
  const packs = [13, 11, 12].map((id) => new LianChongData({ id, $_start_time: start }));
  game.server.push(LiancInfoCMD, { $_count: 0, $_arr1: packs, $_arr2: [] });
  game.tap('$_buy');
  expect(model().f_getIndex()).toBe(3);
  expect(game.toasts().at(-1)).toBe('今天没有可购买的礼包');
  expect(role.paid.money).toBe(12);
  game.server.push(LiancInfoCMD, { $_count: 0, $_arr1: [], $_arr2: [] });
  game.run();
  expect([isOpen(ViewId.LIANCHL), isAvailable()]).toEqual([false, false]);
});

it('at midnight the screen shows the pack of the new day', async () => {
  const date = new Date(2024, 4, 8, 23, 59, 40);
  const game = await play({
    level: 30,
    openDay: FIRST_DAY + 5,
    date,
    consecutivePacks: { n: 1, bought: [11, 12, 13] },
  });
  game.close();
  const view = game.open<LianchlView>(ViewId.LIANCHL);
  game.run(400);
  expect(view.$_id).toBe(16);
  // The player orders a pack before midnight and pays for it after midnight.
  const lateOrder = order(game.world, game.role, PayKind.DAILY_PACKS, 16);
  game.run(20_000);
  paid(game.world, lateOrder?.id ?? '');
  expect(game.role.consecutivePacks.bought.at(-1)).toBe(16);
  game.run();
  game.close(ViewId.GONG_XI_HUO_DE);
  game.tap('$_buy');
  expect(game.role.consecutivePacks.bought.at(-1)).toBe(17);
});

it('unclaimed rewards are mailed when the sale ends', async () => {
  const game = await play({ level: 30, openDay: FIRST_DAY + 6, consecutivePacks: { n: 1, bought: [11, 12, 13] } });
  // Move the server a week ahead. The client notices it at the next heartbeat.
  game.role.openTime -= 7 * 86_400;
  game.role.day = 0;
  game.run(10_000);
  const mailed = game.role.mail.mails.flatMap(({ title, gains }) =>
    title === '未领取的奖励' ? (gains?.split('|') ?? []) : [],
  );
  expect(isAvailable()).toBe(false);
  expect(mailed).toContain('item,40000002,2');
});

// The last column is the position of each picture in the ring. Position 0 is in front. A ring has at least 3 positions.
it.each([
  [7, 0, [0, 1, 2, 3, 4, 5, 6]],
  [7, 2, [5, 6, 0, 1, 2, 3, 4]],
  [6, 5, [1, 2, 3, 4, 5, 0]],
  [2, 1, [2, 0, 1]],
])('with %i packs and %i of them bought, the picture for the next pack is in front', (packs, boughtPacks, places) => {
  const ring = ringOf(packs);
  expect(ring.map((_, picture) => ringIndex(ring, picture, boughtPacks))).toEqual(places);
});
