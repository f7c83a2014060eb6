import type { Point, PointLike } from '../../engine';
import { Manager_T } from '../Manager_T';

export class MathUtil_T {
  /** Player ids are higher than this number, because they contain the id of a server. Monster ids are lower. */
  static readonly $_MAX_INT = 2147483647;

  /**
   * Rounds to the nearest integer. Returns 0 for values that are not numbers, so that empty list entries count as 0.
   */
  static f_round(value: number | string): number {
    return Math.round(Number(value)) || 0;
  }

  /** Returns a random integer from `low` (inclusive) to `high` (exclusive). */
  static f_getRandomBetween(low: number, high: number): number {
    return low + Math.floor(Math.random() * (high - low));
  }

  /** Limits the value to the range from `min` to `max`. */
  static f_clamb(min: number, max: number, value: number): number {
    return Math.max(min, Math.min(max, value));
  }

  static f_isBetween(min: number, max: number, value: number): boolean {
    return value >= min && value <= max;
  }

  /** Returns true with a probability of `rate` per 10,000. */
  static f_isHit(rate: number): boolean {
    return Math.random() * 10000 < rate;
  }

  /** Rounds to a number of decimals. */
  static f_fixNumber(value: number, decimals = 2): number {
    return Number(value.toFixed(decimals));
  }

  /**
   * Returns the point at `t` (0 to 1) on the Bézier curve with five control points. The caller returns the point to the
   * pool.
   */
  static f_calBezierPos4(t: number, p0: PointLike, p1: PointLike, p2: PointLike, p3: PointLike, p4: PointLike): Point {
    const u = 1 - t;
    const w0 = u ** 4;
    const w1 = 4 * u ** 3 * t;
    const w2 = 6 * u ** 2 * t ** 2;
    const w3 = 4 * u * t ** 3;
    const w4 = t ** 4;
    return Manager_T.$_pool.f_createPoint(
      w0 * p0.x + w1 * p1.x + w2 * p2.x + w3 * p3.x + w4 * p4.x,
      w0 * p0.y + w1 * p1.y + w2 * p2.y + w3 * p3.y + w4 * p4.y,
    );
  }
}
