import { beforeEach, expect, it, vi } from 'vitest';
import { reward, setValues } from '../../../world/core/values';
import { GainLossVO } from '../../core/config/GainLossVO';
import { GameConst } from '../../core/config/GameConst';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { AlertPanel } from '../../core/ui/AlertPanel';
import { ViewId } from '../../core/ViewId';
import { stage } from '../../engine';
import { type Game, play } from '../../testing/play';
import { MoneyConst } from './MoneyConst';
import type { MoneyControl } from './MoneyControl';

const { $_MONEY_GOLD, $_MONEY_COIN, $_MONEY_GOUYU, $_MONEY_ZHAOMU_ITEM, $_MONEY_SXMJ } = MoneyConst;
let game: Game;
let money: MoneyControl;

beforeEach(async () => {
  GameConst.$_minGame_verify = false;
  game = await play();
  money = controls.$_money;
});

it('listeners are told when the amount of a currency changes, wherever it is stored', () => {
  const listener = { hashCode: 1e9 };
  const changed: number[] = [];
  const types = [$_MONEY_COIN, $_MONEY_GOUYU, $_MONEY_ZHAOMU_ITEM];
  const callbacks = types.map((type) => () => changed.push(type));
  for (const [i, type] of types.entries()) money.f_addEvent(type, callbacks[i], listener);
  money.f_addEvent($_MONEY_SXMJ, callbacks[0], listener);

  setValues(game.world, game.role, { f_coin: 77 });
  game.run(100);
  expect([money.f_getCount($_MONEY_COIN), changed.splice(0)]).toEqual([77, [$_MONEY_COIN]]);
  reward(game.world, game.role, 'gouyu,5|item,40000001,2');
  game.run(100);
  expect([money.f_getCount($_MONEY_GOUYU), money.f_getCount($_MONEY_ZHAOMU_ITEM)]).toEqual([5, 2]);
  expect(new Set(changed.splice(0))).toEqual(new Set([$_MONEY_GOUYU, $_MONEY_ZHAOMU_ITEM]));
  // `GainLossVO` counts the same amounts.
  expect([new GainLossVO('gouyu,1').f_selfCount, new GainLossVO('coin,1').f_selfCount]).toEqual([5, 77]);

  for (const [i, type] of types.entries()) money.f_removeEvent(type, callbacks[i], listener);
  reward(game.world, game.role, 'gouyu,5|coin,5');
  game.run(100);
  expect(changed).toEqual([]);
  expect(money.f_getCount(999)).toBe(0);
  expect(money.f_getItemBase(999)).toBe(0);
  expect(money.f_getSource(999)).toBe('');
});

it('a message tells the player which currency he has too little of', () => {
  const tip = vi.spyOn(controls.$_items, 'f_showItemTips2');
  expect([new GainLossVO('coin,200000').f_isEnough(true), game.toasts()]).toEqual([false, ['金币不足，需要20万']]);
  expect(tip.mock.lastCall?.[0].id).toBe(MoneyConst.$_ITEM_COIN);
  expect([money.f_showNotEnoughTips(40_000_001), game.toasts()]).toEqual([false, ['招募券不足']]);
  expect([money.f_showNotEnoughTips(12), game.toasts()]).toEqual([false, []]);
});

it('a player who lacks diamonds while he holds a button sees a message, but no question', () => {
  const tip = vi.spyOn(controls.$_items, 'f_showItemTips2');
  stage.input.begin(0, 5, 5);
  const answers = [new GainLossVO('gold,5000'), 40_000_001].map((cost) => money.f_showNotEnoughTips(cost, false));
  stage.input.end(0, 5, 5);
  expect(answers).toEqual([false, false]);
  expect(tip.mock.calls).toHaveLength(1);
  expect(AlertPanel.f_isShown).toBe(false);
  expect(game.toasts()).toEqual(['钻石不足，需要5000']);
});

it('a player without enough diamonds is asked to buy some, except while an app store reviews the game', () => {
  const cost = new GainLossVO('gold,5000');
  const f_openChargeView = vi.fn();
  models.register('f_getCharge', () => ({ f_openChargeView }) as never);
  game.open(ViewId.CONFIG);
  expect([money.f_showNotEnoughTips(cost), game.toasts()]).toEqual([true, []]);
  game.run();
  game.tap('$_btnYesBgImg');
  expect(f_openChargeView.mock.calls).toEqual([[ViewId.CONFIG]]);
  GameConst.$_minGame_verify = true;
  expect([money.f_showNotEnoughTips(cost), game.toasts()]).toEqual([false, ['钻石不足，需要5000']]);
  expect(money.f_getCount($_MONEY_GOLD)).toBe(100);
});
