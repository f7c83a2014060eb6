/** A position on the map. It is not called "point", because in this feature a point is a mine or the base. */
export interface Spot {
  x: number;
  y: number;
}
/** A cubic Bézier curve: start, two control points, end. */
export type Curve = readonly Spot[];

/** Parses curves from the table. Each is written as "x,y|x,y|x,y|x,y", and they are joined by "+". */
export const f_readBezierPos = (text: string): Curve[] =>
  text.split('+').flatMap((curve) => {
    const spots = curve.split('|').map((spot) => spot.split(',').map(Number));
    return curve ? [spots.map(([x, y]) => ({ x, y }))] : [];
  });
/** Returns the curves for the opposite direction. */
export const f_reverseBezierPos = (curves: readonly Curve[]): Curve[] =>
  curves.map((curve) => curve.toReversed()).reverse();
export const f_reverseLen = (lengths: readonly number[] = []): number[] => lengths.toReversed();

/** Returns a position on a curve. `t` is 0 at the start and 1 at the end. */
export function spotOn([a, b, c, d]: Curve, t: number): Spot {
  const u = 1 - t;
  const coordinate = (axis: 'x' | 'y') =>
    u ** 3 * a[axis] + 3 * t * u ** 2 * b[axis] + 3 * t ** 2 * u * c[axis] + t ** 3 * d[axis];
  return { x: coordinate('x'), y: coordinate('y') };
}
