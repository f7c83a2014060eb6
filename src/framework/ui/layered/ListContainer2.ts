import { ListContainer_T } from './ListContainer_T';

/** Record that contains the size of its item. */
interface SizedRecord {
  $_width: number;
  $_height: number;
}

/** List whose items can have different sizes. */
export class ListContainer2 extends ListContainer_T {
  declare $_datas: readonly SizedRecord[];
  /** Additional width of the content in horizontal lists. */
  declare $_contentWidthOffset: number;

  override f_start(): void {
    super.f_start();
    this.$_contentWidthOffset = 0;
  }

  protected override sizeAt(index: number): number {
    return this.$_datas[index][this.isVertical ? '$_height' : '$_width'];
  }
  override f_getStartPosition(index: number): number {
    let position = 0;
    const end = Math.min(index, this.f_showCount);
    for (let i = 0; i < end; i++) position += this.sizeAt(i) + this.padding;
    return position;
  }
  /** Finds the row with a binary search. */
  override f_findIndexAt(position: number, low: number, high: number): number {
    let [from, to] = [low, high];
    while (true) {
      const middle = Math.floor((from + to) / 2);
      const index = middle * this.$_col;
      const start = this.f_getStartPosition(index);
      if (position >= start && position < start + this.sizeAt(index) + this.padding) return middle;
      if (from === to) return -1;
      if (start > position) to = Math.max(from, middle - 1);
      else from = Math.min(middle + 1, to);
    }
  }

  /** Only moves the items along the scroll axis. Does not change their size or their position on the other axis. */
  override f_sortPosition(): void {
    let position = this.f_getStartPosition(Math.max(this.$_startIndex, 0));
    for (let i = this.$_startIndex; i <= this.$_endIndex; i++) {
      const item = this.f_createItem(i);
      if (this.isVertical) item.y = position;
      else item.x = position;
      position += (this.isVertical ? item.height : item.width) + this.padding;
    }
  }

  override f_drawContentSize(): void {
    const length = this.f_getStartPosition(this.f_showCount);
    const [first] = this.$_datas;
    this.$_contentWidth = this.isVertical ? (first?.$_width ?? 0) : length + this.$_contentWidthOffset;
    this.$_contentHeight = this.isVertical ? length : (first?.$_height ?? 0);
  }
}
