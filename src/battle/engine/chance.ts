/** Everything random in a battle: from one seed come the same draws in the same order. */
export class Chance {
  private state: number;

  constructor(seed = 1) {
    this.state = seed >>> 0;
  }

  /** From 0 up to, not including, 1. */
  next(): number {
    this.state = (this.state + 0x6d2b79f5) >>> 0;
    let t = this.state;
    t = Math.imul(t ^ (t >>> 15), t | 1);
    t ^= t + Math.imul(t ^ (t >>> 7), t | 61);
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  }

  /** Whether a chance of `rate` in 10000 comes true. */
  isHit(rate: number): boolean {
    return this.next() * 10000 < rate;
  }

  /** Whether a chance in percent comes true; the draw is a whole number, so that 0 still wins once in 200. */
  isPercent(percent: number): boolean {
    return Math.round(100 * this.next()) <= percent;
  }

  /** A whole number from 0 up to, not including, `count`. */
  below(count: number): number {
    return Math.floor(this.next() * count);
  }

  /** So many different ones, in the order drawn; all of them in their own order when there are no more. */
  some<T>(from: readonly T[], count: number): T[] {
    const left = [...from];
    if (count >= left.length) return left;
    return Array.from({ length: Math.max(0, count) }, () => left.splice(this.below(left.length), 1)[0]);
  }
}
