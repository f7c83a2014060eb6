import { ScrollerBaseContainer, type ScrollerRenderer } from './ScrollerBaseContainer';

/**
 * Grid of items with the same size. Only visible items have a renderer, which is reused for others while the player
 * scrolls. The items are arranged in lines. In vertical scrollers a line is a row, in horizontal ones a column.
 */
export class ScrollerContainer2 extends ScrollerBaseContainer {
  /** Number of items in each line. */
  declare $__col: number;
  /** Index of the first visible line, -1 before the first check. */
  declare $__firstCol: number;
  /** Indices of the items that have a renderer, in ascending order. */
  declare $__showIdxList: number[];
  /** The renderers by the index of their item. */
  declare $__showItems: Map<number, ScrollerRenderer>;

  override f_start(): void {
    super.f_start();
    this.$__col = 1;
    this.clearShown();
  }
  private clearShown(): void {
    this.$__firstCol = -1;
    this.$__showIdxList = [];
    this.$__showItems = new Map();
  }
  f_initialize(itemRender: new () => ScrollerRenderer, itemWidth: number, itemHeight: number, col = 1): void {
    this.$_itemRender = itemRender;
    this.$_itemWidth = itemWidth;
    this.$_itemHeight = itemHeight;
    this.$__col = col;
  }

  get f_col(): number {
    return this.$__col;
  }
  get f_showItems(): ScrollerRenderer[] {
    return this.$__showIdxList.flatMap((i) => this.$__showItems.get(i) ?? []);
  }
  f_getFirstItem(): ScrollerRenderer | null {
    return this.$__showItems.get(this.$__showIdxList[0]) ?? null;
  }
  protected override get renderers(): readonly ScrollerRenderer[] {
    return this.f_showItems;
  }

  // Data

  f_setDataProvider(list: readonly unknown[] | null | undefined): void {
    // The renderer that is released last is reused first. Release them in reverse order, so that each keeps its place.
    for (const i of this.$__showIdxList.toReversed()) this.f_removeItem(i);
    this.clearShown();
    this.$_datas = list ?? [];
    this.f_chkItemVisible();
    this.f_layoutItems();
    this.f_updateContentSize();
    this.f_checkScrollerPos();
  }
  f_addToDataProvider(data: unknown): void {
    this.$_datas = [...this.$_datas, data];
    this.f_chkItemVisible();
    this.f_layoutItems();
    this.f_updateContentSize();
  }
  override f_updateContentSize(): void {
    const scroller = this.$_scroller;
    if (!scroller) return;
    const lineCount = Math.ceil(this.$_datas.length / this.$__col);
    if (this.$_isScrollerH) this.f_setContentSizeByItemSize(lineCount * this.$_itemWidth, scroller.height);
    else this.f_setContentSizeByItemSize(scroller.width, lineCount * this.$_itemHeight);
  }

  // Visible range

  override f_chkItemVisible(): void {
    if (this.$_viewport && this.$_datas.length) this.f_chkItemVisible1();
  }
  f_chkItemVisible1(): void {
    const size = this.$_isScrollerH ? this.$_itemWidth : this.$_itemHeight;
    const end = this.position + this.visibleLength;
    const first = Math.max(0, Math.floor(this.position / size));
    if (first === this.$__firstCol) this.f_chkItemVisible3(end);
    else {
      this.$__firstCol = first;
      this.f_chkItemVisible2(Math.floor(end / size));
    }
  }
  /**
   * Updates the visible range after its first line has changed. `last` is its last line. All renderers get their data
   * again.
   */
  f_chkItemVisible2(last: number): void {
    const from = this.$__firstCol * this.$__col;
    const to = Math.min((last + 1) * this.$__col, this.$_datas.length);
    for (const i of this.$__showIdxList) if (i < from || i >= to) this.f_removeItem(i);
    this.$__showIdxList = [];
    for (let i = from; i < to; i++) {
      this.f_checkCreateItem(i);
      this.$__showIdxList.push(i);
    }
  }
  /** Updates the visible range if its first line has not changed. `end` is the scroll position of its end. */
  f_chkItemVisible3(end: number): void {
    this.updateEnd(this.$__showIdxList, this.$__firstCol * this.$__col, end);
  }
  protected override startOf(index: number): number {
    return this.$_isScrollerH ? this.f_getPosX(index) : this.f_getPosY(index);
  }
  protected override showItem(index: number): void {
    this.f_checkCreateItem(index);
  }
  protected override hideItem(index: number): void {
    this.f_removeItem(index);
  }

  f_removeItem(index: number): void {
    const item = this.$__showItems.get(index);
    this.$__showItems.delete(index);
    if (item) this.releaseItem(item);
  }
  f_checkCreateItem(index: number): void {
    let item = this.$__showItems.get(index);
    if (!item) {
      item = this.f_createItem();
      this.$__showItems.set(index, item);
      this.addItem(item);
    }
    this.f_layoutItem(item, index);
    item.f_dataChange0(this.$_datas[index]);
  }

  // Positions

  override f_layoutItems(): void {
    for (const [index, item] of this.$__showItems) this.f_layoutItem(item, index);
  }
  f_layoutItem(item: ScrollerRenderer, index: number): void {
    item.f_move(this.f_getPosX(index), this.f_getPosY(index));
  }
  f_getPosX(index: number): number {
    return (this.$_isScrollerH ? Math.floor(index / this.$__col) : index % this.$__col) * this.$_itemWidth;
  }
  f_getPosY(index: number): number {
    return (this.$_isScrollerH ? index % this.$__col : Math.floor(index / this.$__col)) * this.$_itemHeight;
  }

  override f_disposeSelf(): void {
    this.$_itemPools.push(...this.f_showItems);
    this.clearShown();
    super.f_disposeSelf();
  }
}
