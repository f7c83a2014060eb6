import { WishPoolBoxCMD, WishPoolDoCMD, WishPoolInfoCMD } from '../../../../src/activity/draws/wishingpool/messages';
import { OpenCVO } from '../../../../src/core/config/OpenCVO';
import { FULL_RATE } from '../../../../src/core/config/rates';
import { gainsOf } from '../../../content/goods';
import { type Claims, claim, mailUnclaimed } from '../../../core/claims';
import { countDeed } from '../../../core/deeds';
import { Refusal } from '../../../core/errorCodes';
import { isOpen } from '../../../core/gates';
import { refuse } from '../../../core/notices';
import { reward, spend } from '../../../core/values';
import type { Feature } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { extraWishes } from '../../goalrace/extraPurchases';
import { BOX_DAYS, boxes, FREE_WISHES, HIGHER_RATE_CHANCE, higherRates, levels, PAID_WISHES, prices } from './tables';

declare module '../../../server/World' {
  interface Role {
    wishingPool: {
      /** First calendar day of the period in which wishes count towards the boxes. */
      since: number;
      /** Factor for the coins of the next wish, per 10,000: 20,000 doubles them. */
      rate: number;
      /** Number of free wishes that the player has used today. */
      free: number;
      /** Number of paid wishes that the player has used today. */
      paid: number;
      /** Number of additional VIP wishes that the player has used today. */
      vip: number;
      /** Number of wishes that count towards the boxes. */
      progress: number;
      /** Ids of the claimed boxes. */
      claimed: number[];
    };
  }
}
const noWishesToday = { free: 0, paid: 0, vip: 0 };

/** Returns a random factor for the coins of the next wish, per 10,000: 20,000 doubles them. */
export function nextRate(random: () => number): number {
  if (random() * FULL_RATE >= HIGHER_RATE_CHANCE) return FULL_RATE;
  let number = random() * FULL_RATE;
  for (const [rate, chance] of higherRates) {
    number -= chance;
    if (number < 0) return rate;
  }
  return higherRates[0][0];
}

export const pool: Feature = (server) => {
  const { answer, push, rolePart, firstDay, eachDay, onGrowTo, random } = server;

  /** Whether the period of the boxes has ended. */
  const isOver = ({ wishingPool: { since } }: Role) => server.dayOf() - since >= BOX_DAYS;
  const resetBoxes = (role: Role) => {
    if (isOver(role)) Object.assign(role.wishingPool, { since: server.dayOf(), progress: 0, claimed: [] });
  };
  const boxesOf = ({ wishingPool: { progress, claimed } }: Role): Claims => ({
    claimed,
    rewards: boxes.rows.map(({ id, $_need, $_reward: gains }) => ({ id, gains, isReached: progress >= $_need })),
  });
  const toMessage = ({ wishingPool: { since, rate, free, paid, vip, progress, claimed } }: Role) => ({
    $_cycleTime: server.secondsAt(since),
    $_nextState: rate > FULL_RATE ? 1 : 0,
    $_critRate: rate,
    $_freeTime: free,
    $_costTime: paid,
    $_vipTime: vip,
    $_progress: progress,
    $_boxId: claimed,
  });
  const sendState = (role: Role) => push(WishPoolInfoCMD, toMessage(role), role);

  rolePart('wishingPool', () => ({ since: 0, rate: nextRate(random), ...noWishesToday, progress: 0, claimed: [] }));
  firstDay(resetBoxes);
  mailUnclaimed(server, '许愿池', (role) => (isOver(role) ? [boxesOf(role)] : []));
  eachDay((role) => {
    Object.assign(role.wishingPool, noWishesToday);
    resetBoxes(role);
    sendState(role);
  });
  /** Test roles have begun the period of the boxes three days ago and have used all free wishes since then. */
  onGrowTo((role) => {
    Object.assign(role.wishingPool, {
      since: server.dayOf() - 3,
      progress: 3 * FREE_WISHES,
      claimed: [boxes.rows[0].id],
    });
  });
  answer(WishPoolInfoCMD, toMessage);

  /**
   * Takes the price of the next wish. The player uses the free wishes first, then the paid ones, then the additional
   * VIP wishes. Returns 0 or a constant of `Refusal`.
   */
  const pay = (role: Role): number => {
    const state = role.wishingPool;
    if (!isOpen(server, role, OpenCVO.$_WISH_POOL)) return Refusal.NOT_OPEN;
    if (state.free < FREE_WISHES) {
      state.free++;
      return 0;
    }
    const isPaid = state.paid < PAID_WISHES + extraWishes(server, role);
    const vipCost = role.values.f_vipLevel ? prices.rows[state.vip]?.$_vipCost : '';
    const cost = isPaid ? prices.rows[Math.min(state.paid, PAID_WISHES - 1)].$_cost : vipCost;
    if (!cost) return Refusal.ATTEMPTS;
    if (!spend(server, role, cost)) return Refusal.DIAMONDS;
    state[isPaid ? 'paid' : 'vip']++;
    return 0;
  };
  answer(WishPoolDoCMD, (role) => {
    const refusal = pay(role);
    if (refusal) {
      refuse(server, role, refusal);
      return { $_type: 0, $_isDone: 0, $_awards: [] };
    }
    const state = role.wishingPool;
    const { f_level } = role.values;
    const row = levels.rows.findLast(({ $_minLv, $_maxLv }) => $_minLv <= f_level && f_level <= $_maxLv);
    const { rate } = state;
    const $_award = gainsOf(row?.$_award ?? '').flatMap(({ good, count }) =>
      good ? { f_base_id: good.id, $_quantity: Math.floor((count * rate) / FULL_RATE) } : [],
    );
    for (const { $_quantity } of $_award) reward(server, role, `coin,${$_quantity}`);
    state.rate = nextRate(random);
    state.progress++;
    countDeed(server, role, 'wish');
    sendState(role);
    return { $_type: 0, $_isDone: 1, $_awards: [{ $_critState: rate > FULL_RATE ? 1 : 0, $_critRate: rate, $_award }] };
  });
  answer(WishPoolBoxCMD, (role, { id }) => {
    const refusal = claim(server, role, boxesOf(role), id);
    if (refusal) refuse(server, role, refusal);
    sendState(role);
    return {};
  });

  server.onCollect('claim', ({ ask }) => {
    for (const { id } of boxes.rows) ask(WishPoolBoxCMD, { id });
  });
};
