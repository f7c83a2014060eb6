import { DailyChargeAwardCMD, DailyChargeInfoCMD } from '../../../src/charge/daily/messages';
import { type Claims, claim, mailUnclaimed } from '../../core/claims';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { dailyRows, setOf } from './tables';

declare module '../../server/World' {
  interface Role {
    dailyCharge: {
      /** Ids of the gifts that have been claimed today. */
      got: number[];
    };
  }
}

export const dailyCharge: Feature = (server) => {
  const { answer, push, rolePart, eachDay, onEnter } = server;
  rolePart('dailyCharge', () => ({ got: [] }));

  const today = (role: Role) => setOf(server.openDayOf(role));
  const claimsOf = ({ dailyCharge, paid }: Role, set: number): Claims => ({
    claimed: dailyCharge.got,
    rewards: dailyRows.rows
      .filter(({ id }) => id === set)
      .map(({ $_giftId: id, $_charge, $_gain: gains }) => ({ id, gains, isReached: paid.gold >= $_charge })),
  });
  const sendState = (role: Role) =>
    push(DailyChargeInfoCMD, { $_set: today(role), $_gifts: role.dailyCharge.got }, role);
  // When this function runs, `role.day` is still the day that has ended.
  mailUnclaimed(server, '每日充值', (role) => [claimsOf(role, setOf(role.day - server.dayOf(role.openTime) + 1))]);
  onEnter(sendState);
  eachDay((role) => {
    role.dailyCharge.got = [];
    sendState(role);
  });

  answer(DailyChargeAwardCMD, (role, { $_gift }) => {
    return { $_result: claim(server, role, claimsOf(role, today(role)), $_gift), $_gift };
  });
};
