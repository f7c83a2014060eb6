import { clock } from './clock';
import { EngineEvent, EventDispatcher, EventPhase, EventType, faults, type Listener } from './events';
import { Bounds, Matrix, Point, type PointLike, Rect } from './geometry';

/** What of an object the painter has to bring up to date. */
export enum Dirty {
  NONE = 0,
  PLACE = 1,
  LOOK = 2,
  CHILDREN = 4,
  CONTENT = 8,
  ALL = 15,
}

export type BlendMode = 'normal' | 'add';

/** Four rows of five: red, green, blue and alpha out of red, green, blue, alpha (0 to 1) and an offset (0 to 255). */
export class ColorMatrix {
  constructor(readonly matrix: readonly number[]) {}
}

/** Objects on stage that changed since the last frame; the painter empties it. */
export const changed: DisplayObject[] = [];

const RADIAN = Math.PI / 180;
const scratch = new Point();

/**
 * A node of the display list. It knows nothing of the renderer: a painter copies what changed once a frame, so that
 * the whole client also runs without one.
 *
 * Sizes are the object's own: `width` is the value last set, else the measured content, never multiplied by the
 * scale. Anchors are offsets in own units.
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
    this.touch(Dirty.PLACE);
  }
  get y(): number {
    return this.#y;
  }
  set y(v: number) {
    if (v === this.#y) return;
    this.#y = this.number('y', v);
    this.touch(Dirty.PLACE);
  }
  get scaleX(): number {
    return this.#scaleX;
  }
  set scaleX(v: number) {
    if (v === this.#scaleX) return;
    this.#scaleX = this.number('scaleX', v);
    this.touch(Dirty.PLACE);
  }
  get scaleY(): number {
    return this.#scaleY;
  }
  set scaleY(v: number) {
    if (v === this.#scaleY) return;
    this.#scaleY = this.number('scaleY', v);
    this.touch(Dirty.PLACE);
  }
  /** Degrees, clockwise. */
  get rotation(): number {
    return this.#rotation;
  }
  set rotation(v: number) {
    if (v === this.#rotation) return;
    this.#rotation = this.number('rotation', v, '旋转值为NaN了');
    this.touch(Dirty.PLACE);
  }
  get skewX(): number {
    return this.#skewX;
  }
  set skewX(v: number) {
    this.#skewX = this.number('skewX', v);
    this.touch(Dirty.PLACE);
  }
  get skewY(): number {
    return this.#skewY;
  }
  set skewY(v: number) {
    this.#skewY = this.number('skewY', v);
    this.touch(Dirty.PLACE);
  }
  get anchorX(): number {
    return this.#anchorX;
  }
  set anchorX(v: number) {
    if (v === this.#anchorX) return;
    this.#anchorX = this.number('anchorX', v);
    this.touch(Dirty.PLACE);
  }
  get anchorY(): number {
    return this.#anchorY;
  }
  set anchorY(v: number) {
    if (v === this.#anchorY) return;
    this.#anchorY = this.number('anchorY', v);
    this.touch(Dirty.PLACE);
  }
  get alpha(): number {
    return this.#alpha;
  }
  set alpha(v: number) {
    if (v === this.#alpha) return;
    this.#alpha = this.number('alpha', v);
    this.touch(Dirty.LOOK);
  }
  get visible(): boolean {
    return this.#visible;
  }
  set visible(v: boolean) {
    if (!!v === this.#visible) return;
    this.#visible = !!v;
    this.touch(Dirty.LOOK);
  }
  get mask(): DisplayObject | Rect | null {
    return this.#mask;
  }
  /**
   * Clips this object to what another one draws, which is then not drawn itself, or to a rectangle in own units. A
   * rectangle that has changed is to be set again.
   */
  set mask(v: DisplayObject | Rect | null | undefined) {
    const mask = v ?? null;
    if (mask === this.#mask && !(mask instanceof Rect)) return;
    for (const m of [this.#mask, mask]) if (m instanceof DisplayObject) m.touch(Dirty.LOOK);
    this.#mask = mask;
    this.touch(Dirty.LOOK);
  }
  get scrollRect(): Rect | null {
    return this.#scrollRect;
  }
  /** Shows this part of the content only, moved to the object's origin. */
  set scrollRect(v: Rect | null | undefined) {
    this.#scrollRect = v ?? null;
    this.touch(Dirty.LOOK | Dirty.PLACE);
  }
  get filters(): readonly ColorMatrix[] | null {
    return this.#filters;
  }
  set filters(v: readonly ColorMatrix[] | null | undefined) {
    this.#filters = v?.length ? v : null;
    this.touch(Dirty.LOOK);
  }
  get blendMode(): BlendMode {
    return this.#blendMode;
  }
  set blendMode(v: BlendMode) {
    this.#blendMode = v;
    this.touch(Dirty.LOOK);
  }

  /** Whether this object itself can be the target of a touch. */
  get touchEnabled(): boolean {
    return this.#touchEnabled;
  }
  set touchEnabled(v: boolean) {
    this.#touchEnabled = !!v;
  }

  get width(): number {
    return Number.isNaN(this.#width) ? this.measure().width : this.#width;
  }
  /** A negative or missing value gives the natural size back. */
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
  /** The size last set, not a number when none was. */
  get explicitWidth(): number {
    return this.#width;
  }
  get explicitHeight(): number {
    return this.#height;
  }
  protected onResized(): void {
    this.touch(Dirty.CONTENT);
  }

  get parent(): Container | null {
    return this.#parent;
  }
  /** The root it hangs under, none while it is off the stage. */
  get stage(): Container | null {
    return this.#stage;
  }

  private number(name: string, v: number, fault = 'not a number'): number {
    const n = +v;
    if (!Number.isNaN(n)) return n;
    faults.report(`${this.constructor.name}.${name}`, new Error(fault));
    return 0;
  }

  /** The natural bounds of what this object shows, in its own units. */
  measure(out: Rect = new Rect()): Rect {
    return out.setTo(0, 0, 0, 0);
  }

  /** What it covers in its own units: the size that was set, else the content. */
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

  /** From own units to the parent's. */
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

  /** From own units to those of the given ancestor, else of the outermost one. */
  matrixTo(ancestor: DisplayObject | null = null, out = new Matrix()): Matrix {
    this.matrix(out);
    const step = new Matrix();
    for (let p: DisplayObject | null = this.#parent; p && p !== ancestor; p = p.parent) out.append(p.matrix(step));
    return out;
  }

  localToGlobal<T extends PointLike = Point>(x = 0, y = 0, out: T = new Point() as unknown as T): T {
    return this.matrixTo().apply(x, y, out);
  }
  globalToLocal<T extends PointLike = Point>(x = 0, y = 0, out: T = new Point() as unknown as T): T {
    if (!this.matrixTo().applyInverse(x, y, out)) {
      out.x = 0;
      out.y = 0;
    }
    return out;
  }

  /** Whether a point of the stage lies in this object's area. */
  hitTestPoint(stageX: number, stageY: number): boolean {
    if (!this.matrixTo().applyInverse(stageX, stageY, scratch)) return false;
    return this.bounds().contains(scratch.x, scratch.y);
  }

  /**
   * What a touch at this point of the parent meets: this object or a descendant, whether or not it takes touches.
   * Invisible things and places outside a mask are passed through.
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

  /** Marks what the painter has to copy. */
  touch(bits: Dirty): void {
    if (this.#stage && this.#dirty === Dirty.NONE) changed.push(this);
    this.#dirty |= bits;
  }
  /** The painter's: what changed since it last asked. */
  takeDirty(): Dirty {
    const d = this.#dirty;
    this.#dirty = Dirty.NONE;
    return d;
  }

  removeFromParent(): void {
    this.#parent?.removeChild(this);
  }

  /** Raises the event here and, when it bubbles, on the way down from the root and back up. */
  override emit(event: EngineEvent | string, data?: unknown): boolean {
    const e = typeof event === 'string' ? new EngineEvent(event, false, data) : event;
    if (!e.bubbles) return super.emit(e);
    return this.emitUpTo(e, null);
  }

  /** As `emit`, with the walk ending below the given ancestor: nothing from there on hears of it. */
  emitUpTo(e: EngineEvent, ancestor: DisplayObject | null): boolean {
    const path: DisplayObject[] = [];
    for (let p: DisplayObject | null = this.#parent; p && p !== ancestor; p = p.parent) path.push(p);
    e.target = this;
    e.phase = EventPhase.CAPTURE;
    for (let i = path.length - 1; i >= 0 && !e.isPropagationStopped; i--) path[i].deliver(e, true);
    if (!e.isPropagationStopped) {
      e.phase = EventPhase.TARGET;
      this.deliver(e, true);
      this.deliver(e, false);
    }
    if (e.bubbles) {
      e.phase = EventPhase.BUBBLE;
      for (let i = 0; i < path.length && !e.isPropagationStopped; i++) path[i].deliver(e, false);
    }
    return !e.isDefaultPrevented();
  }

  /** The frame tick reaches an object wherever it is, on stage or off. */
  protected override onListening(type: string, any: boolean): void {
    if (type !== EventType.ENTER_FRAME) return;
    if (any) clock.on(EventType.ENTER_FRAME, this.forwardFrame, this);
    else clock.off(EventType.ENTER_FRAME, this.forwardFrame, this);
  }
  private forwardFrame(e: EngineEvent): void {
    super.emit(EventType.ENTER_FRAME, e.data);
  }

  /** The container's: where this object now hangs. */
  setParent(parent: Container | null): void {
    this.#parent = parent;
  }
  /** The container's: joins or leaves the stage with everything below; collects who has to be told. */
  setStage(stage: Container | null, told: DisplayObject[]): void {
    this.#stage = stage;
    if (stage && this.#dirty !== Dirty.NONE) changed.push(this);
    told.push(this);
  }
}

/** Holds children. A size only tells how large it counts; it never stretches them. */
export class Container extends DisplayObject {
  /** Whether the children can be the target of a touch. */
  touchChildren = true;
  readonly $children: DisplayObject[] = [];

  get numChildren(): number {
    return this.$children.length;
  }
  getChildAt(index: number): DisplayObject | undefined {
    return this.$children[index];
  }
  getChildByName(name: string): DisplayObject | undefined {
    return this.$children.find((c) => c.name === name);
  }
  getChildIndex(child: DisplayObject): number {
    return this.$children.indexOf(child);
  }
  contains(child: DisplayObject | null): boolean {
    for (let p = child; p; p = p.parent) if (p === this) return true;
    return false;
  }

  addChild<T extends DisplayObject>(child: T): T {
    return this.addChildAt(child, this.$children.length);
  }

  /** Takes the child from its old parent. An index past the end appends; a child already here only moves. */
  addChildAt<T extends DisplayObject>(child: T, index: number): T {
    if (child === (this as DisplayObject) || (child instanceof Container && child.contains(this))) {
      throw new Error(`${child.constructor.name} cannot be its own descendant`);
    }
    const list = this.$children;
    if (child.parent === this) {
      const from = list.indexOf(child);
      list.splice(from, 1);
      const to = clampIndex(index, list.length);
      list.splice(to, 0, child);
      if (to !== from) this.touch(Dirty.CHILDREN);
      return child;
    }
    child.removeFromParent();
    list.splice(clampIndex(index, list.length), 0, child);
    child.setParent(this);
    this.touch(Dirty.CHILDREN);
    if (this.stage) tell(child, this.stage, EventType.ADDED_TO_STAGE);
    return child;
  }

  removeChild<T extends DisplayObject>(child: T): T {
    const at = this.$children.indexOf(child);
    if (at >= 0) this.removeChildAt(at);
    return child;
  }

  removeChildAt(index: number): DisplayObject | undefined {
    const child = this.$children[index];
    if (!child) return undefined;
    this.$children.splice(index, 1);
    child.setParent(null);
    this.touch(Dirty.CHILDREN);
    if (child.stage) tell(child, null, EventType.REMOVED_FROM_STAGE);
    return child;
  }

  removeChildren(): void {
    while (this.$children.length) this.removeChildAt(this.$children.length - 1);
  }

  setChildIndex(child: DisplayObject, index: number): void {
    if (child.parent === this) this.addChildAt(child, index);
  }

  override measure(out: Rect = new Rect()): Rect {
    const b = new Bounds();
    this.addContent(b);
    return b.toRect(out);
  }
  /** Adds what it shows, in own units. */
  protected addContent(b: Bounds): void {
    const m = new Matrix();
    const r = new Rect();
    for (const c of this.$children) if (c.visible) b.addRect(c.scrollRect ? c.scrollRect : c.bounds(r), c.matrix(m));
  }

  /**
   * Children are asked from the top down. The first that takes touches wins; one that does not lets the touch through
   * to its siblings below and, if none of them takes it, counts as a part of this object.
   */
  protected override hitSelf(x: number, y: number): DisplayObject | null {
    let drawn = false;
    for (let i = this.$children.length - 1; i >= 0; i--) {
      const found = this.$children[i].hit(x, y);
      if (!found) continue;
      if (found.touchEnabled && this.touchChildren) return found;
      drawn = true;
      // Nothing below can win any more once the children's touches are off.
      if (!this.touchChildren) break;
    }
    return drawn || this.hitOwn(x, y) ? this : null;
  }
  /** Whether this container draws something of its own at the point. */
  protected hitOwn(_x: number, _y: number): boolean {
    return false;
  }

  override setStage(stage: Container | null, told: DisplayObject[]): void {
    super.setStage(stage, told);
    for (const c of this.$children) c.setStage(stage, told);
  }
}

function clampIndex(index: number, length: number): number {
  return index >= 0 && index < length ? index : length;
}

/** The subtree has changed sides before the first listener runs, so that a listener may move or dispose any of it. */
function tell(child: DisplayObject, stage: Container | null, type: string): void {
  const told: DisplayObject[] = [];
  child.setStage(stage, told);
  for (const o of told) if (o.stage === stage) o.emit(type);
}

export type { Listener };
