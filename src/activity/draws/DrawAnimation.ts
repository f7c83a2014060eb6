import { Ease, Tween } from '../../engine';

/** Path of a light that moves step by step around the ring of slots on a wheel. */
export interface LightPath {
  /** First step. `step % RING_SLOTS` is the slot in the ring. */
  from: number;
  /** Last step. In this step, `onStep` lights the drawn slot, which is in the ring or in the middle of the wheel. */
  to: number;
  /** Milliseconds until the light lands. */
  ms: number;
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

/**
 * Animation that shows the result of a draw: a light runs around a wheel, slows down and lands on the slot that the
 * server has drawn. The callback `done` runs exactly once for each call of `run`, even if the view is closed during the
 * animation. So it must check that parts of the view still exist before it uses them.
 *
 *   this.animation = this.own(new DrawAnimation(() => model().f_showWon()));
 *   const to = 100 + slot;
 *   const onStep = (step: number) => this.light(step === to ? slot : step % RING_SLOTS);
 *   this.animation.run({ from: 0, to, ms: 2000, onStep });
 */
export class DrawAnimation {
  private readonly pointers = new Set<Pointer>();

  /** `round` turns the position of a light between two steps into one of them. */
  constructor(
    private readonly done: () => void,
    private readonly round: (position: number) => number = Math.round,
  ) {}

  get isRunning(): boolean {
    return this.pointers.size > 0;
  }
  /** Runs one or more paths side by side. `done` is called when the last one has landed. */
  run(...paths: readonly LightPath[]): void {
    this.end();
    for (const path of paths) this.start(path);
  }
  private start({ from, to, ms, onStep, onLanded }: LightPath): void {
    const pointer = { step: from };
    this.pointers.add(pointer);
    let last = from;
    const onChange = () => {
      const step = this.round(pointer.step);
      if (step !== last) onStep(step);
      last = step;
    };
    Tween.get(pointer, { onChange })
      .to({ step: to }, ms, Ease.quartOut)
      .call(() => {
        this.pointers.delete(pointer);
        onLanded?.();
        if (!this.isRunning) this.done();
      });
  }

  /** Ends the animation at once, without calling `onStep` again. */
  end(): void {
    if (!this.isRunning) return;
    for (const pointer of this.pointers) Tween.removeTweens(pointer);
    this.pointers.clear();
    this.done();
  }
  f_dispose(): void {
    this.end();
  }
}
