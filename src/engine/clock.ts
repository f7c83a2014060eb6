import { EventDispatcher, EventType, faults } from './events';

type TickFun = (now: number) => unknown;

interface TickEntry {
  fun: TickFun;
  thisObject: unknown;
  gone: boolean;
}

/**
 * Drives the whole client. Each tick is one frame. It first calls the functions added with `start` and the listeners of
 * ENTER_FRAME, and then the engine's own steps in the order of `FrameStep`.
 */
class Clock extends EventDispatcher {
  frameRate = 30;
  /** Returns the milliseconds since the engine started. This time never goes backwards. Tests replace the function. */
  now: () => number = () => performance.now() - this.#start;
  #start = performance.now();
  #entries: TickEntry[] = [];
  #steps: { order: number; run: (now: number) => void }[] = [];

  /** Calls the function once per frame with the engine time, from the next frame on until `stop`. */
  start(fun: TickFun, thisObject?: unknown): void {
    if (this.#entries.some((e) => e.fun === fun && e.thisObject === thisObject)) return;
    // Copy the list, because a running tick may be iterating over the old one.
    this.#entries = [...this.#entries, { fun, thisObject, gone: false }];
  }

  stop(fun: TickFun, thisObject?: unknown): void {
    for (const e of this.#entries) if (e.fun === fun && e.thisObject === thisObject) e.gone = true;
    this.#entries = this.#entries.filter((e) => !e.gone);
  }

  /** Adds an engine step that runs in every frame after all frame listeners. Steps with a lower order run first. */
  addStep(order: number, run: (now: number) => void): void {
    this.#steps.push({ order, run });
    this.#steps.sort((a, b) => a.order - b.order);
  }

  tick(): void {
    const now = this.now();
    for (const e of this.#entries) {
      if (e.gone) continue;
      try {
        e.fun.call(e.thisObject, now);
      } catch (error) {
        faults.report('tick', error);
      }
    }
    this.emit(EventType.ENTER_FRAME, now);
    for (const s of this.#steps) {
      try {
        s.run(now);
      } catch (error) {
        faults.report('frame', error);
      }
    }
  }
}

export const clock = new Clock();

/**
 * Order of the engine's own steps within a frame. FIGURE animates skeletons, and SHOWN runs after the frame has been
 * drawn.
 */
export const FrameStep = { TWEEN: 10, FIGURE: 20, LAYOUT: 30, PAINT: 40, SHOWN: 50 } as const;

/**
 * Milliseconds since the engine started, as an integer, because the value is used in countdowns, records and messages.
 */
export function getTimer(): number {
  return Math.floor(clock.now());
}
