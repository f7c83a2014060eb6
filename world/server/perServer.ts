import type { GameServer } from './GameServer';

/**
 * Returns a function that gives each server its own value, created by `first` when it is needed. Use it for state that
 * is not saved. Tests run several servers at the same time, so such state must not be shared:
 *
 *   const viewersOf = perServer(() => new Set<Role>());
 *   viewersOf(server).add(role);
 */
export function perServer<T>(first: () => T): (server: GameServer) => T {
  const values = new WeakMap<GameServer, T>();
  return (server) => {
    const value = values.get(server) ?? first();
    values.set(server, value);
    return value;
  };
}
