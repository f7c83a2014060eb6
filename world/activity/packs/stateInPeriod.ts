import { currentPeriod, type EventName } from '../../content/calendar';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';

/**
 * Returns the state that a role has in the current period of an event that sells packs. `state` is its saved state,
 * which is reset if a new period has begun.
 *
 * Between two periods, returns `initialState()`. `state` keeps its values then, because payments for the last packs may
 * still arrive.
 */
export function stateInPeriod<State extends { n: number }>(
  server: GameServer,
  role: Role,
  event: EventName,
  state: State,
  initialState: () => State,
): State {
  const period = currentPeriod(server, role, event);
  if (!period) return initialState();
  return state.n === period.n ? state : Object.assign(state, initialState(), { n: period.n });
}
