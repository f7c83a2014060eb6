import type { ScrollerItem } from './ScrollerItem';
import { ScrollerItemsContainer } from './ScrollerItemsContainer';

/**
 * List of items with different sizes. In vertical scrollers, a row is as high as its tallest item. In horizontal ones,
 * a column is as wide as its widest item.
 */
export class ScrollerContainer extends ScrollerItemsContainer<ScrollerItem> {
  /** True if the selection changes the size of items. */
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
      (item, start, column) => item.f_move(start, column * item.f_itemHeight),
    );
  }
  override f_layoutV(): void {
    this.layOut(
      (item) => item.f_itemHeight,
      (item, start, column) => item.f_move(column * item.f_itemWidth, start),
    );
  }
  /**
   * Arranges all items in lines. `lengthOf` returns the length of an item along the scroll axis. `move` receives the
   * start of the line and the index of the item in it.
   */
  private layOut(
    lengthOf: (item: ScrollerItem) => number,
    move: (item: ScrollerItem, start: number, column: number) => void,
  ): void {
    const lineStarts = [0];
    let end = 0;
    for (const [i, item] of this.$_items.entries()) {
      const column = i % this.$_col;
      if (i > 0 && column === 0) lineStarts.push(end);
      const start = lineStarts[lineStarts.length - 1];
      item.f_itemRepaint();
      move(item, start, column);
      end = Math.max(end, start + lengthOf(item));
    }
    this.$_colyList = [...lineStarts, end];
  }
}
