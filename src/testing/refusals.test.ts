import { expect, it } from 'vitest';
import { Shop } from '../../world/content/ids';
import { VipGainCMD } from '../charge/vip/messages';
import { send } from '../core/net/message';
import { models } from '../core/registry/models';
import { AlertPanel } from '../core/ui/AlertPanel';
import { HeroPhaseCMD, HeroUpLevCMD } from '../hero/lineup/messages';
import { ShopBuyCMD, ShopRefreshCMD } from '../items/shop/messages';
import { DailyTaskSingleCMD } from '../tasks/daily/messages';
import { play } from './play';

const heroId = () => models.f_getItems().f_getHeroStore().f_getBattleList()[0]?.id ?? 0;

it.each<[string, () => boolean, string]>([
  ['a refresh of the shop', () => send(ShopRefreshCMD, { $_shop_id: Shop.HEROES, $_index: 1 }), '钻石不足'],
  ['goods that are not for sale', () => send(ShopBuyCMD, { id: 999_999, $_count: 1 }), '操作失败，请稍后再试'],
  ['a new level of a hero', () => send(HeroUpLevCMD, { $_heroId: heroId(), $_addLev: 1 }), '金币不足'],
  ['a new phase of a hero', () => send(HeroPhaseCMD, { $_heroId: heroId() }), '条件尚未达到'],
  ['the gift of a VIP level', () => send(VipGainCMD, { $_type: 2, $_level: 5 }), 'VIP等级不足'],
  ['the reward of an unfinished task', () => send(DailyTaskSingleCMD, { $_taskId: 2 }), '条件尚未达到'],
])('the server tells a poor player why he cannot get %s', async (_, request, reason) => {
  const game = await play({ level: 30, values: { f_gold: 0, f_coin: 0, f_heroExp: 1e6 } });
  let toasts: string[] = [];
  // The first refreshes of the shop are free.
  for (let i = 0; i < 6 && !toasts.length; i++) {
    request();
    game.run();
    toasts = game.toasts();
  }
  expect(toasts).toEqual([reason]);
  // Missing diamonds can be bought.
  expect(!!AlertPanel.$_alert).toBe(reason === '钻石不足');
});
