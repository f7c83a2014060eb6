import { type DisplayObject, type EngineEvent, EventType, Group, type SkinData } from '../../../../engine';

/**
 * A skin part that shows what it is told with pieces. A skin may put its own into it, which are found by their kind and
 * order, and keeps them as members; without any the usual ones come.
 */
export abstract class PiecedPart extends Group {
  #isShown = false;

  protected abstract get usual(): SkinData;
  /** Shows what has been told. */
  protected abstract show(): void;

  protected pieces<T extends DisplayObject>(kind: abstract new () => T): T[] {
    return this.$children.filter((piece): piece is T => piece instanceof kind);
  }
  /** Shows at once, so that a row can change a piece afterwards; what the skin itself says waits for the pieces. */
  protected told(): void {
    this.#isShown = !!this.parent;
    if (!this.#isShown) return;
    if (!this.$children.length) this.skinName = this.usual;
    this.show();
  }
  /** Where it takes touches: effects and frames reach beyond that. */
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
    if (!capture && e.type === EventType.ADDED_TO_STAGE && !this.#isShown) this.told();
  }
}
