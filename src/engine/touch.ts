import { clock } from './clock';
import type { Container, DisplayObject } from './display';
import { EngineEvent, EventType } from './events';
import { Point } from './geometry';

export class TouchEvent extends EngineEvent {
  private static readonly scratch = new Point();

  constructor(
    type: string,
    /** Finger index, 0 or 1. */
    readonly touchId: number,
    readonly stageX: number,
    readonly stageY: number,
    bubbles = true,
    /**
     * When the player moved the finger, in milliseconds of `clock.now`. In a slow frame, the event comes much later.
     */
    readonly time = clock.now(),
  ) {
    super(type, bubbles);
  }
  /** Position in the coordinates of the object whose listener is running. */
  get localX(): number {
    return (this.currentTarget as DisplayObject).globalToLocal(this.stageX, this.stageY, TouchEvent.scratch).x;
  }
  get localY(): number {
    return (this.currentTarget as DisplayObject).globalToLocal(this.stageX, this.stageY, TouchEvent.scratch).y;
  }
}

interface Finger {
  /** Object under the finger when it went down. It receives all further moves. */
  target: DisplayObject;
  /** Point at which the target was touched, in its own coordinates. */
  at: Point;
  /** False once the press has been cancelled: lifting the finger then taps nothing. */
  isPressing: boolean;
  /** True while a scroller follows this finger. */
  isScrolling: boolean;
  x: number;
  y: number;
}

interface Tap {
  x: number;
  y: number;
  /** When the finger was lifted, in milliseconds of `clock.now`. */
  time: number;
  target?: DisplayObject;
}

const MAX_FINGERS = 2;
/** Maximum time between the two taps of a double tap, in milliseconds. */
export const DOUBLE_TAP_TIME = 300;
/** Time that players need to notice new content, in milliseconds. Earlier taps were meant for the old content. */
const REACTION_TIME = 200;
/** Maximum distance between the two taps of a double tap, in stage units. */
const DOUBLE_TAP_DISTANCE = 40;

/**
 * Converts pointer input into touch events. The target of a touch is the object under the finger when it goes down. It
 * gets TOUCH_BEGIN and TOUCH_MOVE. When the finger is lifted, the object that is then under it gets TOUCH_END. After
 * that, the target gets TOUCH_TAP if it is the same object, TOUCH_CANCEL if another object now covers it, and otherwise
 * TOUCH_RELEASE_OUTSIDE.
 *
 * If a tap has changed what is under the finger, a touch that quickly follows it in the same place is ignored, because
 * the player could not see the new object yet.
 */
export class TouchInput {
  #fingers = new Map<number, Finger>();
  #lastTap: Tap = { x: 0, y: 0, time: Number.NEGATIVE_INFINITY };
  /**
   * The last tap that changed the screen. Touches near it are ignored until a time in milliseconds of `clock.now`, and
   * longer if the change has not been drawn yet.
   */
  #blockingTap = { x: 0, y: 0, until: Number.NEGATIVE_INFINITY };
  /** True if the screen has changed and the change has not been drawn yet. */
  #isRedrawPending = false;
  /** When the latest change of the screen was drawn. */
  #drawnAt = Number.NEGATIVE_INFINITY;

  constructor(private readonly stage: Container) {}

  private targetAt(x: number, y: number): DisplayObject {
    const found = this.stage.hit(x, y);
    return found?.takesTouch ? found : this.stage;
  }

  /** True while a finger is on the screen. */
  get isTouched(): boolean {
    return this.#fingers.size > 0;
  }

