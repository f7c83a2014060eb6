import {
  PayTableInfoCMD,
  PayTableMsgInfoCMD,
  PayTableTaskInfoCMD,
  PayTableZhuanCMD,
} from '../../../../src/activity/draws/rechargewheel/messages';
import { CLAIMED } from '../../../../src/tasks/progress';
import { currentPeriod } from '../../../content/calendar';
import { type Claims, claim, mailUnclaimed } from '../../../core/claims';
import { type Deeds, onDeed, progressOf, todaysStart } from '../../../core/deeds';
import { Refusal } from '../../../core/errorCodes';
import { refuse } from '../../../core/notices';
import { reward, spend } from '../../../core/values';
import type { Feature } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { type DrawHistory, drawLot, noDraws } from '../odds';
import { recordWin, winnersOf } from '../winners';
import { type PayTask, payLots, payTasks, payWheels } from './tables';

declare module '../../../server/World' {
  interface Role {
    rechargeWheel: {
      /** Number of the round of the event to which this state belongs, 1-based; 0 if no round is running. */
      n: number;
      /** The role's deeds before the round began. They do not count for the tasks. */
      since: Deeds;
      /** Ids of the claimed tasks. */
      claimed: number[];
      drawn: DrawHistory;
    };
  }
}
const initialState = (n: number, since: Deeds) => ({ n, since, claimed: [], drawn: noDraws() });
/** Name under which the winners are recorded. */
const DRAW_NAME = 'rechargeWheel';

export const rechargeWheel: Feature = (server) => {
  const { answer, push, rolePart, firstDay, eachDay, onEnter, onGrowTo } = server;
  rolePart('rechargeWheel', () => initialState(0, {}));

  const currentRound = (role: Role) => currentPeriod(server, role, 'rechargeWheel')?.n ?? 0;
  /** Resets the role's state if another round has begun. Returns the number of the present round; 0 for none. */
  const resetForNewRound = (role: Role): number => {
    const n = currentRound(role);
    if (role.rechargeWheel.n !== n) role.rechargeWheel = initialState(n, todaysStart(role));
    return n;
  };
  const progress = (role: Role, { id, deed, needed }: PayTask) => {
    const { claimed, since } = role.rechargeWheel;
    return claimed.includes(id) ? CLAIMED : Math.min(needed, progressOf(role, deed, since));
  };
  const claimsOf = (role: Role): Claims => ({
    claimed: role.rechargeWheel.claimed,
    rewards: payTasks.map((task) => ({
      id: task.id,
      gains: task.gains,
      isReached: progress(role, task) >= task.needed,
    })),
  });
  const tasksOf = (role: Role) => ({
    $_tasks: resetForNewRound(role) ? payTasks.map((task) => ({ id: task.id, $_progress: progress(role, task) })) : [],
  });
  const sendWins = (role: Role) => {
    const $_wins = Object.entries(role.rechargeWheel.drawn.won).map(([id, num]) => ({ id: Number(id), num }));
    push(PayTableInfoCMD, { $_wins }, role);
  };
  const sendState = (role: Role) => {
    resetForNewRound(role);
    sendWins(role);
    push(PayTableTaskInfoCMD, tasksOf(role), role);
  };
  firstDay(resetForNewRound);
  mailUnclaimed(server, '充值转盘', (role) => {
    const { n } = role.rechargeWheel;
    // Players who have never recharged cannot see the wheel, so they get no mail.
    return !n || n === currentRound(role) || !role.values.f_chargeAll ? [] : [claimsOf(role)];
  });
  onGrowTo(resetForNewRound);
  eachDay(sendState);
  onEnter(sendState);
  onDeed(server, (role, deed) => {
    if (role.rechargeWheel.n && payTasks.some((task) => task.deed === deed))
      push(PayTableTaskInfoCMD, tasksOf(role), role);
  });

  answer(PayTableTaskInfoCMD, (role, { $_taskid }) => {
    if (resetForNewRound(role)) claim(server, role, claimsOf(role), $_taskid);
    return tasksOf(role);
  });
  answer(PayTableZhuanCMD, (role, { id }) => {
    const refused = (refusal: number) => {
      refuse(server, role, refusal);
      return { $_itemID: 0 };
    };
    const wheel = payWheels.rows.find(({ $_id }) => $_id === id);
    if (!wheel || resetForNewRound(role) !== id || !role.values.f_chargeAll) return refused(Refusal.OVER);
    const { drawn } = role.rechargeWheel;
    if (payLots.every((lot) => (drawn.won[lot.id] ?? 0) >= (lot.cap ?? Number.POSITIVE_INFINITY)))
      return refused(Refusal.ATTEMPTS);
    if (!spend(server, role, wheel.$_lossItem)) return refused(Refusal.ITEMS);
    const lot = drawLot(server.random, payLots, drawn);
    if (!lot) return refused(Refusal.ATTEMPTS);
    reward(server, role, lot.gains);
    if (lot.isGrandPrize) recordWin(server, role, DRAW_NAME, lot);
    sendWins(role);
    return { $_itemID: lot.id };
  });
  // The list on the screen stays at the top, so the latest winner comes first.
  answer(PayTableMsgInfoCMD, (role) => ({ $_winners: winnersOf(server, role, DRAW_NAME, payLots).reverse() }));
};
