/*
 * Builds the money table and the diamond table from one list of packs. Each period of the event
 * repeats all packs under new ids, and `all` prepares the columns that both tables share. The type
 * of the price then decides which table a pack goes to.
 */
import { DzlbCVO, ZsDzlbCVO } from '../../../../src/activity/packs/custom/tables';
import { GameConst } from '../../../../src/core/config/GameConst';
import { costs } from '../../../charge/purchase/prices';
import { periods } from '../../../content/calendar';
import { goods } from '../../../content/goods';
import { heroFragment } from '../../../content/ids';
import { PayKind } from '../../../core/payments';
import { block } from '../../../tables/write';

/** An item id or the name of a currency. */
type Good = number | string;
/**
 * There can be at most three lists, since the tables have three columns for them and a fourth
 * would be dropped.
 */
interface Pack {
  name: string;
  /** A number is a price in diamonds, a text a price in money. */
  price: number | `${number}`;
  /** How often a player can buy it. */
  count: number;
  /** Total value in diamonds. */
  worth: number;
  /** The reward that every player gets. */
  fixed: Good;
  /** Lists from which the player chooses one reward each. */
  lists: readonly (readonly Good[])[];
}

/**
 * Players' choices are saved as positions in these lists, so a new order changes what a saved
 * choice yields.
 */
const summons: readonly Good[] = [40_000_001, 40_000_002, heroFragment(209), heroFragment(309), heroFragment(109)];
const growth: readonly Good[] = [40_000_021, 40_000_022, 'hero_exp', 40_000_061, 'coin', 40_000_081];
const gear: readonly Good[] = [40_000_031, 40_000_032, 40_000_041, 40_000_042, 40_000_062];
/**
 * The position of a pack is part of its id, so inserting one in the middle shifts the ids after
 * it. The free pack has the text '0' as its price and so counts as a money pack.
 */
const packs: readonly Pack[] = [
  { name: '免费定制礼包', price: '0', count: 1, worth: 120, fixed: 'coin', lists: [growth] },
  { name: '钻石定制礼包', price: 300, count: 2, worth: 600, fixed: 'coin', lists: [growth, gear] },
  { name: '精选定制礼包', price: '30', count: 3, worth: 900, fixed: 'gold', lists: [growth, gear] },
  { name: '豪华定制礼包', price: '98', count: 2, worth: 3000, fixed: 'gold', lists: [summons, growth, gear] },
  { name: '至尊定制礼包', price: '328', count: 1, worth: 12_000, fixed: 'gold', lists: [summons, growth, gear] },
];

const all = periods('customPacks').flatMap(({ n, first, last, hub }) =>
  packs.map(({ name, price, count, worth, fixed, lists }, i) => {
    // The fixed reward and each chosen one get an equal share: a worth of 3000 with three lists
    // gives 3000 / 4 = 750 each.
    const worthOfEach = worth / (lists.length + 1);
    const [$_gain1 = '', $_gain2 = '', $_gain3 = ''] = lists.map((list) =>
      list.map((good) => goods(worthOfEach, good)).join('|'),
    );
    // The third pack of period 2 gets id 23. Up to ten packs fit before the ids run into those of
    // the next period.
    return {
      id: 10 * n + i + 1,
      price,
      columns: {
        $_des: name,
        $_count: count,
        $_gain: goods(worthOfEach, fixed),
        $_gain1,
        $_gain2,
        $_gain3,
        $_timeType: GameConst.$_SERVER_TIME,
        $_begin: `${first}`,
        $_end: `${last}`,
        $_banner: 'banner',
        $_viewIndex: hub,
      },
    };
  }),
);

/**
 * A pack goes into just one of the two tables, so their ids never collide. The server relies on
 * this, as it keeps the state of both kinds in one record by id.
 */
export const moneyPacks = block(
  DzlbCVO,
  all.flatMap(({ id, price, columns }) =>
    typeof price === 'string' ? [{ id, $_ctype: PayKind.CUSTOM_PACKS, ...costs(Number(price)), ...columns }] : [],
  ),
);
export const diamondPacks = block(
  ZsDzlbCVO,
  all.flatMap(({ id, price, columns }) => (typeof price === 'number' ? [{ id, $_zscount: price, ...columns }] : [])),
);
