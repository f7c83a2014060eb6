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
  at: number;
  readonly end: number;
  readonly bounces: boolean;
}

/**
 * Moves a scroll position along one axis. The position follows the finger. When the finger is lifted, the position continues at
 * the finger's speed and slows down. If it stops beyond an end of the content, it returns to that end.
 */
export class Glide {
  /** Latest movements of the finger with their times. Of the first entry, only the time counts. */
  #trail: { time: number; way: number }[] = [];
  #speed = 0;
  #return: { from: number; since: number } | null = null;
  #last = 0;
  /** True if the finger on the content has moved or stopped it. */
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
   * Call when the finger has been lifted. The content then continues to move or returns to its end. Has no effect if the finger
   * has neither moved nor stopped the content.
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

  /** Moves the content by this distance. Beyond an end, the content moves more slowly, or not at all if it does not bounce. */
  private push(way: number): void {
    const { at, bounces } = this.track;
    const near = this.nearest(at);
    const to = near + (at - near) / OVERSCROLL_FACTOR + way;
    const end = this.nearest(to);
    this.track.at = bounces ? end + (to - end) * OVERSCROLL_FACTOR : end;
  }
}
