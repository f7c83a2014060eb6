import { VIP } from '../content/goods';
import type { Feature, GameServer } from '../server/GameServer';
import type { Role } from '../server/World';
import { countDeed } from './deeds';
import { sendMail } from './mail';
import { onValuesChanged, setValues } from './values';

/*
 * Purchases with real money. The client requests an order, the channel takes the payment and notifies this server,
 * which delivers the purchase. Each feature that sells something registers its offers once, with the rows of its table:
 *
 *   registerOffers(PayKind.CUSTOM_PACKS, packs.rows, (server, role, pack) => rewardAndShow(server, role, pack.$_gains));
 */

/**
 * Kinds of offers, which table rows have in `$_ctype`. Each kind belongs to one feature. Rows with 0 are not sold for
 * money.
 */
export const PayKind = {
  PRODUCT: 1,
  MONTH_CARD: 2,
  ROTATING_PACKS: 3,
  FIRST_CHARGE: 4,
  DAILY_GIFT: 5,
  FLASH_SALE: 6,
  STAR_SALE: 7,
  PRIVILEGE: 8,
  GROWTH_FUND: 9,
  VIP_FUND: 10,
  BATTLE_PASS: 11,
  SPECIAL_OFFER: 12,
  NEW_SERVER_PACKS: 13,
  DAILY_PACKS: 14,
  CUSTOM_PACKS: 15,
  FASHION_PACKS: 16,
  GUILD_RED_PACKET: 17,
  WEEKLY_CARD: 18,
  PACK_GROUP: 19,
  CHOICE_PACKS: 20,
  DREAM_PASS: 21,
  TOWER_FUND: 22,
} as const;

interface Offer {
  id: number;
  $_money: number;
}
type Deliver<O extends Offer> = (server: GameServer, role: Role, offer: O) => void;
type Refuses<O extends Offer> = (server: GameServer, role: Role, offer: O) => boolean;
type Tell = (server: GameServer, role: Role) => void;
interface Seller {
  offers: readonly Offer[];
  deliver: Deliver<Offer>;
  refuses?: Refuses<Offer>;
  tell?: Tell;
}
const sellers = new Map<number, Seller>();

/**
 * Registers the offers of a kind and the function that delivers them. If `refuses` returns true, the role cannot order
 * the offer.
 *
 * An offer may have ended between the order and the payment. It is then delivered with the server's clock at the second
 * of the order, and `tell` runs afterwards to send the client the current state. If `refuses` is true even for that
 * second (the offer has been bought twice, say), its value in diamonds is sent by mail.
 *
 * Each payment adds its value in diamonds to the VIP experience automatically. Only recharges also give these diamonds.
 */
export function registerOffers<O extends Offer>(
  kind: number,
  offers: readonly O[],
  deliver: Deliver<O>,
  refuses?: Refuses<O>,
  tell?: Tell,
): void {
  sellers.set(kind, { offers, deliver, refuses, tell } as unknown as Seller);
}

/** An order that has not been paid yet. */
export interface Order {
  id: string;
  /** Id of the role that has placed it. */
  role: number;
  kind: number;
  offer: number;
  /** When it was placed, in seconds since 1970. */
  at?: number;
}

declare module '../server/World' {
  interface World {
    orders?: Order[];
  }
  interface Role {
    paid: {
      /** Today's total in the local currency and in diamonds. */
      money: number;
      gold: number;
      /** Number of purchases by kind and id, such as "1_6". */
      count: Record<string, number>;
    };
  }
}

const MOST_OPEN = 200;
let last = 0;

const offerOf = (kind: number, id: number) => sellers.get(kind)?.offers.find((offer) => offer.id === id);

/**
 * Creates an order. Returns undefined if the offer does not exist, has another price, or is not available to the role.
 */
