import { FyywCountInfoCMD } from '../../../src/pve/sealmap/messages';
import { Refusal } from '../../core/errorCodes';
import { spend } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { EXTRA_CHALLENGE_ITEM } from './goods';

// The data of a player, and the number of his challenges. Each reward of a point and each lost fight uses up one

declare module '../../server/World' {
  interface Role {
    sealMap: {
      // Challenges that the player has used today, and those that items have added today
      used: number;
      added: number;
      /** A simulated player has already attacked the role today. */
      wasAttacked: boolean;
      /**
       * Running fight: the point, the arrival of its monsters, the start of the fight, and the HP of the monsters at
       * that time.
       */
      fight?: { id: number; arrivedAt: number; startedAt: number; hp: number[] };
      /**
       * The point and the gains of the last reported fight. The client gets the same response if it reports the fight
       * again after a lost connection.
       */
      reported?: { id: number; gains: string };
    };
  }
}
export const newDay = () => ({ used: 0, added: 0, wasAttacked: false });

/** Returns the numbers of used and added challenges for the client. */
export const counts = ({ sealMap: { used, added } }: Role) => ({ $_count: used, $_addcount: added });
export function sendCounts(server: GameServer, role: Role): void {
  server.push(FyywCountInfoCMD, counts(role), role);
}
export function spendChallenge(server: GameServer, role: Role): void {
  role.sealMap.used++;
  sendCounts(server, role);
}
/** Adds a challenge for an item. Returns 0, or the reason why this is not possible. */
export function addChallenge(server: GameServer, role: Role): number {
  if (!spend(server, role, `item,${EXTRA_CHALLENGE_ITEM},1`)) return Refusal.ITEMS;
  role.sealMap.added++;
  sendCounts(server, role);
  return 0;
}
