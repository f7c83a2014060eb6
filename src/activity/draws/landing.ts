import { Ease, Tween } from '../../engine';

/** The way of a light round a ring of places, or of whatever else goes on step by step. */
export interface Way {
  /** The steps on which it starts and lands, where the server said; a step stands on the place that is left by `PLACES`. */
  from: number;
  to: number;
  /** Milliseconds until it almost stops, or lands. */
  ms: number;
  /** The place of the great prize: it almost stops beside that one, and then goes on. */
  great?: number;
  /** It has come to that step; the last one is `to`. */
  step(at: number): void;
  landed?(): void;
}

/** Places in a ring. */
export const PLACES = 10;
/** Milliseconds from beside the great prize on, and for each step. */
const CREEP = 260;
const CREEP_STEP = 130;
const HURRY = 250;
/** From rest it gathers speed at once, and then slows down for long. */
const gather = (t: number) => Ease.quartOut(t ** 1.5);

/**
 * The one way in which a draw lands: it gathers speed, slows down, almost stops beside the great prize, and ends where the
 * server has said. One tap hurries it. However it ends, also by a closed screen, `done` runs once; it shows what was won,
 * and finds no parts of the view any more when that is gone.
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
  /** Several may run side by side; it is done with the last. */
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

  /** The player does not want to wait. */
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
  /** At once, without a further step. */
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
