import { expect, it } from 'vitest';
import { shown } from '../../../../world/activity/draws/flip/tables';
import { reward } from '../../../../world/core/values';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { RedId } from '../../../home/red/RedId';
import { type Game, isOpen, play } from '../../../testing/play';
import { ActivityConst } from '../../framework/ActivityConst';
import { FlipCost } from './FanpaiConst';
import { FanpaiChooseCMD, FanpaiInfoCMD } from './messages';

/** First server day of the event, which lasts until day 14. */
const FIRST_DAY = 8;
let game: Game;
const model = () => models.f_getFanpai();
const isRed = () => models.red.f_isRed(RedId.CARD_FLIP);
const turnedCards = () => model().$_Info?.$_arr.length;

it('the next round begins when the player has found the grand prize', async () => {
  game = await play({ level: 40, openDay: FIRST_DAY, values: { f_gold: 10_000 } });
  game.open(ViewId.ACTIVITY_TITLE, ActivityConst.$_FANPAI);
  game.tap('$_toucherlayer');
  expect([game.toasts(), isRed()]).toEqual([['请先选择本轮的大奖'], true]);
  game.part<{ choose(): void }>('$_item').choose();
  game.run(400);
  // The fifth prize belongs to the second round, which is still locked.
  game.tap('$_gou', 4);
  expect([game.toasts(), game.server.received(FanpaiChooseCMD)]).toEqual([['到达该轮后才能选择'], []]);
  game.tap('$_gou');
  expect(isOpen(ViewId.FANPAI_CHOOSE)).toBe(false);
  expect(model().$_lunci).toBe(1);
  expect(model().$_index).toBe(1);

  const { values } = game.role;
  for (const card of [2, 3, 4]) {
    const [price, tickets] = [model().f_price, model().f_row?.$_loss_items?.f_selfCount];
    expect(price).toBe(model().f_discounts ? 0 : 80);
    const before = values.f_gold;
    game.tap('$_toucherlayer', card - 1);
    if (!tickets) {
      expect(game.text('$_txtDesc1')).toContain(price ? '需要80' : '今日优惠价0');
      game.tap('翻开');
    }
    expect(game.server.received(FanpaiInfoCMD).at(-1)?.$_type).toBe(tickets ? FlipCost.ITEM : FlipCost.DIAMONDS);
    const result = model().f_getCard(card);
    const won = result?.baseid === 90_000_001 ? result.count : 0;
    expect(before - values.f_gold).toBe(tickets ? 0 - won : price - won);
  }
  // Only the first card is left. It contains the grand prize.
  const others = shown.rows.filter(({ id }) => id === 1).flatMap((row) => Array<string>(row.$_cards).fill(row.$_gain));
  game.role.flip.cards = Object.fromEntries(others.map((gains, i) => [i + 2, gains]));
  model().f_turn(1, FlipCost.DIAMONDS);
  game.run(400);
  expect(game.text('$_titletext')).toBe('第2轮');
  expect(model().$_index).toBe(0);
  expect(isRed()).toBe(false);

  // The cards stay until the player chooses the next grand prize.
  expect(turnedCards()).toBeGreaterThan(0);
  game.part<{ choose(): void }>('$_item').choose();
  game.run(400);
  game.tap('$_gou');
  expect(game.toasts()).toEqual(['该奖励已经全部获得']);
  game.tap('$_gou', 4);
  expect([turnedCards(), model().$_lunci]).toEqual([0, 2]);
});

it('cards cost tickets only after the free cards of the day', async () => {
  const flip = { n: 1, round: 1, cheap: 0, chosen: 11, cards: {}, won: {} };
  game = await play({ level: 40, openDay: FIRST_DAY, flip });
  reward(game.world, game.role, 'fanpai,3');
  game.run();
  const tickets = () => Number(model().f_row?.$_loss_items?.f_selfCount);
  // Some cards contain a ticket, which the player gets at once.
  const found = () => Object.values(game.role.flip.cards).filter((gains) => gains === 'fanpai,1').length;
  const [before, free] = [tickets(), model().f_discounts];
  const spent = Array.from({ length: free + 1 }, (_, i) => {
    model().f_turn(i + 1, FlipCost.ITEM);
    game.run();
    return before + found() - tickets();
  });
  // The last free card costs no ticket, the next card costs one.
  expect([free > 0, spent.slice(-2)]).toEqual([true, [0, 1]]);
});

it('a player with too few diamonds for a card is led to the recharge screen', async () => {
  // This is the last day of the event. The player must still be able to turn cards.
  game = await play({ level: 40, openDay: FIRST_DAY + 6, values: { f_gold: 0 } });
  game.open(ViewId.ACTIVITY_TITLE, ActivityConst.$_FANPAI);
  // Close the offer that opens on this server day.
  game.close(ViewId.DXLB);
  game.server.push(FanpaiChooseCMD, { $_code: 11 });
  game.server.push(FanpaiInfoCMD, { $_lunci: 1, $_discount: 1, $_arr: [] });
  game.tap('$_toucherlayer');
  game.tap('翻开');
  game.tap('确定');
  expect([game.server.received(FanpaiInfoCMD), isOpen(ViewId.CHONGZHI)]).toEqual([[], true]);
});

it('the player can turn cards even if the board does not contain the chosen grand prize', async () => {
  game = await play({ level: 40, openDay: FIRST_DAY });
  game.open(ViewId.ACTIVITY_TITLE, ActivityConst.$_FANPAI);
  game.server.push(FanpaiChooseCMD, { $_code: 99 });
  game.tap('$_toucherlayer');
  expect([game.toasts(), game.sees('翻开')]).toEqual([[], true]);
});
