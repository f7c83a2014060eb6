import { DailyGiftCMD } from '../../../src/charge/dailygifts/messages';
import { Refusal } from '../../core/errorCodes';
import { refuse } from '../../core/notices';
import { PayKind, registerOffers } from '../../core/payments';
import { rewardAndShow } from '../../core/values';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { hasMonthCard } from '../monthcards/server';
import { dailyPacks, isAvailable } from './tables';

declare module '../../server/World' {
  interface Role {
    /** How often each pack has been bought or claimed today. */
    dailyPacks: Record<number, number>;
    /** The same for the last day before today. Payments for packs that were ordered then may still arrive. */
    lastDailyPacks: Record<number, number>;
  }
}

const countsOf = (role: Role) => ({
  $_counts: new Map(Object.entries(role.dailyPacks).map(([id, count]) => [Number(id), count])),
});
const sendState = (server: GameServer, role: Role) => server.push(DailyGiftCMD, countsOf(role), role);

type Pack = (typeof dailyPacks.rows)[number];
/**
 * Returns today's counts, or the previous day's counts for a pack that was ordered on that day. During the delivery of
 * such a pack, `server.dayOf()` returns the day of the order.
 */
const currentCounts = (server: GameServer, role: Role) =>
  server.dayOf() < role.day ? role.lastDailyPacks : role.dailyPacks;
/** True if the pack is not available today, or the role has reached its daily limit. */
const isUnavailable = (server: GameServer, role: Role, pack: Pack) =>
  !isAvailable(pack, server.openDayOf(role)) || (currentCounts(server, role)[pack.id] ?? 0) >= pack.$_amount;
function give(server: GameServer, role: Role, { id, $_gain }: Pack): void {
  const counts = currentCounts(server, role);
  counts[id] = (counts[id] ?? 0) + 1;
  rewardAndShow(server, role, $_gain);
}

registerOffers(
  PayKind.DAILY_GIFT,
  dailyPacks.rows.filter(({ $_money }) => $_money > 0),
  (server, role, pack) => {
    give(server, role, pack);
    sendState(server, role);
  },
  {
    refuses: (server, role, pack) =>
      isUnavailable(server, role, pack) || (!!pack.$_limit && !hasMonthCard(server, role, pack.$_limit)),
  },
);

export const dailyPackServer: Feature = (server) => {
  const { answer, rolePart, eachDay, onEnter } = server;
  rolePart('dailyPacks', () => ({}));
  rolePart('lastDailyPacks', () => ({}));
  onEnter((role) => sendState(server, role));
  eachDay((role) => {
    role.lastDailyPacks = role.dailyPacks;
    role.dailyPacks = {};
    sendState(server, role);
  });
  answer(DailyGiftCMD, (role, { id }) => {
    const pack = dailyPacks.rows.find((row) => row.id === id && !row.$_money);
    if (!pack || isUnavailable(server, role, pack)) refuse(server, role, pack ? Refusal.CLAIMED : Refusal.WRONG);
    else give(server, role, pack);
    return countsOf(role);
  });
};
