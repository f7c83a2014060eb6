/*
 * Pins down the edge cases of the list and number helpers: input that is not a number, missing
 * sort flags, bounds that are included or excluded, and rounding. Most tests call the static
 * methods directly. The random test replaces `Math.random`, and the curve test first installs an
 * object pool in `Manager_T`.
 */
import { expect, test, vi } from 'vitest';
import { Point } from '../../engine';
import { Manager_T } from '../Manager_T';
import { ObjectPoolManager_T } from '../ObjectPoolManager_T';
import { ArrayUtil_T } from './ArrayUtil_T';
import { MathUtil_T } from './MathUtil_T';

test('numbers are parsed from a text and rounded', () => {
  expect(ArrayUtil_T.f_parseStringToArray('{10, 20, 30}')).toEqual([10, 20, 30]);
  // The empty part and "x" become 0 instead of being dropped, so positions in the result still
  // match those in the text.
  expect(ArrayUtil_T.f_parseStringToArray('1||x|2.6', '|')).toEqual([1, 0, 0, 3]);
  // This number does not fit in 32 bits, so rounding with bit operations would corrupt it.
  expect(MathUtil_T.f_round('123456789012345')).toBe(123456789012345);
});

test('a list can be sorted by several fields, each in ascending (0) or descending (1) order', () => {
  const rows = [
    { id: 2, level: 1 },
    { id: 3, level: 5 },
    { id: 1, level: 5 },
  ];
  const ids = () => rows.map((r) => r.id);
  // The only flag applies to `level`. `id` has none and is sorted in ascending order, so the two
  // rows of level 5 come first, as 1 and 3.
  expect(ArrayUtil_T.f_sortOn(rows, ['level', 'id'], [1])).toBe(rows);
  expect(ids()).toEqual([1, 3, 2]);
  // The third flag has no matching field and is ignored.
  ArrayUtil_T.f_sortOn(rows, ['level', 'id'], [0, 1, 1]);
  expect(ids()).toEqual([2, 3, 1]);
  expect(ArrayUtil_T.f_sortOn(null, [])).toBeNull();
});

test('f_sortOn keeps the order of two entries if a compared value is not a number', () => {
  const rows = [
    { level: 'high', id: 2 },
    { level: 1, id: 1 },
  ];
  // "high" makes the difference NaN, which ends the comparison before `id` is reached. Otherwise
  // the row with id 1 would come first.
  ArrayUtil_T.f_sortOn(rows, ['level', 'id']);
  expect(rows[0].id).toBe(2);
});

test('f_deleteObject removes the first occurrence of a value', () => {
  const list = [1, 2, 1];
  expect(ArrayUtil_T.f_deleteObject(list, 1)).toBe(true);
  expect(ArrayUtil_T.f_deleteObject(list, 3)).toBe(false);
  expect(list).toEqual([2, 1]);
});

test('random numbers stay within their bounds', () => {
  const random = vi.spyOn(Math, 'random');
  random.mockReturnValue(0);
  expect(MathUtil_T.f_getRandomBetween(1, 4)).toBe(1);
  expect(MathUtil_T.f_isHit(1)).toBe(true);
  expect(MathUtil_T.f_isHit(0)).toBe(false);
  random.mockReturnValue(0.9999);
  // The upper bound is excluded: even the highest random values give 3, not 4.
  expect(MathUtil_T.f_getRandomBetween(1, 4)).toBe(3);
  // The argument is a chance out of 10000, so 10000 hits even here, and 0 misses even with the
  // lowest random value.
  expect(MathUtil_T.f_isHit(10000)).toBe(true);
  expect(MathUtil_T.f_isHit(9999)).toBe(false);
  random.mockRestore();
});

test('a number is rounded to the given number of decimals', () => {
  expect([MathUtil_T.f_fixNumber(33.3333, 2), MathUtil_T.f_fixNumber(50, 2)]).toEqual([33.33, 50]);
});

test('f_clamb and f_isBetween include both bounds of the range', () => {
  expect([-1, 5, 11].map((v) => MathUtil_T.f_clamb(0, 10, v))).toEqual([0, 5, 10]);
  expect([-1, 0, 10, 11].map((v) => MathUtil_T.f_isBetween(0, 10, v))).toEqual([false, true, true, false]);
});

test('a curve begins and ends at its outer control points', () => {
  Manager_T.$_pool = new ObjectPoolManager_T();
  const points = [0, 10, 20, 30, 40].map((x) => new Point(x, x === 20 ? 8 : 0));
  const at = (t: number) => {
    const [a, b, c, d, e] = points;
    // Copies the coordinates, so the three results stay separate even if the same point object is
    // returned again.
    return { ...MathUtil_T.f_calBezierPos4(t, a, b, c, d, e) };
  };
  // The five points have the weights 1, 4, 6, 4 and 1 sixteenths at t = 0.5, so y is 8 * 6 / 16 =
  // 3. The curve does not pass through its middle control point.
  expect([at(0), at(0.5), at(1)]).toEqual([
    { x: 0, y: 0 },
    { x: 20, y: 3 },
    { x: 40, y: 0 },
  ]);
});
