import { VIP } from '../content/goods';
import type { Feature, GameServer } from '../server/GameServer';
import { perServer } from '../server/perServer';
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
 * Kinds of offers: the values of `$_ctype` in table rows. Each kind belongs to one feature. Rows with 0 are not sold
 * for money.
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
type SendState = (server: GameServer, role: Role) => void;
interface Seller {
  offers: readonly Offer[];
  deliver: Deliver<Offer>;
  refuses?: Refuses<Offer>;
  sendState?: SendState;
}
const sellers = new Map<number, Seller>();

/**
 * Registers the offers of a kind and the function that delivers them. If `refuses` returns true, the role cannot order
 * the offer.
 *
 * Between the order and the payment, the offer may have ended or a new day may have begun. The offer is then delivered
 * with the server's clock set back to the time of the order. Afterwards `sendState` sends the client the present state.
 * If `refuses` returns true both for the time of the order and for the time of the payment, the role gets the price in
 * diamonds by mail. This happens, for example, if the role has paid for the same offer twice.
 *
 * Each payment automatically adds its value in diamonds to the VIP experience. It does not add diamonds that the player
 * can spend: `deliver` must give them if the offer contains any.
 */
export function registerOffers<O extends Offer>(
  kind: number,
  offers: readonly O[],
  deliver: Deliver<O>,
  { refuses, sendState }: { refuses?: Refuses<O>; sendState?: SendState } = {},
): void {
  sellers.set(kind, { offers, deliver, refuses, sendState } as unknown as Seller);
}

/** An order that has not been paid yet. */
export interface Order {
  id: string;
  /** Id of the role that has placed it. */
  role: number;
  kind: number;
  offer: number;
  /** Time of the order, in seconds since 1970. Missing in old saved orders. */
  at?: number;
}

/** Names for the payment dialog, by kind. Offers whose table row contains a name are shown with that one instead. */
const KIND_NAMES: Readonly<Record<number, string>> = {
  [PayKind.ROTATING_PACKS]: '献礼礼包',
  [PayKind.DAILY_GIFT]: '每日礼包',
  [PayKind.FLASH_SALE]: '抢购礼包',
  [PayKind.STAR_SALE]: '进阶礼包',
  [PayKind.BATTLE_PASS]: '进阶之证',
  [PayKind.DAILY_PACKS]: '每日连充礼包',
  [PayKind.FASHION_PACKS]: '时装礼包',
  [PayKind.GUILD_RED_PACKET]: '公会红包',
  [PayKind.WEEKLY_CARD]: '周卡',
  [PayKind.CHOICE_PACKS]: '自选礼包',
  [PayKind.DREAM_PASS]: '梦境令',
};
/** Columns in which the tables keep the name of an offer. */
const NAME_COLUMNS = ['$_name', '$_bagname', '$_giftname', '$_des'] as const;
type NamedOffer = Offer & Partial<Record<(typeof NAME_COLUMNS)[number], string>>;

/** Returns the names of all offers by kind and id, such as "1_6", or only by kind if the offers have no own names. */
export function offerNames(): Record<string, string> {
  const ownNames = [...sellers].flatMap(([kind, { offers }]) =>
    offers.map((offer: NamedOffer) => {
      const column = NAME_COLUMNS.find((name) => offer[name]);
      return [`${kind}_${offer.id}`, column && offer[column]] as const;
    }),
  );
  return { ...KIND_NAMES, ...Object.fromEntries(ownNames.filter(([, name]) => name)) };
}

declare module '../server/World' {
  interface World {
    orders?: Order[];
  }
  interface Role {
    paid: {
      /** Today's payments in yuan. */
      money: number;
      /** Value of today's payments in diamonds. */
      gold: number;
      /** Number of all purchases so far, by kind and id of the offer, such as "1_6". */
      count: Record<string, number>;
    };
  }
}

/** If more orders are unpaid, the oldest are forgotten. */
const MAX_UNPAID_ORDERS = 200;
/** Part of the order ids that distinguishes orders placed in the same second. */
let lastNumber = 0;

const offerOf = (kind: number, id: number) => sellers.get(kind)?.offers.find((offer) => offer.id === id);

/**
 * Creates an order. Returns undefined if the offer does not exist, has another price, or is not available to the role.
 */
export function order(server: GameServer, role: Role, kind: number, id: number, money?: number): Order | undefined {
  const offer = offerOf(kind, id);
  if (!offer || !(offer.$_money > 0) || (money !== undefined && offer.$_money !== money)) return undefined;
  if (sellers.get(kind)?.refuses?.(server, role, offer)) return undefined;
  const created = {
    id: `${server.seconds}${String(++lastNumber).padStart(6, '0')}`,
    role: role.id,
    kind,
    offer: id,
    at: server.seconds,
  };
  server.world.orders = [...(server.world.orders ?? []), created].slice(-MAX_UNPAID_ORDERS);
  server.saveSoon();
  return created;
}

/** Diamonds per yuan. */
export const EXCHANGE_RATE = 10;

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
 * Delivers a paid order. Returns false if it is unknown or was already delivered: the channel may report a payment
 * several times.
 */
export function paid(server: GameServer, id: string): boolean {
  const { orders = [], roles } = server.world;
  const order = orders.find((one) => one.id === id);
  const role = roles.find((one) => one.id === order?.role);
  const offer = order && offerOf(order.kind, order.offer);
  if (!role || !offer) return false;
  server.world.orders = orders.filter((one) => one !== order);
  // If the player is offline, his new day may not have begun yet. Begin it first, so that the payment counts for today.
  server.renew(role);

  const { kind } = order;
  const seller = sellers.get(kind);
  const now = server.seconds;
  const orderedAt = order.at ?? now;
  // If a new day has begun since the order, first try the time of the order, so that the offer does not count towards
  // the limits of the new day.
  const times = server.dayOf(orderedAt) < server.dayOf(now) ? [orderedAt, now] : [now, orderedAt];
  const deliveredAt = times.find((time) => !atSecond(server, time, () => seller?.refuses?.(server, role, offer)));
  const gold = EXCHANGE_RATE * offer.$_money;
  const key = `${kind}_${offer.id}`;
  role.paid.money += offer.$_money;
  role.paid.gold += gold;
  role.paid.count[key] = (role.paid.count[key] ?? 0) + 1;
  // Send the sum of all payments first, because the client checks it when the VIP level rises.
  setValues(server, role, { f_chargeAll: role.values.f_chargeAll + gold });
  setValues(server, role, { f_vipExp: role.values.f_vipExp + gold });
  if (deliveredAt === undefined) {
    const text = '您购买的商品已售罄或已下架，现以等值钻石返还。';
    sendMail(server, role.id, { title: '购买返还', text, gains: `gold,${gold}` });
  } else {
    atSecond(server, deliveredAt, () => seller?.deliver(server, role, offer));
    if (deliveredAt < now) seller?.sendState?.(server, role);
  }
  countDeed(server, role, 'recharge', gold);
  for (const run of followersOf(server)) run(role, { kind, id: offer.id, money: offer.$_money, gold });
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
const followersOf = perServer((): Follower[] => []);
/** `run` is called after each payment. */
export function onPayment(server: GameServer, run: Follower): void {
  followersOf(server).push(run);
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
