import { FftsInfoCMD } from '../../../src/charge/pushed/messages';
import { onPayment } from '../../core/payments';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { pushedOffers } from './tables';

/** An offer counts as accepted once the role's total recharge has reached the maximum of the offer's range. */
export const pushServer: Feature = (server) => {
  const sendState = (role: Role) => {
    const all = role.values.f_chargeAll;
    const $_ids = pushedOffers.rows.filter(({ $_scope }) => all >= Number($_scope.split('|')[1]));
    server.push(FftsInfoCMD, { $_ids: $_ids.map(({ $_onlyid }) => $_onlyid) }, role);
  };
  server.onEnter(sendState);
  onPayment(server, sendState);
};
