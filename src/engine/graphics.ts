/*
 * Records vector drawings as lists of steps and keeps their bounding box up to date while
 * recording. Each drawing call goes through `add`, which stores the step, extends the box and
 * marks the owning display object as changed. `Shape` and `Sprite` take their size and touch area
 * from that box, so neither has to walk through the steps again.
 */
import { clampColor } from './color';
import { Container, Dirty, DisplayObject } from './display';
import { Bounds, Rect } from './geometry';

export type DrawStep =
  | { op: 'fill'; color: number; alpha: number }
  | { op: 'endFill' }
  | { op: 'line'; thickness: number; color: number; alpha: number }
  | { op: 'rect'; x: number; y: number; width: number; height: number; radius: number }
  | { op: 'circle'; x: number; y: number; radius: number }
  | { op: 'move'; x: number; y: number }
  | { op: 'to'; x: number; y: number }
  | { op: 'curve'; cx: number; cy: number; x: number; y: number }
  | { op: 'cubic'; ax: number; ay: number; bx: number; by: number; x: number; y: number };

/** Records drawing commands. Touches hit the whole bounding box of the drawing, even where it is transparent. */
export class Graphics {
  readonly steps: DrawStep[] = [];
  #bounds = new Bounds();

  constructor(private readonly owner: DisplayObject) {}

  /**
   * `points` holds x and y in turn. Fill and line steps pass none and leave the box alone, so the
   * thickness of a line does not count towards the size.
   */
  private add(step: DrawStep, ...points: number[]): this {
    this.steps.push(step);
    for (let i = 0; i < points.length; i += 2) this.#bounds.add(points[i], points[i + 1]);
    this.owner.mark(Dirty.CONTENT);
    return this;
  }
  clear(): this {
    this.steps.length = 0;
    // An empty box has left = Infinity and right = -Infinity, so the first point sets all four
    // sides.
    this.#bounds = new Bounds();
    this.owner.mark(Dirty.CONTENT);
    return this;
  }
  beginFill(color: number, alpha = 1): this {
    return this.add({ op: 'fill', color: clampColor(color), alpha });
  }
  endFill(): this {
    return this.add({ op: 'endFill' });
  }
  lineStyle(thickness = 0, color = 0, alpha = 1): this {
    return this.add({ op: 'line', thickness, color: clampColor(color), alpha });
  }
  drawRect(x: number, y: number, width: number, height: number, radius = 0): this {
    return this.add({ op: 'rect', x, y, width, height, radius }, x, y, x + width, y + height);
  }
  drawCircle(x: number, y: number, radius: number): this {
    return this.add({ op: 'circle', x, y, radius }, x - radius, y - radius, x + radius, y + radius);
  }
  moveTo(x: number, y: number): this {
    return this.add({ op: 'move', x, y }, x, y);
  }
  lineTo(x: number, y: number): this {
    return this.add({ op: 'to', x, y }, x, y);
  }
  /**
   * Control points count as well, so the box may be larger than the curve but never cuts it. From
   * (0, 0) through (50, 100) to (100, 0), the curve reaches only y = 50, but the box extends to
   * 100.
   */
  curveTo(cx: number, cy: number, x: number, y: number): this {
    return this.add({ op: 'curve', cx, cy, x, y }, cx, cy, x, y);
  }
  cubicCurveTo(ax: number, ay: number, bx: number, by: number, x: number, y: number): this {
    return this.add({ op: 'cubic', ax, ay, bx, by, x, y }, ax, ay, bx, by, x, y);
  }

  /**
   * Returns the live box, not a copy. It grows with further steps until `clear` replaces it.
   */
  bounds(): Bounds {
    return this.#bounds;
  }
  contains(x: number, y: number): boolean {
    const b = this.#bounds;
    return x >= b.left && x < b.right && y >= b.top && y < b.bottom;
  }
}

/** Display object with a vector drawing. Setting `width` and `height` does not scale the drawing. */
export class Shape extends DisplayObject {
  readonly graphics = new Graphics(this);

  override measure(out: Rect = new Rect()): Rect {
    return this.graphics.bounds().toRect(out);
  }
  override bounds(out: Rect = new Rect()): Rect {
    return this.measure(out);
  }
}

/** Container that has a vector drawing behind its children. */
export class Sprite extends Container {
  readonly graphics = new Graphics(this);

  protected override addContent(b: Bounds): void {
    super.addContent(b);
    const drawing = this.graphics.bounds();
    // Without a drawing the sides are infinite, and adding them would make the whole container
    // infinitely large.
    if (drawing.left <= drawing.right) {
      b.add(drawing.left, drawing.top);
      b.add(drawing.right, drawing.bottom);
    }
  }
  protected override hitOwn(x: number, y: number): boolean {
    return this.graphics.contains(x, y);
  }
}
