import { ScrollerBaseContainer } from './ScrollerBaseContainer';
import type { ScrollerItem } from './ScrollerItem';

/**
 * A content with one renderer for each datum, for lists of a handful. Those that do not show are only hidden. What is
 * said of rows here holds for the columns of a horizontal scroller.
 */
export abstract class ScrollerItemsContainer<T extends ScrollerItem> extends ScrollerBaseContainer<T> {
  /** Renderers in a row. */
  declare $_col: number;
  /** The first row that shows, -1 for none. */
  declare $_firstCol: number;
  /** The indices of the renderers that show, one after the other. */
  declare $_showIdxList: number[];
  /** Where each row begins, and where the last one ends. */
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
    for (let item = this.$_items.pop(); item; item = this.$_items.pop()) this.spareItem(item);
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

  /** Room after the last renderer. */
  protected get tail(): number {
    return 0;
  }
  override f_updateContentSize(): void {
    const scroller = this.$_scroller;
    if (!this.$_items.length || !scroller) return;
    // Not where the last renderer ends: another one of its row may be larger.
    const end = this.$_colyList[this.$_colyList.length - 1] + this.tail;
    if (this.$_isScrollerH) this.f_setContentSizeByItemSize(end, scroller.height);
    else this.f_setContentSizeByItemSize(scroller.width, end);
  }

  // What shows

  override f_chkItemVisible(): void {
    if (this.$_viewport && this.$_items.length) this.f_chkItemVisible1();
  }
  f_chkItemVisible1(): void {
    const start = this.position;
    const end = start + this.room;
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
  /** Another row is the first that shows. */
  f_chkItemVisible2(end: number): void {
    const before = this.$_showIdxList;
    this.$_showIdxList = [];
    this.f_chkItemVisible3(end);
    for (const i of before) if (!this.$_showIdxList.includes(i)) this.hideItem(i);
  }
  f_chkItemVisible3(end: number): void {
    this.followEnd(this.$_showIdxList, this.$_firstCol * this.$_col, end);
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
