import { clock, type DisplayObject, EventType, type PointLike } from '../../engine';

const MIDDLE = 0.5;

/** Parameters of a shake, which consists of several swings. */
export interface Shake {
  /** Number of swings. */
  count: number;
  /** Direction of the first swing on each axis: above 0.5 to the right or down, otherwise to the left or up. */
  direction: PointLike;
  /** Factor for the amplitude on each axis. */
  multiplier: PointLike;
  /** Maximum rotation in degrees; 0 for none. */
  rotation: number;
  /** Distance in pixels of the first swing from the original position. */
  amplitude: number;
  /** Higher values make the swings faster. */
  speed: number;
  /** Ratio by which each swing is weaker than the previous one, 0 to 1. */
  decay: number;
}

/** The shake that a strong skill causes. */
const SCREEN_SHAKE: Shake = {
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

  /** A shake ends when its amplitude is not above this value. */
  $_minShakeValue = 0.001;
  /** A shake ends when its rotation has decreased to this ratio. */
  $_minRotationValue = 0.001;

  /** Shakes a layer whose normal position is the origin. */
  f_ShakeScreen(target: DisplayObject): void {
    target.x = 0;
    target.y = 0;
    this.f_DoShake_Internal(target, SCREEN_SHAKE);
  }

  /** Shakes an object, restores its position and rotation, and then calls `done`. */
  f_DoShake_Internal(target: DisplayObject, shake: Shake, done?: () => void): void {
    const { x, y, rotation } = target;
    const { direction, multiplier } = shake;
    let { count, amplitude } = shake;
    let rotationRatio = 1;
    let phase = 0;
    let lastTime = Number.NaN;

    const step = () => {
      const now = clock.now();
      const passed = (now - lastTime) / 1000;
      lastTime = now;
      if (Number.isNaN(passed)) return;
      phase = (phase + passed) * shake.speed;
      const isWeak = shake.amplitude !== 0 && amplitude <= this.$_minShakeValue;
      if (count <= 0 || rotationRatio <= this.$_minRotationValue || isWeak) {
        clock.off(EventType.ENTER_FRAME, step, this);
        Object.assign(target, { x, y, rotation });
        done?.();
        return;
      }
      target.x = x + (direction.x > MIDDLE ? 1 : -1) * Math.sin(phase) * multiplier.x * amplitude;
      target.y = y + (direction.y > MIDDLE ? 1 : -1) * Math.cos(phase) * multiplier.y * amplitude;
      if (shake.rotation > 0) target.rotation = rotation + Math.cos(phase) * shake.rotation * rotationRatio;
      if (phase <= 2 * Math.PI) return;
      phase = 0;
      amplitude *= 1 - shake.decay;
      rotationRatio *= 1 - shake.decay;
      count--;
    };
    clock.on(EventType.ENTER_FRAME, step, this);
  }
}
