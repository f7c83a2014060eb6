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
    /** Purchase counts of all packs, for real money and for diamonds, by id. */
    offers: { money: Record<number, number>; diamonds: Record<number, number> };
  }
}
type Currency = keyof Role['offers'];
type Pack = (typeof moneyPacks.rows | typeof diamondPacks.rows)[number];

/**
 * True if the pack belongs to the current period of the event. Each period has other packs, so the purchase counts
 * never have to be reset.
 */
const isOnSale = (server: GameServer, role: Role, { $_onlyid }: Pack) =>
  currentPeriod(server, role, 'offers')?.n === $_onlyid;
/** True if the role has bought the pack as often as allowed. */
const isSoldOut = (role: Role, currency: Currency, { id, $_limit }: Pack) =>
  (role.offers[currency][id] ?? 0) >= $_limit;
const counts = (role: Role, currency: Currency) => ({
  $_counts: new Map(Object.entries(role.offers[currency]).map(([id, count]) => [Number(id), count])),
});
function give(server: GameServer, role: Role, currency: Currency, { id, $_gain }: Pack): void {
  role.offers[currency][id] = (role.offers[currency][id] ?? 0) + 1;
  server.push(currency === 'money' ? XsthCMD : XsthBuyInfoCMD, counts(role, currency), role);
  rewardAndShow(server, role, $_gain);
}

registerOffers(PayKind.SPECIAL_OFFER, moneyPacks.rows, (server, role, pack) => give(server, role, 'money', pack), {
  refuses: (server, role, pack) => !isOnSale(server, role, pack) || isSoldOut(role, 'money', pack),
});

export const offerServer: Feature = (server) => {
  const { answer, rolePart } = server;
  rolePart('offers', () => ({ money: {}, diamonds: {} }));
  answer(XsthCMD, (role) => counts(role, 'money'));
  answer(XsthBuyInfoCMD, (role) => counts(role, 'diamonds'));
  answer(XsthBuyCMD, (role, { id }) => {
    const buy = (): number => {
      const pack = diamondPacks.find(id);
      if (!pack) return Refusal.WRONG;
      if (!isOnSale(server, role, pack)) return Refusal.OVER;
      if (isSoldOut(role, 'diamonds', pack)) return Refusal.ATTEMPTS;
      if (!spend(server, role, `gold,${pack.$_zsCount}`)) return Refusal.DIAMONDS;
      give(server, role, 'diamonds', pack);
      return 0;
    };
    return { id, $_result: buy() };
  });
};
