import type { StarPlateCVO } from './tables';

/** A star on one of the four plates of the astrolabe. The stars of a plate form a tree. */
export interface StarPlatePoint {
  readonly id: number;
  readonly cvo: StarPlateCVO;
  /** Depth in the tree, 0 for a star that requires no other. */
  row: number;
  $_leftId?: number;
  $_rightId?: number;
}

function addChild(parent: StarPlatePoint, child: number): void {
  if (parent.$_leftId) parent.$_rightId = child;
  else parent.$_leftId = child;
}
function swapChildren(point: StarPlatePoint): void {
  [point.$_leftId, point.$_rightId] = [point.$_rightId, point.$_leftId];
}

/**
 * Connects the stars of each plate to a tree. `firstLevels` has the first level of each star, which lists the stars
 * that it requires. Required stars must come before the stars that require them.
 */
export function joinPoints(firstLevels: Iterable<StarPlateCVO>): Map<number, StarPlatePoint> {
  const points = new Map<number, StarPlatePoint>();
  for (const cvo of firstLevels) {
    const [left, right] = [0, 1].map((i) => points.get(cvo.$_preCond[i]?.[0]));
    const { id } = cvo;
    if (left) addChild(left, id);
    if (right) addChild(right, id);
    // A star with two parents is placed between them.
    if (left && right) {
      if (left.$_leftId === right.$_leftId) swapChildren(left);
      else if (left.$_rightId === right.$_rightId) swapChildren(right);
    }
    points.set(id, { id, cvo, row: left ? left.row + 1 : 0 });
  }
  return points;
}

/** Returns the stars of a plate in rows, from the root down. Stars in a row have the same order as their parents. */
export function rowsOf(points: ReadonlyMap<number, StarPlatePoint>, plate: number): StarPlatePoint[][] {
  const roots = [...points.values()].filter(({ cvo, row }) => cvo.$_type === plate && !row);
  const rows: StarPlatePoint[][] = [];
  for (let next = roots.sort((a, b) => a.id - b.id); next.length; ) {
    rows.push(next);
    const below = next.flatMap(({ $_leftId, $_rightId }) => [points.get($_leftId ?? 0), points.get($_rightId ?? 0)]);
    // A star can also require one of another plate.
    const isNext = (point?: StarPlatePoint) => point?.row === rows.length && point.cvo.$_type === plate;
    next = [...new Set(below)].filter(isNext) as StarPlatePoint[];
  }
  return rows;
}
