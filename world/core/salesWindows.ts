import type { GameServer } from '../server/GameServer';
import type { Role } from '../server/World';

declare module '../server/World' {
  interface Role {
    /** When an offer last opened automatically, in seconds since 1970. */
    lastSale?: number;
  }
}

/** Time between two offers, in seconds. */
const MIN_GAP = 8 * 3600;

/** Call before an offer opens automatically. Returns false if another one has opened in the last 8 hours. */
export function claimOfferSlot(server: GameServer, role: Role): boolean {
  if (server.seconds < (role.lastSale ?? 0) + MIN_GAP) return false;
  role.lastSale = server.seconds;
  return true;
}
