import { WheelCost, WheelDraw } from '../../../../src/activity/draws/wheel/LuckyTableConst';
import {
  LuckyTableBoxCMD,
  LuckyTableInfoCMD,
  LuckyTableMsgCMD,
  LuckyTableTurnCMD,
} from '../../../../src/activity/draws/wheel/messages';
import { runOf } from '../../../content/calendar';
import { type Claims, claim, mailsRest } from '../../../core/claims';
import { Refusal } from '../../../core/errorCodes';
import { refuse } from '../../../core/notices';
import { reward, spend } from '../../../core/values';
import type { Feature } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { type Drawn, drawLot, nothingDrawn } from '../odds';
import { tellWin, winnersOf } from '../winners';
import { boxes, lotsOf, PROMISE, rows, SCORE, wheelsOf } from './tables';

/** A role's state for one wheel. */
interface Turns {
  score: number;
  count: number;
  /** Number of free draws used today. */
  free: number;
  boxes: number[];
  drawn: Drawn;
}
declare module '../../../server/World' {
  interface Role {
    luckyWheel: {
      /** Number of the event run that this state belongs to, 1-based. */
      n: number;
      wheels: Record<number, Turns>;
    };
  }
}

const boxesOf = (wheel: number, { score, boxes: claimed }: Turns): Claims => ({
  claimed,
  rewards: boxes.rows
    .filter(({ $_zhuanpanid }) => $_zhuanpanid === wheel)
    .map(({ id, $_conds, $_gains: gains }) => ({ id, gains, isReached: score >= Number($_conds.split(',')[1]) })),
});
const drawName = (wheel: number) => `wheel${wheel}`;

export const luckyWheel: Feature = (server) => {
  const { answer, push, rolePart, eachDay, eachEntry, grown } = server;
  rolePart('luckyWheel', () => ({ n: 0, wheels: {} }));

  const nowOf = (role: Role) => runOf(server, role, 'luckyWheel')?.n ?? 0;
  mailsRest(server, '幸运转盘', (role) => {
    const { n, wheels } = role.luckyWheel;
    return n === nowOf(role) ? [] : Object.entries(wheels).map(([id, turns]) => boxesOf(Number(id), turns));
  });
  const openWheels = (role: Role): readonly number[] => {
    const n = nowOf(role);
    if (role.luckyWheel.n !== n) role.luckyWheel = { n, wheels: {} };
    return wheelsOf(n);
  };
  const turnsOf = (role: Role, wheel: number): Turns => {
    role.luckyWheel.wheels[wheel] ??= { score: 0, count: 0, free: 0, boxes: [], drawn: nothingDrawn() };
    return role.luckyWheel.wheels[wheel];
  };
  const tell = (role: Role, wheels = openWheels(role), isAll = true) => {
    const $_records = wheels.map((id) => {
      const { score, count, free, boxes } = turnsOf(role, id);
      return { id, $_score: score, $_count: count, $_freeCount: free, $_rewardArr: boxes };
    });
    push(LuckyTableInfoCMD, { $_kind: isAll ? 0 : 1, $_records }, role);
  };
  eachEntry((role) => tell(role));
  eachDay((role) => {
    for (const turns of Object.values(role.luckyWheel.wheels)) turns.free = 0;
    tell(role);
  });
  /** Tester roles have drawn from the first wheel on previous days and own some coins. */
  grown((role) => {
    const [first] = openWheels(role);
    if (!first) return;
    Object.assign(turnsOf(role, first), { score: 12 * SCORE, count: 12 });
    reward(server, role, 'xyb,12');
  });

  answer(LuckyTableTurnCMD, (role, { id, $_cost_type, $_ops_type }) => {
    const none = (why: number) => {
      refuse(server, role, why);
      tell(role);
      return { $_awards: [] };
    };
    const row = rows.rows.find((one) => one.id === id);
    if (!row || !openWheels(role).includes(id)) return none(Refusal.OVER);
    const turns = turnsOf(role, id);
    const isTen = $_ops_type === WheelDraw.TEN;
    const times = isTen ? 10 : 1;
    if (row.$_max && turns.count + times > row.$_max) return none(Refusal.ATTEMPTS);
    if ($_cost_type === WheelCost.FREE) {
      if (isTen || turns.free >= row.$_freeCnt) return none(Refusal.ATTEMPTS);
      turns.free++;
    } else if ($_cost_type === WheelCost.ITEMS) {
      if (!spend(server, role, isTen ? row.$_loss2Item : row.$_loss1Item)) return none(Refusal.ITEMS);
    } else if (!spend(server, role, isTen ? row.$_loss2Asset : row.$_loss1Asset)) return none(Refusal.DIAMONDS);

    const lots = lotsOf(id);
    const won = Array.from({ length: times }, () => drawLot(server.random, lots, turns.drawn, PROMISE) ?? lots[0]);
    for (const lot of won) {
      reward(server, role, lot.gains);
      if (lot.isGreat) tellWin(server, role, drawName(id), lot);
    }
    turns.count += times;
    turns.score += SCORE * times;
    tell(role, [id], false);
    return { $_awards: won.map((lot) => lot.id) };
  });
  answer(LuckyTableBoxCMD, (role, { id, $_index }) => {
    const isOpen = openWheels(role).includes(id);
    const why = isOpen ? claim(server, role, boxesOf(id, turnsOf(role, id)), $_index, Refusal.OVER) : Refusal.OVER;
    if (why) refuse(server, role, why);
    tell(role);
    return undefined;
  });
  answer(LuckyTableMsgCMD, (role, { id }) => ({ $_winners: winnersOf(server, role, drawName(id), lotsOf(id)) }));
};
