import { type EventName, runOf } from '../../content/calendar';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';

/**
 * What a role has of packs that come again, of the time that is now. When another has begun, or none, it is as `none`
 * says.
 */
export function ownInTurn<Own extends { n: number }>(
  server: GameServer,
  role: Role,
  name: EventName,
  own: Own,
  none: () => Own,
): Own {
  const n = runOf(server, role, name)?.n ?? 0;
  return own.n === n ? own : Object.assign(own, none(), { n });
}
