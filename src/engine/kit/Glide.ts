import { Ease } from '../tween';

/** Beyond the ends of the content, it follows the finger at this fraction of its speed. */
const OVERSCROLL_FACTOR = 0.5;
/** Duration of the way back from beyond an end, in milliseconds. */
const RETURN_TIME = 300;
/** Time in milliseconds in which the speed drops to 37 % (1/e) after the finger has been lifted. */
const DECAY = 325;
/** Like `DECAY`, for content that has moved beyond one of its ends. */
const DECAY_BEYOND = 40;
/** Speed (units per millisecond) below which the content stops. */
const MIN_SPEED = 0.05;
/** The speed after release is the finger's average speed over this many milliseconds. */
const SPEED_WINDOW = 100;

/** The scroll position that is moved. Its resting range is 0 to `end`. */
export interface Track {
  at: number;
  readonly end: number;
  readonly bounces: boolean;
}

/**
 * Moves a scroll position along one axis. It follows the finger, continues with the finger's last speed after release, and
 * slows down. If it stops beyond an end of the content, it returns to that end in a fixed time.
 */
export class Glide {
  /** Latest movements of the finger with their times. The first entry only marks the start of the measurement. */
  #trail: { time: number; way: number }[] = [];
  #speed = 0;
  #return: { from: number; since: number } | null = null;
  #last = 0;
  /** True from the moment when a finger moves or stops the content until it is lifted. */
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
    this.#trail.push({ time: now, way: 0 });
  }

  /** Call when the finger moves. `way` is the distance since the last call. */
  drag(way: number, now: number): void {
    this.#isHeld = true;
    this.#trail.push({ time: now, way });
    this.forget(now);
    this.push(-way);
  }

  private forget(now: number): void {
    while (this.#trail.length > 1 && now - this.#trail[1].time >= SPEED_WINDOW) this.#trail.shift();
  }

  /**
   * Call when the finger has been lifted. The content then continues to move or returns to its end. If the finger has
   * neither moved nor stopped the content, nothing happens.
   */
  release(now: number): void {
    if (!this.#isHeld) return;
    this.forget(now);
    const [before, ...steps] = this.#trail;
    const way = steps.reduce((sum, step) => sum + step.way, 0);
    this.stop();
    this.#speed = way && now > before.time ? -way / (now - before.time) : 0;
    this.#last = now;
    this.isMoving = true;
    this.step(now);
  }

  step(now: number): void {
    if (this.#return) {
      const { from, since } = this.#return;
      const part = Math.min(1, (now - since) / RETURN_TIME);
      this.isMoving = part < 1;
      this.track.at = from + (this.nearest(from) - from) * Ease.cubicOut(part);
      return;
    }
    const { at } = this.track;
    const decay = at === this.nearest(at) ? DECAY : DECAY_BEYOND;
    const kept = Math.exp((this.#last - now) / decay);
    this.#last = now;
    this.push(this.#speed * decay * (1 - kept));
    // A listener for the new position may have stopped the movement.
    if (!this.isMoving) return;
    this.#speed *= kept;
    const { at: there } = this.track;
    const isStuck = kept < 1 && there === at;
    if (Math.abs(this.#speed) >= MIN_SPEED && !isStuck) return;
    if (there === this.nearest(there)) this.isMoving = false;
    else this.#return = { from: there, since: now };
  }

  private nearest(at: number): number {
    return Math.min(Math.max(0, at), this.track.end);
  }

  /** Moves the content by this distance, or by less if it is beyond an end. */
  private push(way: number): void {
    const { at, bounces } = this.track;
    const near = this.nearest(at);
    const to = near + (at - near) / OVERSCROLL_FACTOR + way;
    const end = this.nearest(to);
    this.track.at = bounces ? end + (to - end) * OVERSCROLL_FACTOR : end;
  }
}
