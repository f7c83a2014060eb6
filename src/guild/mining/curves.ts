export interface Spot {
  x: number;
  y: number;
}
/** A cubic Bézier curve: start, two control points, end. */
export type Segment = readonly Spot[];

/** Parses curves: "x,y|x,y|x,y|x,y", joined by "+". */
export const f_readBezierPos = (text: string): Segment[] =>
  text.split('+').flatMap((segment) => {
    const spots = segment.split('|').map((spot) => spot.split(',').map(Number));
    return segment ? [spots.map(([x, y]) => ({ x, y }))] : [];
  });
export const f_reverseBezierPos = (curve: readonly Segment[]): Segment[] =>
  curve.map((segment) => segment.toReversed()).reverse();
export const f_reverseLen = (lengths: readonly number[] = []): number[] => lengths.toReversed();

/** Point on a cubic Bézier curve. `t` is 0 to 1. */
export function spotOn([a, b, c, d]: Segment, t: number): Spot {
  const u = 1 - t;
  const on = (axis: 'x' | 'y') =>
    u ** 3 * a[axis] + 3 * t * u ** 2 * b[axis] + 3 * t ** 2 * u * c[axis] + t ** 3 * d[axis];
  return { x: on('x'), y: on('y') };
}
