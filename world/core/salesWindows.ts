import type { GameServer } from '../server/GameServer';
import type { Role } from '../server/World';

declare module '../server/World' {
  interface Role {
    /** When an offer last opened automatically, in seconds since 1970. */
    lastSale?: number;
  }
}

const HOURS = 8;

/**
 * Call before an offer opens automatically. Returns false if another one has done so in the last hours, because one per
 * evening is enough.
 */
export function claimOfferSlot(server: GameServer, role: Role): boolean {
  if (server.seconds < (role.lastSale ?? 0) + HOURS * 3600) return false;
  role.lastSale = server.seconds;
  return true;
}
