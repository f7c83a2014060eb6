import { models } from '../../core/registry/models';
import type { DisplayObject } from '../../engine';
import { type Segment, spotOn } from './curves';

/**
 * Moves a figure along a Bézier curve. Tween `bezierT` from 0 to 1. It is reset to 0 at the end, ready for the next curve.
 */
export class GMingBezierDragon {
  private segment: Segment = [];

  constructor(private dragon: DisplayObject | null) {}

  initBezierPoint(segment: Segment): void {
    this.segment = segment;
    if (this.dragon && segment[0]) Object.assign(this.dragon, { x: segment[0].x, y: segment[0].y });
  }
  get bezierT(): number {
    return 0;
  }
  set bezierT(t: number) {
    const { dragon, segment } = this;
    if (!dragon || segment.length < 4) return;
    const { x, y } = spotOn(segment, t);
    models.f_getGMing().lengthT += Math.hypot(x - dragon.x, y - dragon.y);
    dragon.scaleX = Math.abs(dragon.scaleX) * (x >= dragon.x ? 1 : -1);
    dragon.x = x;
    dragon.y = y;
  }
  f_dispose(): void {
    this.dragon = null;
  }
}
