import { FkgwcBuyCMD, FkgwcCMD, FkgwcInfo } from '../../../../src/activity/packs/cart/messages';
import { currentPeriod } from '../../../content/calendar';
import { gainsOf } from '../../../content/goods';
import { Refusal } from '../../../core/errorCodes';
import { refuse } from '../../../core/notices';
import { rewardAndShow, spend } from '../../../core/values';
import type { Feature, GameServer } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { activities, discounts, pools } from './tables';

declare module '../../../server/World' {
  interface Role {
    cart: {
      /** Items in the cart, in the order in which they were added. */
      lines: { id: number; count: number }[];
      /** Purchase counts by item. */
      bought: Record<number, number>;
    };
  }
}

type Good = (typeof pools.rows)[number];
const toMessage = (lines: readonly { id: number; count: number }[]) => ({
  $_list: lines.map(({ id, count }) => new FkgwcInfo({ id, $_num: count })),
});
const purchases = (role: Role) =>
  toMessage(Object.entries(role.cart.bought).map(([id, count]) => ({ id: Number(id), count })));

const goodsForSale = (server: GameServer, role: Role): readonly Good[] => {
  const period = currentPeriod(server, role, 'cart');
  return pools.rows.filter(({ $_groupid }) => $_groupid === period?.n);
};
/** Returns how many of an item the role can still buy. */
const restOf = (role: Role, { $_itemid, $_limit }: Good) => $_limit - (role.cart.bought[$_itemid] ?? 0);
/** Returns the items in the cart that are for sale now. */
function cartOf(server: GameServer, role: Role) {
  const goods = goodsForSale(server, role);
  return role.cart.lines.flatMap((line) => {
    const good = goods.find(({ $_itemid }) => $_itemid === line.id);
    return good ? [{ ...line, good }] : [];
  });
}

/** Returns the price of a whole cart in diamonds, reduced by the highest discount that the total reaches. */
function priceOf(lines: ReturnType<typeof cartOf>): number {
  const total = lines.reduce((sum, { good, count }) => sum + gainsOf(good.$_loss)[0].count * count, 0);
  const group = activities.rows.find(({ $_poolid }) => $_poolid === lines[0].good.$_groupid)?.$_disCountId;
  const reached = discounts.rows.filter(
    ({ $_disGroupCountId, $_min }) => $_disGroupCountId === group && $_min <= total,
  );
  return total - Math.max(0, ...reached.map(({ $_reduce }) => $_reduce));
}

export const cartServer: Feature = (server) => {
  const { answer, push, rolePart, onEnter, eachDay } = server;
  rolePart('cart', () => ({ lines: [], bought: {} }));
  const cartMessage = (role: Role) => toMessage(cartOf(server, role));
  const sendState = (role: Role) => {
    push(FkgwcCMD, cartMessage(role), role);
    push(FkgwcBuyCMD, purchases(role), role);
  };
  onEnter(sendState);
  eachDay(sendState);

  answer(FkgwcCMD, (role, { id, $_num }) => {
    const good = goodsForSale(server, role).find(({ $_itemid }) => $_itemid === id);
    if (!good) refuse(server, role, Refusal.OVER);
    else if ($_num < 0 || $_num > restOf(role, good)) refuse(server, role, Refusal.ATTEMPTS);
    else {
      const { lines } = role.cart;
      const line = lines.find((other) => other.id === id);
      if (line) line.count = $_num;
      else lines.push({ id, count: $_num });
      role.cart.lines = lines.filter(({ count }) => count);
    }
    return cartMessage(role);
  });

  answer(FkgwcBuyCMD, (role) => {
    const lines = cartOf(server, role);
    if (!lines.length) refuse(server, role, Refusal.OVER);
    else if (!spend(server, role, `gold,${priceOf(lines)}`)) refuse(server, role, Refusal.DIAMONDS);
    else {
      for (const { id, count } of lines) role.cart.bought[id] = (role.cart.bought[id] ?? 0) + count;
      role.cart.lines = [];
      push(FkgwcCMD, cartMessage(role), role);
      const gains = lines.flatMap(({ good, count }) => Array<string>(count).fill(good.$_gain));
      rewardAndShow(server, role, gains.join('|'));
    }
    return purchases(role);
  });
};
