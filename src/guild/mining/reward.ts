import { FULL_RATE } from '../../core/config/rates';

/** Reward for work in a pit. It grows by `amount` every `minutes`, at most `maxSteps` times. */
export interface PitReward {
  amount: number;
  minutes: number;
  maxSteps: number;
}

/** Returns the reward for a number of seconds without any bonus. */
export function baseReward({ amount, minutes, maxSteps }: PitReward, seconds: number): number {
  const steps = minutes > 0 ? Math.floor(Math.floor(seconds / 60) / minutes) : 0;
  return amount * Math.max(0, Math.min(maxSteps, steps));
}

/** A player's work in a pit. Rates are per 10,000. */
interface Work {
  seconds: number;
  /** Seconds in which the mine had a higher reward. */
  extraSeconds?: number;
  /** Additional rate in these seconds. */
  extraRate?: number;
  /** Additional rate if the player's guild holds most of the occupied pits at the mine, otherwise 0. */
  guildBonus: number;
  /** Reduction because many pits are occupied. */
  crowdCut: number;
}
/** Returns the reward for a player's work in a pit. */
export function rewardFor(pit: PitReward, work: Work): number {
  const { seconds, extraSeconds = 0, extraRate = 0, guildBonus, crowdCut } = work;
  const factor = 1 + (guildBonus - crowdCut) / FULL_RATE;
  const extra = baseReward(pit, extraSeconds) * factor * (extraRate / FULL_RATE);
  return Math.max(0, Math.floor(baseReward(pit, seconds) * factor + extra));
}

/** Returns the number of seconds in which two periods overlap. */
export const overlap = (from: number, until: number, start: number, end: number): number =>
  Math.max(0, Math.min(until, end) - Math.max(from, start));
