import { InvalidationType_T } from '../../InvalidationType_T';
import { GridContainer } from './GridContainer';
import type { GroupItem } from './ListItem';
import { View_T } from './View_T';

/** Grid of components that are added one by one. One of them can be selected. Does not scroll. */
export class BoxContainer_T extends GridContainer {
  /**
   * Creates a grid with one layer (see `View_T`). If its items have two layers, give the grid a second one with
   * `f_autoCreateLayer(1)` before you add the items.
   */
  static f_createSelf(rows: number, columns: number, paddingV = 0, paddingH = 0): BoxContainer_T {
    const box = View_T.f_create(BoxContainer_T);
    box.$_row = rows;
    box.$_col = columns;
    box.$_paddingV = paddingV;
    box.$_paddingH = paddingH;
    return box;
  }

  declare $_row: number;
  declare $_showCount: number;

  override f_initLayer(): void {
    this.f_createLayer().touchChildren = true;
  }
  override f_start(): void {
    super.f_start();
    this.$_row = 1;
    this.$_showCount = 0;
  }

  f_getCount(): number {
    return this.f_numChildren;
  }
  get f_showCount(): number {
    return this.$_showCount;
  }
  set f_showCount(v: number) {
    this.$_showCount = v;
  }
  override rearrange(): void {
    this.f_updateWH();
    this.f_invalidate(InvalidationType_T.$_LAYOUT);
  }

  get f_selectedIndex(): number {
    return this.$_selector.f_selectedIndex;
  }
  set f_selectedIndex(v: number) {
    this.$_selector.f_selectedIndex = v;
  }
  f_getCurrent(): GroupItem | null {
    return this.$_selector.f_currentSelected;
  }
  f_change(fun: (item: GroupItem) => void, owner: unknown): void {
    this.$_selector.f_setChangeCB(fun, owner);
  }

  f_getScrollH(): number {
    return 0;
  }
  f_getScrollV(): number {
    return 0;
  }
  f_setScrollH(_position: number): void {}
  f_setScrollV(_position: number): void {}

  f_add(item: GroupItem): void {
    this.f_addAt(item, this.f_numChildren);
  }
  f_addAt(item: GroupItem, index: number): void {
    this.f_addChildAt(item, index, ...this.$_layers);
    this.$_selector.f_addAt(item, index);
    item.f_setSelector(this.$_selector);
    this.f_updateWH();
  }
  f_getItemAt(index: number): GroupItem | null {
    return this.$_children[index] ?? null;
  }
  f_remove(item: unknown): void {
    if (item instanceof View_T) this.f_removeAt(this.$_children.indexOf(item as GroupItem));
  }
  f_removeAt(index: number): void {
    this.removeItem(index);
    this.f_updateWH();
  }
  f_clear(): void {
    this.$_selector.f_clear();
    this.f_removeChildren();
  }
  /** Calls `f_clearData` of all items. */
  f_clearData(): void {
    for (const item of this.$_children) item.f_clearData?.();
  }

  /** Calculates width and height. */
  f_updateWH(): void {
    const count = this.f_numChildren;
    const isRowFull = count >= this.$_col;
    const columnWidth = this.$_itemWidth + this.$_paddingH;
    this.$_width = isRowFull ? this.$_col * columnWidth - this.$_paddingH : count * columnWidth;
    this.$_height = (isRowFull ? Math.ceil(count / this.$_col) : 1) * (this.$_itemHeight + this.$_paddingV);
  }

  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(InvalidationType_T.$_LAYOUT)) this.f_drawLayOut();
  }
  f_drawLayOut(): void {
    for (const [i, item] of this.$_children.entries()) {
      this.placeItem(item, i % this.$_col, Math.floor(i / this.$_col));
    }
  }
}
