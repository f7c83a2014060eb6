import type { GameServer } from '../server/GameServer';
import type { Role } from '../server/World';
import { playing } from './notices';

/*
 * Updates screens that must show changes within seconds, for which `eachMinute` is too slow. Store which players have
 * such a screen open, and update it while there are any:
 *
 *   const viewersOf = perServer(() => new Set<Role>());
 *   const updateRegularly = repeatWhile(2000, (server) => {
 *     removeAbsent(server, viewersOf(server));
 *     for (const role of viewersOf(server)) sendMap(server, role);
 *     return viewersOf(server).size > 0;
 *   });
 */

/**
 * Returns a function that starts to call `run` every `interval` milliseconds, until it returns false. The function does
 * nothing while `run` is already being called for this server.
 */
export function repeatWhile(interval: number, run: (server: GameServer) => boolean): (server: GameServer) => void {
  const scheduled = new WeakSet<GameServer>();
  const start = (server: GameServer): void => {
    if (scheduled.has(server)) return;
    scheduled.add(server);
    const timer = setTimeout(() => {
      scheduled.delete(server);
      if (run(server)) start(server);
    }, interval);
    // The timer does not keep the process running.
    timer.unref?.();
  };
  return start;
}
/** Removes the players who have left the game. */
export function removeAbsent(server: GameServer, viewers: Set<Role> | Map<Role, unknown>): void {
  const online = playing(server);
  for (const role of viewers.keys()) if (!online.includes(role)) viewers.delete(role);
}
