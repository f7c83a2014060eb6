import { QiangGouCMD, SaleList } from '../../../src/charge/flashsales/messages';
import { QiangGouExtraCMD, QiangGouExtraOpenCMD, QianggouExtraInfo } from '../../../src/charge/starsales/messages';
import { adminCommands } from '../../core/admin';
import { onDeed } from '../../core/deeds';
import { PayKind, registerOffers } from '../../core/payments';
import { claimOfferSlot } from '../../core/salesWindows';
import { rewardAndShow } from '../../core/values';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { starSales } from './tables';

declare module '../../server/World' {
  interface Role {
    /** Sales by id, each with its end and purchase count; `last` is the id of the latest one. */
    starSales: { open: Record<number, { end: number; count: number }>; last: number };
  }
}

const HOUR = 3600;
type Sale = (typeof starSales.rows)[number];

function running(server: GameServer, role: Role) {
  return starSales.rows.flatMap((sale) => {
    const open = role.starSales.open[sale.id];
    return open && open.end > server.seconds ? { sale, open } : [];
  });
}
function sendState(server: GameServer, role: Role): void {
  const all = running(server, role);
  const $_list = all.map(({ sale, open }) => ({ id: sale.id, $_max: sale.$_amount, $_endTime: open.end }));
  const counts = new Map(all.map(({ sale, open }) => [sale.id, open.count]));
  server.push(QiangGouCMD, { $_type: SaleList.EXTRA, $_list: counts }, role);
  server.push(QiangGouExtraCMD, { $_list: $_list.map((one) => new QianggouExtraInfo(one)) }, role);
}
function open(server: GameServer, role: Role, sale: Sale): void {
  role.starSales.open[sale.id] = { end: server.seconds + HOUR * sale.$_keepTime, count: 0 };
  role.starSales.last = sale.id;
  sendState(server, role);
  server.push(QiangGouExtraOpenCMD, { id: sale.id }, role);
}

registerOffers(
  PayKind.STAR_SALE,
  starSales.rows,
  (server, role, sale) => {
    role.starSales.open[sale.id].count++;
    rewardAndShow(server, role, sale.$_gain);
    sendState(server, role);
  },
  (server, role, { id, $_amount }) => {
    const open = role.starSales.open[id];
    return !open || open.end <= server.seconds || open.count >= $_amount;
  },
  sendState,
);

export const starSaleServer: Feature = (server) => {
  server.rolePart('starSales', () => ({ open: {}, last: 0 }));
  server.onEnter((role) => sendState(server, role));
  onDeed(server, (role, deed) => {
    if (deed !== 'heroStar') return;
    const next = starSales.rows[role.starSales.last % starSales.rows.length];
    // Only one sale at a time. The next one opens with a later star.
    if (!running(server, role).length && claimOfferSlot(server, role)) open(server, role, next);
  });
};

adminCommands.push({
  type: '活动',
  cmd: 'starsale',
  desc: '开启升星抢购 编号',
  example: 'starsale 1',
  run(server, role, id) {
    const sale = starSales.rows.find((one) => one.id === id);
    if (!sale) return `1 ~ ${starSales.rows.length}`;
    open(server, role, sale);
    return `${id}`;
  },
});
