import { Ease } from '../tween';

/** Beyond the ends of the content the finger moves it at this part of its speed. */
const BEYOND = 0.5;
/** How long the way back from beyond an end takes, in ms. */
const RETURN = 300;
/** A throw loses its speed by the factor e in this many ms; beyond an end much sooner. */
const DECAY = 325;
const DECAY_BEYOND = 40;
/** Units per ms below which a throw is over. */
const SLOWEST = 0.05;
/** The speed of a throw is that of the finger's last so many ms. */
const MEMORY = 100;

/** What is moved: a position that rests between 0 and `end`. */
export interface Track {
  at: number;
  readonly end: number;
  readonly bounces: boolean;
}

/**
 * The motion of a scroll position on one axis. Under the finger it goes the finger's way. Let go, it keeps the speed of
 * the finger's last moments and loses it bit by bit, soon when that leads beyond an end of the content. A position that
 * comes to rest out there goes back to the end, in a fixed time.
 */
export class Glide {
  /** The finger's ways and their times: the last ones, and the one before them, from whose time on they count. */
  #trail: { time: number; way: number }[] = [];
  #speed = 0;
  #return: { from: number; since: number } | null = null;
  #last = 0;
  /** Whether a finger has moved or stopped the content and not yet let go. */
  #isHeld = false;
  isMoving = false;

  constructor(readonly track: Track) {}

  /** Ends every motion where it is. */
  stop(): void {
    this.isMoving = false;
    this.#isHeld = false;
    this.#return = null;
    this.#speed = 0;
    this.#trail = [];
  }

  /** A finger comes down and stops the content. */
  hold(now: number): void {
    const { isMoving } = this;
    this.stop();
    this.#isHeld = isMoving;
    this.#trail.push({ time: now, way: 0 });
  }

  /** The finger has gone this way since the last time. */
  drag(way: number, now: number): void {
    this.#isHeld = true;
    this.#trail.push({ time: now, way });
    this.forget(now);
    this.push(-way);
  }

  private forget(now: number): void {
    while (this.#trail.length > 1 && now - this.#trail[1].time >= MEMORY) this.#trail.shift();
  }

  /** The finger lets go: the content flies on or goes back to its end. What no finger held stays where it is. */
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
      const part = Math.min(1, (now - since) / RETURN);
      this.isMoving = part < 1;
      this.track.at = from + (this.nearest(from) - from) * Ease.cubicOut(part);
      return;
    }
    const { at } = this.track;
    const decay = at === this.nearest(at) ? DECAY : DECAY_BEYOND;
    const kept = Math.exp((this.#last - now) / decay);
    this.#last = now;
    this.push(this.#speed * decay * (1 - kept));
    // Somebody who saw the position change may have stopped it.
    if (!this.isMoving) return;
    this.#speed *= kept;
    const { at: there } = this.track;
    const isStuck = kept < 1 && there === at;
    if (Math.abs(this.#speed) >= SLOWEST && !isStuck) return;
    if (there === this.nearest(there)) this.isMoving = false;
    else this.#return = { from: there, since: now };
  }

  private nearest(at: number): number {
    return Math.min(Math.max(0, at), this.track.end);
  }

  /** Moves the content by so much inside its range, and by less beyond. */
  private push(way: number): void {
    const { at, bounces } = this.track;
    const near = this.nearest(at);
    const to = near + (at - near) / BEYOND + way;
    const end = this.nearest(to);
    this.track.at = bounces ? end + (to - end) * BEYOND : end;
  }
}
