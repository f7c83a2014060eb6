import { Ease, Tween } from '../../engine';

/** Path of a light around a ring of slots, or any other animation that advances in steps. */
export interface Way {
  /** First and last step. `step % PLACES` is the slot; the last step is the slot that the server has drawn. */
  from: number;
  to: number;
  /** Milliseconds until the light slows to a crawl, or until it lands if there is no `great`. */
  ms: number;
  /** The slot of the grand prize. The light almost stops next to it and then moves on. */
  great?: number;
  /** Called for each step; the last one is `to`. */
  step(at: number): void;
  landed?(): void;
}

/** Number of slots in a ring. */
export const PLACES = 10;
/** Milliseconds of the slow part after the grand prize, plus milliseconds for each of its steps. */
const CREEP = 260;
const CREEP_STEP = 130;
const HURRY = 250;
/** Easing that accelerates quickly and then slows down for a long time. */
const gather = (t: number) => Ease.quartOut(t ** 1.5);

/**
 * The animation with which draws end: it accelerates, slows down, almost stops next to the grand prize and lands on the
 * result from the server. `hurry` shortens it. `done` runs exactly once, however the animation ends. This includes the
 * view being closed, so `done` must not use parts of the view without checking that they still exist.
 *
 *   this.landing = this.own(new Landing(() => model().f_showWon()));
 *   this.f_addE(this, EventType.TOUCH_TAP, () => this.landing.hurry());
 *   this.landing.run({ from: 0, to: 100 + place, ms: 2000, great: 3, step: (at) => this.light(at % PLACES) });
 */
export class Landing {
  private readonly ways = new Map<{ at: number }, Way>();
  private isHurried = false;

  constructor(private readonly done: () => void) {}

  get isRunning(): boolean {
    return this.ways.size > 0;
  }
  /** Runs one or more paths side by side. `done` is called when the last one has landed. */
  run(...ways: readonly Way[]): void {
    this.end();
    this.isHurried = false;
    for (const way of ways) this.start(way);
  }
  private start(way: Way): void {
    const { from, to, ms, great } = way;
    const pointer = { at: from };
    this.ways.set(pointer, way);
    const rest = great === undefined ? 0 : (((to - great + 1) % PLACES) + PLACES) % PLACES;
    this.move(pointer, way, from)
      .to({ at: to - rest }, ms, gather)
      .to({ at: to }, rest && CREEP + rest * CREEP_STEP, Ease.quadInOut)
      .call(() => this.land(pointer, way));
  }
  private move(pointer: { at: number }, way: Way, from: number): Tween {
    let last = from;
    const onChange = () => {
      const at = Math.round(pointer.at);
      if (at !== last) way.step(at);
      last = at;
    };
    return Tween.get(pointer, { onChange });
  }
  private land(pointer: { at: number }, way: Way): void {
    this.ways.delete(pointer);
    way.landed?.();
    if (!this.isRunning) this.done();
  }

  /** Call when the player taps during the animation: moves quickly to the result. */
  hurry(): void {
    if (this.isHurried) return;
    this.isHurried = true;
    for (const [pointer, way] of this.ways) {
      Tween.removeTweens(pointer);
      this.move(pointer, way, Math.round(pointer.at))
        .to({ at: way.to }, HURRY, Ease.quadOut)
        .call(() => this.land(pointer, way));
    }
  }
  /** Ends the animation at once, without calling `step` again. */
  end(): void {
    if (!this.isRunning) return;
    for (const pointer of this.ways.keys()) Tween.removeTweens(pointer);
    this.ways.clear();
    this.done();
  }
  f_dispose(): void {
    this.end();
  }
}
