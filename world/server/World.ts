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
  /** When its server opened, if not with the world. */
  openTime?: number;
}

/** Everything that outlives a restart. */
export interface World {
  /** Seconds since 1970 at which the server opened. */
  openTime: number;
  roles: Role[];
}
