/*
 * Stores a vector as x and y and derives its length and angle from them on each access. Setting
 * either one recomputes both components. `f_zero`, `f_normalize` and `f_reverse` change the vector
 * and return it, whereas `f_add`, `f_subtract`, `f_multiply` and `f_divide` return a new one, so a
 * chain can mix both kinds.
 */
import type { PointLike } from '../../engine';

/** Two-dimensional vector. Angles are in radians, clockwise on the screen from the x axis. */
export class Vector2D_T {
  constructor(
    private _x = 0,
    private _y = 0,
  ) {}

  get x(): number {
    return this._x;
  }
  set x(v: number) {
    this._x = v;
  }
  get y(): number {
    return this._y;
  }
  set y(v: number) {
    this._y = v;
  }

  f_clone(): Vector2D_T {
    return new Vector2D_T(this._x, this._y);
  }
  f_zero(): this {
    this._x = 0;
    this._y = 0;
    return this;
  }
  f_isZero(): boolean {
    return this._x === 0 && this._y === 0;
  }

  get f_length(): number {
    return Math.sqrt(this.f_lengthSQ);
  }
  /** Changes the length and keeps the angle. */
  set f_length(v: number) {
    // The angle is read before the components are overwritten. A negative length turns the vector
    // round.
    this.setAngleAndLength(this.f_angle, v);
  }
  /**
   * Saves the square root, which is enough for comparing lengths.
   */
  get f_lengthSQ(): number {
    return this._x * this._x + this._y * this._y;
  }
  get f_angle(): number {
    return Math.atan2(this._y, this._x);
  }
  /** Changes the angle and keeps the length. */
  set f_angle(v: number) {
    this.setAngleAndLength(v, this.f_length);
  }
  private setAngleAndLength(angle: number, length: number): void {
    this._x = Math.cos(angle) * length;
    this._y = Math.sin(angle) * length;
  }

  /** Sets the length to 1. A zero vector becomes (1, 0). */
  f_normalize(): this {
    const length = this.f_length;
    // Dividing by this length would make both components NaN.
    if (length === 0) {
      this._x = 1;
      return this;
    }
    this._x /= length;
    this._y /= length;
    return this;
  }
  /**
   * Compares exactly, so a length that rounding leaves just beside 1 does not count.
   */
  f_isNormalized(): boolean {
    return this.f_length === 1;
  }
  f_reverse(): this {
    this._x = -this._x;
    this._y = -this._y;
    return this;
  }

  f_dist(to: PointLike): number {
    return Math.sqrt(this.f_distSQ(to));
  }
  /**
   * Measures the difference vector, a new object, so neither point changes.
   */
  f_distSQ(to: PointLike): number {
    return this.f_subtract(to).f_lengthSQ;
  }
  f_add(v: PointLike): Vector2D_T {
    return new Vector2D_T(this._x + v.x, this._y + v.y);
  }
  f_subtract(v: PointLike): Vector2D_T {
    return new Vector2D_T(this._x - v.x, this._y - v.y);
  }
  f_multiply(by: number): Vector2D_T {
    return new Vector2D_T(this._x * by, this._y * by);
  }
  /**
   * A divisor of 0 gives infinite or NaN components instead of an error.
   */
  f_divide(by: number): Vector2D_T {
    return new Vector2D_T(this._x / by, this._y / by);
  }
  f_equals(v: PointLike): boolean {
    return this._x === v.x && this._y === v.y;
  }
  f_toString(): string {
    return `[Vector2D (x:${this._x}, y:${this._y})]`;
  }
}
