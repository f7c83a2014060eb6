import type { Graphics, Shape, Sprite } from '../../engine';
import { Manager_T } from '../Manager_T';

/** Maximum width and height of a rectangle: the height of the stage. */
const MAX_SIZE = 1280;

/**
 * Draws simple shapes. Each method clears the previous drawing first, so that masks and progress bars can be redrawn in
 * every frame.
 */
export class GraphicsUtil_T {
  static f_createRectSprite(x: number, y: number, width: number, height: number, color = 0, alpha = 1): Sprite {
    const sprite = Manager_T.$_pool.f_createSprite();
    GraphicsUtil_T.f_drawRect(sprite.graphics, x, y, width, height, color, alpha);
    return sprite;
  }

  static f_createRectShape(x: number, y: number, width: number, height: number, color = 0, alpha = 1): Shape {
    const shape = Manager_T.$_pool.f_createShape();
    GraphicsUtil_T.f_drawRect(shape.graphics, x, y, width, height, color, alpha);
    return shape;
  }

  static f_drawRect(g: Graphics, x: number, y: number, width: number, height: number, color = 0, alpha = 1): void {
    g.clear().beginFill(color, alpha).drawRect(x, y, Math.min(width, MAX_SIZE), Math.min(height, MAX_SIZE)).endFill();
  }

  static f_createCircleSprite(x: number, y: number, radius: number, color = 0, alpha = 1): Sprite {
    const sprite = Manager_T.$_pool.f_createSprite();
    GraphicsUtil_T.f_drawCircle(sprite.graphics, x, y, radius, color, alpha);
    return sprite;
  }

  static f_createCircleShape(x: number, y: number, radius: number, color = 0, alpha = 1): Shape {
    const shape = Manager_T.$_pool.f_createShape();
    GraphicsUtil_T.f_drawCircle(shape.graphics, x, y, radius, color, alpha);
    return shape;
  }

  static f_drawCircle(g: Graphics, x: number, y: number, radius: number, color = 0, alpha = 1): void {
    g.clear().beginFill(color, alpha).drawCircle(x, y, radius).endFill();
  }

  /** Creates a rectangle that only consists of a thin outline. */
  static f_createRectBoderShape(x: number, y: number, width: number, height: number, color = 0): Shape {
    const shape = Manager_T.$_pool.f_createShape();
    shape.graphics.lineStyle(0.1, color).drawRect(x, y, width, height);
    return shape;
  }

  /**
   * Draws a filled sector. Angles are in degrees, clockwise, with -90 at the top. For example, a round progress bar at
   * 25 % has the `start` -90 and the `sweep` 90.
   */
  static f_drawSector(
    g: Graphics,
    centerX: number,
    centerY: number,
    radius: number,
    color: number,
    sweep: number,
    start: number,
  ): void {
    const degrees = Math.abs(sweep) > 360 ? 360 : sweep;
    // Use one quadratic curve per eighth of the circle, which is accurate enough.
    const steps = Math.ceil(Math.abs(degrees) / 45);
    const step = ((degrees / 180) * Math.PI) / steps;
    const controlRadius = radius / Math.cos(step / 2);
    let angle = (start / 180) * Math.PI;

    g.clear().beginFill(color).lineStyle(0, color).moveTo(centerX, centerY);
    g.lineTo(centerX + radius * Math.cos(angle), centerY + radius * Math.sin(angle));
    for (let i = 0; i < steps; i++) {
      const middle = angle + step / 2;
      angle += step;
      g.curveTo(
        centerX + controlRadius * Math.cos(middle),
        centerY + controlRadius * Math.sin(middle),
        centerX + radius * Math.cos(angle),
        centerY + radius * Math.sin(angle),
      );
    }
    if (degrees !== 360) g.lineTo(centerX, centerY);
    g.endFill();
  }

  /** Draws a dashed horizontal line. The last dash may extend beyond the length. */
  static f_drawDashed(
    g: Graphics,
    x: number,
    y: number,
    dash: number,
    gap: number,
    length: number,
    color = 0,
    alpha = 1,
  ): void {
    g.clear().lineStyle(1, color, alpha);
    const count = Math.ceil(length / (dash + gap));
    for (let i = 0; i < count; i++) {
      const from = x + i * (dash + gap);
      g.moveTo(from, y).lineTo(from + dash, y);
    }
  }
}
