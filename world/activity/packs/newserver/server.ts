import { XflbInfo, XflbInfoCMD } from '../../../../src/activity/packs/newserver/messages';
import { currentPeriod } from '../../../content/calendar';
import { PayKind, registerOffers, timesPaid } from '../../../core/payments';
import { rewardAndShow } from '../../../core/values';
import type { Feature, GameServer } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { newServerPacks, newServerRows } from './tables';

/** Returns how often a role has bought a pack. */
const boughtBy = (role: Role, id: number): number => timesPaid(role, PayKind.NEW_SERVER_PACKS, id);

/** Returns the packs that are on sale for a role today. */
function packsOnSale(server: GameServer, role: Role): XflbInfo[] {
  if (!currentPeriod(server, role, 'newServerPacks')) return [];
  const today = server.openDayOf(role);
  const dayBeforeOpening = server.dayOf() - today;
  return newServerPacks.flatMap(({ days: [first, last] }, i) => {
    const id = i + 1;
    const $_startTime = server.secondsAt(dayBeforeOpening + first);
    const $_endTime = server.secondsAt(dayBeforeOpening + last + 1);
    return today >= first && today <= last ? new XflbInfo({ id, num: boughtBy(role, id), $_startTime, $_endTime }) : [];
  });
}
const sendState = (server: GameServer, role: Role) =>
  server.push(XflbInfoCMD, { $_packs: packsOnSale(server, role) }, role);

registerOffers(
  PayKind.NEW_SERVER_PACKS,
  newServerRows.rows,
  (server, role, { $_gain }) => {
    sendState(server, role);
    rewardAndShow(server, role, $_gain);
  },
  {
    refuses: (server, role, { id, $_amount }) =>
      boughtBy(role, id) >= $_amount || !packsOnSale(server, role).some((pack) => pack.id === id),
    sendState,
  },
);

export const newServerPackServer: Feature = (server) => {
  server.answer(XflbInfoCMD, (role) => ({ $_packs: packsOnSale(server, role) }));
  server.eachDay((role) => server.push(XflbInfoCMD, { $_packs: packsOnSale(server, role) }, role));
};
