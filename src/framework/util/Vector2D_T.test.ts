/*
 * Checks the geometry helpers of `PointUtil_T` and the arithmetic of `Vector2D_T`. Components
 * computed with sine and cosine are compared with `closeTo` where rounding can occur.
 */
import { expect, test } from 'vitest';
import { Point } from '../../engine';
import { PointUtil_T } from './PointUtil_T';
import { Vector2D_T } from './Vector2D_T';

test('an angle of 90 degrees points down on the screen', () => {
  expect([PointUtil_T.f_getAngle(0, 0, 0, 10), PointUtil_T.f_getAngle(0, 0, -10, 0)]).toEqual([90, 180]);
});

test('a point on the edge of a rectangle is inside', () => {
  const [a, b] = [new Point(10, 10), new Point(0, 0)];
  expect(
    [
      [10, 5],
      [11, 5],
      [0.3, -1],
    ].map(([x, y]) => PointUtil_T.f_inRect2(a, b, x, y)),
  ).toEqual([true, false, false]);
});

test('a list of points is parsed from a text', () => {
  expect(PointUtil_T.f_getPoints('1,2|12.7,3')).toEqual([new Point(1, 2), new Point(12, 3)]);
});

test('a vector keeps its angle when its length changes', () => {
  const v = new Vector2D_T(3, 4);
  v.f_length = 10;
  expect([v.x, v.y]).toEqual([expect.closeTo(6), expect.closeTo(8)]);
  v.f_angle = 0;
  expect([v.x, v.y]).toEqual([10, 0]);
  // A zero vector has the angle 0, so its new length lies along the x axis.
  v.f_zero().f_length = 7;
  expect([v.x, v.y]).toEqual([7, 0]);
});

test('adds, subtracts and scales vectors', () => {
  const v = new Vector2D_T(3, 4);
  expect(v.f_dist(new Point(0, 0))).toBe(5);
  // (3, 4) becomes (6, 8), (5, 7) and then (10, 14), while `v` itself stays (3, 4).
  expect(v.f_add(v).f_subtract({ x: 1, y: 1 }).f_multiply(2).f_toString()).toBe('[Vector2D (x:10, y:14)]');
  expect(v.f_clone().f_normalize().f_equals({ x: 0.6, y: 0.8 })).toBe(true);
  expect(new Vector2D_T().f_normalize().f_isNormalized()).toBe(true);
  expect(v.f_equals({ x: 3, y: 4 })).toBe(true);
});
