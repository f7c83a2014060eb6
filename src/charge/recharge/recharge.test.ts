import { expect, test } from 'vitest';
import { setValues } from '../../../world/core/values';
import { ActivityConst } from '../../activity/framework/ActivityConst';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import type { Digits } from '../../core/ui/componentParts';
import { ViewId } from '../../core/ViewId';
import type { Image } from '../../engine';
import { isOpen, play } from '../../testing/play';
import type { ChongzhiPanel } from './views/ChongzhiPanel';
import type { ChongzhiTopItem } from './views/ChongzhiTopItem';

test('a purchase immediately updates the diamond packs and the VIP progress', async () => {
  const game = await play({ level: 30, values: { f_gold: 0 } });
  models.f_getCharge().f_openChargeView();
  game.run();
  const texts = () => [game.text('$_txt1'), game.text('$_txt3'), game.sees('$_double'), game.text('$_stripTxt')];
  expect(texts()).toEqual(['60钻石', '¥6', true, '0/60']);
  game.host = 'refuses';
  game.tap('$_back');
  expect([models.$_role?.f_gold, game.sees('$_double')]).toEqual([0, true]);
  game.host = 'pays';
  game.tap('$_back');
  expect([models.$_role?.f_gold, ...texts()]).toEqual([120, '60钻石', '¥6', false, '60/300']);
  // The other packs still have their bonus.
  expect(game.sees('$_double', 1)).toBe(true);
});

test('the number of diamonds for the next VIP level does not overlap the text after it', async () => {
  const game = await play({ level: 30, values: { f_vipLevel: 4, f_vipExp: 2080 } });
  game.open(ViewId.CHONGZHI);
  game.run();
  const space = () => game.part<Image>('$_vipBack2').x - game.part<Digits>('$_needNum').x;
  const before = space();
  setValues(game.world, game.role, { f_vipLevel: 6, f_vipExp: 6900 });
  game.run();
  expect([game.part<Digits>('$_needNum').value, space() > before]).toEqual([5100, true]);
});

test('the selected entry of the recharge hub is wider than the others', async () => {
  const game = await play({ level: 30, values: { f_vipLevel: 15, f_vipExp: 500_000 } });
  const hub = game.open<ChongzhiPanel>(ViewId.CHONGZHI);
  game.run();
  const widths = () => hub.$_container.$_items.slice(0, 2).map((item) => (item as ChongzhiTopItem).f_itemWidth);
  expect(widths()).toEqual([140, 110]);
  expect(game.sees('$_needNum')).toBe(false);
  expect(game.sees('$_stripBack')).toBe(false);
  hub.f_setData(ActivityConst.$_VIP);
  game.run();
  expect(hub.f_getViewType()).toBe(ActivityConst.$_VIP);
  expect(widths()).toEqual([110, 140]);
  expect(game.text('$_total')).toBe('累计充值500000');
  game.tap('$_back');
  expect(hub.f_getViewType()).toBe(ActivityConst.$_NORMAL_CHONGZHI);
  expect(game.part<Image>('$_img').source).toBe('recharge_1_png');
});

test('a player who lacks diamonds is led to the recharge screen', async () => {
  const game = await play({ level: 30 });
  controls.$_money.f_showGoldTips();
  game.tap('确定');
  expect(isOpen(ViewId.CHONGZHI)).toBe(true);
});
