import {
  ChaozhishouchongAwardCMD,
  ChaozhishouchongGetAllCMD,
  ChaozhishouchongInfoCMD,
} from '../../../src/charge/first/messages';
import { DailyActivityId } from '../../../src/home/icons/IconConst';
import { DailyActivityCVO } from '../../../src/home/icons/tables';
import { claim } from '../../core/claims';
import { EXCHANGE_RATE, onPayment } from '../../core/payments';
import { registerIconState, sendIconState } from '../../home/icons/server';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { firstRows, tiers } from './tables';

declare module '../../server/World' {
  interface Role {
    firstCharge: {
      /** Server time in seconds at which each tier was reached, by tier number (1-based). */
      tiers: Record<number, number>;
      /** Ids of the rows whose rewards have been claimed. */
      got: number[];
    };
  }
}

const ICON = DailyActivityId.$_CHAOZHISHOUCHONG;
// The icon shows until all rewards have been claimed.
registerIconState(ICON, (_, { firstCharge }) =>
  firstCharge.got.length < firstRows.rows.length ? { status: DailyActivityCVO.$_STATE_IN, left: 0 } : undefined,
);

export const firstCharge: Feature = (server) => {
  const { answer, push, rolePart, onEnter } = server;
  rolePart('firstCharge', () => ({ tiers: {}, got: [] }));

  const sendTiers = (role: Role) => {
    const reached = Object.entries(role.firstCharge.tiers);
    push(ChaozhishouchongInfoCMD, { $_tiers: reached.map(([type, at]): [number, number] => [Number(type), at]) }, role);
  };
  /** Stores the time for each tier that the role has newly reached. */
  const activateTiers = ({ values, firstCharge }: Role) => {
    for (const [i, { money }] of tiers.entries())
      if (values.f_chargeAll >= EXCHANGE_RATE * money) firstCharge.tiers[i + 1] ??= server.seconds;
  };
  onEnter((role) => {
    activateTiers(role);
    push(ChaozhishouchongGetAllCMD, { $_ids: role.firstCharge.got }, role);
    sendTiers(role);
  });
  onPayment(server, (role) => {
    const before = Object.keys(role.firstCharge.tiers).length;
    activateTiers(role);
    if (Object.keys(role.firstCharge.tiers).length > before) sendTiers(role);
  });

  answer(ChaozhishouchongAwardCMD, (role, { id }) => {
    const { tiers, got: claimed } = role.firstCharge;
    const rewards = firstRows.rows.map(({ id, $_czscType, $_day, $_gain: gains }) => {
      return { id, gains, isReached: !!tiers[$_czscType] && server.openDayOf(role) >= $_day };
    });
    if (claim(server, role, { claimed, rewards }, id)) return;
    sendIconState(server, role, ICON);
    return { id };
  });
};
