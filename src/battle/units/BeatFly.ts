import type { PointLike } from '../../engine';
import { Battle } from '../engine/Battle';

/** Duration of the flight, in milliseconds of battle time. */
const $_flyTotalTime = 500;

/** Moves an object along an arc (a quadratic Bézier curve). */
export class BeatFly {
  $_finish = false;
  $_passTime = 0;

  private constructor(
    private readonly object: { f_move(x: number, y: number): void },
    private readonly start: PointLike,
    private readonly control: PointLike,
    private readonly end: PointLike,
    private readonly done?: () => void,
  ) {}

  static f_create(
    object: { f_move(x: number, y: number): void },
    start: PointLike,
    control: PointLike,
    end: PointLike,
    done?: () => void,
  ): BeatFly {
    return new BeatFly(object, start, control, end, done);
  }

  f_enterFrame(): void {
    if (this.$_finish) return;
    this.$_passTime += Battle.STEP;
    const progress = Math.min(1, this.$_passTime / $_flyTotalTime);
    this.f_getFactorPos(progress);
    if (progress < 1) return;
    this.$_finish = true;
    this.done?.();
  }
  /** Moves the object to a point of the curve: `progress` is 0 for the start, 1 for the end. */
  f_getFactorPos(progress: number): void {
    const { start, control, end } = this;
    const [a, b, c] = [(1 - progress) ** 2, 2 * progress * (1 - progress), progress ** 2];
    this.object.f_move(a * start.x + b * control.x + c * end.x, a * start.y + b * control.y + c * end.y);
  }
}
