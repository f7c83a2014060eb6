import { FanpaiAwardCVO, FanpaiResVO, FanpaiShowAwardCVO } from '../../../../src/activity/draws/flip/tables';
import { GameConst } from '../../../../src/core/config/GameConst';
import { periods } from '../../../content/calendar';
import { goods } from '../../../content/goods';
import { heroItem } from '../../../content/ids';
import { block } from '../../../tables/write';

const UNLIMITED = FanpaiAwardCVO.MAX_LIMIT + 1;
/** Price of a card in diamonds. */
export const PRICE = 80;
/** Number of free cards per day. */
const FREE_CARDS = 1;

/** The ordinary prizes of a board, each with the number of cards that contain it. */
const common: readonly (readonly [cards: number, gains: string])[] = [
  [6, goods(20, 'coin')],
  [5, goods(30, 40_000_021)],
  [5, goods(30, 40_000_031)],
  [4, goods(30, 'hero_exp')],
  [3, 'item,40000001,1'],
  [3, 'fanpai,1'],
  [2, 'gold,100'],
  [1, 'gold,300'],
];
const hero = (card: number) => `item,${heroItem(card)},1`;
/**
 * Grand prizes by round of the board, and how often a player can win each. In each round, the player chooses one grand
 * prize from this round or an earlier one.
 */
const rounds: readonly (readonly (readonly [gain: string, count: number])[])[] = [
  [
    ['gold,600', 1],
    ['item,40000001,6', 2],
    [goods(700, 40_000_022), 2],
    [goods(700, 'coin'), UNLIMITED],
  ],
  [
    [hero(206), 1],
    ['item,40000002,6', 2],
    [goods(900, 40_000_032), 2],
    [goods(900, 40_000_061), UNLIMITED],
  ],
  [
    [hero(107), 1],
    [hero(307), 1],
    ['gold,1200', 1],
    [goods(1200, 40_000_081), UNLIMITED],
  ],
  [
    [hero(209), 1],
    ['item,40000001,20', 1],
    [goods(2000, 40_000_022), UNLIMITED],
  ],
  [
    [hero(310), 1],
    ['gold,3000', 1],
  ],
];
export const LAST_ROUND = rounds.length;

export const acts = block(
  FanpaiResVO,
  periods('flip').map(({ n, first, last, hub }) => ({
    id: n,
    $_loss_items: 'fanpai,1',
    $_gold: PRICE,
    $_zekoucount: FREE_CARDS,
    $_gold1: 0,
    $_timeType: GameConst.$_SERVER_TIME,
    $_begin: `${first}`,
    $_end: `${last}`,
    $_viewIndex: hub,
    $_fazhen: 'fanpai_circle',
    $_gezibigbg: 'fanpai_tent',
    $_gezi: 'fanpai_back',
    $_gezi1: 'fanpai_face',
    $_yanyanid: 2,
    $_gezi_eff: 'fanpai_eff',
  })),
);
export const awards = block(
  FanpaiAwardCVO,
  periods('flip').flatMap(({ n }) =>
    rounds.flatMap((prizes, roundIndex) =>
      prizes.map(([$_gain, $_count], i) => ({
        $_actid: n,
        $_lunciId: roundIndex + 1,
        $_index: i + 1,
        $_gain,
        $_count,
      })),
    ),
  ),
);
export const shown = block(
  FanpaiShowAwardCVO,
  periods('flip').flatMap(({ n }) => common.map(([$_cards, $_gain]) => ({ id: n, $_gain, $_cards }))),
);
