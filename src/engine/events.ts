/** The event types that the engine layer itself raises. Those of features travel elsewhere. */
export const EventType = {
  ADDED_TO_STAGE: 'addedToStage',
  REMOVED_FROM_STAGE: 'removedFromStage',
  ENTER_FRAME: 'enterFrame',
  RESIZE: 'resize',
  PAUSE: 'pause',
  RESUME: 'resume',

  TOUCH_BEGIN: 'touchBegin',
  TOUCH_MOVE: 'touchMove',
  TOUCH_END: 'touchEnd',
  TOUCH_CANCEL: 'touchCancel',
  TOUCH_RELEASE_OUTSIDE: 'touchReleaseOutside',
  TOUCH_TAP: 'touchTap',

  COMPLETE: 'complete',
  IO_ERROR: 'ioError',
  PROGRESS: 'progress',

  /** A text changed, a list selected another item. */
  CHANGE: 'change',
  FOCUS_IN: 'focusIn',
  FOCUS_OUT: 'focusOut',
  /** A tap on linked text; `data` is the text after "event:". */
  LINK: 'link',

  SKIN_COMPLETE: 'skinComplete',
  /** `data` is the name of the property. */
  PROPERTY_CHANGE: 'propertyChange',
  /** A scroller has come to rest after a drag. */
  SCROLL_END: 'scrollEnd',

  SOUND_COMPLETE: 'soundComplete',
  /** A figure reached a named frame; `data` is the name. */
  FRAME_EVENT: 'frameEvent',
  /** One item of a skin timeline ended; `data` is its position. */
  ITEM_COMPLETE: 'itemComplete',
} as const;

export enum EventPhase {
  CAPTURE = 1,
  TARGET = 2,
  BUBBLE = 3,
}

export class EngineEvent {
  target!: EventDispatcher;
  currentTarget!: EventDispatcher;
  phase = EventPhase.TARGET;
  private prevented = false;
  private stopped = false;

  constructor(
    readonly type: string,
    readonly bubbles = false,
    public data?: unknown,
  ) {}

  preventDefault(): void {
    this.prevented = true;
  }
  isDefaultPrevented(): boolean {
    return this.prevented;
  }
  /** The other listeners of this object still hear of it, those further along its way do not. */
  stopPropagation(): void {
    this.stopped = true;
  }
  get isStopped(): boolean {
    return this.stopped;
  }
}

// biome-ignore lint/suspicious/noExplicitAny: a listener declares the event class that it expects
export type ListenerFun = (this: any, event: any) => void;

export interface Listener {
  readonly fun: ListenerFun;
  readonly thisObject: unknown;
  readonly priority: number;
  readonly once: boolean;
  /** Set when it is taken off, so that a dispatch under way skips it. */
  gone: boolean;
}

type Listeners = Map<string, readonly Listener[]>;

const NONE: Listeners = new Map();
let lastHash = 0;

/** A number that no other engine object or model of this run has. */
export function nextHashCode(): number {
  return ++lastHash;
}

/** Set by the log service; a fault in a listener ends in one line there and not in the frame loop. */
export const faults = {
  report(where: string, error: unknown): void {
    console.error(where, error);
  },
};

/**
 * Listeners are a function and the object it runs on. Both, with type and phase, identify a listener: adding it again
 * keeps one. Higher priority runs first, equal priority in order of registration.
 */
export class EventDispatcher {
  readonly hashCode = nextHashCode();
  #bubble: Listeners = NONE;
  #capture: Listeners = NONE;

  on(type: string, fun: ListenerFun, thisObject?: unknown, capture = false, priority = 0): void {
    this.addListener(type, fun, thisObject, capture, priority, false);
  }

  once(type: string, fun: ListenerFun, thisObject?: unknown, capture = false, priority = 0): void {
    this.addListener(type, fun, thisObject, capture, priority, true);
  }

  private addListener(
    type: string,
    fun: ListenerFun,
    thisObject: unknown,
    capture: boolean,
    priority: number,
    once: boolean,
  ): void {
    let map = capture ? this.#capture : this.#bubble;
    const list = map.get(type) ?? [];
    if (list.some((l) => l.fun === fun && l.thisObject === thisObject)) return;
    if (map === NONE) {
      map = new Map();
      if (capture) this.#capture = map;
      else this.#bubble = map;
    }
    const at = list.findIndex((l) => l.priority < priority);
    const added: Listener = { fun, thisObject, priority, once, gone: false };
    // A new list each time: a dispatch under way walks the old one.
    map.set(type, at < 0 ? [...list, added] : [...list.slice(0, at), added, ...list.slice(at)]);
    if (list.length === 0) this.onListening(type, true);
  }

  off(type: string, fun: ListenerFun, thisObject?: unknown, capture = false): void {
    this.drop(capture ? this.#capture : this.#bubble, type, (l) => l.fun === fun && l.thisObject === thisObject);
  }

  /** Takes off every listener that runs on this object, in both phases. */
  offAll(thisObject: unknown): void {
    for (const map of [this.#capture, this.#bubble]) {
      for (const type of [...map.keys()]) this.drop(map, type, (l) => l.thisObject === thisObject);
    }
  }

  private drop(map: Listeners, type: string, test: (l: Listener) => boolean): void {
    const list = map.get(type);
    if (!list) return;
    const left = list.filter((l) => {
      if (test(l)) l.gone = true;
      return !l.gone;
    });
    if (left.length) map.set(type, left);
    else {
      map.delete(type);
      if (!this.hasListener(type)) this.onListening(type, false);
    }
  }

  hasListener(type: string): boolean {
    return this.#bubble.has(type) || this.#capture.has(type);
  }

  /** All listeners of one phase by type; a type without listeners is absent. */
  listeners(capture: boolean): ReadonlyMap<string, readonly Listener[]> {
    return capture ? this.#capture : this.#bubble;
  }

  /** Told when a type gets its first or loses its last listener. */
  protected onListening(_type: string, _any: boolean): void {}

  /** Returns false when a listener prevented the default. */
  emit(event: EngineEvent | string, data?: unknown): boolean {
    const e = typeof event === 'string' ? new EngineEvent(event, false, data) : event;
    e.target = this;
    e.phase = EventPhase.TARGET;
    this.deliver(e, true);
    this.deliver(e, false);
    return !e.isDefaultPrevented();
  }

  /** Runs this object's own listeners of one phase. */
  protected deliver(e: EngineEvent, capture: boolean): void {
    const map = capture ? this.#capture : this.#bubble;
    const list = map.get(e.type);
    if (!list) return;
    e.currentTarget = this;
    for (const l of list) {
      if (l.gone) continue;
      if (l.once) this.drop(map, e.type, (x) => x === l);
      try {
        l.fun.call(l.thisObject, e);
      } catch (error) {
        faults.report(`${this.constructor.name} ${e.type}`, error);
      }
    }
  }
}
