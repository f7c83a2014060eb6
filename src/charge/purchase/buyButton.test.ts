import { expect, test, vi } from 'vitest';
import { GainLossVO } from '../../core/config/GainLossVO';
import { controls } from '../../core/registry/controls';
import { image, label, skin, skinned, stage } from '../../engine';
import { EUIView_T } from '../../framework/ui/widgets/parts/EUIView_T';
import { play } from '../../testing/play';
import { buyButton, pay } from './buyButton';

const Skin = skin(
  { width: 720, height: 300 },
  {
    $_buy: buyButton(
      { x: 100, y: 100 },
      {
        $_back: image('comN1_btn2_2_png'),
        $_money: image(''),
        $_soldOut: image('comN2_tag_yishouwan_png'),
        $_price: label({}),
      },
    ),
  },
);

test('a buy button shows the price in money, diamonds or items', async () => {
  const game = await play({ level: 30, values: { f_coin: 100 } });
  controls.register('$_charge', () => ({ f_getChargeText2: (price: number) => `¥${price}` }) as never);
  const bought = vi.fn();
  class View extends skinned(EUIView_T, Skin) {
    override f_configUI(): void {
      this.button(bought, this.$_buy);
    }
  }
  const view = new View();
  view.touchEnabled = false;
  stage.addChild(view);
  const row = { id: 3, $_money: 30, $_ctype: 2, $_gold: 300, $_haiwaiId: 0, $_haiwaiMoney: '' };
  const results = [row, 50, new GainLossVO('coin,100'), new GainLossVO('coin,200000'), 0].map((price) => {
    view.$_buy.price = price;
    return [view.$_price.text, game.sees('$_money')];
  });
  expect(results).toEqual([
    ['¥30', false],
    ['50', true],
    ['100', true],
    ['20万', true],
    ['0', true],
  ]);

  view.$_buy.purchasesLeft = 0;
  expect(game.sees('$_back')).toBe(false);
  expect(game.sees('$_price')).toBe(false);
  expect(game.sees('$_soldOut')).toBe(true);
  expect(() => game.tap('$_soldOut')).toThrow();
  view.$_buy.purchasesLeft = 2;
  game.tap('$_back');
  expect(bought).toHaveBeenCalledTimes(1);
});

test('an offer for money is ordered, a free one is claimed at once', async () => {
  await play();
  const order = vi.spyOn(controls.$_charge, 'f_normalPay').mockReturnValue();
  const claim = vi.fn();
  const offer = { id: 3, $_money: 30, $_ctype: 2, $_gold: 300, $_haiwaiId: 0, $_haiwaiMoney: '' };
  pay(offer, claim);
  expect([order.mock.calls, claim.mock.calls.length]).toEqual([[[offer]], 0]);
  pay({ ...offer, $_money: 0 }, claim);
  expect([order.mock.calls.length, claim.mock.calls.length]).toEqual([1, 1]);
});
