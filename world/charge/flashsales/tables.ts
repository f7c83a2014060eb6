import { QianggouCVO } from '../../../src/charge/flashsales/tables';
import { GameConst } from '../../../src/core/config/GameConst';
import { goods } from '../../content/goods';
import { PayKind } from '../../core/payments';
import { block } from '../../tables/write';
import { costs } from '../purchase/prices';

const { $_SERVER_TIME, $_NORMAL_TIME, $_LOOP, $_WEEKLY, $_MONTH } = GameConst;

type Kinds = readonly (number | string)[];
/**
 * A sale with its schedule: see `TimedRow` in `src/activity/framework/running.ts`. For rounds (`$_LOOP`), `begin` is
 * the server day on which the first round begins, and `end` is the length of the round in days.
 */
interface Sale {
  type: number;
  begin?: string;
  end?: string;
  round?: number;
  /** Name of the picture above the packs. */
  name: string;
  /** Goods of each pack, beginning with the free one. */
  kinds: readonly Kinds[];
}
/** Packs of each sale: price, purchase limit, and worth of the items as a multiple of the price. */
const packs = [
  [0, 1, 0],
  [6, 3, 4],
  [30, 2, 3],
  [68, 2, 3],
  [128, 1, 4],
  [328, 1, 5],
] as const;
/** Worth of the free pack in diamonds. */
const FREE_PACK_VALUE = 60;
/** Schedule types without a free pack, because their pages have no red dot that could lead the player to it. */
const TYPES_WITHOUT_RED_DOT: readonly number[] = [$_SERVER_TIME, $_LOOP];

// Goods for each entry of `packs`. A sale uses one of these lists.
const growth: readonly Kinds[] = [
  ['gold', 'coin'],
  [40_000_021, 'hero_exp', 'coin'],
  ['gold', 40_000_031, 'hero_exp'],
  ['gold', 40_000_001, 40_000_022],
  ['gold', 40_000_002, 40_000_032, 'coin'],
  ['gold', 40_000_002, 40_000_022, 40_000_081],
];
const summons: readonly Kinds[] = [
  [40_000_001],
  [40_000_001, 'coin'],
  ['gold', 40_000_001, 'coin'],
  ['gold', 40_000_002, 'hero_exp'],
  ['gold', 40_000_001, 40_000_002],
  ['gold', 40_000_002, 40_000_001, 'coin'],
];
const gear: readonly Kinds[] = [
  ['coin'],
  [40_000_031, 'coin'],
  ['gold', 40_000_031, 40_000_032],
  ['gold', 40_000_041, 40_000_042],
  ['gold', 40_000_032, 40_000_042],
  ['gold', 40_000_061, 40_000_032, 'coin'],
];

/** Sales in the first week of a server, in rounds after that, in every week and month, and around every New Year. */
const sales: readonly Sale[] = [
  { type: $_SERVER_TIME, begin: '1', end: '7', name: 'czqg_open', kinds: summons },
  { type: $_LOOP, begin: '8', end: '7', round: 1, name: 'czqg_growth', kinds: growth },
  { type: $_LOOP, begin: '8', end: '7', round: 2, name: 'czqg_gear', kinds: gear },
  { type: $_LOOP, begin: '8', end: '7', round: 3, name: 'czqg_summon', kinds: summons },
  { type: $_WEEKLY, name: 'czqg_week', kinds: growth },
  { type: $_MONTH, name: 'czqg_month', kinds: gear },
  ...Array.from({ length: 10 }, (_, i) => ({
    type: $_NORMAL_TIME,
    begin: `${2025 + i}-12-31`,
    end: `${2026 + i}-1-3`,
    name: 'czqg_year',
    kinds: summons,
  })),
];

export const flashPacks = block(
  QianggouCVO,
  sales.flatMap(({ type, begin = '', end = '', round = 0, name, kinds }, sale) =>
    packs.flatMap(([money, $_amount, times], i) => {
      if (!money && TYPES_WITHOUT_RED_DOT.includes(type)) return [];
      const price = costs(money);
      const worth = money ? times * price.$_gold : FREE_PACK_VALUE;
      return {
        id: 100 * (sale + 1) + i + 1,
        $_ctype: PayKind.FLASH_SALE,
        ...price,
        $_amount,
        $_gain: goods(worth, ...kinds[i]),
        $_gainEff: i > 3 ? 'diamond_orange1' : '',
        $_timeType: type,
        $_index: 1,
        $_round: round,
        $_begin: begin,
        $_end: end,
        $_backRes: name,
        ...(money ? { $_discountBg: 'czqg_discount', $_discountRes: `czqg_times_${times}` } : {}),
      };
    }),
  ),
);
