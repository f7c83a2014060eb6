import { FULL_RATE } from '../../core/config/rates';

/** Random numbers of a battle. The same seed always gives the same sequence. */
export class RandomNumbers {
  private state: number;

  constructor(seed = 1) {
    this.state = seed >>> 0;
  }

  /** Returns a number from 0 (inclusive) to 1 (exclusive). */
  next(): number {
    this.state = (this.state + 0x6d2b79f5) >>> 0;
    let t = this.state;
    t = Math.imul(t ^ (t >>> 15), t | 1);
    t ^= t + Math.imul(t ^ (t >>> 7), t | 61);
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  }

  /** Returns true with a probability of `rate` per 10,000. */
  testRate(rate: number): boolean {
    return this.next() * FULL_RATE < rate;
  }

  /**
   * Returns true with a probability in percent. The random number is rounded, so 0 % still succeeds once in 200 times.
   */
  testPercent(percent: number): boolean {
    return Math.round(100 * this.next()) <= percent;
  }

  /** Returns an integer from 0 (inclusive) to `count` (exclusive). */
  integerBelow(count: number): number {
    return Math.floor(this.next() * count);
  }

  /**
   * Returns `count` different elements in random order. If the list has `count` elements or fewer, returns all of them
   * in their original order.
   */
  pickSome<T>(from: readonly T[], count: number): T[] {
    const left = [...from];
    if (count >= left.length) return left;
    return Array.from({ length: Math.max(0, count) }, () => left.splice(this.integerBelow(left.length), 1)[0]);
  }
}
