import { currentPeriod, type EventName } from '../../content/calendar';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';

/**
 * Returns what a role has of packs that come again, in the run that is now; `none()` between two runs. The role keeps what
 * it had of a run until the next one begins, because payments for the last packs may arrive after the end.
 */
export function stateOfRun<Own extends { n: number }>(
  server: GameServer,
  role: Role,
  name: EventName,
  own: Own,
  none: () => Own,
): Own {
  const run = currentPeriod(server, role, name);
  if (!run) return none();
  return own.n === run.n ? own : Object.assign(own, none(), { n: run.n });
}
