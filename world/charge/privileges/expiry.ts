import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';

/** Expiry of a privilege card or a month card. */
export interface Expiry {
  /** End in server seconds; 0 if the card is permanent. */
  end: number;
  /** True until the player has seen that the card has expired. */
  isNew: boolean;
}

/**
 * Notifies players of expired cards: within a minute if they are online, and at each login until they have seen the
 * notice.
 */
export function notifyExpired(
  server: GameServer,
  expiriesOf: (role: Role) => Readonly<Record<number, Expiry>>,
  notify: (role: Role, id: number) => void,
): void {
  const notifyExpiredBetween = (role: Role, from: number, now: number) => {
    for (const [id, { end, isNew }] of Object.entries(expiriesOf(role)))
      if (isNew && end > from && end <= now) notify(role, Number(id));
  };
  server.eachMinute((serverId, minute, isPast) => {
    if (isPast) return;
    for (const role of server.world.roles)
      if (role.server === serverId) notifyExpiredBetween(role, 60 * (minute - 1), 60 * minute);
  });
  server.onEnter((role) => notifyExpiredBetween(role, 0, server.seconds));
}
