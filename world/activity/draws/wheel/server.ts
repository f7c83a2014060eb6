import { WheelCost, WheelDraw } from '../../../../src/activity/draws/wheel/LuckyTableConst';
import {
  LuckyTableBoxCMD,
  LuckyTableInfoCMD,
  LuckyTableMsgCMD,
  LuckyTableTurnCMD,
} from '../../../../src/activity/draws/wheel/messages';
import { currentPeriod } from '../../../content/calendar';
import { type Claims, claim, mailUnclaimed } from '../../../core/claims';
import { Refusal } from '../../../core/errorCodes';
import { refuse } from '../../../core/notices';
import { reward, spend } from '../../../core/values';
import type { Feature } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { type DrawHistory, drawLot, noDraws } from '../odds';
import { recordWin, winnersOf } from '../winners';
import { boxes, GUARANTEED_AFTER, lotsOf, rows, SCORE_PER_DRAW, wheelsOf } from './tables';

/** A role's state for one wheel. */
interface WheelState {
  score: number;
  /** Number of draws in this round of the event. */
  count: number;
  /** Number of free draws used today. */
  free: number;
  /** Ids of the claimed boxes. */
  boxes: number[];
  drawn: DrawHistory;
}
declare module '../../../server/World' {
  interface Role {
    luckyWheel: {
      /** Number of the round of the event to which this state belongs, 1-based. */
      n: number;
      /** States by the id of the wheel. */
      wheels: Record<number, WheelState>;
    };
  }
}

const boxesOf = (wheel: number, { score, boxes: claimed }: WheelState): Claims => ({
  claimed,
  rewards: boxes.rows
    .filter(({ $_zhuanpanid }) => $_zhuanpanid === wheel)
    .map(({ id, $_conds, $_gains: gains }) => ({ id, gains, isReached: score >= Number($_conds.split(',')[1]) })),
});
/** Returns the name under which the winners of a wheel are recorded. */
const drawName = (wheel: number) => `wheel${wheel}`;

export const luckyWheel: Feature = (server) => {
  const { answer, push, rolePart, eachDay, onEnter, onGrowTo } = server;
  rolePart('luckyWheel', () => ({ n: 0, wheels: {} }));

  const currentRound = (role: Role) => currentPeriod(server, role, 'luckyWheel')?.n ?? 0;
  mailUnclaimed(server, '幸运转盘', (role) => {
    const { n, wheels } = role.luckyWheel;
    return n === currentRound(role) ? [] : Object.entries(wheels).map(([id, state]) => boxesOf(Number(id), state));
  });
  /** Returns the ids of the running wheels. Deletes the role's state if it belongs to an earlier round. */
  const openWheels = (role: Role): readonly number[] => {
    const n = currentRound(role);
    if (role.luckyWheel.n !== n) role.luckyWheel = { n, wheels: {} };
    return wheelsOf(n);
  };
  const stateOfWheel = (role: Role, wheel: number): WheelState => {
    role.luckyWheel.wheels[wheel] ??= { score: 0, count: 0, free: 0, boxes: [], drawn: noDraws() };
    return role.luckyWheel.wheels[wheel];
  };
  const sendState = (role: Role, wheels = openWheels(role), isAll = true) => {
    const $_records = wheels.map((id) => {
      const { score, count, free, boxes } = stateOfWheel(role, id);
      return { id, $_score: score, $_count: count, $_freeCount: free, $_rewardArr: boxes };
    });
    push(LuckyTableInfoCMD, { $_kind: isAll ? 0 : 1, $_records }, role);
  };
  onEnter((role) => sendState(role));
  eachDay((role) => {
    for (const state of Object.values(role.luckyWheel.wheels)) state.free = 0;
    sendState(role);
  });
  /** Test roles have drawn from the first wheel on previous days and have some lucky coins. */
  onGrowTo((role) => {
    const [first] = openWheels(role);
    if (!first) return;
    Object.assign(stateOfWheel(role, first), { score: 12 * SCORE_PER_DRAW, count: 12 });
    reward(server, role, 'xyb,12');
  });

  answer(LuckyTableTurnCMD, (role, { id, $_cost_type, $_ops_type }) => {
    const refused = (refusal: number) => {
      refuse(server, role, refusal);
      sendState(role);
      return { $_awards: [] };
    };
    const row = rows.find(id);
    if (!row || !openWheels(role).includes(id)) return refused(Refusal.OVER);
    const state = stateOfWheel(role, id);
    const isTen = $_ops_type === WheelDraw.TEN;
    const times = isTen ? 10 : 1;
    if (row.$_max && state.count + times > row.$_max) return refused(Refusal.ATTEMPTS);
    if ($_cost_type === WheelCost.FREE) {
      if (isTen || state.free >= row.$_freeCnt) return refused(Refusal.ATTEMPTS);
      state.free++;
    } else if ($_cost_type === WheelCost.ITEMS) {
      if (!spend(server, role, isTen ? row.$_loss2Item : row.$_loss1Item)) return refused(Refusal.ITEMS);
    } else if (!spend(server, role, isTen ? row.$_loss2Asset : row.$_loss1Asset)) return refused(Refusal.DIAMONDS);

    const lots = lotsOf(id);
    const won = Array.from(
      { length: times },
      () => drawLot(server.random, lots, state.drawn, GUARANTEED_AFTER) ?? lots[0],
    );
    for (const lot of won) {
      reward(server, role, lot.gains);
      if (lot.isGrandPrize) recordWin(server, role, drawName(id), lot);
    }
    state.count += times;
    state.score += SCORE_PER_DRAW * times;
    sendState(role, [id], false);
    return { $_awards: won.map((lot) => lot.id) };
  });
  answer(LuckyTableBoxCMD, (role, { id, $_index }) => {
    const isOpen = openWheels(role).includes(id);
    const refusal = isOpen
      ? claim(server, role, boxesOf(id, stateOfWheel(role, id)), $_index, Refusal.OVER)
      : Refusal.OVER;
    if (refusal) refuse(server, role, refusal);
    sendState(role);
    return undefined;
  });
  answer(LuckyTableMsgCMD, (role, { id }) => ({ $_winners: winnersOf(server, role, drawName(id), lotsOf(id)) }));
};
