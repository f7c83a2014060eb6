import { clock, type DisplayObject, EventType, type PointLike } from '../../engine';

const MIDDLE = 0.5;

export interface Shake {
  count: number;
  /** Direction of the first swing on each axis: above 0.5 to the right or down, otherwise to the left or up. */
  direction: PointLike;
  /** Ratio of the amplitude for each axis. */
  multiplier: PointLike;
  /** Degrees. */
  rotation: number;
  amplitude: number;
  speed: number;
  /** Ratio by which each swing is weaker than the previous one, 0 to 1. */
  decay: number;
}

const SCREEN: Shake = {
  count: 3,
  direction: { x: MIDDLE, y: MIDDLE },
  multiplier: { x: 1, y: 1 },
  rotation: 0,
  amplitude: 10,
  speed: 50,
  decay: 0.3,
};

/** Shakes display objects and then restores their positions. */
export class ShakeTool1 {
  private static instance: ShakeTool1 | null = null;
  static f_getInstance(): ShakeTool1 {
    ShakeTool1.instance ??= new ShakeTool1();
    return ShakeTool1.instance;
  }

  /** A shake ends when its amplitude is below this value. */
  $_minShakeValue = 0.001;
  $_minRotationValue = 0.001;
  private readonly shaking = new Map<DisplayObject, () => void>();

  /** Shakes a layer as for a heavy blow. The layer has to be at the origin. */
  f_ShakeScreen(target: DisplayObject): void {
    this.shaking.get(target)?.();
    target.x = 0;
    target.y = 0;
    this.f_DoShake_Internal(target, SCREEN);
  }

  f_DoShake_Internal(target: DisplayObject, shake: Shake, done?: () => void): void {
    const { x, y, rotation } = target;
    const { direction, multiplier } = shake;
    let { count, amplitude } = shake;
    let turn = 1;
    let phase = 0;
    let last = Number.NaN;

    const end = () => {
      clock.off(EventType.ENTER_FRAME, step, this);
      this.shaking.delete(target);
      target.x = x;
      target.y = y;
      target.rotation = rotation;
    };
    const step = () => {
      const now = clock.now();
      const passed = (now - last) / 1000;
      last = now;
      if (Number.isNaN(passed)) return;
      phase = (phase + passed) * shake.speed;
      const isFaint = shake.amplitude !== 0 && amplitude <= this.$_minShakeValue;
      if (count <= 0 || turn <= this.$_minRotationValue || isFaint) {
        end();
        done?.();
        return;
      }
      target.x = x + (direction.x > MIDDLE ? 1 : -1) * Math.sin(phase) * multiplier.x * amplitude;
      target.y = y + (direction.y > MIDDLE ? 1 : -1) * Math.cos(phase) * multiplier.y * amplitude;
      if (shake.rotation > 0) target.rotation = rotation + Math.cos(phase) * shake.rotation * turn;
      if (phase <= 2 * Math.PI) return;
      phase = 0;
      amplitude *= 1 - shake.decay;
      turn *= 1 - shake.decay;
      count--;
    };
    this.shaking.set(target, end);
    clock.on(EventType.ENTER_FRAME, step, this);
  }
}
