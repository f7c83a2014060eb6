import { ScrollerBaseContainer } from './ScrollerBaseContainer';
import type { ScrollerItem } from './ScrollerItem';

/**
 * Container with one renderer for each item, for short lists. Renderers outside the visible part are hidden, but not
 * removed. The items are arranged in lines. In vertical scrollers a line is a row, in horizontal ones a column.
 */
export abstract class ScrollerItemsContainer<T extends ScrollerItem> extends ScrollerBaseContainer<T> {
  /** Number of renderers in each line. */
  declare $_col: number;
  /** Index of the first visible line, or -1. */
  declare $_firstCol: number;
  /** Indices of the visible renderers, in ascending order. */
  declare $_showIdxList: number[];
  /** Start position of each line, followed by the end of the last one. */
  declare $_colyList: number[];

  override f_start(): void {
    super.f_start();
    this.$_col = 1;
    this.clearLines();
  }
  private clearLines(): void {
    this.$_firstCol = -1;
    this.$_showIdxList = [];
    this.$_colyList = [];
  }

  f_setDataProvider(list: readonly unknown[] | null | undefined): void {
    this.replaceItems(list);
    this.f_repaint();
    this.f_checkScrollerPos();
  }
  protected replaceItems(list: readonly unknown[] | null | undefined): void {
    for (let item = this.$_items.pop(); item; item = this.$_items.pop()) this.releaseItem(item);
    this.clearLines();
    this.$_datas = list ?? [];
    this.f_createItems();
  }
  f_createItems(): void {
    for (const [i, data] of this.$_datas.entries()) {
      const item = this.f_createItem();
      item.f_itemVisible = false;
      item.f_index = i;
      this.$_items.push(item);
      this.addItem(item);
      item.f_dataChange0(data);
    }
  }

  override f_layoutItems(): void {
    if (!this.$_items.length) return;
    if (this.$_isScrollerH) this.f_layoutH();
    else this.f_layoutV();
  }
  abstract f_layoutH(): void;
  abstract f_layoutV(): void;

  /** Space after the last renderer. */
  protected get tail(): number {
    return 0;
  }
  override f_updateContentSize(): void {
    const scroller = this.$_scroller;
    if (!this.$_items.length || !scroller) return;
    // Use the end of the last line, because its last renderer may not be its largest one.
    const end = this.$_colyList[this.$_colyList.length - 1] + this.tail;
    if (this.$_isScrollerH) this.f_setContentSizeByItemSize(end, scroller.height);
    else this.f_setContentSizeByItemSize(scroller.width, end);
  }

  // Visible range

  override f_chkItemVisible(): void {
    if (this.$_viewport && this.$_items.length) this.f_chkItemVisible1();
  }
  f_chkItemVisible1(): void {
    const start = this.position;
    const end = start + this.visibleLength;
    const first = this.f_firstShowCol(start, end);
    if (first === this.$_firstCol) this.f_chkItemVisible3(end);
    else {
      this.$_firstCol = first;
      this.f_chkItemVisible2(end);
    }
  }
  /** Returns the index of the first line that is visible between these positions, or -1. */
  f_firstShowCol(start: number, end: number): number {
    const lines = this.$_colyList;
    return lines.findIndex(
      (lineStart, i) => i + 1 < lines.length && this.$_scroller?.f_isShow(lineStart, lines[i + 1], start, end),
    );
  }
  /** Updates the visible range after its first line has changed. */
  f_chkItemVisible2(end: number): void {
    const before = this.$_showIdxList;
    this.$_showIdxList = [];
    this.f_chkItemVisible3(end);
    for (const i of before) if (!this.$_showIdxList.includes(i)) this.hideItem(i);
  }
  /** Updates the end of the visible range. */
  f_chkItemVisible3(end: number): void {
    this.updateEnd(this.$_showIdxList, this.$_firstCol * this.$_col, end);
  }
  protected override startOf(index: number): number {
    return this.$_isScrollerH ? this.$_items[index].x : this.$_items[index].y;
  }
  protected override showItem(index: number): void {
    if (!this.$_items[index].f_itemVisible) this.$_items[index].f_itemVisible = true;
  }
  protected override hideItem(index: number): void {
    this.$_items[index].f_itemVisible = false;
  }

  override f_disposeSelf(): void {
    super.f_disposeSelf();
    this.clearLines();
  }
}
