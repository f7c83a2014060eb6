import { WishDraw } from '../../../../src/activity/draws/wishsummon/HeartWishConst';
import {
  HeartWishChooseCMD,
  HeartWishCountCMD,
  HeartWishTurnCMD,
} from '../../../../src/activity/draws/wishsummon/messages';
import { currentPeriod } from '../../../content/calendar';
import { countDeed } from '../../../core/deeds';
import { Refusal } from '../../../core/errorCodes';
import { refuse } from '../../../core/notices';
import { reward, spend } from '../../../core/values';
import type { Feature } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { type DrawHistory, drawLot, noDraws } from '../odds';
import { acts, FREE_DRAWS, lotsFor, MAX_DIAMOND_DRAWS, TEN, TEN_DRAWS_BONUS } from './tables';

declare module '../../../server/World' {
  interface Role {
    heartWish: {
      /** Number of the round of the event to which this state belongs, 1-based; 0 if no round is running. */
      n: number;
      /** Id of the chosen grand prize; 0 for none. */
      chosen: number;
      /** Number of free draws used in this round. */
      free: number;
      /** Number of draws paid with diamonds in this round. */
      forDiamonds: number;
      drawn: DrawHistory;
    };
  }
}
const initialState = (n: number) => ({ n, chosen: 0, free: 0, forDiamonds: 0, drawn: noDraws() });

export const wishSummon: Feature = (server) => {
  const { answer, push, rolePart, eachRole, eachDay, onEnter } = server;

  const resetForNewRound = (role: Role) => {
    const n = currentPeriod(server, role, 'wish')?.n ?? 0;
    if (role.heartWish.n !== n) role.heartWish = initialState(n);
  };
  const sendState = (role: Role) => {
    const { free, forDiamonds, drawn } = role.heartWish;
    push(HeartWishCountCMD, { free_count: free, gold_count: forDiamonds, total_count: drawn.since }, role);
  };
  const sendInitialState = (role: Role) => {
    resetForNewRound(role);
    push(HeartWishChooseCMD, { $_chooseid: role.heartWish.chosen }, role);
    sendState(role);
  };
  rolePart('heartWish', () => initialState(0));
  eachRole(resetForNewRound);
  eachDay(sendInitialState);
  onEnter(sendInitialState);

  answer(HeartWishChooseCMD, (role, { $_chooseid }) => {
    if (!role.heartWish.n) refuse(server, role, Refusal.OVER);
    else if (!lotsFor($_chooseid)) refuse(server, role, Refusal.WRONG);
    else role.heartWish.chosen = $_chooseid;
    return { $_chooseid: role.heartWish.chosen };
  });

  /** Takes the price of a draw. `type` is one of `WishDraw`. Returns 0 or a constant of `Refusal`. */
  const pay = (role: Role, type: number): number => {
    const state = role.heartWish;
    const act = acts.rows.find(({ $_actid }) => $_actid === state.n);
    if (!act) return Refusal.OVER;
    if (!state.chosen) return Refusal.WRONG;
    if (type === WishDraw.FREE) {
      if (state.free >= FREE_DRAWS) return Refusal.ATTEMPTS;
      state.free++;
      return 0;
    }
    const tickets = { [WishDraw.ONE_ITEM]: act.$_loss1Item, [WishDraw.TEN_ITEM]: act.$_loss2Item }[type];
    if (tickets) return spend(server, role, tickets) ? 0 : Refusal.ITEMS;
    const diamonds = { [WishDraw.ONE_MONEY]: act.$_loss1Asset, [WishDraw.TEN_MONEY]: act.$_loss2Asset }[type];
    if (!diamonds) return Refusal.WRONG;
    const draws = type === WishDraw.TEN_MONEY ? TEN : 1;
    if (state.forDiamonds + draws > MAX_DIAMOND_DRAWS) return Refusal.ATTEMPTS;
    if (!spend(server, role, diamonds)) return Refusal.DIAMONDS;
    state.forDiamonds += draws;
    return 0;
  };
  answer(HeartWishTurnCMD, (role, { $_type }) => {
    const refusal = pay(role, $_type);
    const { lots, guarantee } = lotsFor(role.heartWish.chosen) ?? { lots: [], guarantee: 0 };
    if (refusal) {
      refuse(server, role, refusal);
      return { $_idarr: [] };
    }
    const isTen = $_type === WishDraw.TEN_ITEM || $_type === WishDraw.TEN_MONEY;
    const prizes = Array.from({ length: isTen ? TEN : 1 }, () =>
      drawLot(server.random, lots, role.heartWish.drawn, guarantee),
    ).filter((lot) => !!lot);
    for (const { gains } of prizes) reward(server, role, gains);
    if (isTen) reward(server, role, TEN_DRAWS_BONUS);
    countDeed(server, role, 'heartWish', prizes.length);
    sendState(role);
    return { $_idarr: prizes.map(({ id }) => id) };
  });
};
