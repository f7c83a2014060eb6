import { BattleQuickFightGetCMD } from '../../../src/battle/flow/messages';
import { TequanBuyCMD, TequanInfoCMD, TequanState, TequanTipsCMD } from '../../../src/charge/privileges/messages';
import { TequanConst as Kind } from '../../../src/charge/privileges/TequanConst';
import { ChargeLabel } from '../../../src/charge/purchase/ChargeConst';
import { Refusal } from '../../core/errorCodes';
import { sendMail } from '../../core/mail';
import { PayKind, registerOffers } from '../../core/payments';
import { rewardAndShow, spend } from '../../core/values';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { constantOf } from '../purchase/tables';
import { type Expiry, notifyExpired } from './expiry';
import { dailyGifts, nameOf, privilegeCards } from './tables';

declare module '../../server/World' {
  interface Role {
    /** Current and expired privilege cards by id. `count` is how many times the role has activated the card. */
    privileges: Record<number, Expiry & { count: number }>;
  }
}

const DAY = 86_400;

/** True if the role has this privilege card and it is active. `id` is one of `TequanConst`. */
export function hasPrivilege(server: GameServer, role: Role, id: number): boolean {
  const card = role.privileges[id];
  return !!card && (!card.end || card.end > server.seconds);
}
/** Returns the additional quick fights that the role's cards bring each day: free ones, and ones that can be bought. */
export function quickFights(server: GameServer, role: Role): { free: number; bought: number } {
  const has = hasPrivilege(server, role, Kind.$_TYPE_CHENGZHANG);
  return {
    free: has ? constantOf(ChargeLabel.FREE_QUICK_FIGHTS) : 0,
    bought: has ? constantOf(ChargeLabel.BOUGHT_QUICK_FIGHTS) : 0,
  };
}
/** Adds the free quick fights that the role's card brings each day, unless the role has already received today's. */
export function addFreeQuickFights(server: GameServer, role: Role): void {
  const { free } = quickFights(server, role);
  if (!free || role.mainLine.hasCardBonus) return;
  role.mainLine.free += free;
  role.mainLine.hasCardBonus = true;
}

function sendState(server: GameServer, role: Role, mode: number, ids: readonly number[]): void {
  const $_cards = ids.map((id) => {
    const { end, count } = role.privileges[id];
    return new TequanState({ id, $_isForever: end ? 0 : 1, $_endTs: end, $_activeCnt: count });
  });
  server.push(TequanInfoCMD, { $_mode: mode, $_cards }, role);
}

type Card = (typeof privilegeCards.rows)[number];
function activate(server: GameServer, role: Role, { id, $_day, $_gains }: Card): void {
  const count = (role.privileges[id]?.count ?? 0) + 1;
  role.privileges[id] = { end: $_day ? server.seconds + $_day * DAY : 0, isNew: true, count };
  sendState(server, role, 0, [id]);
  rewardAndShow(server, role, $_gains);
  if (id !== Kind.$_TYPE_CHENGZHANG) return;
  addFreeQuickFights(server, role);
  const { free, bought } = role.mainLine;
  server.push(BattleQuickFightGetCMD, { $_free: free, $_bought: bought }, role);
}

registerOffers(
  PayKind.PRIVILEGE,
  privilegeCards.rows.filter(({ $_money }) => $_money > 0),
  activate,
  { refuses: (server, role, { id }) => hasPrivilege(server, role, id) },
);

export const privilegeServer: Feature = (server) => {
  const { answer, push, rolePart, eachDay, onEnter } = server;
  rolePart('privileges', () => ({}));
  onEnter((role) => {
    const ids = Object.keys(role.privileges).map(Number);
    sendState(
      server,
      role,
      1,
      ids.filter((id) => hasPrivilege(server, role, id)),
    );
  });
  notifyExpired(
    server,
    (role) => role.privileges,
    (role, id) => push(TequanTipsCMD, { id }, role),
  );
  eachDay((role) => {
    for (const [id, gains] of Object.entries(dailyGifts)) {
      if (!hasPrivilege(server, role, Number(id))) continue;
      const title = nameOf(Number(id));
      sendMail(server, role.id, { title, text: `这是您今日的${title}福利，请查收。`, gains });
    }
  });

  answer(TequanBuyCMD, (role, { id }) => {
    const card = privilegeCards.find(id);
    if (!card?.$_needGold) return { $_result: Refusal.WRONG };
    if (hasPrivilege(server, role, id)) return { $_result: Refusal.CLAIMED };
    if (!spend(server, role, `gold,${card.$_needGold}`)) return { $_result: Refusal.DIAMONDS };
    activate(server, role, card);
    return { $_result: 0 };
  });
  answer(TequanTipsCMD, (role, { id }) => {
    const card = role.privileges[id];
    if (card) card.isNew = false;
  });
};
