import { EventDispatcher, EventType, faults } from './events';

type TickFun = (now: number) => unknown;

interface TickEntry {
  fun: TickFun;
  thisObject: unknown;
  gone: boolean;
}

/**
 * The one pulse of the client. A tick runs the frame listeners and then whatever the engine's own parts (tweens,
 * figures, layout, painting) have registered by their order, each after the other and never inside one another.
 */
class Clock extends EventDispatcher {
  frameRate = 30;
  /** Milliseconds since the engine started: never set back and never clamped. Tests replace it. */
  now: () => number = () => performance.now() - this.#start;
  #start = performance.now();
  #entries: TickEntry[] = [];
  #steps: { order: number; run: (now: number) => void }[] = [];

  /** Calls the function with the engine time on every frame until `stop`, from the next one on. */
  start(fun: TickFun, thisObject?: unknown): void {
    if (this.#entries.some((e) => e.fun === fun && e.thisObject === thisObject)) return;
    // A new list each time: a tick under way walks the old one.
    this.#entries = [...this.#entries, { fun, thisObject, gone: false }];
  }

  stop(fun: TickFun, thisObject?: unknown): void {
    for (const e of this.#entries) if (e.fun === fun && e.thisObject === thisObject) e.gone = true;
    this.#entries = this.#entries.filter((e) => !e.gone);
  }

  /** A part of the engine that runs in every frame after the client's listeners, lower order first. */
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

/** The orders of the engine's own steps. */
export const FrameStep = { TWEEN: 10, FIGURE: 20, LAYOUT: 30, PAINT: 40, SHOWN: 50 } as const;

/** Whole milliseconds since the engine started: they end up in count-downs, records and messages. */
export function getTimer(): number {
  return Math.floor(clock.now());
}
