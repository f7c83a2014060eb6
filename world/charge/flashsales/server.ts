import { QiangGouAwardCMD, QiangGouCMD, SaleList } from '../../../src/charge/flashsales/messages';
import { endOf } from '../../content/spans';
import { Refusal } from '../../core/errorCodes';
import { refuse } from '../../core/notices';
import { PayKind, registerOffers } from '../../core/payments';
import { rewardAndShow } from '../../core/values';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { flashPacks } from './tables';

declare module '../../server/World' {
  interface Role {
    /**
     * Purchases by id of the pack: `count` in the sale that ends at `end` (server seconds). When the next sale begins,
     * the role can buy the pack again.
     */
    flashSales: Record<number, { end: number; count: number }>;
  }
}

type Pack = (typeof flashPacks.rows)[number];
/** Returns the end of the current sale in server seconds; undefined if the pack is not on sale. */
const endOfSale = (server: GameServer, role: Role, pack: Pack) =>
  endOf(
    server,
    role,
    pack,
    flashPacks.rows.filter(({ $_timeType, $_index }) => $_timeType === pack.$_timeType && $_index === pack.$_index),
  );
/** Returns how often the role has bought the pack in the current sale; undefined if the pack is not on sale. */
function countOf(server: GameServer, role: Role, pack: Pack): number | undefined {
  const end = endOfSale(server, role, pack);
  if (!end) return undefined;
  const bought = role.flashSales[pack.id];
  return bought?.end === end ? bought.count : 0;
}

const sendState = (server: GameServer, role: Role) => {
  const counts = flashPacks.rows.map((pack): [number, number] => [pack.id, countOf(server, role, pack) ?? 0]);
  server.push(QiangGouCMD, { $_type: SaleList.PACKS, $_list: new Map(counts.filter(([, count]) => count)) }, role);
};
function give(server: GameServer, role: Role, pack: Pack): void {
  const end = endOfSale(server, role, pack) ?? 0;
  const count = (countOf(server, role, pack) ?? 0) + 1;
  // A late payment for an earlier sale must not replace the purchases in the current one.
  if (end >= (role.flashSales[pack.id]?.end ?? 0)) role.flashSales[pack.id] = { end, count };
  rewardAndShow(server, role, pack.$_gain);
  sendState(server, role);
}
/** True if the pack is not on sale, or the role has reached its purchase limit. */
const isUnavailable = (server: GameServer, role: Role, pack: Pack) =>
  (countOf(server, role, pack) ?? pack.$_amount) >= pack.$_amount;

registerOffers(
  PayKind.FLASH_SALE,
  flashPacks.rows.filter(({ $_money }) => $_money > 0),
  give,
  {
    refuses: isUnavailable,
    sendState,
  },
);

export const flashServer: Feature = (server) => {
  const { answer, rolePart, eachDay, onEnter } = server;
  rolePart('flashSales', () => ({}));
  onEnter((role) => sendState(server, role));
  eachDay((role) => sendState(server, role));
  answer(QiangGouAwardCMD, (role, { id }) => {
    const pack = flashPacks.rows.find((row) => row.id === id && !row.$_money);
    if (pack && !isUnavailable(server, role, pack)) {
      give(server, role, pack);
      return undefined;
    }
    refuse(server, role, pack ? Refusal.CLAIMED : Refusal.WRONG);
    sendState(server, role);
    return undefined;
  });

  server.onCollect('claim', ({ ask }) => {
    for (const { id, $_money } of flashPacks.rows) if (!$_money) ask(QiangGouAwardCMD, { id });
  });
};
