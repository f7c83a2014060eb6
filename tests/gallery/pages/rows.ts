import '../../../src/items/icons';
import '../../../src/items/money';
import '../../../src/items/stores';
import '../../../src/login/portrait';
import { buyButton, type Price } from '../../../src/charge/purchase/buyButton';
import { GainLossVO } from '../../../src/core/config/GainLossVO';
import { Component, image, skin, skinned } from '../../../src/engine';
import { fill } from '../../../src/framework/ui/widgets/looks/styles';
import { gainRow } from '../../../src/items/icons/itemIcon';
import { type Player, player } from '../../../src/login/portrait/player';
import { place } from '../../../src/social/rankings/place';
import { type ClaimState, claim } from '../../../src/tasks/claim';
import type { Page } from '../Page';

const plate = image('comS9_bg_3_png', fill);
const small = { width: 326, height: 84 };
const gains = gainRow({ x: 16, y: 9, iconWidth: 62 });

const RankSkin = skin(
  { width: 672, height: 112 },
  {
    _plate: plate,
    $_place: place({ x: 14, y: 18 }),
    $_player: player({ x: 92, from: 3, emptyText: 'rankIV6' }),
    $_gains: gainRow({ x: 462, y: 18, width: 196, iconWidth: 72, align: 'right' }),
  },
);
const OfferSkin = skin(small, { _plate: plate, $_gains: gains, $_buy: buyButton({ x: 164, y: 17 }) });
const TaskSkin = skin(small, { _plate: plate, $_gains: gains, $_claim: claim({ x: 164, y: 17 }) });

/** Parts that many lists use: players, ranks, goods and rewards. */
export default function rows(page: Page): void {
  const rank = (name: string, at: number | string, shown: Player | null, gifts: string, effects: string[] = []) => {
    const row = page.show(name, new (class extends skinned(Component, RankSkin) {})());
    row.$_place.rank = at;
    row.$_player.player = shown;
    row.$_gains.items = GainLossVO.f_parse(gifts);
    row.$_gains.effects = effects;
  };
  const someone = (id: number, name: string): Player => ({
    id,
    name,
    sex: 1 + (id % 2),
    icon: 90000 + id,
    frame: 0,
    level: 61 - id,
    power: Math.floor(9_876_543 / id),
  });
  rank('first place', 1, someone(1, '云中<b>鹤</b>'), 'gold,500|item,40000021,5', ['', 'item_loss_eff']);
  rank('third place, nobody', 3, null, 'gold,200');
  rank('a range', '4-10', someone(4, '阿土'), 'gold,100|coin,50000');

  const offer = (name: string, price: Price, rest: number) => {
    const row = page.show(name, new (class extends skinned(Component, OfferSkin) {})());
    row.$_gains.items = GainLossVO.f_parse('item,40000021,5');
    row.$_buy.price = price;
    row.$_buy.purchasesLeft = rest;
  };
  const row = { id: 1, $_money: 30, $_ctype: 1, $_gold: 300, $_haiwaiId: 0, $_haiwaiMoney: '' };
  offer('for money', row, 1);
  offer('for diamonds', 1280, 3);
  offer('for coins', new GainLossVO('coin,50000'), 3);
  offer('free', 0, 1);
  offer('sold out', 1280, 0);

  const task = (name: string, state: ClaimState, canGo: boolean) => {
    const row = page.show(name, new (class extends skinned(Component, TaskSkin) {})());
    row.$_gains.items = GainLossVO.f_parse('coin,500');
    row.$_claim.canGo = canGo;
    row.$_claim.state = state;
  };
  task('ready', 'ready', true);
  task('not reached, with a link', 'open', true);
  task('not reached, without a link', 'open', false);
  task('claimed', 'claimed', true);
}
