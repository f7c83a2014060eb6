import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';

/** A card that runs out. */
export interface Ending {
  /** In server seconds; 0 for what stays. */
  end: number;
  /** The player has yet to see that it has run out. */
  isNew: boolean;
}

/** Tells players what has run out: who plays at once, others when they come back, until they have seen it. */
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