export function order(server: GameServer, role: Role, kind: number, id: number, money?: number): Order | undefined {
  const offer = offerOf(kind, id);
  if (!offer || !(offer.$_money > 0) || (money !== undefined && offer.$_money !== money)) return undefined;
  if (sellers.get(kind)?.refuses?.(server, role, offer)) return undefined;
  const made = {
    id: `${server.seconds}${String(++last).padStart(6, '0')}`,
    role: role.id,
    kind,
    offer: id,
    at: server.seconds,
  };
  server.world.orders = [...(server.world.orders ?? []), made].slice(-MOST_OPEN);
  server.saveSoon();
  return made;
}

/** Diamonds per unit of the local currency. */
export const RATE = 10;

/** Returns how often a role has bought an offer. */
export const timesPaid = ({ paid }: Role, kind: number, id: number): number => paid.count[`${kind}_${id}`] ?? 0;

/** Runs a function with the server's clock set back to an earlier second. */
function atSecond<T>(server: GameServer, second: number, run: () => T): T {
  const { now } = server;
  const passed = 1000 * (server.seconds - second);
  server.now = () => now() - passed;
  try {
    return run();
  } finally {
    server.now = now;
  }
}

/**
 * Call when an order has been paid. Returns false if it was already delivered, because the channel may report a payment
 * several times.
 */
export function paid(server: GameServer, id: string): boolean {
  const { orders = [], roles } = server.world;
  const found = orders.find((one) => one.id === id);
  const role = roles.find((one) => one.id === found?.role);
  const offer = found && offerOf(found.kind, found.offer);
  if (!role || !offer) return false;
  server.world.orders = orders.filter((one) => one !== found);
  // The payment may arrive when the player is offline. It counts for today.
  server.renew(role);

  const { kind } = found;
  const seller = sellers.get(kind);
  const isRefused = () => !!seller?.refuses?.(server, role, offer);
  const ordered = found.at ?? server.seconds;
  const isOver = isRefused();
  const isGone = isOver && atSecond(server, ordered, isRefused);
  const gold = RATE * offer.$_money;
  const key = `${kind}_${offer.id}`;
  role.paid.money += offer.$_money;
  role.paid.gold += gold;
  role.paid.count[key] = (role.paid.count[key] ?? 0) + 1;
  setValues(server, role, { f_vipExp: role.values.f_vipExp + gold });
  setValues(server, role, { f_chargeAll: role.values.f_chargeAll + gold });
  if (isGone) {
    const text = '您购买的商品已售罄或已下架，现以等值钻石返还。';
    sendMail(server, role.id, { title: '购买返还', text, gains: `gold,${gold}` });
  } else if (isOver) {
    atSecond(server, ordered, () => seller?.deliver(server, role, offer));
    seller?.tell?.(server, role);
  } else seller?.deliver(server, role, offer);
  countDeed(server, role, 'recharge', gold);
  for (const run of followers.get(server) ?? []) run(role, { kind, id: offer.id, money: offer.$_money, gold });
  server.saveSoon();
  return true;
}

export interface Payment {
  kind: number;
  id: number;
  money: number;
  /** Value in diamonds. */
  gold: number;
}
type Follower = (role: Role, payment: Payment) => void;
const followers = new WeakMap<GameServer, Follower[]>();
/** `run` is called after a purchase with real money has been delivered. */
export function onPayment(server: GameServer, run: Follower): void {
  followers.set(server, [...(followers.get(server) ?? []), run]);
}

export const payments: Feature = (server) => {
  const { rolePart, eachDay } = server;
  // VIP experience may raise the VIP level.
  onValuesChanged(server, (role, { f_vipExp = 0 }) => {
    const f_vipLevel = VIP.filter((needed) => needed <= f_vipExp).length;
    if (f_vipLevel > role.values.f_vipLevel) setValues(server, role, { f_vipLevel });
  });
  rolePart('paid', () => ({ money: 0, gold: 0, count: {} }));
  eachDay(({ paid }) => {
    Object.assign(paid, { money: 0, gold: 0 });
  });
};
