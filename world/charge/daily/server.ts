import { DailyChargeAwardCMD, DailyChargeInfoCMD } from '../../../src/charge/daily/messages';
import { Refusal } from '../../core/errorCodes';
import { rewardAndShow } from '../../core/values';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { dailyRows, setOf } from './tables';

declare module '../../server/World' {
  interface Role {
    dailyCharge: {
      /** Gifts that were claimed today. */
      got: number[];
    };
  }
}

export const dailyCharge: Feature = (server) => {
  const { answer, push, rolePart, eachDay, eachEntry } = server;
  rolePart('dailyCharge', () => ({ got: [] }));

  const today = (role: Role) => setOf(server.openDayOf(role));
  const tell = (role: Role) => push(DailyChargeInfoCMD, { $_set: today(role), $_gifts: role.dailyCharge.got }, role);
  eachEntry(tell);
  eachDay((role) => {
    role.dailyCharge.got = [];
    tell(role);
  });

  answer(DailyChargeAwardCMD, (role, { $_gift }) => {
    const { got } = role.dailyCharge;
    const row = dailyRows.rows.find(({ id, $_giftId }) => id === today(role) && $_giftId === $_gift);
    if (!row) return { $_result: Refusal.WRONG, $_gift };
    if (got.includes($_gift)) return { $_result: Refusal.CLAIMED, $_gift };
    if (role.paid.gold < row.$_charge) return { $_result: Refusal.NOT_DONE, $_gift };
    got.push($_gift);
    rewardAndShow(server, role, row.$_gain);
    return { $_result: 0, $_gift };
  });
};
