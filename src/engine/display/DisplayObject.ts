import { clock } from '../clock';
import type { ColorMatrix } from '../color';
import { type EngineEvent, EventDispatcher, EventPhase, EventType, faults } from '../events';
import { Matrix, Point, Rect } from '../geometry';
import type { Container } from './Container';

/** Bit flags: what has changed since the painter last drew an object. */
export enum Dirty {
  NONE = 0,
  /** Position, anchor, scale, rotation or skew. */
  PLACE = 1,
  /** Visibility, opacity, mask, filters or blend mode. */
  LOOK = 2,
  /** List of children or their order. */
  CHILDREN = 4,
  /** Size, or what the object itself draws. */
  CONTENT = 8,
  ALL = 15,
}

export type BlendMode = 'normal' | 'add';

/** Objects on the stage that have changed since the last frame. The painter empties this list. */
export const changed: DisplayObject[] = [];

const RADIAN = Math.PI / 180;
const scratch = new Point();

/**
 * A node of the display list. It does not depend on the renderer: once per frame, the painter (`paint/Painter.ts`)
 * copies the changes to the objects of the renderer. So the client also runs without a renderer, for example in tests.
 *
 * `width` and `height` are in the object's own coordinates, before scaling: the value that was set, or else the size of
 * the content. Anchors are offsets in the same coordinates.
 */
export class DisplayObject extends EventDispatcher {
  name = '';
  #touchEnabled = false;

  #x = 0;
  #y = 0;
  #scaleX = 1;
  #scaleY = 1;
  #rotation = 0;
  #skewX = 0;
  #skewY = 0;
  #anchorX = 0;
  #anchorY = 0;
  #alpha = 1;
  #visible = true;
  #width = Number.NaN;
  #height = Number.NaN;
  #mask: DisplayObject | Rect | null = null;
  #scrollRect: Rect | null = null;
  #filters: readonly ColorMatrix[] | null = null;
  #blendMode: BlendMode = 'normal';
  #parent: Container | null = null;
  #stage: Container | null = null;
  #dirty = Dirty.ALL;

