import { XflbInfo, XflbInfoCMD } from '../../../../src/activity/packs/newserver/messages';
import { currentPeriod } from '../../../content/calendar';
import { PayKind, registerOffers, timesPaid } from '../../../core/payments';
import { rewardAndShow } from '../../../core/values';
import type { Feature, GameServer } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { newServerPacks, newServerRows } from './tables';

const boughtBy = (role: Role, id: number): number => timesPaid(role, PayKind.NEW_SERVER_PACKS, id);

function onSale(server: GameServer, role: Role): XflbInfo[] {
  if (!currentPeriod(server, role, 'newServerPacks')) return [];
  const today = server.openDayOf(role);
  const opening = server.dayOf() - today;
  return newServerPacks.flatMap(({ days: [first, last] }, i) => {
    const id = i + 1;
    const $_startTime = server.secondsAt(opening + first);
    const $_endTime = server.secondsAt(opening + last + 1);
    return today >= first && today <= last ? new XflbInfo({ id, num: boughtBy(role, id), $_startTime, $_endTime }) : [];
  });
}
const sendState = (server: GameServer, role: Role) => server.push(XflbInfoCMD, { $_packs: onSale(server, role) }, role);

registerOffers(
  PayKind.NEW_SERVER_PACKS,
  newServerRows.rows,
  (server, role, { $_gain }) => {
    sendState(server, role);
    rewardAndShow(server, role, $_gain);
  },
  (server, role, { id, $_amount }) =>
    boughtBy(role, id) >= $_amount || !onSale(server, role).some((one) => one.id === id),
  sendState,
);

export const newServerPackServer: Feature = (server) => {
  server.answer(XflbInfoCMD, (role) => ({ $_packs: onSale(server, role) }));
  server.eachDay((role) => server.pushOptional(XflbInfoCMD, { $_packs: onSale(server, role) }, role));
};
