import type { GameServer } from '../server/GameServer';
import type { Role } from '../server/World';

declare module '../server/World' {
  interface Role {
    /** When an offer last opened a window by itself. */
    lastSale?: number;
  }
}

const HOURS = 8;

/**
 * Takes the place of the offer that comes up before the player by itself: one in an evening is enough. False while another
 * has had it.
 */
export function takeOfferPlace(server: GameServer, role: Role): boolean {
  if (server.seconds < (role.lastSale ?? 0) + HOURS * 3600) return false;
  role.lastSale = server.seconds;
  return true;
}
