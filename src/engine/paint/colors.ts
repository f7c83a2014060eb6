import { ColorMatrixFilter, type Container, type Effect } from 'pixi.js';
import type { ColorMatrix } from '../color';
import { GreyEffect } from './Leaf';

/**
 * How the colour filters of an object are drawn. A PixiJS filter first draws the object into a texture, which is too
 * slow for a list of thirty locked icons. So the two common cases do without it: a tint multiplies the colours of the
 * vertices, and the shader draws locked items in grey.
 */
export type Coloring =
  | { kind: 'none' }
  | { kind: 'tint'; color: number }
  | { kind: 'grey' }
  | { kind: 'filter'; matrices: readonly ColorMatrix[] };

const NONE: Coloring = { kind: 'none' };
const GREY: Coloring = { kind: 'grey' };
const GREY_ROW = [0.3, 0.6, 0, 0, 0];
const ALPHA_ROW = [0, 0, 0, 1, 0];

function coloringOf(filters: readonly ColorMatrix[] | null): Coloring {
  if (!filters) return NONE;
  if (filters.length > 1) return { kind: 'filter', matrices: filters };
  const m = filters[0].matrix;
  if (ALPHA_ROW.every((v, i) => m[15 + i] === v)) {
    const factors = [m[0], m[6], m[12]];
    if (m.every((v, i) => i >= 15 || i % 6 === 0 || v === 0) && factors.every((f) => f >= 0 && f <= 1)) {
      const [r, g, b] = factors.map((f) => Math.round(f * 255));
      return { kind: 'tint', color: (r << 16) | (g << 8) | b };
    }
    if (m.every((v, i) => i >= 15 || v === GREY_ROW[i % 5])) return GREY;
  }
  return { kind: 'filter', matrices: filters };
}

/** Applies the colour filters to the object and its descendants. */
export function applyFilters(node: Container, filters: readonly ColorMatrix[] | null): void {
  const coloring = coloringOf(filters);
  node.tint = coloring.kind === 'tint' ? coloring.color : 0xffffff;
  const grey = node.effects?.find((e: Effect) => e instanceof GreyEffect);
  if (coloring.kind !== 'grey') {
    if (grey) node.removeEffect(grey);
  } else if (!grey) node.addEffect(new GreyEffect());
  if (coloring.kind === 'filter') node.filters = coloring.matrices.map(toFilter);
  else if (node.filters?.length) node.filters = null;
}

function toFilter({ matrix }: ColorMatrix): ColorMatrixFilter {
  const filter = new ColorMatrixFilter();
  filter.matrix = matrix.map((v, i) => (i % 5 === 4 ? v / 255 : v)) as typeof filter.matrix;
  return filter;
}
