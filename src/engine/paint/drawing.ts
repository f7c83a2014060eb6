/*
 * Turns recorded drawing steps into coloured triangles. `styledPathsOf` first splits the steps
 * wherever the fill or line style changes. `setDrawing` then replays each path through `trace`
 * into a PixiJS path and appends the triangles of its shapes to lists that the whole mesh shares.
 * `trace` also accepts a 2D canvas context, so the same paths can be drawn without a mesh.
 */
import {
  buildLine,
  type CrossPlatformCanvasRenderingContext2D as CanvasContext,
  GraphicsPath,
  shapeBuilders,
} from 'pixi.js';
import type { DrawStep } from '../graphics';
import type { Mesh } from './mesh';

/** Style of a fill or a line. */
export interface Style {
  color: number;
  alpha: number;
  /** Line width. Only for lines. */
  thickness: number;
}
/** A path with the fill and line style that were active when it was drawn. */
export interface StyledPath {
  path: DrawStep[];
  fill: Style | null;
  line: Style | null;
}

/** Minimum line width. Thinner lines would be drawn with gaps. */
const MIN_LINE_WIDTH = 1;

/** Combines drawing commands into paths, each with its fill and line style. */
export function styledPathsOf(steps: readonly DrawStep[]): StyledPath[] {
  const paths: StyledPath[] = [];
  let fill: Style | null = null;
  let line: Style | null = null;
  let path: DrawStep[] = [];
  let position = { x: 0, y: 0 };
  const flush = () => {
    if (path.length && (fill || line)) paths.push({ path, fill, line });
    // A new array is needed because the stored path keeps the old one.
    path = [];
  };
  for (const s of steps) {
    switch (s.op) {
      case 'fill':
        flush();
        fill = { color: s.color, alpha: s.alpha, thickness: 0 };
        break;
      case 'endFill':
        flush();
        fill = null;
        break;
      case 'line':
        flush();
        // A thickness of 0 or less turns the line off, while 0.25 becomes 1.
        line = s.thickness > 0 ? { ...s, thickness: Math.max(s.thickness, MIN_LINE_WIDTH) } : null;
        break;
      case 'rect':
      case 'circle':
        path.push(s);
        break;
      default:
        // A style change ends the path but not the pen position. After a line to (50, 10) and a
        // new fill, a line to (50, 40) therefore starts with a move to (50, 10).
        if (s.op !== 'move' && !path.length) path.push({ op: 'move', ...position });
        path.push(s);
        position = { x: s.x, y: s.y };
    }
  }
  flush();
  return paths;
}

/** Converts a drawing into triangles. */
export function setDrawing(mesh: Mesh, paths: readonly StyledPath[]): void {
  const vertices: number[] = [];
  const indices: number[] = [];
  const colors: number[] = [];
  const addColors = ({ color, alpha }: Style) => {
    const abgr = toAbgr(color, alpha);
    // Colours only the vertices added since the last call, so it must run directly after each fill
    // or line is built.
    while (colors.length < vertices.length / 2) colors.push(abgr);
  };
  for (const { path, fill, line } of paths) {
    const outline = new GraphicsPath();
    trace(path, outline);
    for (const { shape } of outline.shapePath.shapePrimitives) {
      const builder = shapeBuilders[shape.type];
      const points: number[] = [];
      if (!builder.build(shape, points)) continue;
      if (fill) {
        builder.triangulate(points, vertices, 2, vertices.length / 2, indices, indices.length);
        addColors(fill);
      }
      // The line comes after the fill in the index list, so it is drawn on top.
      if (line) {
        // Shapes without a `closePath` property, such as rectangles and circles, count as closed.
        const closed = !('closePath' in shape) || !!shape.closePath;
        const lineStyle = {
          width: line.thickness,
          alignment: 0.5,
          cap: 'butt',
          join: 'miter',
          miterLimit: 10,
        } as const;
        buildLine(points, lineStyle, false, closed, vertices, indices);
        addColors(line);
      }
    }
  }
  mesh.setTriangles(vertices, indices, colors);
}

/** Draws a path to a 2D canvas context or to a PixiJS path. */
export function trace(path: readonly DrawStep[], to: CanvasContext | GraphicsPath): void {
  for (const s of path) {
    switch (s.op) {
      case 'rect':
        if (s.radius > 0) to.roundRect(s.x, s.y, s.width, s.height, s.radius);
        else to.rect(s.x, s.y, s.width, s.height);
        break;
      case 'circle':
        if (to instanceof GraphicsPath) to.circle(s.x, s.y, s.radius);
        else {
          // Without this move, the canvas would join the previous point to the start of the arc.
          to.moveTo(s.x + s.radius, s.y);
          to.arc(s.x, s.y, s.radius, 0, Math.PI * 2);
        }
        break;
      case 'move':
        to.moveTo(s.x, s.y);
        break;
      case 'to':
        to.lineTo(s.x, s.y);
        break;
      case 'curve':
        to.quadraticCurveTo(s.cx, s.cy, s.x, s.y);
        break;
      case 'cubic':
        to.bezierCurveTo(s.ax, s.ay, s.bx, s.by, s.x, s.y);
    }
  }
}

function toAbgr(color: number, alpha: number): number {
  const bgr = ((color & 0xff) << 16) | (color & 0xff00) | (color >> 16);
  // Adding avoids `<< 24`, which gives negative numbers from alpha 128 up, and `setTriangles`
  // would take those for transparent. Colour 0xff8000 with alpha 0.5 gives 0x800080ff.
  return bgr + Math.round(Math.min(Math.max(alpha, 0), 1) * 255) * 0x1000000;
}
