/** What a pit yields. */
export interface Yield {
  /** The money of each step, and how many steps it takes at most. */
  step: number;
  steps: number;
  /** For a step. */
  minutes: number;
}
const PER = 10_000;

/** By so many seconds of work. */
export function yieldAfter({ step, steps, minutes }: Yield, seconds: number): number {
  const done = minutes > 0 ? Math.floor(Math.floor(seconds / 60) / minutes) : 0;
  return step * Math.max(0, Math.min(steps, done));
}

interface Work {
  seconds: number;
  /** How long of it a double reward ran, and how much more that gives. */
  doubled?: number;
  rate?: number;
  bonus: number;
  cut: number;
}
/** What a player gets for his work in a pit; bonus, cut and rate are in ten thousandths. */
export function rewardFor(pit: Yield, { seconds, doubled = 0, rate = 0, bonus, cut }: Work): number {
  const share = 1 + (bonus - cut) / PER;
  return Math.max(0, Math.floor((yieldAfter(pit, seconds) + yieldAfter(pit, doubled) * (rate / PER)) * share));
}

/** For how many seconds two spans run together. */
export const overlap = (from: number, until: number, start: number, end: number): number =>
  Math.max(0, Math.min(until, end) - Math.max(from, start));
