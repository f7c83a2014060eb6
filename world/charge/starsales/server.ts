import { QiangGouCMD, SaleList } from '../../../src/charge/flashsales/messages';
import { QiangGouExtraCMD, QiangGouExtraOpenCMD, QianggouExtraInfo } from '../../../src/charge/starsales/messages';
import { DailyActivityId } from '../../../src/home/icons/IconConst';
import { DailyActivityCVO } from '../../../src/home/icons/tables';
import { adminCommands } from '../../core/admin';
import { onDeed } from '../../core/deeds';
import { PayKind, registerOffers } from '../../core/payments';
import { claimOfferSlot } from '../../core/salesWindows';
import { rewardAndShow } from '../../core/values';
import { registerIconState, sendIconState } from '../../home/icons/server';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { starSales } from './tables';

declare module '../../server/World' {
  interface Role {
    starSales: {
      /** End in server seconds and number of purchases of each sale, by id. Also contains ended sales. */
      open: Record<number, { end: number; count: number }>;
      /** Id of the latest sale; 0 for none. */
      last: number;
    };
  }
}

const HOUR = 3600;
type Sale = (typeof starSales.rows)[number];

function runningSales(server: GameServer, role: Role) {
  return starSales.rows.flatMap((sale) => {
    const state = role.starSales.open[sale.id];
    return state && state.end > server.seconds ? { sale, state } : [];
  });
}
const ICON = DailyActivityId.$_QIANGGOU_EXTRA;
registerIconState(ICON, (server, role) => {
  const available = runningSales(server, role).filter(({ sale, state }) => state.count < sale.$_amount);
  const ends = available.map(({ state }) => state.end);
  return ends.length ? { status: DailyActivityCVO.$_STATE_IN, left: Math.max(...ends) - server.seconds } : undefined;
});
function sendState(server: GameServer, role: Role): void {
  const running = runningSales(server, role);
  const counts = new Map(running.map(({ sale, state }) => [sale.id, state.count]));
  const $_list = running.map(
    ({ sale, state }) => new QianggouExtraInfo({ id: sale.id, $_max: sale.$_amount, $_endTime: state.end }),
  );
  server.push(QiangGouCMD, { $_type: SaleList.EXTRA, $_list: counts }, role);
  server.push(QiangGouExtraCMD, { $_list }, role);
  sendIconState(server, role, ICON);
}
function openSale(server: GameServer, role: Role, sale: Sale): void {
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
  {
    refuses: (server, role, { id, $_amount }) => {
      const state = role.starSales.open[id];
      return !state || state.end <= server.seconds || state.count >= $_amount;
    },
    sendState,
  },
);

export const starSaleServer: Feature = (server) => {
  server.rolePart('starSales', () => ({ open: {}, last: 0 }));
  server.onEnter((role) => sendState(server, role));
  onDeed(server, (role, deed) => {
    if (deed !== 'heroStar') return;
    const next = starSales.rows[role.starSales.last % starSales.rows.length];
    // While a sale is running, a hero's next star does not open another one.
    if (!runningSales(server, role).length && claimOfferSlot(server, role)) openSale(server, role, next);
  });
};

adminCommands.push({
  type: '活动',
  cmd: 'starsale',
  desc: '开启升星抢购 编号',
  example: 'starsale 1',
  run(server, role, id) {
    const sale = starSales.find(id);
    if (!sale) return `1 ~ ${starSales.rows.length}`;
    openSale(server, role, sale);
    return `${id}`;
  },
});
