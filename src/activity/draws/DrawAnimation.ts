import { Ease, Tween } from '../../engine';

/**
 * Path of a light that moves step by step around the ring of slots on a wheel. Other animations with steps can use
 * `LightPath` as well.
 */
export interface LightPath {
  /** First step. `step % RING_SLOTS` is the slot in the ring. */
  from: number;
  /** Last step. In this step, `onStep` lights the drawn slot, which is in the ring or in the middle of the wheel. */
  to: number;
  /** Milliseconds until the light almost stops next to `grandPrize`, or until it lands if `grandPrize` is not set. */
  ms: number;
  /**
   * Index of the slot with the grand prize. The light almost stops at the previous index and then moves on. If the
   * grand prize is in the middle (index 10), the light almost stops at index 9.
   */
  grandPrize?: number;
  /** Called when the light has moved to another step, at most once per frame. So a fast light skips steps. */
  onStep(step: number): void;
  onLanded?(): void;
}

/** Present step of a light; not an integer while the light is between two steps. */
interface Pointer {
  step: number;
}

/** Number of slots in the ring of a wheel. Their indexes are 0 to 9. The slot with index 10 is in the middle. */
export const RING_SLOTS = 10;
// Milliseconds that the light needs from the slot next to the grand prize to the drawn slot: `SLOW_PART_TIME`, plus
// `SLOW_STEP_TIME` for each step
const SLOW_PART_TIME = 260;
const SLOW_STEP_TIME = 130;
/** Milliseconds until the light lands after the player has tapped. */
const SPEED_UP_TIME = 250;
/** Easing function that accelerates quickly and then slows down for a long time. */
const easeDraw = (t: number) => Ease.quartOut(t ** 1.5);

/**
 * Animation that shows the result of a draw: a light accelerates, slows down, almost stops next to the grand prize and
 * lands on the slot that the server has drawn. `speedUp` shortens the animation. The callback `done` runs exactly once
 * for each call of `run`, even if the view is closed during the animation. So it must check that parts of the view
 * still exist before it uses them.
 *
 *   this.animation = this.own(new DrawAnimation(() => model().f_showWon()));
 *   this.f_addE(this, EventType.TOUCH_TAP, () => this.animation.speedUp());
 *   const to = 100 + slot;
 *   const onStep = (step: number) => this.light(step === to ? slot : step % RING_SLOTS);
 *   this.animation.run({ from: 0, to, ms: 2000, onStep });
 */
export class DrawAnimation {
  /** The running paths. The key is the pointer whose `step` the tween changes. */
  private readonly activePaths = new Map<Pointer, LightPath>();
  private isSpedUp = false;

  constructor(private readonly done: () => void) {}

  get isRunning(): boolean {
    return this.activePaths.size > 0;
  }
  /** Runs one or more paths side by side. `done` is called when the last one has landed. */
  run(...paths: readonly LightPath[]): void {
    this.end();
    this.isSpedUp = false;
    for (const path of paths) this.start(path);
  }
  private start(path: LightPath): void {
    const { from, to, ms, grandPrize } = path;
    const pointer = { step: from };
    this.activePaths.set(pointer, path);
    // Steps from the slot before the grand prize, where the light almost stops, to the drawn slot.
    const slowSteps = grandPrize === undefined ? 0 : (((to - grandPrize + 1) % RING_SLOTS) + RING_SLOTS) % RING_SLOTS;
    this.move(pointer, path, from)
      .to({ step: to - slowSteps }, ms, easeDraw)
      .to({ step: to }, slowSteps && SLOW_PART_TIME + slowSteps * SLOW_STEP_TIME, Ease.quadInOut)
      .call(() => this.land(pointer, path));
  }
  /** Creates the tween that moves a pointer from step `from` and calls `onStep`. */
  private move(pointer: Pointer, path: LightPath, from: number): Tween {
    let last = from;
    const onChange = () => {
      const step = Math.round(pointer.step);
      if (step !== last) path.onStep(step);
      last = step;
    };
    return Tween.get(pointer, { onChange });
  }
  private land(pointer: Pointer, path: LightPath): void {
    this.activePaths.delete(pointer);
    path.onLanded?.();
    if (!this.isRunning) this.done();
  }

  /** Call when the player taps during the animation: moves quickly to the result. */
  speedUp(): void {
    if (this.isSpedUp) return;
    this.isSpedUp = true;
    for (const [pointer, path] of this.activePaths) {
      Tween.removeTweens(pointer);
      this.move(pointer, path, Math.round(pointer.step))
        .to({ step: path.to }, SPEED_UP_TIME, Ease.quadOut)
        .call(() => this.land(pointer, path));
    }
  }
  /** Ends the animation at once, without calling `onStep` again. */
  end(): void {
    if (!this.isRunning) return;
    for (const pointer of this.activePaths.keys()) Tween.removeTweens(pointer);
    this.activePaths.clear();
    this.done();
  }
  f_dispose(): void {
    this.end();
  }
}
