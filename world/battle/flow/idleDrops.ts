import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';

/** A period of idling. `before` is the number of minutes whose rewards the player already has. */
export interface IdleTime {
  minutes: number;
  before: number;
}
/**
 * Returns the number of drops in a period of idling, with one drop every `each` minutes. The minutes before the period
 * count as well, so that collecting often brings as much as collecting rarely.
 */
export const dropsIn = ({ minutes, before }: IdleTime, each: number): number =>
  Math.floor((before + minutes) / each) - Math.floor(before / each);

/** Returns the additional gains of a period of idling as a reward text, or an empty text. */
type Drop = (server: GameServer, role: Role, time: IdleTime) => string;
const drops: Drop[] = [];

/** Registers additional gains of idling. */
export const dropsWhileIdle = (drop: Drop): void => void drops.push(drop);
export const dropped = (...about: Parameters<Drop>): string[] => drops.map((drop) => drop(...about)).filter(Boolean);

/** Additional income of idling by the label of the money, per 10,000. */
export const idleBonuses: ((role: Role) => Readonly<Record<string, number>>)[] = [];
export function idleBonusOf(role: Role): Record<string, number> {
  const sum: Record<string, number> = {};
  for (const bonus of idleBonuses) {
    for (const [label, more] of Object.entries(bonus(role))) sum[label] = (sum[label] ?? 0) + more;
  }
  return sum;
}
