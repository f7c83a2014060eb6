import { EventType } from '../events';
import { Bounds, Matrix, Rect } from '../geometry';
import { Dirty, DisplayObject } from './DisplayObject';

/** Display object with children. Setting its size changes its bounds, but does not scale the children. */
export class Container extends DisplayObject {
  /** If false, this container gets the touches on its children. */
  touchChildren = true;
  readonly $children: DisplayObject[] = [];

  get numChildren(): number {
    return this.$children.length;
  }
  getChildAt(index: number): DisplayObject | undefined {
    return this.$children[index];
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

  /**
   * Adds a child and removes it from its previous parent. If the index is negative or too high, the child is added at
   * the end. If it already is a child of this container, it moves to the index.
   */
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
      if (to !== from) this.mark(Dirty.CHILDREN);
      return child;
    }
    child.removeFromParent();
    list.splice(clampIndex(index, list.length), 0, child);
    child.setParent(this);
    this.mark(Dirty.CHILDREN);
    if (this.stage) changeStage(child, this.stage, EventType.ADDED_TO_STAGE);
    return child;
  }

  removeChild<T extends DisplayObject>(child: T): T {
    const index = this.$children.indexOf(child);
    if (index >= 0) this.removeChildAt(index);
    return child;
  }

  removeChildAt(index: number): DisplayObject | undefined {
    const child = this.$children[index];
    if (!child) return undefined;
    this.$children.splice(index, 1);
    child.setParent(null);
    this.mark(Dirty.CHILDREN);
    if (child.stage) changeStage(child, null, EventType.REMOVED_FROM_STAGE);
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
  /** Extends `b` by the bounds of the content, in this container's coordinates. */
  protected addContent(b: Bounds): void {
    const m = new Matrix();
    const r = new Rect();
    for (const c of this.$children) if (c.visible) b.addRect(c.scrollRect ? c.scrollRect : c.bounds(r), c.matrix(m));
  }

  /**
   * Returns the topmost descendant at this point that takes touches. If there is none, returns the container itself, or
   * null if the point is outside the container and its descendants.
   */
  protected override hitSelf(x: number, y: number): DisplayObject | null {
    let isHit = false;
    for (let i = this.$children.length - 1; i >= 0; i--) {
      const found = this.$children[i].hit(x, y);
      if (!found) continue;
      if (found.takesTouch && this.touchChildren) return found;
      isHit = true;
      // With `touchChildren` off, the result can only be this container, so stop searching.
      if (!this.touchChildren) break;
    }
    return isHit || this.hitOwn(x, y) ? this : null;
  }
  /** Returns true if the container itself is hit at this point, regardless of its children. */
  protected hitOwn(_x: number, _y: number): boolean {
    return false;
  }

  override setStage(stage: Container | null, affected: DisplayObject[]): void {
    super.setStage(stage, affected);
    for (const c of this.$children) c.setStage(stage, affected);
  }
}

function clampIndex(index: number, length: number): number {
  return index >= 0 && index < length ? index : length;
}

/**
 * Sets the stage of an object and its descendants, and then raises the event on each of them. All stages are set before
 * the first event, because a listener may move or remove some of the objects.
 */
function changeStage(child: DisplayObject, stage: Container | null, type: string): void {
  const affected: DisplayObject[] = [];
  child.setStage(stage, affected);
  for (const o of affected) if (o.stage === stage) o.emit(type);
}
