import { COLUMNS, ROWS } from '../MaoXianConst';

/** A cell that the search has found. */
export interface MaoXianPos {
  /** Column and row. */
  X: number;
  Y: number;
  /** Steps from the start, estimated steps to the target, and their sum. */
  G: number;
  H: number;
  F: number;
  /** Previous cell of the path. */
  point: MaoXianPos | null;
}
const DIRECTIONS = [
  [-1, 0],
  [1, 0],
  [0, -1],
  [0, 1],
] as const;

/**
 * Finds a short path over free cells with the A* algorithm. Returns the cells from the start to the target, both
 * included, or undefined if there is no path.
 */
export function findPath(
  isFree: (x: number, y: number) => boolean,
  [fromX, fromY]: readonly [number, number],
  [toX, toY]: readonly [number, number],
): MaoXianPos[] | undefined {
  const start: MaoXianPos = { X: fromX, Y: fromY, F: 0, G: 0, H: 0, point: null };
  const known = new Map([[fromX + COLUMNS * fromY, start]]);
  const closed = new Set([start]);
  const open: MaoXianPos[] = [];

  for (let at: MaoXianPos | undefined = start; at; ) {
    for (const [dx, dy] of DIRECTIONS) {
      const X = at.X + dx;
      const Y = at.Y + dy;
      if (X < 0 || Y < 0 || X >= COLUMNS || Y >= ROWS || !isFree(X, Y)) continue;
      const key = X + COLUMNS * Y;
      const next: MaoXianPos = known.get(key) ?? { X, Y, F: 0, G: 0, H: 0, point: null };
      if (closed.has(next)) continue;
      const G = at.G + 1;
      const H = Math.abs(X - toX) + Math.abs(Y - toY);
      Object.assign(next, { G, H, F: G + H, point: at });
      if (X === toX && Y === toY) return pathTo(next);
      if (!known.has(key)) open.push(next);
      known.set(key, next);
    }
    // Among equally good cells, take the one that was found first.
    at = open.reduce<MaoXianPos | undefined>((best, cell) => (best && best.F <= cell.F ? best : cell), undefined);
    if (at) {
      open.splice(open.indexOf(at), 1);
      closed.add(at);
    }
  }
  return undefined;
}
function pathTo(end: MaoXianPos): MaoXianPos[] {
  const path: MaoXianPos[] = [];
  for (let at: MaoXianPos | null = end; at; at = at.point) path.unshift(at);
  return path;
}
