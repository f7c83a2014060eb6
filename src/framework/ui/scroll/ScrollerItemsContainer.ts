import { ScrollerBaseContainer } from './ScrollerBaseContainer';
import type { ScrollerItem } from './ScrollerItem';

/**
 * Content with one renderer per item, for short lists. Invisible renderers are only hidden. In horizontal scrollers, "row"
 * means column in this class.
 */
export abstract class ScrollerItemsContainer<T extends ScrollerItem> extends ScrollerBaseContainer<T> {
  /** Renderers per row. */
  declare $_col: number;
  /** First visible row, or -1. */
  declare $_firstCol: number;
  /** Indices of the visible renderers, in ascending order. */
  declare $_showIdxList: number[];
  /** Start of each row, followed by the end of the last one. */
  declare $_colyList: number[];

  override f_start(): void {
    super.f_start();
    this.$_col = 1;
    this.clearRows();
  }
  private clearRows(): void {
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
    this.clearRows();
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
    // Use the end of the row, because the last renderer may not be its largest one.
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
  f_firstShowCol(start: number, end: number): number {
    const rows = this.$_colyList;
    return rows.findIndex((at, i) => i + 1 < rows.length && this.$_scroller?.f_isShow(at, rows[i + 1], start, end));
  }
  /** Updates the visible range after its first row has changed. */
  f_chkItemVisible2(end: number): void {
    const before = this.$_showIdxList;
    this.$_showIdxList = [];
    this.f_chkItemVisible3(end);
    for (const i of before) if (!this.$_showIdxList.includes(i)) this.hideItem(i);
  }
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
    this.clearRows();
  }
}
