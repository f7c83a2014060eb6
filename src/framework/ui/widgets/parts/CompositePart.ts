import { type DisplayObject, type EngineEvent, EventType, Group, type SkinData } from '../../../../engine';

/**
 * Skin part that consists of several display objects and shows data with them. If the skin of the screen lists display
 * objects inside the part, the part recognises them by their class and order. Otherwise, it creates those of
 * `defaultSkin`.
 */
export abstract class CompositePart extends Group {
  #isShown = false;

  protected abstract get defaultSkin(): SkinData;
  /** Updates the display objects. */
  protected abstract show(): void;

  /** Returns the display objects of the class `kind`, in order. */
  protected pieces<T extends DisplayObject>(kind: abstract new () => T): T[] {
    return this.$children.filter((piece): piece is T => piece instanceof kind);
  }
  /**
   * Call when new data have been set. Updates the display objects immediately, so that the caller can then change them.
   * While the skin is still being created, the update is postponed.
   */
  protected dataChanged(): void {
    this.#isShown = !!this.parent;
    if (!this.#isShown) return;
    if (!this.$children.length) this.skinName = this.defaultSkin;
    this.show();
  }
  /** Object whose area receives touches. Effects and frames may extend beyond it. */
  protected get area(): DisplayObject {
    return this;
  }
  protected override hitSelf(x: number, y: number): DisplayObject | null {
    const { area } = this;
    const [left, top] = area === this ? [0, 0] : [area.x, area.y];
    const isInside = x >= left && x < left + area.width && y >= top && y < top + area.height;
    return isInside ? super.hitSelf(x, y) : null;
  }
  protected override deliver(e: EngineEvent, capture: boolean): void {
    super.deliver(e, capture);
    if (!capture && e.type === EventType.ADDED_TO_STAGE && !this.#isShown) this.dataChanged();
  }
}
