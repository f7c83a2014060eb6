import { EXCHANGE_RATE } from '../../core/payments';

/** Prices in yuan, each with the price in dollars that app stores abroad charge for it. */
const dollarPrices: Readonly<Record<number, number>> = {
  1: 0.49,
  3: 0.69,
  6: 0.99,
  12: 1.99,
  18: 2.99,
  25: 3.99,
  30: 4.99,
  45: 6.99,
  60: 8.99,
  68: 9.99,
  88: 12.99,
  98: 14.99,
  128: 19.99,
  168: 24.99,
  198: 29.99,
  298: 44.99,
  328: 49.99,
  488: 69.99,
  648: 99.99,
};
export const tiers = Object.entries(dollarPrices).map(([money, value], i) => ({
  id: i + 1,
  money: Number(money),
  value,
}));

/** Returns the price columns of a table row; 0 means free. Example: `{ id: 1, $_ctype: PayKind.…, ...costs(30) }` */
export function costs($_money: number) {
  const tier = tiers.find(({ money }) => money === $_money);
  if ($_money && !tier)
    throw new Error(`${$_money} is not one of the allowed prices: ${Object.keys(dollarPrices).join(', ')}`);
  const $_haiwaiMoney = tier ? `${tier.value}` : '';
  return { $_money, $_gold: EXCHANGE_RATE * $_money, $_haiwaiId: tier?.id ?? 0, $_haiwaiMoney };
}
