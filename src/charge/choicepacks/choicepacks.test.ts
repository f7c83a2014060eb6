import { expect, test } from 'vitest';
import { runCommand } from '../../../world/core/admin';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { isOpen, play } from '../../testing/play';
import { DxlbAloneInfoCMD } from './messages';

const model = () => models.f_getdxlb();

test('the player can buy only one of the choice packs of an offer', async () => {
  const game = await play({ level: 30, openDay: 7 });
  // The icon shows immediately. The window opens after some minutes.
  game.run(60_000);
  expect([!!model().f_selectInfo(), isOpen(ViewId.DXLB)]).toEqual([true, false]);
  game.run(15 * 60_000);
  game.open(ViewId.BAG);
  game.close(ViewId.BAG);
  game.runUntil(() => isOpen(ViewId.DXLB), 'the offer is shown');
  game.run();
  game.tap('$_choose');
  expect(game.toasts()).toEqual(['请先选择一个礼包']);
  game.tap('$_slot2');
  game.tap('$_choose');
  expect([isOpen(ViewId.DXLB), isOpen(ViewId.MULTI_CHOICE_PACK)]).toEqual([false, true]);
  game.host = 'refuses';
  game.tap('$_buy');
  expect([game.role.choicePacks.isBought, isOpen(ViewId.MULTI_CHOICE_PACK)]).toEqual([false, true]);
  game.host = 'pays';
  game.tap('$_buy');
  expect(game.role.paid.count['20_13']).toBe(1);
  expect(model().f_selectInfo()).toBeUndefined();
  expect(isOpen(ViewId.MULTI_CHOICE_PACK)).toBe(false);
  expect(runCommand(game.world, game.role, 'pay 20 11')).not.toContain('已支付');
  game.close(ViewId.GONG_XI_HUO_DE);
  game.run(1000);
  expect(isOpen(ViewId.DXLB)).toBe(false);
});

test('in the last two seconds of an offer, the player cannot go on to the purchase', async () => {
  const game = await play({ level: 30 });
  expect(model().f_openView()).toBe(false);
  const end = game.world.seconds + 10;
  game.server.push(DxlbAloneInfoCMD, { $_groupid: 2, $_endTime: end });
  // The new offer is available, although the server has not sent the list of all offers again.
  expect(model().f_selectInfo()?.$_groupid).toBe(2);
  game.open(ViewId.DXLB);
  game.tap('$_slot0');
  game.runUntil(() => serverSeconds() >= end - 1, 'the offer is about to end');
  game.tap('$_choose');
  expect([game.toasts(), isOpen(ViewId.MULTI_CHOICE_PACK)]).toEqual([['活动已经结束'], false]);
});

test('closing the window of the selected choice pack shows all packs again, unless the offer has ended', async () => {
  const game = await play({ level: 30, openDay: 7, date: new Date(2024, 4, 8, 23, 59) });
  const openViews = () => [isOpen(ViewId.DXLB), isOpen(ViewId.MULTI_CHOICE_PACK)];
  game.open(ViewId.DXLB);
  game.tap('$_slot1');
  game.tap('$_choose');
  game.tap('$_close');
  expect(openViews()).toEqual([true, false]);
  game.tap('$_slot2');
  game.tap('$_choose');
  expect(openViews()).toEqual([false, true]);
  // A tap outside the window has the same effect as the close button.
  game.close(ViewId.MULTI_CHOICE_PACK, { back: true, outside: true });
  game.run();
  expect(openViews()).toEqual([true, false]);
  game.tap('$_slot2');
  game.tap('$_choose');
  game.run(65_000);
  expect(openViews()).toEqual([false, false]);
});
