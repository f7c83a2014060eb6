/**
 * One player's character. It is kept as JSON: plain values, lists and objects only. A feature adds its part here and
 * says what it is at first:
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
  /** The id of the server on which it was made. */
  server: number;
  name: string;
  /** The last day on which it was in the game, as `dayOf` counts. */
  day: number;
  /** The value of `day` for which `eachNight` has run. */
  ended?: number;
  /** The midnight, in seconds since 1970, with which its server opened: for each role on the day it was made. */
  openTime: number;
  /** When it was last in the game. */
  seen?: number;
  /** What it is told as soon as it is back: `GameServer.tell`. */
  waiting?: { protocol: number; body: string }[];
}

/** Everything that outlives a restart. */
export interface World {
  roles: Role[];
  /** The last minute that has been run, counted from 1970: see `GameServer.eachMinute`. */
  minute?: number;
  /** Seconds by which a tester has moved the world's clock on. */
  ahead?: number;
}
