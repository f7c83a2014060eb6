import { FULL_RATE } from '../../core/config/rates';
/** Rewards of a pit. */
export interface Yield {
  /** Reward per step, and the maximum number of steps. */
  step: number;
  steps: number;
  /** Minutes per step. */
  minutes: number;
}

/** Reward for a number of seconds. */
export function yieldAfter({ step, steps, minutes }: Yield, seconds: number): number {
  const done = minutes > 0 ? Math.floor(Math.floor(seconds / 60) / minutes) : 0;
  return step * Math.max(0, Math.min(steps, done));
}

interface Work {
  seconds: number;
  /** Seconds with a higher reward, and the additional rate. */
  doubled?: number;
  rate?: number;
  bonus: number;
  cut: number;
}
/** Total reward for work in a pit. `bonus`, `cut` and `rate` are per 10,000. */
export function rewardFor(pit: Yield, { seconds, doubled = 0, rate = 0, bonus, cut }: Work): number {
  const share = 1 + (bonus - cut) / FULL_RATE;
  return Math.max(0, Math.floor((yieldAfter(pit, seconds) + yieldAfter(pit, doubled) * (rate / FULL_RATE)) * share));
}

/** Number of seconds in which two periods overlap. */
export const overlap = (from: number, until: number, start: number, end: number): number =>
  Math.max(0, Math.min(until, end) - Math.max(from, start));
