import { clock } from './clock';
import type { Container, DisplayObject } from './display';
import { EngineEvent, EventType } from './events';
import { Point } from './geometry';

export class TouchEvent extends EngineEvent {
  private static readonly scratch = new Point();

  constructor(
    type: string,
    /** Which finger: 0 or 1. */
    readonly touchId: number,
    readonly stageX: number,
    readonly stageY: number,
    bubbles = true,
    /** When the finger did it. In a slow frame that is long before the client hears of it. */
    readonly time = clock.now(),
  ) {
    super(type, bubbles);
  }
  /** The place in units of the object that is being listened on. */
  get localX(): number {
    return (this.currentTarget as DisplayObject).globalToLocal(this.stageX, this.stageY, TouchEvent.scratch).x;
  }
  get localY(): number {
    return (this.currentTarget as DisplayObject).globalToLocal(this.stageX, this.stageY, TouchEvent.scratch).y;
  }
}

interface Finger {
  /** Where the touch began; it also gets the moves, wherever they lead. */
  began: DisplayObject;
  /** The place on it. */
  at: Point;
  /** Not set once something has ended the press: no end, no tap for what was pressed. */
  presses: boolean;
  /** A scroller follows it. */
  isTaken: boolean;
  x: number;
  y: number;
}

const MAX_FINGERS = 2;
/** The second of two quick taps comes within so many milliseconds … */
export const DOUBLE_TAP = 300;
/** … and so near the first. */
const NEAR = 40;

/**
 * Turns pointer input into touch events: begin, moves, end, tap. The end goes to what lies under the finger, the
 * release outside to where the touch began, a tap only when both are the same.
 */
export class TouchInput {
  #fingers = new Map<number, Finger>();
  #lifted = { x: 0, y: 0, time: Number.NEGATIVE_INFINITY };
  #spent = this.#lifted;
  #restsUntil = Number.NEGATIVE_INFINITY;
  /** The player does not see yet what there is to be touched, and since when he does. */
  #isOutdated = false;
  #shownAt = Number.NEGATIVE_INFINITY;

  constructor(private readonly stage: Container) {}

  private under(x: number, y: number): DisplayObject {
    const found = this.stage.hit(x, y);
    return found?.takesTouch ? found : this.stage;
  }

  /** Whether a finger is on the screen. */
  get isTouched(): boolean {
    return this.#fingers.size > 0;
  }

  /**
   * Something opens, or something is gone that has shown since `shown`. Whoever taps before he sees that means what was there
   * before. And when his last tap has led to it, a second one right after that was meant for the same thing, too.
   */
  turn(shown = Number.NEGATIVE_INFINITY): void {
    this.#isOutdated = true;
    if (shown <= this.#lifted.time) this.#spent = this.#lifted;
  }
  /** The stage's: all that has changed shows. */
  shows(): void {
    if (this.#isOutdated) this.#shownAt = clock.now();
    this.#isOutdated = false;
  }

  /** For so many milliseconds a finger presses nothing: what it reaches for has just gone by itself. */
  rest(ms: number): void {
    this.#restsUntil = clock.now() + ms;
  }

  begin(id: number, x: number, y: number, time = clock.now()): void {
    if (this.#fingers.size >= MAX_FINGERS || this.#fingers.has(id)) return;
    if (this.#isOutdated || time < this.#shownAt || time < this.#restsUntil) return;
    const { x: lastX, y: lastY, time: last } = this.#spent;
    if (Math.abs(time - last) < DOUBLE_TAP && Math.hypot(x - lastX, y - lastY) < NEAR) return;
    const began = this.under(x, y);
    this.#fingers.set(id, { began, at: began.globalToLocal(x, y), presses: true, isTaken: false, x, y });
    began.emit(new TouchEvent(EventType.TOUCH_BEGIN, id, x, y, true, time));
  }

  move(id: number, x: number, y: number, time?: number): void {
    const f = this.#fingers.get(id);
    if (!f || (f.x === x && f.y === y)) return;
    f.x = x;
    f.y = y;
    // Its own places mean nothing to an object that has left the stage; who follows the finger there goes on.
    const to = f.began.stage ? f.began : this.stage;
    to.emit(new TouchEvent(EventType.TOUCH_MOVE, id, x, y, true, time));
  }

  end(id: number, x: number, y: number, time = clock.now()): void {
    const f = this.#fingers.get(id);
    if (!f) return;
    this.#fingers.delete(id);
    this.#lifted = { x, y, time };
    if (!f.presses) {
      // What follows the finger across the stage still has to learn that it is over.
      this.stage.emit(new TouchEvent(EventType.TOUCH_END, id, x, y, false, time));
      return;
    }
    const under = this.under(x, y);
    // Who lifts from what has opened above meanwhile has not drawn anything away.
    const away = this.isCovered(f) ? EventType.TOUCH_CANCEL : EventType.TOUCH_RELEASE_OUTSIDE;
    under.emit(new TouchEvent(EventType.TOUCH_END, id, x, y, true, time));
    this.conclude(under === f.began ? EventType.TOUCH_TAP : away, id, { ...f, x, y }, time);
  }

  /** The system took the touch away. */
  cancel(id: number): void {
    const f = this.#fingers.get(id);
    if (!f) return;
    this.#fingers.delete(id);
    if (f.presses) this.conclude(EventType.TOUCH_CANCEL, id, f);
    else this.stage.emit(new TouchEvent(EventType.TOUCH_CANCEL, id, f.x, f.y, false));
  }

  /**
   * A scroller takes the touch over: what was pressed inside it hears a cancel that goes no higher than the scroller,
   * and presses nothing when the finger lifts. False when another one was first.
   */
  take(id: number, scroller: DisplayObject): boolean {
    const f = this.#fingers.get(id);
    if (!f || f.isTaken) return false;
    f.isTaken = true;
    this.endPress(id, f, scroller);
    return true;
  }

  /** This part stands for something else from now on: whoever presses it has not meant that. He can still scroll. */
  release(part: DisplayObject): void {
    for (const [id, f] of this.#fingers) {
      let o: DisplayObject | null = f.began;
      while (o && o !== part) o = o.parent;
      if (o) this.endPress(id, f, part.parent);
    }
  }

  /** Whether the finger still presses what it has touched, and nothing has come to lie above that. */
  holds(id: number): boolean {
    const f = this.#fingers.get(id);
    return !!f?.presses && !!f.began.stage && !this.isCovered(f);
  }
  private isCovered({ began, at }: Finger): boolean {
    const { x, y } = began.localToGlobal(at.x, at.y);
    return !!began.stage && this.under(x, y) !== began;
  }

  private endPress(id: number, f: Finger, below: DisplayObject | null): void {
    if (!f.presses) return;
    f.presses = false;
    if (f.began !== below) f.began.emitUpTo(new TouchEvent(EventType.TOUCH_CANCEL, id, f.x, f.y), below);
  }

  /** An object that was pressed hears how that ended also when it has left the stage meanwhile, and so does the stage. */
  private conclude(type: string, id: number, { began, x, y }: Finger, time = clock.now()): void {
    const isGone = !began.stage;
    began.emit(new TouchEvent(type, id, x, y, true, time));
    if (isGone) this.stage.emit(new TouchEvent(type, id, x, y, false, time));
  }
}
