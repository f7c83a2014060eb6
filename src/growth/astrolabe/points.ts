import type { StarPlateCVO } from './tables';

/** A point in the tree of its plate. */
export interface StarPlatePoint {
  readonly id: number;
  readonly cvo: StarPlateCVO;
  /** How deep it stands: those that need no other have 0. */
  row: number;
  $_leftId?: number;
  $_rightId?: number;
}

function adopt(parent: StarPlatePoint, child: number): void {
  if (parent.$_leftId) parent.$_rightId = child;
  else parent.$_leftId = child;
}
function swap(point: StarPlatePoint): void {
  [point.$_leftId, point.$_rightId] = [point.$_rightId, point.$_leftId];
}

/** Joins points to trees, from their first levels. Whoever is needed stands before those that need it. */
export function joinPoints(firsts: Iterable<StarPlateCVO>): Map<number, StarPlatePoint> {
  const points = new Map<number, StarPlatePoint>();
  for (const cvo of firsts) {
    const [left, right] = [0, 1].map((i) => points.get(cvo.$_preCond[i]?.[0]));
    const { id } = cvo;
    if (left) adopt(left, id);
    if (right) adopt(right, id);
    // One with two parents stands between them.
    if (left && right) {
      if (left.$_leftId === right.$_leftId) swap(left);
      else if (left.$_rightId === right.$_rightId) swap(right);
    }
    points.set(id, { id, cvo, row: left ? left.row + 1 : 0 });
  }
  return points;
}

/** The rows of a tree from its root on, each in the order of the one above. */
export function rowsOf(points: ReadonlyMap<number, StarPlatePoint>, plate: number): StarPlatePoint[][] {
  const roots = [...points.values()].filter(({ cvo, row }) => cvo.$_type === plate && !row);
  const rows: StarPlatePoint[][] = [];
  for (let next = roots.sort((a, b) => a.id - b.id); next.length; ) {
    rows.push(next);
    const below = next.flatMap(({ $_leftId, $_rightId }) => [points.get($_leftId ?? 0), points.get($_rightId ?? 0)]);
    next = [...new Set(below)].filter((point) => point?.row === rows.length) as StarPlatePoint[];
  }
  return rows;
}