  get x(): number {
    return this.#x;
  }
  set x(v: number) {
    if (v === this.#x) return;
    this.#x = this.number('x', v);
    this.mark(Dirty.PLACE);
  }
  get y(): number {
    return this.#y;
  }
  set y(v: number) {
    if (v === this.#y) return;
    this.#y = this.number('y', v);
    this.mark(Dirty.PLACE);
  }
  get scaleX(): number {
    return this.#scaleX;
  }
  set scaleX(v: number) {
    if (v === this.#scaleX) return;
    this.#scaleX = this.number('scaleX', v);
    this.mark(Dirty.PLACE);
  }
  get scaleY(): number {
    return this.#scaleY;
  }
  set scaleY(v: number) {
    if (v === this.#scaleY) return;
    this.#scaleY = this.number('scaleY', v);
    this.mark(Dirty.PLACE);
  }
  /** Degrees, clockwise. */
  get rotation(): number {
    return this.#rotation;
  }
  set rotation(v: number) {
    if (v === this.#rotation) return;
    this.#rotation = this.number('rotation', v, '旋转值为NaN了');
    this.mark(Dirty.PLACE);
  }
  get skewX(): number {
    return this.#skewX;
  }
  set skewX(v: number) {
    if (v === this.#skewX) return;
    this.#skewX = this.number('skewX', v);
    this.mark(Dirty.PLACE);
  }
  get skewY(): number {
    return this.#skewY;
  }
  set skewY(v: number) {
    if (v === this.#skewY) return;
    this.#skewY = this.number('skewY', v);
    this.mark(Dirty.PLACE);
  }
  get anchorX(): number {
    return this.#anchorX;
  }
  set anchorX(v: number) {
    if (v === this.#anchorX) return;
    this.#anchorX = this.number('anchorX', v);
    this.mark(Dirty.PLACE);
  }
  get anchorY(): number {
    return this.#anchorY;
  }
  set anchorY(v: number) {
    if (v === this.#anchorY) return;
    this.#anchorY = this.number('anchorY', v);
    this.mark(Dirty.PLACE);
  }
  get alpha(): number {
    return this.#alpha;
  }
  set alpha(v: number) {
    if (v === this.#alpha) return;
    this.#alpha = this.number('alpha', v);
    this.mark(Dirty.LOOK);
  }
  get visible(): boolean {
    return this.#visible;
  }
  set visible(v: boolean) {
    if (!!v === this.#visible) return;
    this.#visible = !!v;
    this.mark(Dirty.LOOK);
  }
  get mask(): DisplayObject | Rect | null {
    return this.#mask;
  }
  /**
   * Clips this object. The mask is either a display object, which is then no longer drawn itself, or a rectangle in
   * this object's coordinates. After changing the rectangle, assign it again.
   */
  set mask(v: DisplayObject | Rect | null | undefined) {
    const mask = v ?? null;
    if (mask === this.#mask && !(mask instanceof Rect)) return;
    for (const m of [this.#mask, mask]) if (m instanceof DisplayObject) m.mark(Dirty.LOOK);
    this.#mask = mask;
    this.mark(Dirty.LOOK);
  }
  get scrollRect(): Rect | null {
    return this.#scrollRect;
  }
  /** Shows only this area of the content and moves its top left corner to the object's position. */
  set scrollRect(v: Rect | null | undefined) {
    this.#scrollRect = v ?? null;
    this.mark(Dirty.LOOK | Dirty.PLACE);
  }
  get filters(): readonly ColorMatrix[] | null {
    return this.#filters;
  }
  set filters(v: readonly ColorMatrix[] | null | undefined) {
    this.#filters = v?.length ? v : null;
    this.mark(Dirty.LOOK);
  }
  get blendMode(): BlendMode {
    return this.#blendMode;
  }
  set blendMode(v: BlendMode) {
    this.#blendMode = v;
    this.mark(Dirty.LOOK);
  }

  /** If true, this object can be the target of a touch. */
  get touchEnabled(): boolean {
    return this.#touchEnabled;
  }
  set touchEnabled(v: boolean) {
    this.#touchEnabled = !!v;
  }
  /**
   * Returns true if the object accepts touches. Some subclasses accept them only at certain points, such as on a link.
   * For these objects, the result applies to the point for which `hit` was last called.
   */
  get takesTouch(): boolean {
    return this.#touchEnabled;
  }

  get width(): number {
    return Number.isNaN(this.#width) ? this.measure().width : this.#width;
  }
  /** Undefined or a negative value restores the size of the content. */
  set width(v: number | undefined) {
    const w = v === undefined || v === null || !(v >= 0) ? Number.NaN : v;
    if (Object.is(w, this.#width)) return;
    this.#width = w;
    this.onResized();
  }
  get height(): number {
    return Number.isNaN(this.#height) ? this.measure().height : this.#height;
  }
  set height(v: number | undefined) {
    const h = v === undefined || v === null || !(v >= 0) ? Number.NaN : v;
    if (Object.is(h, this.#height)) return;
    this.#height = h;
    this.onResized();
  }
  /** The width that was set, or NaN if none was set. */
  get explicitWidth(): number {
    return this.#width;
  }
  get explicitHeight(): number {
    return this.#height;
  }
  protected onResized(): void {
    this.mark(Dirty.CONTENT);
  }

  get parent(): Container | null {
    return this.#parent;
  }
  /** The stage, or null while the object is not on it. */
  get stage(): Container | null {
    return this.#stage;
  }

  /** Returns the value as a number. Reports NaN and returns 0 instead. */
  private number(name: string, v: number, fault = 'not a number'): number {
    const n = +v;
    if (!Number.isNaN(n)) return n;
    faults.report(`${this.constructor.name}.${name}`, new Error(fault));
    return 0;
  }

  /** Bounds of the content, in this object's coordinates. */
  measure(out: Rect = new Rect()): Rect {
    return out.setTo(0, 0, 0, 0);
  }

  /** Bounds in this object's coordinates: the size that was set, or else the size of the content. */
  bounds(out: Rect = new Rect()): Rect {
    this.measure(out);
    if (!Number.isNaN(this.#width)) {
      out.x = 0;
      out.width = this.#width;
    }
    if (!Number.isNaN(this.#height)) {
      out.y = 0;
      out.height = this.#height;
    }
    return out;
  }

  /** Transforms this object's coordinates into those of its parent. */
  matrix(out = new Matrix()): Matrix {
    const rx = (this.#rotation + this.#skewY) * RADIAN;
    const ry = (this.#rotation + this.#skewX) * RADIAN;
    if (rx === 0 && ry === 0) {
      out.a = this.#scaleX;
      out.b = 0;
      out.c = 0;
      out.d = this.#scaleY;
    } else {
      out.a = Math.cos(rx) * this.#scaleX;
      out.b = Math.sin(rx) * this.#scaleX;
      out.c = -Math.sin(ry) * this.#scaleY;
      out.d = Math.cos(ry) * this.#scaleY;
    }
    const px = this.#anchorX + (this.#scrollRect?.x ?? 0);
    const py = this.#anchorY + (this.#scrollRect?.y ?? 0);
    out.tx = this.#x - px * out.a - py * out.c;
    out.ty = this.#y - px * out.b - py * out.d;
    return out;
  }

  /** Transforms this object's coordinates into those of `ancestor`, or into global ones if `ancestor` is null. */
  matrixTo(ancestor: DisplayObject | null = null, out = new Matrix()): Matrix {
    this.matrix(out);
    const step = new Matrix();
    for (let p: DisplayObject | null = this.#parent; p && p !== ancestor; p = p.parent) out.append(p.matrix(step));
    return out;
  }

  localToGlobal(x = 0, y = 0, out = new Point()): Point {
    return this.matrixTo().apply(x, y, out);
  }
  globalToLocal(x = 0, y = 0, out = new Point()): Point {
    return this.matrixTo().applyInverse(x, y, out) ? out : out.setTo(0, 0);
  }

  /** Returns true if a point of the stage lies within the object's bounds. */
  hitTestPoint(stageX: number, stageY: number): boolean {
    if (!this.matrixTo().applyInverse(stageX, stageY, scratch)) return false;
    return this.bounds().contains(scratch.x, scratch.y);
  }

  /**
   * Finds the object at a point (in the parent's coordinates): a descendant that takes touches, or else this object.
   * Ignores invisible objects and everything outside a mask.
   */
  hit(parentX: number, parentY: number): DisplayObject | null {
    if (!this.#visible) return null;
    const p = new Point();
    if (!this.matrix().applyInverse(parentX, parentY, p)) return null;
    if (this.#scrollRect && !this.#scrollRect.contains(p.x, p.y)) return null;
    if (this.#mask instanceof Rect) {
      if (!this.#mask.contains(p.x, p.y)) return null;
    } else if (this.#mask?.stage) {
      const g = this.#parent ? this.#parent.localToGlobal(parentX, parentY) : { x: parentX, y: parentY };
      if (!this.#mask.hitTestPoint(g.x, g.y)) return null;
    }
    return this.hitSelf(p.x, p.y);
  }

  protected hitSelf(x: number, y: number): DisplayObject | null {
    return this.bounds().contains(x, y) ? this : null;
  }

  /** Marks changes for the painter. */
  mark(bits: Dirty): void {
    if (this.#stage && this.#dirty === Dirty.NONE) changed.push(this);
    this.#dirty |= bits;
  }
  /** For the painter: returns the changes since the last call and resets them. */
  takeDirty(): Dirty {
    const d = this.#dirty;
    this.#dirty = Dirty.NONE;
    return d;
  }

  removeFromParent(): void {
    this.#parent?.removeChild(this);
  }

  /** Dispatches an event. If it bubbles, it first travels from the root down to this object and then back up. */
  override emit(event: EngineEvent | string, data?: unknown): boolean {
    if (typeof event === 'string' || !event.bubbles) return super.emit(event, data);
    return this.emitUpTo(event, null);
  }

  /** Like `emit`, but the event does not reach `ancestor` or anything above it. */
  emitUpTo(e: EngineEvent, ancestor: DisplayObject | null): boolean {
    const path: DisplayObject[] = [];
    for (let p: DisplayObject | null = this.#parent; p && p !== ancestor; p = p.parent) path.push(p);
    e.target = this;
    e.phase = EventPhase.CAPTURE;
    for (let i = path.length - 1; i >= 0 && !e.isStopped; i--) path[i].deliver(e, true);
    if (!e.isStopped) super.emit(e);
    e.phase = EventPhase.BUBBLE;
    for (let i = 0; i < path.length && !e.isStopped; i++) path[i].deliver(e, false);
    return !e.isDefaultPrevented();
  }

  /**
   * Forwards the clock's ENTER_FRAME to this object while it has a listener for it. So this event also reaches objects
   * that are not on the stage.
   */
  protected override onListenersChanged(type: string, hasListeners: boolean): void {
    if (type !== EventType.ENTER_FRAME) return;
    if (hasListeners) clock.on(EventType.ENTER_FRAME, this.forwardFrame, this);
    else clock.off(EventType.ENTER_FRAME, this.forwardFrame, this);
  }
  private forwardFrame(e: EngineEvent): void {
    super.emit(EventType.ENTER_FRAME, e.data);
  }

  /** For containers only: sets the parent. */
  setParent(parent: Container | null): void {
    this.#parent = parent;
  }
  /**
   * For containers only: sets the stage of this object and all its descendants, and adds these objects to the list
   * `affected`.
   */
  setStage(stage: Container | null, affected: DisplayObject[]): void {
    this.#stage = stage;
    if (stage && this.#dirty !== Dirty.NONE) changed.push(this);
    affected.push(this);
  }
}
