/**
 * One player's character. It is kept as JSON: plain values, lists and objects only. A feature adds its part here and
 * fills it where roles begin:
 *
 *   declare module './World' {
 *     interface Role { arena: { left: number } }
 *   }
 *   export const arena: Feature = ({ answer, eachRole }) => {
 *     eachRole((role) => { role.arena ??= { left: 5 }; });
 *     answer(ArenaBuyCMD, (role, { $_count }) => ({ $_result: 0, $_left: role.arena.left += $_count }));
 *   };
 */
export interface Role {
  id: number;
  account: string;
  /** The id of the server on which it was made. */
  server: number;
  name: string;
}

/** Everything that outlives a restart. */
export interface World {
  /** Seconds since 1970 at which the server opened. */
  openTime: number;
  roles: Role[];
}
