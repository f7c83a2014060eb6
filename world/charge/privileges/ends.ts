import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';

/** A card that expires. */
export interface Ending {
  /** End in server seconds; 0 if it is permanent. */
  end: number;
  /** True until the player has seen that the card has expired. */
  isNew: boolean;
}

/** Notifies players of expired cards: at once if they are online, otherwise at each login until they have seen it. */
export function tellsEnds(
  server: GameServer,
  endingsOf: (role: Role) => Readonly<Record<number, Ending>>,
  tell: (role: Role, id: number) => void,
): void {
  const tellSince = (role: Role, from: number, now: number) => {
    for (const [id, { end, isNew }] of Object.entries(endingsOf(role)))
      if (isNew && end > from && end <= now) tell(role, Number(id));
  };
  server.eachMinute((serverId, minute, isPast) => {
    if (isPast) return;
    for (const role of server.world.roles)
      if (role.server === serverId) tellSince(role, 60 * (minute - 1), 60 * minute);
  });
  server.eachEntry((role) => tellSince(role, 0, server.seconds));
}
