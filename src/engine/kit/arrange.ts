import type { DisplayObject } from '../display';
import { Matrix, type Rect } from '../geometry';
import type { Axis, Extent, Placed, Span } from './layout';

/**
 * Layouts of components and groups. A layout measures the area that each child covers, considering its rotation and
 * scale, and then moves the child so that this area lies in the right place. It sets a position or size only if the
 * calculated value has changed. So a child that code has moved stays there until the layout calculates a new position.
 */

const AXES = ['x', 'y'] as const;
const SIZE = { x: 'width', y: 'height' } as const;
const SCALE = { x: 'scaleX', y: 'scaleY' } as const;

function canHaveConstraints(o: DisplayObject): o is Placed {
  return 'place' in o;
}

/** Measures the area that an object covers, relative to the object's position. The axes are those of the parent. */
function extent(o: DisplayObject, r = o.scrollRect ?? o.bounds()): Extent {
  const { a, b, c, d, tx, ty } = o.matrix(new Matrix());
  return { x: extentAlongAxis(r, a, c, tx - o.x), y: extentAlongAxis(r, b, d, ty - o.y) };
}
/**
 * Returns the extent of a rectangle along one axis of the parent. On this axis, a point (x, y) of the rectangle has the
 * coordinate factorX * x + factorY * y + origin.
 */
function extentAlongAxis(
  { x, y, width, height }: Rect,
  factorX: number,
  factorY: number,
  origin: number,
): Extent[Axis] {
  const w = factorX * width;
  const h = factorY * height;
  return {
    low: origin + factorX * x + factorY * y + Math.min(0, w) + Math.min(0, h),
    length: Math.abs(w) + Math.abs(h),
  };
}

/**
 * Like `extent`, but returns the previous result unless the size of the object has changed. So an animation that
 * rotates or scales a part does not move its neighbours.
 */
function extentAtLayout(o: Placed): Extent {
  const { place } = o;
  const r = o.scrollRect ?? o.bounds();
  if (!place.extent || place.width !== r.width || place.height !== r.height) {
    place.extent = extent(o, r);
    place.width = r.width;
    place.height = r.height;
  }
  return place.extent;
}

/** Moves the object so that its left or top edge is at `edge`, unless the last layout has already done so. */
function moveEdgeTo(o: Placed, axis: Axis, edge: number, e: Extent): void {
  const position = Math.round(edge - e[axis].low) || 0;
  const span = o.place[axis];
  if (span.position === position) return;
  span.position = position;
  o[axis] = position;
}

function hasConstraints({ near, far, middle }: Span): boolean {
  return near !== undefined || far !== undefined || middle !== undefined;
}

/** Sets the size of an object that has constraints on both sides. */
function stretch(o: Placed, axis: Axis, containerSize: number): void {
  const span = o.place[axis];
  if (span.near === undefined || span.far === undefined) return;
  const size = Math.max(0, containerSize - span.near - span.far) / (Math.abs(o[SCALE[axis]]) || 1);
  if (span.size === size) return;
  span.size = size;
  o[SIZE[axis]] = size;
}

/** Places the object within the container according to its constraints. */
function applyConstraints(o: Placed, axis: Axis, containerSize: number, e: Extent): void {
  const { near, far, middle } = o.place[axis];
  const free = containerSize - e[axis].length;
  if (near !== undefined) moveEdgeTo(o, axis, near, e);
  else if (far !== undefined) moveEdgeTo(o, axis, free - far, e);
  else if (middle !== undefined) moveEdgeTo(o, axis, free / 2 + middle, e);
}

/** Returns how large the container must be for an object with these constraints. Stretched objects need no space. */
function requiredSize({ near, far, middle }: Span, length: number): number {
  if (near !== undefined && far !== undefined) return 0;
  return length + (near ?? far ?? 2 * Math.abs(middle ?? 0));
}

export interface Layout {
  /** Calculates the size that the children of a container need. */
  measure(children: readonly DisplayObject[], out: Rect): Rect;
  /** Positions the children in a container of this size. */
  arrange(children: readonly DisplayObject[], width: number, height: number): void;
}

