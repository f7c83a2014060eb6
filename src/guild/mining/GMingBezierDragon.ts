import { models } from '../../core/registry/models';
import type { DisplayObject } from '../../engine';
import { type Curve, spotOn } from './curves';

/**
 * Moves a figure along a Bézier curve. Pass the curve to `initBezierPoint`, then tween `bezierT` to 1. `bezierT` always
 * reads as 0, so each tween begins at the start of its curve.
 */
export class GMingBezierDragon {
  private curve: Curve = [];

  constructor(private dragon: DisplayObject | null) {}

  initBezierPoint(curve: Curve): void {
    this.curve = curve;
    if (this.dragon && curve[0]) Object.assign(this.dragon, { x: curve[0].x, y: curve[0].y });
  }
  get bezierT(): number {
    return 0;
  }
  set bezierT(t: number) {
    const { dragon, curve } = this;
    if (!dragon || curve.length < 4) return;
    const { x, y } = spotOn(curve, t);
    models.f_getGMing().lengthT += Math.hypot(x - dragon.x, y - dragon.y);
    dragon.scaleX = Math.abs(dragon.scaleX) * (x >= dragon.x ? 1 : -1);
    dragon.x = x;
    dragon.y = y;
  }
  f_dispose(): void {
    this.dragon = null;
  }
}
