import { GwardConst } from '../../../src/guild/guard/GwardConst';
import { GwardUpdCntCMD } from '../../../src/guild/guard/messages';
import { Refusal } from '../../core/errorCodes';
import { spend } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { prices } from './tables';

// How often a player can still fight. Attacks are restored by themselves, and all kinds of fights can be bought

const { $_COMBAT_TYPE_ATK: ATTACK } = GwardConst;
/** Seconds until an attack is restored. */
const RECOVERY_SECONDS = 50 * 60;

function sendCount(server: GameServer, role: Role, kind: number): void {
  const { used, bought, next } = role.guildGuard;
  server.push(GwardUpdCntCMD, { $_key: kind, $_value: used[kind] }, role);
  server.push(GwardUpdCntCMD, { $_key: kind + 10, $_value: bought[kind] }, role);
  server.push(GwardUpdCntCMD, { $_key: 100, $_value: next }, role);
}

/** Restores the attacks that are due. */
export function restoreAttacks(server: GameServer, role: Role): void {
  const guard = role.guildGuard;
  if (!guard.next || guard.next > server.seconds) return;
  while (guard.next && guard.next <= server.seconds) {
    guard.used[ATTACK] = Math.max(0, guard.used[ATTACK] - 1);
    guard.next = guard.used[ATTACK] ? guard.next + RECOVERY_SECONDS : 0;
  }
  sendCount(server, role, ATTACK);
  restoreLater(server, role);
}
export function restoreLater(server: GameServer, role: Role): void {
  const { next } = role.guildGuard;
  if (next) server.after(next - server.seconds, () => restoreAttacks(server, role));
}

/** Counts a fight that begins. */
export function countFight(server: GameServer, role: Role, kind: number): void {
  const guard = role.guildGuard;
  guard.used[kind]++;
  if (kind === ATTACK && !guard.next) {
    guard.next = server.seconds + RECOVERY_SECONDS;
    restoreLater(server, role);
  }
  sendCount(server, role, kind);
}
/** Makes a used fight available again for diamonds. Returns 0, or the reason why this is not possible. */
export function buyFight(server: GameServer, role: Role, kind: number): number {
  const guard = role.guildGuard;
  if (!guard.used[kind]) return Refusal.WRONG;
  const row = prices.rows.find(({ $_count }) => $_count === guard.bought[kind] + 1);
  const price = row && [row.$_atk, row.$_she, row.$_assist][kind];
  if (!price || price === '0') return Refusal.OVER;
  if (!spend(server, role, price)) return Refusal.DIAMONDS;
  guard.bought[kind]++;
  guard.used[kind] = Math.max(0, guard.used[kind] - 1);
  if (kind === ATTACK && !guard.used[ATTACK]) guard.next = 0;
  sendCount(server, role, kind);
  return 0;
}
