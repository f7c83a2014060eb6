import { ScrollerContainer3 } from './ScrollerContainer3';
import type { ScrollerItem3 } from './ScrollerItem3';

/**
 * List in which only the selected renderer is enlarged.
 *
 * - By default, `f_setSelectData` scrolls just far enough to show the item. A drag does not change the selection.
 * - In centre mode, it scrolls the item to a fixed position near the middle. A drag selects the item in the middle.
 * - Vertical lists have no centre mode. `f_setSelectData` scrolls them by the distance between the previously selected
 *   item and the new one.
 */
export class ScrollerContainer4 extends ScrollerContainer3 {
  /** Number of visible renderers. */
  declare $_showItemCount: number;
  /** True in centre mode. */
  declare $_isCenter: boolean;

  override f_start(): void {
    super.f_start();
    this.$_showItemCount = 4;
    this.$_isCenter = false;
  }
  override f_initialize(
    itemRender: new () => ScrollerItem3,
    itemWidth: number,
    itemHeight: number,
    selectScale = 1.25,
    showItemCount = 4,
    isCenter = false,
  ): void {
    super.f_initialize(itemRender, itemWidth, itemHeight, selectScale);
    this.$_showItemCount = showItemCount;
    this.$_isCenter = isCenter;
  }

  protected override get margin(): number {
    return 0;
  }
  override f_getScale(item: ScrollerItem3): number {
    return item.f_getData() === this.$_selectData ? this.$_selectScale : 1;
  }

  /** Number of positions before the selected renderer in centre mode. */
  protected get slotsBefore(): number {
    return Math.floor(this.$_showItemCount / 3);
  }
  protected override targetOf(index: number): number {
    return Math.max(0, this.wantedPosition(index));
  }
  /** Returns the scroll position for showing this item when it is selected. It can be negative for the first items. */
  private wantedPosition(index: number): number {
    const { position, itemSize } = this;
    const selected = Math.max(0, this.indexOf(this.$_selectData));
    if (!this.$_isScrollerH) return position + (index - selected) * itemSize;
    if (this.$_isCenter) return (index - this.slotsBefore) * itemSize;
    if (index > selected) return Math.max((index - this.$_showItemCount + 1) * itemSize, position);
    if (index < selected) return Math.min(index * itemSize, position);
    return position;
  }

  override f_delayCorrectPos(): void {
    // The base class selects the item with the largest renderer. In this list, the selected item has the largest
    // renderer, so the selection does not change.
    if (!this.$_isCenter || !this.$_isScrollerH) super.f_delayCorrectPos();
    else this.selectCentred();
  }
  /** Selects the item closest to the middle of the scroller. */
  protected selectCentred(): void {
    const middle = this.position + this.visibleLength / 2;
    let start = 0;
    let minDistance = Number.POSITIVE_INFINITY;
    let nearest: ScrollerItem3 | null = null;
    for (const item of this.$_items) {
      // `f_itemWidth` already contains the scale, so an enlarged renderer counts more.
      const width = item.f_itemWidth * item.f_getScale();
      const distance = Math.abs(start + width / 2 - middle);
      if (distance < minDistance) {
        minDistance = distance;
        nearest = item;
      }
      start += width;
    }
    if (nearest) this.f_setSelectData(nearest.f_getData());
  }
}
