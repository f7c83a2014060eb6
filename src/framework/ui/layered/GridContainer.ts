import { RadioSelector_T } from '../RadioSelector_T';
import { Container_T } from './Container_T';
import type { GroupItem } from './ListItem';
import { forget } from './View_T';

/** A container whose items lie in cells of one size, and of which one can be selected. */
export abstract class GridContainer<T extends GroupItem = GroupItem> extends Container_T {
  declare $_children: T[];
  /** Holds the items in the order of the children. */
  declare $_selector: RadioSelector_T<T>;
  /** Items in a row, or in a column where those are filled one after another. */
  declare $_col: number;
  declare $_itemWidth: number;
  declare $_itemHeight: number;
  /** Between two columns and between two rows. */
  declare $_paddingH: number;
  declare $_paddingV: number;
  /** Keeps the end of the content in view, where that scrolls. */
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

  /** To be called when the place of the items changes. */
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
    forget(this, '$_selector');
    super.release();
  }
}
