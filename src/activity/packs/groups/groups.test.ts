import { expect, it } from 'vitest';
import { runCommand } from '../../../../world/core/admin';
import type { BuyButton } from '../../../charge/purchase/buyButton';
import type { ChongzhiPanel } from '../../../charge/recharge/views/ChongzhiPanel';
import { send } from '../../../core/net/message';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { RedId } from '../../../home/red/RedId';
import { ShopBuyCMD } from '../../../items/shop/messages';
import { isOpen, play } from '../../../testing/play';
import { ActivityConst } from '../../framework/ActivityConst';
import { activities } from '../../framework/activities';
import { XslgCMD, XslgData, XslgGetCMD } from './messages';

const TAB = ActivityConst.$_XSLG;
const FIRST_DAY = 22;
const model = () => models.f_getXslg();
const isRed = () => models.red.f_isRed(RedId.PACK_GROUP);

it('a pack brings follow-up rewards, which are mailed if the player does not claim them', async () => {
  const game = await play({ level: 40, openDay: FIRST_DAY });
  const { role, world } = game;
  game.close();
  expect(isRed()).toBe(true);
  const hub = game.open<ChongzhiPanel>(ViewId.CHONGZHI, TAB);
  game.run(300);
  game.tap('$_daily');
  expect(isRed()).toBe(false);
  expect(game.sees('$_yilingqu')).toBe(true);
  expect(role.values.f_xslgCoin).toBe(2);
  game.close(ViewId.GONG_XI_HUO_DE);
  game.run(300);
  game.tap('$_buy');
  game.close(ViewId.GONG_XI_HUO_DE);
  game.run(300);
  expect(role.paid.money).toBe(12);
  expect(role.values.f_xslgCoin).toBe(14);
  expect(game.sees('$_take1')).toBe(false);
  // The player has bought one pack. He cannot buy this pack again, and he can no longer buy all packs at once.
  game.tap('$_buyAll');
  expect([game.toasts().at(-1), role.paid.money]).toEqual(['已单独购买过礼包，无法再一次购买全部', 12]);
  for (const id of [10, 11]) expect(runCommand(world, role, `pay 19 ${id}`)).not.toContain('已支付');

  role.packGroup.bought[0].day -= 1;
  game.server.push(XslgCMD, {
    $_kind: XslgCMD.$_CHANGED,
    $_isDayTaken: true,
    $_groupId: 1,
    $_endTime: model().$_endTime,
    $_packs: [new XslgData({ id: 11, $_buyTimes: 1, $_isBuy: true, $_getEdList: [] })],
  });
  expect(isRed()).toBe(true);
  expect(game.sees('$_take1')).toBe(true);
  expect(game.sees('$_take2')).toBe(false);
  game.tap('$_take1');
  expect([isRed(), role.packGroup.bought[0].claimed]).toEqual([false, [1]]);
  // A second claim is refused.
  send(XslgGetCMD, { id: 11, idx: 1 });
  game.run();
  expect([game.toasts().at(-1), role.packGroup.bought[0].claimed]).toEqual(['奖励已领取', [1]]);

  // Move the server a week ahead. The client notices it at the next heartbeat.
  role.openTime -= 7 * 86_400;
  role.day = 0;
  game.run(10_000);
  const mail = role.mail.mails.find(({ title }) => title === '未领取的奖励');
  expect(activities.f_getIsOpenByIndex(TAB)).toBe(false);
  expect(hub.f_getViewType()).toBe(ActivityConst.$_NORMAL_CHONGZHI);
  expect(isRed()).toBe(false);
  expect(mail?.gains).toContain('item,40000021,6');
});

it('a player can buy all packs at once, and spend the coins from the packs in the shop', async () => {
  const game = await play({ level: 40, openDay: FIRST_DAY + 6 });
  game.close();
  game.open(ViewId.CHONGZHI, TAB);
  game.run(300);
  game.tap('$_buyAll');
  game.close(ViewId.GONG_XI_HUO_DE);
  game.run(300);
  expect(game.role.paid.money).toBe(168);
  expect(game.role.packGroup.bought).toHaveLength(5);
  expect(model().f_canBuyAll()).toBe(false);
  game.tap('$_buyAll');
  expect(game.toasts().at(-1)).toBe('全部礼包均已购买');
  // Some servers only mark the row for all packs as bought.
  const all = new XslgData({ id: 10, $_buyTimes: 0, $_isBuy: true, $_getEdList: [] });
  game.server.push(XslgCMD, {
    $_kind: 0,
    $_packs: [all],
    $_isDayTaken: true,
    $_groupId: 1,
    $_endTime: model().$_endTime,
  });
  expect(game.part<BuyButton>('$_buy').purchasesLeft).toBe(0);

  game.tap('$_exchange');
  expect(game.text('$_count')).toBe('208');
  game.tap('$_buyBtn');
  game.tap('$_rightBtn');
  expect([game.server.received(ShopBuyCMD).length, game.role.values.f_xslgCoin < 208]).toEqual([1, true]);
  // The next group does not have this shop, so it closes.
  game.server.push(XslgCMD, { $_kind: 0, $_packs: [], $_isDayTaken: true, $_groupId: 0, $_endTime: model().$_endTime });
  expect([isOpen(ViewId.XSLG_EXCHANGE), activities.f_getIsOpenByIndex(TAB)]).toEqual([false, true]);
});
