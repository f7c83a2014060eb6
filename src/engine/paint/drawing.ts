import { buildLine, GraphicsPath, shapeBuilders } from 'pixi.js';
import type { DrawStep } from '../graphics';
import type { Mesh } from './mesh';

export interface Ink {
  color: number;
  alpha: number;
  /** Of a line. */
  thickness: number;
}
/** A path with the fill and the line that were in force when it was drawn. */
export interface Stroke {
  path: DrawStep[];
  fill: Ink | null;
  line: Ink | null;
}

/** Thinner lines would show in places only. */
const THINNEST = 1;

/** Sorts the recorded steps into paths, each with one fill and one line. */
export function strokesOf(steps: readonly DrawStep[]): Stroke[] {
  const strokes: Stroke[] = [];
  let fill: Ink | null = null;
  let line: Ink | null = null;
  let path: DrawStep[] = [];
  let pen = { x: 0, y: 0 };
  const flush = () => {
    if (path.length && (fill || line)) strokes.push({ path, fill, line });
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
        line = s.thickness > 0 ? { ...s, thickness: Math.max(s.thickness, THINNEST) } : null;
        break;
      case 'rect':
      case 'circle':
        path.push(s);
        break;
      default:
        if (s.op !== 'move' && !path.length) path.push({ op: 'move', ...pen });
        path.push(s);
        pen = { x: s.x, y: s.y };
    }
  }
  flush();
  return strokes;
}

/** Cuts a drawing into triangles. */
export function setDrawing(mesh: Mesh, strokes: readonly Stroke[]): void {
  const vertices: number[] = [];
  const indices: number[] = [];
  const colors: number[] = [];
  const paint = ({ color, alpha }: Ink) => {
    const ink = toAbgr(color, alpha);
    while (colors.length < vertices.length / 2) colors.push(ink);
  };
  for (const { path, fill, line } of strokes) {
    for (const { shape } of outline(path).shapePath.shapePrimitives) {
      const builder = shapeBuilders[shape.type];
      const points: number[] = [];
      if (!builder.build(shape, points)) continue;
      if (fill) {
        builder.triangulate(points, vertices, 2, vertices.length / 2, indices, indices.length);
        paint(fill);
      }
      if (line) {
        const closed = !('closePath' in shape) || !!shape.closePath;
        const style = { width: line.thickness, alignment: 0.5, cap: 'butt', join: 'miter', miterLimit: 10 } as const;
        buildLine(points, style, false, closed, vertices, indices);
        paint(line);
      }
    }
  }
  mesh.setTriangles(vertices, indices, colors);
}

function outline(path: readonly DrawStep[]): GraphicsPath {
  const out = new GraphicsPath();
  for (const s of path) {
    switch (s.op) {
      case 'rect':
        if (s.radius > 0) out.roundRect(s.x, s.y, s.width, s.height, s.radius);
        else out.rect(s.x, s.y, s.width, s.height);
        break;
      case 'circle':
        out.circle(s.x, s.y, s.radius);
        break;
      case 'move':
        out.moveTo(s.x, s.y);
        break;
      case 'to':
        out.lineTo(s.x, s.y);
        break;
      case 'curve':
        out.quadraticCurveTo(s.cx, s.cy, s.x, s.y);
        break;
      case 'cubic':
        out.bezierCurveTo(s.ax, s.ay, s.bx, s.by, s.x, s.y);
    }
  }
  return out;
}

function toAbgr(color: number, alpha: number): number {
  const bgr = ((color & 0xff) << 16) | (color & 0xff00) | (color >> 16);
  return bgr + Math.round(Math.min(Math.max(alpha, 0), 1) * 255) * 0x1000000;
}
