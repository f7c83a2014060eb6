import { DailySecKillCond } from '../../../src/charge/deals/DailySecKillConst';
import { DailySecKillBuyCMD, DailySecKillInfoCMD, DailySecKillTimeInfo } from '../../../src/charge/deals/messages';
import { Refusal } from '../../core/errorCodes';
import { onPayment } from '../../core/payments';
import { rewardAndShow, spend } from '../../core/values';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { DAILY_ACTIVITIES, flashDeals, WEEKLY_ACTIVITY } from './tables';

declare module '../../server/World' {
  interface Role {
    flashDeals: {
      /**
       * Bought deals by activity. `end` is the end of the activity; when it runs again, the deals can be bought again.
       */
      bought: Record<number, { end: number; ids: number[] }>;
      /** Week that `signed` and `charged` describe. Week 1 begins on the opening day of the server. */
      week: number;
      /** Days of this week on which the player has logged in; day 1 is the opening day of the server. */
      signed: number[];
      /** Days of this week on which the player has recharged. */
      charged: number[];
    };
  }
}

const DAYS_PER_WEEK = 7;

export const dealServer: Feature = (server) => {
  const { answer, push, rolePart, eachDay, onEnter } = server;
  rolePart('flashDeals', () => ({ bought: {}, week: 0, signed: [], charged: [] }));

  /** Returns today's activity and this week's activity, each with its end and the ids of the bought deals. */
  const running = (role: Role) => {
    const day = server.openDayOf(role);
    const today = server.dayOf();
    const week = Math.ceil(day / DAYS_PER_WEEK);
    // Id of each activity, and the first day on which it no longer runs
    const endDays = [
      [DAILY_ACTIVITIES[day % DAILY_ACTIVITIES.length], today + 1],
      [WEEKLY_ACTIVITY, today + 1 + week * DAYS_PER_WEEK - day],
    ];
    return endDays.map(([id, endDay]) => {
      const end = server.secondsAt(endDay);
      const { bought } = role.flashDeals;
      if (bought[id]?.end !== end) bought[id] = { end, ids: [] };
      return { id, end, ids: bought[id].ids };
    });
  };
  /** Counts today as a day on which the player has logged in or recharged. */
  const countToday = (role: Role, kind: 'signed' | 'charged') => {
    const day = server.openDayOf(role);
    const week = Math.ceil(day / DAYS_PER_WEEK);
    if (role.flashDeals.week !== week) Object.assign(role.flashDeals, { week, signed: [], charged: [] });
    if (!role.flashDeals[kind].includes(day)) role.flashDeals[kind].push(day);
  };
  const stateOf = (role: Role) => {
    countToday(role, 'signed');
    const { signed, charged } = role.flashDeals;
    // Number of days with a login (key 1) and with a recharge (key 3)
    const $_status = new Map([
      [1, signed.length],
      [3, charged.length],
    ]);
    return {
      $_list: running(role).map(
        ({ id, end, ids }) => new DailySecKillTimeInfo({ id, $_groupid: id, $_endtime: end, $_award: ids, $_status }),
      ),
    };
  };
  const sendState = (role: Role) => push(DailySecKillInfoCMD, stateOf(role), role);
  onEnter((role) => countToday(role, 'signed'));
  eachDay(sendState);
  onPayment(server, (role) => {
    countToday(role, 'charged');
    sendState(role);
  });
  server.onGrowTo((role) => {
    const day = server.openDayOf(role);
    const week = Math.ceil(day / DAYS_PER_WEEK);
    const signed = Array.from({ length: day - DAYS_PER_WEEK * (week - 1) }, (_, i) => day - i);
    Object.assign(role.flashDeals, { week, signed, charged: [] });
  });
  answer(DailySecKillInfoCMD, stateOf);

  const isMet = (role: Role, condition: string) => {
    const [kind, required] = condition.split(',');
    const currentValues: Readonly<Record<string, number>> = {
      [DailySecKillCond.$_VIP]: role.values.f_vipLevel,
      [DailySecKillCond.$_SIGNDAY]: role.flashDeals.signed.length,
      [DailySecKillCond.$_CHARGEDAY]: role.flashDeals.charged.length,
      [DailySecKillCond.$_CHARGE]: role.paid.gold,
    };
    return !kind || currentValues[kind] >= Number(required);
  };
  answer(DailySecKillBuyCMD, (role, { $_actid, id }) => {
    const activity = running(role).find((one) => one.id === $_actid);
    const deal = flashDeals.rows.find((row) => row.id === id && row.$_groupid === $_actid);
    const refuse = (refusal: number) => ({ $_actid, id, $_result: refusal });
    if (!activity || !deal) return refuse(Refusal.EXPIRED);
    if (activity.ids.includes(id)) return refuse(Refusal.CLAIMED);
    if (![deal.$_cond1, deal.$_cond2, deal.$_cond3].every((one) => isMet(role, one))) return refuse(Refusal.NOT_DONE);
    if (!spend(server, role, deal.$_lossItem)) return refuse(Refusal.DIAMONDS);
    activity.ids.push(id);
    rewardAndShow(server, role, deal.$_gain);
    return { $_actid, id, $_result: 0 };
  });
};
