import { expect, it } from 'vitest';
import { pools as cart } from '../../activity/packs/cart/tables';
import { rows as triggered } from '../../activity/packs/triggered/tables';
import { flashDeals } from '../../charge/deals/tables';
import { vipLevels } from '../../charge/vip/tables';
import { fullPrice, worth } from '../../content/goods';
import { shopGoods } from './tables';

/** Value of `$_discount` for goods whose price is not reduced. */
const FULL_PRICE = 10;
const priceOf = (money: string, count: number) =>
  worth(Number.isNaN(Number(money)) ? `${money},${count}` : `item,${money},${count}`);
/** Largest accepted error of a price, as a fraction of the full price. Prices have at most two significant digits. */
const TOLERANCE = 0.1;

it('each price in the shops is the worth of the item minus the discount that the shop states', () => {
  const wrong = shopGoods.rows.filter(({ $_label1, $_price1, $_base_id, $_item_count, $_discount }) => {
    const full = fullPrice(`item,${$_base_id},${$_item_count}`);
    const price = priceOf($_label1, $_price1);
    // `worth` returns 0 for pack coins (`xslg`), so prices in pack coins cannot be checked.
    if ($_price1 && !price) return false;
    const expected = (full * $_discount) / FULL_PRICE;
    // A price of 1 cannot be reduced any further.
    const isRight = $_price1 <= 1 || Math.abs(price - expected) <= TOLERANCE * full;
    return !isRight || ($_discount < FULL_PRICE && price >= full);
  });
  expect(wrong).toEqual([]);
});

it('no pack costs more diamonds than its contents are worth', () => {
  const packs = [
    ...cart.rows.map(({ $_loss, $_gain }) => [$_loss, $_gain]),
    ...flashDeals.rows.map(({ $_lossItem, $_gain }) => [$_lossItem, $_gain]),
    ...triggered.rows.map(({ $_loss, $_gain }) => [$_loss, $_gain]),
    ...vipLevels.rows.map(({ $_curCost, $_reward }) => [`gold,${$_curCost}`, $_reward]),
  ];
  expect(packs.filter(([loss, gains]) => worth(loss) > fullPrice(gains))).toEqual([]);
});
