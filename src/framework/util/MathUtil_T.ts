import type { Point, PointLike } from '../../engine';
import { Manager_T } from '../Manager_T';

export class MathUtil_T {
  /** Ids up to here belong to what the server makes up (robots, monsters); real role ids lie above. */
  static readonly $_MAX_INT = 2147483647;

  /** The nearest whole number; 0 for anything that is not a number, so that an empty part of a list counts as 0. */
  static f_round(value: number | string): number {
    return Math.round(Number(value)) || 0;
  }

  /** A random whole number from `low` up to, not including, `high`. */
  static f_getRandomBetween(low: number, high: number): number {
    return low + Math.floor(Math.random() * (high - low));
  }

  static f_clamb(min: number, max: number, value: number): number {
    return Math.max(min, Math.min(max, value));
  }

  static f_isBetween(min: number, max: number, value: number): boolean {
    return value >= min && value <= max;
  }

  /** Whether a chance of `rate` in 10000 comes true. */
  static f_isHit(rate: number): boolean {
    return Math.random() * 10000 < rate;
  }

  /** Rounded to so many decimals; shown without trailing zeros. */
  static f_fixNumber(value: number, decimals = 2): number {
    return Number(value.toFixed(decimals));
  }

  /** The place at `t` (0 to 1) on the Bézier curve through five control points; the caller gives the point back. */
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