  /**
   * Call when a view opens or closes, or when its buttons get another meaning. A tap that quickly follows the last one in
   * the same place is then ignored.
   *
   * For a view that closes, pass the time at which it opened. Taps before that time do not matter, because they did not
   * close the view.
   */
  screenChanged(openedAt = Number.NEGATIVE_INFINITY): void {
    this.#isRedrawPending = true;
    if (openedAt <= this.#lastTap.time) this.blockDoubleTap();
  }
  /** Ignores touches near the last tap for `DOUBLE_TAP_TIME`, and at least until the given time. */
  private blockDoubleTap(atLeastUntil = Number.NEGATIVE_INFINITY): void {
    const { x, y, time } = this.#lastTap;
    this.#blockingTap = { x, y, until: Math.max(time + DOUBLE_TAP_TIME, atLeastUntil) };
  }
  /** Called by the stage after each frame. */
  frameDrawn(): void {
    if (this.#isRedrawPending) this.#drawnAt = clock.now();
    this.#isRedrawPending = false;
  }

  begin(id: number, x: number, y: number, time = clock.now()): void {
    if (this.#fingers.size >= MAX_FINGERS || this.#fingers.has(id)) return;
    if (this.isDoubleTap(x, y, time)) return;
    const target = this.targetAt(x, y);
    this.#fingers.set(id, { target, at: target.globalToLocal(x, y), isPressing: true, isScrolling: false, x, y });
    target.emit(new TouchEvent(EventType.TOUCH_BEGIN, id, x, y, true, time));
  }

  private isDoubleTap(x: number, y: number, time: number): boolean {
    const first = this.#blockingTap;
    if (Math.hypot(x - first.x, y - first.y) >= DOUBLE_TAP_DISTANCE) return false;
    return time < first.until || this.#isRedrawPending || time < this.#drawnAt;
  }

  move(id: number, x: number, y: number, time?: number): void {
    const f = this.#fingers.get(id);
    if (!f || (f.x === x && f.y === y)) return;
    f.x = x;
    f.y = y;
    // An object that has left the stage has no coordinates any more, but stage listeners still follow the finger.
    const receiver = f.target.stage ? f.target : this.stage;
    receiver.emit(new TouchEvent(EventType.TOUCH_MOVE, id, x, y, true, time));
  }

  end(id: number, x: number, y: number, time = clock.now()): void {
    const f = this.#fingers.get(id);
    if (!f) return;
    this.#fingers.delete(id);
    this.#lastTap = { x, y, time, target: f.target };
    if (!f.isPressing) {
      // Stage listeners that follow the finger still need the end of the touch.
      this.stage.emit(new TouchEvent(EventType.TOUCH_END, id, x, y, false, time));
      return;
    }
    const underFinger = this.targetAt(x, y);
    // If the finger is on another object because a view has opened above the target, the touch counts as cancelled.
    const releasedElsewhere = this.isCovered(f) ? EventType.TOUCH_CANCEL : EventType.TOUCH_RELEASE_OUTSIDE;
    underFinger.emit(new TouchEvent(EventType.TOUCH_END, id, x, y, true, time));
    this.emitResult(underFinger === f.target ? EventType.TOUCH_TAP : releasedElsewhere, id, { ...f, x, y }, time);
  }

  /** Call when the browser or the operating system has cancelled the touch. */
  cancel(id: number): void {
    const f = this.#fingers.get(id);
    if (!f) return;
    this.#fingers.delete(id);
    if (f.isPressing) this.emitResult(EventType.TOUCH_CANCEL, id, f);
    else this.stage.emit(new TouchEvent(EventType.TOUCH_CANCEL, id, f.x, f.y, false));
  }

  /**
   * Call when a scroller begins to follow a finger. The pressed object in the scroller gets TOUCH_CANCEL, which does
   * not bubble up to the scroller, and no tap follows. Returns false if a scroller already follows this finger.
   */
  startScrolling(id: number, scroller: DisplayObject): boolean {
    const f = this.#fingers.get(id);
    if (!f || f.isScrolling) return false;
    f.isScrolling = true;
    this.cancelPress(id, f, scroller);
    return true;
  }

  /**
   * Call when an object gets new content, such as a list row that now shows another entry. Cancels presses on the
   * object, but fingers on it can still scroll. If the player has just tapped it, a quick second tap is ignored,
   * because it was meant for the previous content.
   */
  cancelPressOn(part: DisplayObject): void {
    for (const [id, f] of this.#fingers) if (isWithin(f.target, part)) this.cancelPress(id, f, part.parent);
    // On a slow line, the new content comes long after the tap.
    if (isWithin(this.#lastTap.target, part)) this.blockDoubleTap(clock.now() + REACTION_TIME);
  }

  /** Returns true while the finger presses its target and no other object has moved above the touched point. */
  isPressing(id: number): boolean {
    const f = this.#fingers.get(id);
    return !!f?.isPressing && !!f.target.stage && !this.isCovered(f);
  }
  private isCovered({ target, at }: Finger): boolean {
    const { x, y } = target.localToGlobal(at.x, at.y);
    return !!target.stage && this.targetAt(x, y) !== target;
  }

  private cancelPress(id: number, f: Finger, upTo: DisplayObject | null): void {
    if (!f.isPressing) return;
    f.isPressing = false;
    if (f.target !== upTo) f.target.emitUpTo(new TouchEvent(EventType.TOUCH_CANCEL, id, f.x, f.y), upTo);
  }

  /**
   * Raises the last event of a touch on its target. If the target has left the stage, also raises the event on the
   * stage, because it does not bubble up that far.
   */
  private emitResult(type: string, id: number, { target, x, y }: Finger, time = clock.now()): void {
    const hasLeftStage = !target.stage;
    target.emit(new TouchEvent(type, id, x, y, true, time));
    if (hasLeftStage) this.stage.emit(new TouchEvent(type, id, x, y, false, time));
  }
}

function isWithin(o: DisplayObject | null | undefined, part: DisplayObject): boolean {
  let above = o;
  while (above && above !== part) above = above.parent;
  return !!above;
}
