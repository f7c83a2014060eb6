/*
 * Draws a filled rectangle and redraws it from scratch whenever its color, corner radius or size
 * changes, so the picture matches the properties.
 */
import { Shape } from '../graphics';
import { withConstraints } from './layout';

/** Filled rectangle. */
export class RectShape extends withConstraints(Shape) {
  #color = 0;
  #radius = 0;

  get color(): number {
    return this.#color;
  }
  set color(v: number) {
    this.#color = v;
    this.draw();
  }
  /** Corner radius. */
  get radius(): number {
    return this.#radius;
  }
  set radius(v: number) {
    this.#radius = v;
    this.draw();
  }
  protected override onResized(): void {
    super.onResized();
    this.draw();
  }
  private draw(): void {
    const { explicitWidth: width, explicitHeight: height } = this;
    this.graphics.clear();
    // A zero, negative or NaN size fails this test and leaves the shape empty after the clear.
    if (width > 0 && height > 0) this.graphics.beginFill(this.#color).drawRect(0, 0, width, height, this.#radius);
  }
}
