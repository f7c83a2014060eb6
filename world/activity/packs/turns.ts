import { type EventName, runOf } from '../../content/calendar';
import { type Letter, sendMail } from '../../core/mail';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';

/**
 * What a role has of packs that come again, of the time that is now. When another has begun, or none, it is as `none` says,
 * and what was earned and not claimed comes by mail.
 */
export function ownInTurn<Own extends { n: number }>(
  server: GameServer,
  role: Role,
  name: EventName,
  own: Own,
  none: () => Own,
  rest: (own: Own) => Letter,
): Own {
  const n = runOf(server, role, name)?.n ?? 0;
  if (own.n === n) return own;
  const letter = rest(own);
  Object.assign(own, none(), { n });
  if (letter.gains) sendMail(server, role.id, letter);
  return own;
}
