import type { DisplayObject } from '../display';
import { EventType } from '../events';
import { stage } from '../stage';
import type { TouchEvent } from '../touch';

/** A press becomes a drag after this distance, in stage units. */
const MIN_DRAG_DISTANCE = 6;
/** If the finger that moves the content has rested for this many milliseconds, another finger can take over. */
const LEADER_TIMEOUT = 100;

/** The content that `Drag` moves. */
export interface DragTarget {
  /** Returns true if the content can currently be scrolled along this axis. */
  canScroll(axis: 'x' | 'y'): boolean;
  /** Returns true while the content moves by itself. A touch then stops it and does not press anything in it. */
  isMoving(): boolean;
  /** Called when the first finger touches the content. */
  hold(time: number): void;
  drag(dx: number, dy: number, time: number): void;
  /** Called when the last finger is lifted after a touch that has dragged or stopped the content. */
  release(time: number): void;
}

/**
 * Tracks the fingers on a scroller. Only one finger moves the content at a time. As soon as the content is dragged,
 * presses inside it are cancelled. If scrollers are nested, the innermost one that can scroll in the direction of the
 * drag gets it.
 */
export class Drag {
  readonly #fingers = new Map<number, { x: number; y: number; dx: number; dy: number }>();
  /** Touch id of the finger that moves the content. */
  #leader = -1;
  #leaderMovedAt = 0;
  #isDragging = false;

  constructor(
    private readonly scroller: DisplayObject,
    private readonly content: DragTarget,
  ) {}

  /** Call when a finger touches the scroller. */
  press({ touchId: id, stageX, stageY, time }: TouchEvent): void {
    const { content } = this;
    if (!content.canScroll('x') && !content.canScroll('y')) return;
    const isMoving = this.#isDragging || content.isMoving();
    if (isMoving && !this.startScrolling(id)) return;
    const { x, y } = this.scroller.globalToLocal(stageX, stageY);
    this.#fingers.set(id, { x, y, dx: 0, dy: 0 });
    if (this.#fingers.size > 1) return;
    this.#isDragging = isMoving;
    this.#leader = id;
    stage.on(EventType.TOUCH_MOVE, this.moved, this, true);
    stage.on(EventType.TOUCH_END, this.lifted, this, true);
    stage.on(EventType.TOUCH_CANCEL, this.lifted, this, true);
    content.hold(time);
  }
  /** Forgets all fingers. */
  reset(): void {
    this.#fingers.clear();
    this.#isDragging = false;
    stage.offAll(this);
  }

  /** Returns false if another scroller already follows this finger. */
  private startScrolling(id: number): boolean {
    return stage.input.startScrolling(id, this.scroller);
  }
  private removeFinger(id: number): void {
    this.#fingers.delete(id);
    if (!this.#fingers.size) this.reset();
  }

  private moved({ touchId: id, stageX, stageY, time }: TouchEvent): void {
    const finger = this.#fingers.get(id);
    if (!finger) return;
    const { x, y } = this.scroller.globalToLocal(stageX, stageY);
    finger.dx += x - finger.x;
    finger.dy += y - finger.y;
    finger.x = x;
    finger.y = y;
    const { dx, dy } = finger;
    if (!this.#isDragging) {
      const axis = Math.abs(dx) > Math.abs(dy) ? 'x' : 'y';
      if (Math.max(Math.abs(dx), Math.abs(dy)) < MIN_DRAG_DISTANCE || !this.content.canScroll(axis)) return;
      if (!this.startScrolling(id)) {
        this.removeFinger(id);
        return;
      }
      this.#isDragging = true;
      this.#leader = id;
      for (const other of [...this.#fingers.keys()])
        if (other !== id && !this.startScrolling(other)) this.removeFinger(other);
    }
    finger.dx = 0;
    finger.dy = 0;
    if (id !== this.#leader && this.#fingers.has(this.#leader) && time - this.#leaderMovedAt < LEADER_TIMEOUT) return;
    this.#leader = id;
    this.#leaderMovedAt = time;
    this.content.drag(dx, dy, time);
  }

  private lifted({ touchId: id, time }: TouchEvent): void {
    if (!this.#fingers.has(id)) return;
    const wasDragging = this.#isDragging;
    this.removeFinger(id);
    if (wasDragging && !this.#fingers.size) this.content.release(time);
  }
}
