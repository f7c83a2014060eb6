import { EventType, getTimer, Shape } from '../engine';
import { type CallBack, CallBackInfo_T } from './CallBackInfo_T';
import { Manager_T } from './Manager_T';
import { PoolObject } from './PoolObject';

/** Milliseconds that a frame lasts at most unless the client has been asleep. */
const ORDINARY_FRAME = 50;

/** One entry of the frame scheduler. */
export class RenderTimerInfo extends PoolObject {
  $_render: CallBackInfo_T | null = null;
  $_end: CallBackInfo_T | null = null;
  /** Milliseconds between two runs; 0 or less runs every frame. */
  $_delay = 0;
  /** Runs left; 0 or less runs forever. */
  $_repeat = 0;
  /** Milliseconds gathered since the last run. */
  $_interval = 0;
  /** When it was registered. */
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
    // The elapsed time takes the first place on every run.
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
 * The frame scheduler: every timer of the client is an entry here, and each frame of the engine makes one pass.
 *
 * The list holds the newest entry first and is walked from its end, so the oldest runs first. What a callback registers
 * goes to the front and is still reached in the same pass; the walk index moves along by as many places. Removing only
 * marks an entry; the walk drops it when it gets there.
 */
export class RenderManager_T {
  $_callBacks: RenderTimerInfo[] = [];
  /** Length of the last frame in milliseconds. */
  $_interval = 0;
  $_lastTime = 0;
  $_addRenderCount = 0;
  /** Never on the stage; the frame tick reaches it all the same. */
  $_shape = new Shape();
  #running: RenderTimerInfo | null = null;

  /** The pair whose turn it is, none outside a pass. */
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
   * Calls the function with the elapsed milliseconds and the given arguments: every `delay` milliseconds, `repeat`
   * times. A pair of function and target that is registered already stays as it is, unless `replace` is set.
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
      // One that replaces itself is still in use; the pass gives it back.
      if (old === this.#running) old.$_repeat = 0;
      else old.f_pool();
    } else if (callBack === this.$_curFunc && target === this.$_curFuncObj) {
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

  /** The index of the live entry of this pair, or -1. */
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
        // After a long sleep what has just been registered would run at once, and what that registers, without end.
        elapsed = info.$_interval += Math.min(elapsed, Math.max(now - info.$_begin, ORDINARY_FRAME));
        if (elapsed < info.$_delay) continue;
      }
      this.$_addRenderCount = 0;
      this.#running = info;
      this.f_render(info, elapsed);
      info.$_interval = 0;
      if (info.$_repeat > 0 && --info.$_repeat === 0) {
        info.$_end?.f_runApart();
        info.$_alive = false;
      }
      i += this.$_addRenderCount;
      if (list[i] !== info) info.f_pool();
    }
    this.#running = null;
  }

  /** A fault in one entry does not stop the others. */
  f_render(info: RenderTimerInfo, elapsed: number): void {
    const render = info.$_render;
    if (!render) return;
    // One list of arguments serves every run, so that a frame allocates none.
    render.$_args[0] = elapsed;
    render.f_runApart();
  }
}
