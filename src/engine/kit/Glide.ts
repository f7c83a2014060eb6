import { Ease } from '../tween';

/** Beyond its ends, the content follows the finger at this fraction of the finger's speed. */
const OVERSCROLL_FACTOR = 0.5;
/** Milliseconds in which the content returns from beyond an end. */
const RETURN_TIME = 300;
/** After the finger has been lifted, the speed drops to 37 % (1/e) in this many milliseconds. */
const DECAY = 325;
/** Like `DECAY`, for content that has moved beyond one of its ends. */
const DECAY_BEYOND = 40;
/** Speed (units per millisecond) below which the content stops. */
const MIN_SPEED = 0.05;
/** The speed after release is the finger's average speed over this many milliseconds. */
const SPEED_WINDOW = 100;

/** The scroll position that `Glide` moves. It can rest between 0 and `end`. */
export interface Track {
  position: number;
  readonly end: number;
  readonly bounces: boolean;
}

/**
 * Moves a scroll position along one axis. The position follows the finger. When the finger is lifted, the position
 * continues at the finger's speed and slows down. If it stops beyond an end of the content, it returns to that end.
 */
export class Glide {
  /** Latest movements of the finger. The first entry only marks the start time; its distance is ignored. */
  #trail: { time: number; distance: number }[] = [];
  #speed = 0;
  #return: { from: number; startTime: number } | null = null;
  #lastStepTime = 0;
  /** True if the current touch has dragged the content or stopped its movement. */
  #isHeld = false;
  isMoving = false;

  constructor(readonly track: Track) {}

  /** Stops any movement at the current position. */
  stop(): void {
    this.isMoving = false;
    this.#isHeld = false;
    this.#return = null;
    this.#speed = 0;
    this.#trail = [];
  }

  /** Call when a finger touches the content. Stops the content if it is moving. */
  hold(now: number): void {
    const { isMoving } = this;
    this.stop();
    this.#isHeld = isMoving;
    this.#trail.push({ time: now, distance: 0 });
  }

  /** Call when the finger has moved by this distance since the last call. */
  drag(distance: number, now: number): void {
    this.#isHeld = true;
    this.#trail.push({ time: now, distance });
    this.dropOldMovements(now);
    this.moveBy(-distance);
  }

  private dropOldMovements(now: number): void {
    while (this.#trail.length > 1 && now - this.#trail[1].time >= SPEED_WINDOW) this.#trail.shift();
  }

  /**
   * Call when the finger has been lifted. The content then continues to move or returns to its end. Has no effect if
   * the finger has neither moved nor stopped the content.
   */
  release(now: number): void {
    if (!this.#isHeld) return;
    this.dropOldMovements(now);
    const [before, ...steps] = this.#trail;
    const distance = steps.reduce((sum, step) => sum + step.distance, 0);
    this.stop();
    this.#speed = distance && now > before.time ? -distance / (now - before.time) : 0;
    this.#lastStepTime = now;
    this.isMoving = true;
    this.step(now);
  }

  step(now: number): void {
    if (this.#return) {
      const { from, startTime } = this.#return;
      const progress = Math.min(1, (now - startTime) / RETURN_TIME);
      this.isMoving = progress < 1;
      this.track.position = from + (this.clamp(from) - from) * Ease.cubicOut(progress);
      return;
    }
    const { position } = this.track;
    const decay = position === this.clamp(position) ? DECAY : DECAY_BEYOND;
    const remaining = Math.exp((this.#lastStepTime - now) / decay);
    this.#lastStepTime = now;
    this.moveBy(this.#speed * decay * (1 - remaining));
    // A listener for the new position may have stopped the movement.
    if (!this.isMoving) return;
    this.#speed *= remaining;
    const { position: newPosition } = this.track;
    const isStuck = remaining < 1 && newPosition === position;
    if (Math.abs(this.#speed) >= MIN_SPEED && !isStuck) return;
    if (newPosition === this.clamp(newPosition)) this.isMoving = false;
    else this.#return = { from: newPosition, startTime: now };
  }

  private clamp(position: number): number {
    return Math.min(Math.max(0, position), this.track.end);
  }

  /**
   * Moves the content by this distance. Beyond an end, the content moves more slowly, or not at all if it does not
   * bounce.
   */
  private moveBy(distance: number): void {
    const { position, bounces } = this.track;
    const nearEnd = this.clamp(position);
    const to = nearEnd + (position - nearEnd) / OVERSCROLL_FACTOR + distance;
    const end = this.clamp(to);
    this.track.position = bounces ? end + (to - end) * OVERSCROLL_FACTOR : end;
  }
}
