import { Ease, Tween } from '../../engine';

/** Path of a light around a ring of slots, or any other animation that advances in steps. */
export interface LightPath {
  /** First and last step. `step % RING_SLOTS` is the slot; the last step is the slot that the server has drawn. */
  from: number;
  to: number;
  /** Milliseconds until the light almost stops next to `grandPrize`, or until it lands if `grandPrize` is not set. */
  ms: number;
  /** The slot of the grand prize. The light almost stops next to it and then moves on. */
  grandPrize?: number;
  /** Called for each step; the last one is `to`. */
  onStep(at: number): void;
  onLanded?(): void;
}

/** Number of slots in a ring. */
export const RING_SLOTS = 10;
/** Duration in milliseconds from the near stop at the grand prize to the end: a fixed time, and a time per step. */
const SLOW_PART_TIME = 260;
const SLOW_STEP_TIME = 130;
const SPEED_UP_TIME = 250;
/** Easing that accelerates quickly and then slows down for a long time. */
const easeDraw = (t: number) => Ease.quartOut(t ** 1.5);

/**
 * Animation that shows the result of a draw: a light accelerates, slows down, almost stops next to the grand prize and
 * lands on the slot that the server has drawn. `speedUp` shortens it. `done` runs exactly once, even if the view is
 * closed during the animation, so it must check that parts of the view still exist before it uses them.
 *
 *   this.animation = this.own(new DrawAnimation(() => model().f_showWon()));
 *   this.f_addE(this, EventType.TOUCH_TAP, () => this.animation.speedUp());
 *   this.animation.run({ from: 0, to: 100 + slot, ms: 2000, onStep: (step) => this.light(step % RING_SLOTS) });
 */
export class DrawAnimation {
  private readonly activePaths = new Map<{ at: number }, LightPath>();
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
    const pointer = { at: from };
    this.activePaths.set(pointer, path);
    const rest = grandPrize === undefined ? 0 : (((to - grandPrize + 1) % RING_SLOTS) + RING_SLOTS) % RING_SLOTS;
    this.move(pointer, path, from)
      .to({ at: to - rest }, ms, easeDraw)
      .to({ at: to }, rest && SLOW_PART_TIME + rest * SLOW_STEP_TIME, Ease.quadInOut)
      .call(() => this.land(pointer, path));
  }
  private move(pointer: { at: number }, path: LightPath, from: number): Tween {
    let last = from;
    const onChange = () => {
      const at = Math.round(pointer.at);
      if (at !== last) path.onStep(at);
      last = at;
    };
    return Tween.get(pointer, { onChange });
  }
  private land(pointer: { at: number }, path: LightPath): void {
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
      this.move(pointer, path, Math.round(pointer.at))
        .to({ at: path.to }, SPEED_UP_TIME, Ease.quadOut)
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
