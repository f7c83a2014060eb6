import { XsthBuyCMD, XsthBuyInfoCMD, XsthCMD } from '../../../../src/activity/packs/special/messages';
import { currentPeriod } from '../../../content/calendar';
import { Refusal } from '../../../core/errorCodes';
import { PayKind, registerOffers } from '../../../core/payments';
import { rewardAndShow, spend } from '../../../core/values';
import type { Feature, GameServer } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { diamondPacks, moneyPacks } from './tables';

declare module '../../../server/World' {
  interface Role {
    /** Purchase counts of money packs and diamond packs by id. */
    offers: { money: Record<number, number>; diamonds: Record<number, number> };
  }
}
type Kind = keyof Role['offers'];
type Pack = (typeof moneyPacks.rows | typeof diamondPacks.rows)[number];

/**
 * True if the pack belongs to the current event run. Each run has its own packs, so purchase counts never have to be
 * reset.
 */
const isSold = (server: GameServer, role: Role, { $_onlyid }: Pack) =>
  currentPeriod(server, role, 'offers')?.n === $_onlyid;
const isGone = (role: Role, kind: Kind, { id, $_limit }: Pack) => (role.offers[kind][id] ?? 0) >= $_limit;
const counts = (role: Role, kind: Kind) => ({
  $_counts: new Map(Object.entries(role.offers[kind]).map(([id, count]) => [Number(id), count])),
});
function give(server: GameServer, role: Role, kind: Kind, { id, $_gain }: Pack): void {
  role.offers[kind][id] = (role.offers[kind][id] ?? 0) + 1;
  server.push(kind === 'money' ? XsthCMD : XsthBuyInfoCMD, counts(role, kind), role);
  rewardAndShow(server, role, $_gain);
}

registerOffers(
  PayKind.SPECIAL_OFFER,
  moneyPacks.rows,
  (server, role, pack) => give(server, role, 'money', pack),
  (server, role, pack) => !isSold(server, role, pack) || isGone(role, 'money', pack),
);

export const offerServer: Feature = (server) => {
  const { answer, rolePart } = server;
  rolePart('offers', () => ({ money: {}, diamonds: {} }));
  answer(XsthCMD, (role) => counts(role, 'money'));
  answer(XsthBuyInfoCMD, (role) => counts(role, 'diamonds'));
  answer(XsthBuyCMD, (role, { id }) => {
    const buy = (): number => {
      const pack = diamondPacks.rows.find((row) => row.id === id);
      if (!pack) return Refusal.WRONG;
      if (!isSold(server, role, pack)) return Refusal.OVER;
      if (isGone(role, 'diamonds', pack)) return Refusal.ATTEMPTS;
      if (!spend(server, role, `gold,${pack.$_zsCount}`)) return Refusal.DIAMONDS;
      give(server, role, 'diamonds', pack);
      return 0;
    };
    return { id, $_result: buy() };
  });
};
