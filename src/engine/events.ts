/** Types of the events that the engine raises. Features define their own. */
export const EventType = {
  ADDED_TO_STAGE: 'addedToStage',
  REMOVED_FROM_STAGE: 'removedFromStage',
  ENTER_FRAME: 'enterFrame',
  RESIZE: 'resize',
  /** The page has been hidden. RESUME follows when it is visible again. */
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

  /** The text has changed, or another list item was selected. */
  CHANGE: 'change',
  FOCUS_IN: 'focusIn',
  FOCUS_OUT: 'focusOut',
  /** The player tapped a link in a text; `data` is the part after "event:". */
  LINK: 'link',

  /** The parts of a component's skin have been created. */
  SKIN_COMPLETE: 'skinComplete',
  /** `data` is the name of the changed property. */
  PROPERTY_CHANGE: 'propertyChange',
  /** The content of a scroller has stopped after a drag. */
  SCROLL_END: 'scrollEnd',

  SOUND_COMPLETE: 'soundComplete',
  /** An animated figure has reached a named frame; `data` is the name. */
  FRAME_EVENT: 'frameEvent',
  /** One motion of a skin's timeline has ended; `data` is its index. */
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
  /** Stops the event after the remaining listeners of the current object. */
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
  /** Set when the listener is removed, so that a running dispatch skips it. */
  gone: boolean;
}

type Listeners = Map<string, readonly Listener[]>;

const NO_LISTENERS: Listeners = new Map();
let lastHash = 0;

/** Returns a number that is unique among all engine objects and models. */
export function nextHashCode(): number {
  return ++lastHash;
}

/**
 * The engine calls `report` for errors that must not stop the client, such as exceptions in listeners. The log service
 * replaces this function.
 */
export const faults = {
  report(where: string, error: unknown): void {
    console.error(where, error);
  },
};

/**
 * Registers listeners and calls them. A listener is identified by function, `this` object, event type and phase; adding
 * the same one twice has no effect. Listeners with a higher priority run first, then those that were added first.
 */
export class EventDispatcher {
  readonly hashCode = nextHashCode();
  #bubble: Listeners = NO_LISTENERS;
  #capture: Listeners = NO_LISTENERS;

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
    if (map === NO_LISTENERS) {
      map = new Map();
      if (capture) this.#capture = map;
      else this.#bubble = map;
    }
    const index = list.findIndex((l) => l.priority < priority);
    const added: Listener = { fun, thisObject, priority, once, gone: false };
    // Copy the list, because a running dispatch may be iterating over the old one.
    map.set(type, index < 0 ? [...list, added] : [...list.slice(0, index), added, ...list.slice(index)]);
    if (list.length === 0) this.onListenersChanged(type, true);
  }

  off(type: string, fun: ListenerFun, thisObject?: unknown, capture = false): void {
    this.removeWhere(capture ? this.#capture : this.#bubble, type, (l) => l.fun === fun && l.thisObject === thisObject);
  }

  /** Removes every listener with this `this` object, in both phases. */
  offAll(thisObject: unknown): void {
    for (const map of [this.#capture, this.#bubble]) {
      for (const type of [...map.keys()]) this.removeWhere(map, type, (l) => l.thisObject === thisObject);
    }
  }

  private removeWhere(map: Listeners, type: string, test: (l: Listener) => boolean): void {
    const list = map.get(type);
    if (!list) return;
    const remaining = list.filter((l) => {
      if (test(l)) l.gone = true;
      return !l.gone;
    });
    if (remaining.length) map.set(type, remaining);
    else {
      map.delete(type);
      if (!this.hasListener(type)) this.onListenersChanged(type, false);
    }
  }

  hasListener(type: string): boolean {
    return this.#bubble.has(type) || this.#capture.has(type);
  }

  /** Returns all listeners of one phase by event type. Types without listeners are missing. */
  listeners(capture: boolean): ReadonlyMap<string, readonly Listener[]> {
    return capture ? this.#capture : this.#bubble;
  }

  /**
   * Called with true when a phase gets its first listener of this type. Called with false when neither phase has a
   * listener of this type any more.
   */
  protected onListenersChanged(_type: string, _hasListeners: boolean): void {}

  /** Returns false if a listener has called `preventDefault`. */
  emit(event: EngineEvent | string, data?: unknown): boolean {
    const e = typeof event === 'string' ? new EngineEvent(event, false, data) : event;
    e.target = this;
    e.phase = EventPhase.TARGET;
    this.deliver(e, true);
    this.deliver(e, false);
    return !e.isDefaultPrevented();
  }

  /** Calls this object's listeners for one phase. */
  protected deliver(e: EngineEvent, capture: boolean): void {
    const map = capture ? this.#capture : this.#bubble;
    const list = map.get(e.type);
    if (!list) return;
    e.currentTarget = this;
    for (const l of list) {
      if (l.gone) continue;
      if (l.once) this.removeWhere(map, e.type, (x) => x === l);
      try {
        l.fun.call(l.thisObject, e);
      } catch (error) {
        faults.report(`${this.constructor.name} ${e.type}`, error);
      }
    }
  }
}