/** Places each part by its coordinates or constraints. */
export const absolute: Layout = {
  measure(children, out) {
    const size = { x: 0, y: 0 };
    for (const c of children) {
      if (!c.visible) continue;
      const e = extent(c);
      for (const axis of AXES) {
        const { low, length } = e[axis];
        const isConstrained = canHaveConstraints(c) && hasConstraints(c.place[axis]);
        size[axis] = Math.max(size[axis], isConstrained ? requiredSize(c.place[axis], length) : c[axis] + low + length);
      }
    }
    return out.setTo(0, 0, size.x, size.y);
  },
  arrange(children, width, height) {
    for (const c of children) {
      if (!canHaveConstraints(c) || !(hasConstraints(c.place.x) || hasConstraints(c.place.y))) continue;
      stretch(c, 'x', width);
      stretch(c, 'y', height);
      const e = extentAtLayout(c);
      applyConstraints(c, 'x', width, e);
      applyConstraints(c, 'y', height, e);
    }
  },
};

/** Position of the children in the free space of the container: 0 is left or top, 0.5 centred, 1 right or bottom. */
export type Alignment = Readonly<Record<Axis, number>>;

/** Returns the children that take part in the layout: those that are visible and can have constraints. */
function childrenToArrange(children: readonly DisplayObject[]): Placed[] {
  return children.filter((c): c is Placed => c.visible && canHaveConstraints(c));
}

/** Lines up the children along one axis. On the other axis, `alignment` applies to children without constraints. */
export function line(along: Axis, gap: number, alignment: Alignment): Layout {
  const across = along === 'x' ? 'y' : 'x';
  const total = (extents: Extent[]) =>
    extents.reduce((sum, e) => sum + e[along].length, 0) + gap * Math.max(0, extents.length - 1);
  return {
    measure(children, out) {
      const parts = childrenToArrange(children);
      const extents = parts.map(extentAtLayout);
      const size = { x: 0, y: 0 };
      size[along] = total(extents);
      size[across] = Math.max(0, ...parts.map((p, i) => requiredSize(p.place[across], extents[i][across].length)));
      return out.setTo(0, 0, size.x, size.y);
    },
    arrange(children, width, height) {
      const parts = childrenToArrange(children);
      const containerSize = { x: width, y: height };
      for (const p of parts) stretch(p, across, containerSize[across]);
      const extents = parts.map(extentAtLayout);
      let edge = Math.max(0, containerSize[along] - total(extents)) * alignment[along];
      parts.forEach((p, i) => {
        const e = extents[i];
        moveEdgeTo(p, along, edge, e);
        edge += e[along].length + gap;
        if (hasConstraints(p.place[across])) applyConstraints(p, across, containerSize[across], e);
        else moveEdgeTo(p, across, (containerSize[across] - e[across].length) * alignment[across], e);
      });
    },
  };
}

/**
 * Arranges the children in rows of equal cells. The cells are as wide as the widest child and as high as the highest.
 */
export function tile(columns: number, gap: number, rowGap: number, alignment: Alignment): Layout {
  const cells = (parts: Placed[]) => {
    const extents = parts.map(extentAtLayout);
    return {
      extents,
      width: Math.max(0, ...extents.map((e) => e.x.length)),
      height: Math.max(0, ...extents.map((e) => e.y.length)),
    };
  };
  return {
    measure(children, out) {
      const parts = childrenToArrange(children);
      if (!parts.length) return out.setTo(0, 0, 0, 0);
      const { width, height } = cells(parts);
      const rows = Math.ceil(parts.length / columns);
      const inRow = Math.min(parts.length, columns);
      return out.setTo(0, 0, inRow * (width + gap) - gap, rows * (height + rowGap) - rowGap);
    },
    arrange(children) {
      const parts = childrenToArrange(children);
      const { extents, width, height } = cells(parts);
      parts.forEach((p, i) => {
        const e = extents[i];
        moveEdgeTo(p, 'x', (i % columns) * (width + gap) + (width - e.x.length) * alignment.x, e);
        moveEdgeTo(p, 'y', Math.floor(i / columns) * (height + rowGap) + (height - e.y.length) * alignment.y, e);
      });
    },
  };
}
