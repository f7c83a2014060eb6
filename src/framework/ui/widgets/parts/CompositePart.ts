import { type DisplayObject, type EngineEvent, EventType, Group, type SkinData } from '../../../../engine';

/**
 * Skin part that shows its data with several display objects. A skin can supply these objects itself; they are recognised by
 * class and order. Otherwise, the default ones are created.
 */
export abstract class CompositePart extends Group {
  #isShown = false;

  protected abstract get defaultSkin(): SkinData;
  /** Updates the display objects. */
  protected abstract show(): void;

  protected pieces<T extends DisplayObject>(kind: abstract new () => T): T[] {
    return this.$children.filter((piece): piece is T => piece instanceof kind);
  }
  /**
   * Call after new data have been set. Updates the display immediately, so that a row can then modify it. While the skin is
   * still being created, the update is postponed.
   */
  protected dataChanged(): void {
    this.#isShown = !!this.parent;
    if (!this.#isShown) return;
    if (!this.$children.length) this.skinName = this.defaultSkin;
    this.show();
  }
  /** Area that takes touches. Effects and frames may extend beyond it. */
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
