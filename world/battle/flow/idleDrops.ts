import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';

/** What so many idle minutes bring beside the usual; the empty text is nothing. */
type Drop = (server: GameServer, role: Role, minutes: number) => string;
const drops: Drop[] = [];

/** For events that reward idling. */
export const dropsWhileIdle = (drop: Drop): void => void drops.push(drop);
export const dropped = (...about: Parameters<Drop>): string[] => drops.map((drop) => drop(...about)).filter(Boolean);
