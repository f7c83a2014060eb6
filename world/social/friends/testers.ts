import { players } from '../../core/players';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';

/**
 * Gives a test role friends, requests and a blacklist. The higher its level, the more friends it has. Half of the
 * friends have sent a heart today.
 */
export function growRole(server: GameServer, role: Role, level: number): void {
  const all = players(server, role).filter(({ id }) => !server.realRole(id));
  const count = Math.min(all.length, Math.max(6, Math.round(level / 3)));
  const chosen = all.filter((_, i) => i % Math.floor(all.length / (count + 3)) === 0);
  const list = chosen.slice(0, count).map(({ id }, i) => ({ id, isSent: false, hasHeart: i % 2 === 0 }));
  const [black, ...asking] = chosen.slice(count).map(({ id }) => id);
  const requests = asking.map((id, i) => ({ id, time: server.seconds - 3600 * (i + 1) }));
  role.friends = { list, requests, black: black ? [black] : [], asked: [], sent: 0, formerlySent: [] };
}
