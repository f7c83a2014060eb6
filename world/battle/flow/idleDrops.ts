import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';

/** What so many idle minutes bring beside the usual; the empty text is nothing. */
type Drop = (server: GameServer, role: Role, minutes: number) => string;
const drops: Drop[] = [];

/** For events that reward idling. */
export const dropsWhileIdle = (drop: Drop): void => void drops.push(drop);
export const dropped = (...about: Parameters<Drop>): string[] => drops.map((drop) => drop(...about)).filter(Boolean);

/** What a role has that adds to the money of its idling, by labels, of ten thousand. */
export const idleBonuses: ((role: Role) => Readonly<Record<string, number>>)[] = [];
export function idleBonusOf(role: Role): Record<string, number> {
  const sum: Record<string, number> = {};
  for (const bonus of idleBonuses) {
    for (const [label, more] of Object.entries(bonus(role))) sum[label] = (sum[label] ?? 0) + more;
  }
  return sum;
}
