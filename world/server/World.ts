import type { SavedMessage } from './Session';

/**
 * The saved data of a player's role. Only plain values, arrays and objects are allowed, because it is saved as JSON.
 * Features add their own data:
 *
 *   declare module './World' {
 *     interface Role { arena: { left: number } }
 *   }
 *   export const arena: Feature = ({ answer, rolePart, eachDay }) => {
 *     rolePart('arena', () => ({ left: 5 }));
 *     eachDay((role) => { role.arena.left = 5; });
 *     answer(ArenaBuyCMD, (role, { $_count }) => ({ $_result: 0, $_left: role.arena.left += $_count }));
 *   };
 */
export interface Role {
  id: number;
  account: string;
  /** Id of the server on which the role was created. */
  server: number;
  name: string;
  /** Last day on which the role was in the game, as returned by `GameServer.dayOf`. */
  day: number;
  /** The last day for which `eachNight` has run. It must not run twice for the same day. */
  ended?: number;
  /**
   * Midnight at which server day 1 began, in seconds since 1970. Day 1 is the day on which the role was created, unless
   * a tester has changed it.
   */
  openTime: number;
  /** When the role was last in the game, in seconds since 1970. */
  seen?: number;
  /** Messages that are sent when the role enters the game. See `GameServer.sendOrQueue`. */
  waiting?: SavedMessage[];
}

/** All data that is saved. */
export interface World {
  roles: Role[];
  /** The last minute that was processed, counted from 1970. See `GameServer.eachMinute`. */
  minute?: number;
  /** Number of seconds by which a tester has moved the clock forward. */
  ahead?: number;
}
