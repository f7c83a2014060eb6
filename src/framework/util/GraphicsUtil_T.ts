import type { Graphics, Shape, Sprite } from '../../engine';
import { Manager_T } from '../Manager_T';

/** The logical height of the stage: nothing needs to be drawn larger. */
const MAX_SIZE = 1280;

/** Simple drawings. Each clears what the drawing held, so that masks and bars can be redrawn in every frame. */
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

  /** A thin outline. */
  static f_createRectBoderShape(x: number, y: number, width: number, height: number, color = 0): Shape {
    const shape = Manager_T.$_pool.f_createShape();
    shape.graphics.lineStyle(0.1, color).drawRect(x, y, width, height);
    return shape;
  }

  /**
   * A filled slice of a circle, in degrees: positive sweeps run clockwise and -90 is the top, so a progress mask of
   * fraction f is a sweep of 360 f from -90.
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
    // A quadratic curve follows a circle closely for an eighth of it.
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

  /** A horizontal line of dashes; the last one may reach past the length. */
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
