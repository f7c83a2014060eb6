import type { ScrollerItem } from './ScrollerItem';
import { ScrollerItemsContainer } from './ScrollerItemsContainer';

/** List of renderers with different sizes. A row is as high as its largest renderer. */
export class ScrollerContainer extends ScrollerItemsContainer<ScrollerItem> {
  /** True if the selection changes the size of renderers. */
  declare $_isItemScale: boolean;

  override f_start(): void {
    super.f_start();
    this.$_isItemScale = false;
  }
  f_initialize(itemRender: new () => ScrollerItem, col = 1): void {
    this.$_itemRender = itemRender;
    this.$_col = col;
  }
  override f_afterSelectChange(): void {
    if (this.$_isItemScale) this.f_repaint();
  }

  override f_layoutH(): void {
    this.layOut(
      (item) => item.f_itemWidth,
      (item, at, place) => item.f_move(at, place * item.f_itemHeight),
    );
  }
  override f_layoutV(): void {
    this.layOut(
      (item) => item.f_itemHeight,
      (item, at, place) => item.f_move(place * item.f_itemWidth, at),
    );
  }
  private layOut(
    lengthOf: (item: ScrollerItem) => number,
    move: (item: ScrollerItem, at: number, place: number) => void,
  ): void {
    const rows = [0];
    let end = 0;
    for (const [i, item] of this.$_items.entries()) {
      const place = i % this.$_col;
      if (i > 0 && place === 0) rows.push(end);
      const at = rows[rows.length - 1];
      item.f_itemRepaint();
      move(item, at, place);
      end = Math.max(end, at + lengthOf(item));
    }
    this.$_colyList = [...rows, end];
  }
}
