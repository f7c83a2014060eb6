import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';

/** A period of the idle battle for which the player gets rewards. */
export interface IdleTime {
  minutes: number;
  /** Number of idle minutes before this period, for which the player already has the rewards. */
  before: number;
  /**
   * Server time in seconds at which the period began. Undefined for a quick fight, which brings the rewards of a period
   * without waiting.
   */
  since?: number;
}
/**
 * Returns how often something drops in a period if it drops every `interval` minutes. The intervals do not begin again
 * with each period, so the player gets the same amount no matter how often he claims the rewards.
 */
export const dropsIn = ({ minutes, before }: IdleTime, interval: number): number =>
  Math.floor((before + minutes) / interval) - Math.floor(before / interval);

/** Returns what a feature adds to the rewards of a period, as a reward text. The text is empty if it adds nothing. */
type Drop = (server: GameServer, role: Role, time: IdleTime) => string;
const drops: Drop[] = [];

/** Registers a function that adds rewards of a feature to those of the idle battle. */
export const registerIdleDrop = (drop: Drop): void => void drops.push(drop);
/** Returns the reward texts of all registered functions for a period. */
export const idleDropTexts = (...period: Parameters<Drop>): string[] =>
  drops.map((drop) => drop(...period)).filter(Boolean);

/**
 * Functions of features that increase the idle income. They return the bonus for each currency, per 10,000:
 * `{ coin: 500 }` means 5% more coins.
 */
export const idleBonuses: ((role: Role) => Readonly<Record<string, number>>)[] = [];
/** Returns the sum of `idleBonuses` for a role, by currency. */
export function idleBonusOf(role: Role): Record<string, number> {
  const sum: Record<string, number> = {};
  for (const bonus of idleBonuses) {
    for (const [label, rate] of Object.entries(bonus(role))) sum[label] = (sum[label] ?? 0) + rate;
  }
  return sum;
}
