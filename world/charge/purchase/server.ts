import { ChargeDailyCMD, ChargeFirstListCMD } from '../../../src/charge/purchase/messages';
import { onPayment, PayKind, registerOffers, timesPaid } from '../../core/payments';
import { rewardAndShow } from '../../core/values';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { products } from './tables';

const timesBought = (role: Role, id: number): number => timesPaid(role, PayKind.PRODUCT, id);

registerOffers(PayKind.PRODUCT, products.rows, (server, role, { id, $_gold, $_first_retrive }) => {
  rewardAndShow(server, role, `gold,${$_gold + (timesBought(role, id) === 1 ? $_first_retrive : 0)}`);
});

/** Tells the client how much the role has recharged: at login, at midnight and after each payment. */
export const purchaseServer: Feature = (server) => {
  const sendState = (role: Role) => {
    const { money, gold } = role.paid;
    server.push(ChargeDailyCMD, { $_money: money, $_gold: gold }, role);
    const $_ids = products.rows.flatMap(({ id }) => (timesBought(role, id) ? [id] : []));
    server.push(ChargeFirstListCMD, { $_ids }, role);
  };
  server.onEnter(sendState);
  server.eachDay(sendState);
  onPayment(server, sendState);
};
