import { RadioSelector_T } from '../RadioSelector_T';
import { Container_T } from './Container_T';
import type { GroupItem } from './ListItem';
import { clearParts } from './View_T';

/** Container with items of equal size in a grid. One of them can be selected. */
export abstract class GridContainer<T extends GroupItem = GroupItem> extends Container_T {
  declare $_children: T[];
  /** Stores which item is selected. Contains all items in the order of the children. */
  declare $_selector: RadioSelector_T<T>;
  /** Number of items per row; in horizontal lists, per column. */
  declare $_col: number;
  declare $_itemWidth: number;
  declare $_itemHeight: number;
  /** Horizontal distance between items. */
  declare $_paddingH: number;
  /** Vertical distance between items. */
  declare $_paddingV: number;
  /** If true, a list scrolls to its end whenever its items or its size change. The player can still scroll back. */
  declare $_holdBottom: boolean;

  override f_start(): void {
    super.f_start();
    this.$_selector = new RadioSelector_T();
    this.$_col = 1;
    this.$_itemWidth = 0;
    this.$_itemHeight = 0;
    this.$_paddingH = 0;
    this.$_paddingV = 0;
    this.$_holdBottom = false;
  }

  /** Arranges the items again. Called when their size or distance has changed. */
  abstract rearrange(): void;

  get f_itemWidth(): number {
    return this.$_itemWidth;
  }
  set f_itemWidth(v: number) {
    this.$_itemWidth = v;
    this.rearrange();
  }
  get f_itemHeight(): number {
    return this.$_itemHeight;
  }
  set f_itemHeight(v: number) {
    this.$_itemHeight = v;
    this.rearrange();
  }

  protected placeItem(item: T, column: number, row: number): void {
    item.f_move(column * (this.$_itemWidth + this.$_paddingH), row * (this.$_itemHeight + this.$_paddingV));
  }
  protected removeItem(index: number): void {
    this.$_selector.f_removeAt(index);
    this.f_removeChildAt(index, true);
  }

  protected override release(): void {
    this.$_selector?.f_dispose();
    clearParts(this, '$_selector');
    super.release();
  }
}
