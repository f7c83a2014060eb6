import { XsthCVO, ZsXsthCVO } from '../../../../src/activity/packs/special/tables';
import { GameConst } from '../../../../src/core/config/GameConst';
import { costs } from '../../../charge/purchase/prices';
import { periods } from '../../../content/calendar';
import { goods } from '../../../content/goods';
import { PayKind } from '../../../core/payments';
import { block } from '../../../tables/write';

interface Pack {
  name: string;
  /** Price and former price in money. For a gift, its value in diamonds. */
  price: readonly [money: number, before: number] | { gift: number };
  limit: number;
  rewards: readonly (number | string)[];
  /** Marks the pack as a special bargain. */
  isBest?: true;
}

const SHINE = 'diamond_orange1';

// Each week must have only one gift. When the player claims a gift, the packs after it move one place to the left. If
// he then wanted to claim a second gift, he could accidentally tap a pack that costs money.

/** Packs of a server's first week. */
const firstWeek: readonly Pack[] = [
  { name: '见面礼包', price: { gift: 160 }, limit: 1, rewards: [40_000_001, 40_000_021, 'hero_exp', 'coin'] },
  { name: '新手礼包', price: [6, 18], limit: 3, rewards: ['gold', 40_000_021, 'coin'] },
  { name: '招募礼包', price: [30, 98], limit: 2, rewards: ['gold', 40_000_001, 'coin'], isBest: true },
  { name: '突破礼包', price: [68, 198], limit: 2, rewards: ['gold', 40_000_021, 40_000_022, 'hero_exp'] },
  {
    name: '领主礼包',
    price: [128, 488],
    limit: 1,
    isBest: true,
    rewards: ['gold', 40_000_001, 40_000_002, 40_000_022, 'hero_exp', 'coin'],
  },
];
/** Packs of all other weeks. */
const laterWeeks: readonly Pack[] = [
  { name: '补给礼包', price: { gift: 160 }, limit: 1, rewards: [40_000_081, 40_000_031, 'hero_exp', 'coin'] },
  { name: '精炼礼包', price: [12, 45], limit: 3, rewards: ['gold', 40_000_031, 40_000_032] },
  { name: '神纹礼包', price: [30, 98], limit: 2, rewards: ['gold', 40_000_041, 40_000_042, 'coin'] },
  { name: '阵营礼包', price: [98, 328], limit: 2, rewards: ['gold', 40_000_002, 40_000_061], isBest: true },
  {
    name: '王者礼包',
    price: [328, 648],
    limit: 1,
    isBest: true,
    rewards: ['gold', 40_000_002, 40_000_022, 40_000_032, 40_000_061],
  },
];

const offers = periods('offers').flatMap(({ n, first, last, hub, week }) =>
  (week === 'first' ? firstWeek : laterWeeks).map(({ name, price, limit, rewards, isBest }, i) => {
    const [money, before] = 'gift' in price ? [0, 0] : price;
    const worth = 'gift' in price ? price.gift : 10 * before;
    return {
      id: 100 * n + i + 1,
      money,
      before,
      columns: {
        $_giftname: name,
        $_limit: limit,
        $_gain: goods(worth, ...rewards),
        $_gain_eff: isBest ? SHINE : '',
        $_timeType: GameConst.$_SERVER_TIME,
        $_begin: `${first}`,
        $_end: `${last}`,
        $_zhekou: money ? `${Math.round((100 * money) / before) / 10}` : '',
        $_btnbackRes: `xsthlb_libao_0${isBest ? 2 : 1}`,
        $_ischaozhi: isBest ? 1 : 0,
        $_onlyid: n,
        $_viewIndex: hub,
      },
    };
  }),
);

export const moneyPacks = block(
  XsthCVO,
  offers
    .filter(({ money }) => money)
    .map(({ id, money, before, columns }) => ({
      id,
      $_ctype: PayKind.SPECIAL_OFFER,
      $_prize: before,
      ...costs(money),
      ...columns,
    })),
);
/** The gifts. They are diamond packs with a price of 0. */
export const diamondPacks = block(
  ZsXsthCVO,
  offers.filter(({ money }) => !money).map(({ id, columns }) => ({ id, $_zsCount: 0, ...columns })),
);
