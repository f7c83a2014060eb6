import { FftsInfoCMD } from '../../../src/charge/pushed/messages';
import { onPayment } from '../../core/payments';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { pushedOffers } from './tables';

/**
 * Sends the ids of the completed offers, which the client no longer shows. An offer is completed when the player's
 * total recharge has reached the second number in `$_scope`.
 */
export const pushServer: Feature = (server) => {
  const sendState = (role: Role) => {
    const total = role.values.f_chargeAll;
    const reached = pushedOffers.rows.filter(({ $_scope }) => total >= Number($_scope.split('|')[1]));
    server.push(FftsInfoCMD, { $_ids: reached.map(({ $_onlyid }) => $_onlyid) }, role);
  };
  server.onEnter(sendState);
  onPayment(server, sendState);
};
