import { currentPeriod, type EventName } from '../../content/calendar';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';

/**
 * Returns a role's state (`own`) for packs that are sold in each run of an event. Resets it first if a new run has
 * begun. Between two runs, returns the empty state `none()` and keeps `own`, because payments for the last packs may
 * arrive after the end of the run.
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
