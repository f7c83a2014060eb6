import { ShopConst } from '../../../../src/items/shop/ShopConst';
import { periods } from '../../../content/calendar';
import { findGood } from '../../../content/goods';
import { heroFragment } from '../../../content/ids';

/** Value in diamonds of a pack coin (`xslg`). Packs contain these coins, and only this shop accepts them. */
const COIN_VALUE = 10;
const FIRST_SHOP = 30;
/** Returns the shop id of the nth group. Ids must fit into a byte. */
export const packShop = (n: number): number => FIRST_SHOP + n - 1;

const offers: readonly (readonly [item: number, count: number, limit: number])[] = [
  [heroFragment(207), 10, 3],
  [heroFragment(309), 10, 3],
  [40_000_002, 2, 3],
  [40_000_001, 2, 5],
  [40_000_022, 10, 5],
  [40_000_032, 20, 5],
  [40_000_042, 20, 5],
  [40_000_062, 20, 5],
  [40_000_021, 10, 0],
];

const groups = periods('packGroup');
/** Each pack group has its own shop. */
export const packShops = groups.map(({ n }) => ({
  id: packShop(n),
  $_shop_id: packShop(n),
  $_type: ShopConst.$_SHOP_TYPE_XSLG_CHANGE,
  $_shop_title: '礼购兑换',
}));
export const packShopTabs = groups.map(({ n, first, last }) => ({
  $_shop_id: packShop(n),
  $_index: 1,
  $_refresh_type: ShopConst.$_OPEN_DAYS,
  $_time: `{open,{${first},${last}}}`,
}));
export const packShopGoods = groups.flatMap(({ n }) =>
  offers.map(([item, count, limit], i) => ({
    id: packShop(n) * 1000 + i + 1,
    $_shop_id: packShop(n),
    $_index: 1,
    $_type: 2,
    sort: i + 1,
    $_base_id: item,
    $_item_count: count,
    $_limit: limit,
    $_discount: 10,
    $_label1: 'xslg',
    $_price1: Math.max(1, Math.round(((findGood(item)?.worth ?? 0) * count) / COIN_VALUE)),
  })),
);
