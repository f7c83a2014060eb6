import { EventType, getTimer, Shape } from '../engine';
import { type CallBack, CallBackInfo_T } from './CallBackInfo_T';
import { Manager_T } from './Manager_T';
import { PoolObject } from './PoolObject';

/** Maximum duration of a normal frame in milliseconds. Longer gaps mean that the client was suspended. */
const MAX_NORMAL_FRAME = 50;

/** One timer of the scheduler. */
export class RenderTimerInfo extends PoolObject {
  $_render: CallBackInfo_T | null = null;
  /** Called after the last run. */
  $_end: CallBackInfo_T | null = null;
  /** Interval in milliseconds. If it is 0 or less, the timer runs in every frame. */
  $_delay = 0;
  /** Remaining runs. 0 or less means unlimited. */
  $_repeat = 0;
  /** Milliseconds since the last run. */
  $_interval = 0;
  /** Time at which the timer was added. */
  $_begin = 0;
  $_alive = true;

  static f_create(
    callBack: CallBack | null,
    target: unknown,
    delay: number,
    repeat: number,
    end: CallBack | null | undefined,
    args: readonly unknown[],
  ): RenderTimerInfo {
    const info = Manager_T.$_pool.f_create(RenderTimerInfo);
    // The first argument is replaced with the elapsed time on every run.
    if (callBack) info.$_render = CallBackInfo_T.f_create(callBack, target, 0, ...args);
    if (end) info.$_end = CallBackInfo_T.f_create(end, target);
    info.$_delay = delay;
    info.$_repeat = repeat;
    info.$_begin = getTimer();
    return info;
  }

  override f_start(): void {
    this.$_alive = true;
    this.$_interval = 0;
  }
  override f_disposeSelf(): void {
    this.$_alive = false;
    this.$_delay = 0;
    this.$_repeat = 0;
    this.$_render?.f_pool();
    this.$_end?.f_pool();
    this.$_render = null;
    this.$_end = null;
  }
}

/**
 * Runs all timers of the client, once per frame.
 *
 * The list is sorted from newest to oldest. `f_enterFrame` goes through it from its end, so the oldest timer runs
 * first. A timer that is added by a callback is inserted at the front and runs in the same frame. `f_remove` only marks
 * a timer as dead (`$_alive`); `f_enterFrame` then removes it from the list.
 */
export class RenderManager_T {
  $_callBacks: RenderTimerInfo[] = [];
  /** Duration of the last frame in milliseconds. */
  $_interval = 0;
  $_lastTime = 0;
  /**
   * Number of timers that the running callback has inserted at the front of the list. They shift the other timers, so
   * `f_enterFrame` adds this number to its index.
   */
  $_addRenderCount = 0;
  /** Receives the frame event. It is never added to the stage. */
  $_shape = new Shape();
  #running: RenderTimerInfo | null = null;

  /** Callback and target of the running timer, or null outside of `f_enterFrame`. */
  get $_curFunc(): CallBack | null {
    return this.#running?.$_render?.f_callBack ?? null;
  }
  get $_curFuncObj(): unknown {
    return this.#running?.$_render?.f_target;
  }

  constructor() {
    this.$_shape.on(EventType.ENTER_FRAME, this.f_enterFrame, this);
  }

  /**
   * Calls a function every `delay` milliseconds, `repeat` times (0: unlimited), with the elapsed milliseconds and the
   * given arguments. If the same function and target are already registered, the existing timer is kept, unless
   * `replace` is set.
   */
  f_add(
    callBack: CallBack,
    target?: unknown,
    delay = 0,
    repeat = 0,
    end?: CallBack | null,
    replace = false,
    ...args: unknown[]
  ): void {
    const at = this.f_contains(callBack, target);
    if (at >= 0 && !replace) return;
    const added = RenderTimerInfo.f_create(callBack, target, delay, repeat, end, args);
    if (at >= 0) {
      const old = this.$_callBacks[at];
      this.$_callBacks[at] = added;
      // A timer that replaces itself is still running, so `f_enterFrame` returns it to the pool afterwards.
      if (old === this.#running) old.$_repeat = 0;
      else old.f_pool();
    } else if (callBack === this.$_curFunc && target === this.$_curFuncObj) {
      // The running callback has removed itself and now adds itself again. It will run first in the next frame.
      this.$_callBacks.push(added);
    } else {
      this.$_callBacks.unshift(added);
      this.$_addRenderCount++;
    }
  }

  f_remove(callBack: CallBack, target?: unknown): void {
    const at = this.f_contains(callBack, target);
    if (at >= 0) this.$_callBacks[at].$_alive = false;
  }

  f_removeAll(target: unknown): void {
    for (const info of this.$_callBacks) if (info.$_render?.f_target === target) info.$_alive = false;
  }

  /** Returns the index of the active timer with this callback and target, or -1. */
  f_contains(callBack: CallBack, target?: unknown): number {
    return this.$_callBacks.findIndex((info) => info.$_alive && info.$_render?.f_equals(callBack, target));
  }

  f_getInterval(): number {
    return this.$_interval;
  }

  f_enterFrame(): void {
    const now = getTimer();
    this.$_interval = now - this.$_lastTime;
    this.$_lastTime = now;
    const list = this.$_callBacks;
    for (let i = list.length - 1; i >= 0; i--) {
      const info = list[i];
      if (!info.$_alive) {
        list.splice(i, 1);
        info.f_pool();
        continue;
      }
      let elapsed = this.$_interval;
      if (info.$_delay > 0) {
        // Count no more than the age of the timer, or one normal frame if that is longer. Otherwise, a timer that is
        // added in the first frame after a long suspension would run immediately.
        elapsed = info.$_interval += Math.min(elapsed, Math.max(now - info.$_begin, MAX_NORMAL_FRAME));
        if (elapsed < info.$_delay) continue;
      }
      this.$_addRenderCount = 0;
      this.#running = info;
      this.f_render(info, elapsed);
      info.$_interval = 0;
      if (info.$_repeat > 0 && --info.$_repeat === 0) {
        info.$_end?.f_callSafely();
        info.$_alive = false;
      }
      i += this.$_addRenderCount;
      // If the callback has replaced its own timer, the list no longer contains the old one.
      if (list[i] !== info) info.f_pool();
    }
    this.#running = null;
  }

  /** Runs one timer. If it throws, the others still run. */
  f_render(info: RenderTimerInfo, elapsed: number): void {
    const render = info.$_render;
    if (!render) return;
    // Reuse the array of arguments, so that a frame allocates no memory.
    render.$_args[0] = elapsed;
    render.f_callSafely();
  }
}
