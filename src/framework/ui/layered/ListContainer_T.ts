import { type Container, Ease, Rect, stage, Tween } from '../../../engine';
import type { CallBackInfo_T } from '../../CallBackInfo_T';
import { InvalidationType_T } from '../../InvalidationType_T';
import { Manager_T } from '../../Manager_T';
import { isSameItem } from '../scroll/sameItem';
import { GridContainer } from './GridContainer';
import { List_T } from './List_T';
import type { ListItem } from './ListItem';
import type { ListSlider_T } from './ListSlider_T';
import { clearParts } from './View_T';

export type RendererClass = new () => ListItem;

/** Duration of an animated scroll in milliseconds. */
const SCROLL_TIME = 300;

/**
 * Content of a `List_T`: a grid with one item for each record (element of `f_datas`). Only the visible items exist.
 * When the player scrolls, the next layout releases items that are no longer visible and creates those that have become
 * visible.
 *
 * The first layers of all items are in one container, their second layers in the container above it, and so on. In
 * horizontal lists, the items are arranged column by column.
 */
export class ListContainer_T extends GridContainer<ListItem> {
  static readonly $_DRAW_CONTENT_SIZE = 1 << 9;

  declare $_datas: readonly unknown[];
  declare $_itemRender: RendererClass;
  /** Index of the first visible record, -1 if there is none. */
  declare $_startIndex: number;
  /** Index of the last visible record, -1 if there is none. */
  declare $_endIndex: number;
  declare $_contentWidth: number;
  declare $_contentHeight: number;
  /** Visible part of the content. */
  declare $_scrollRect: Rect;
  /** True if scrolling has already determined the visible range for the next layout. */
  declare $_indexInViewCalculated: boolean;
  /** True if the next layout is only necessary because the list has been scrolled. */
  declare $_fromScrollBar: boolean;
  declare $_subLayers: Container[];
  declare $_layer: Container;
  /** Called after each layout, unless no record is visible. */
  declare $_sortFun: CallBackInfo_T | null;
  /** Called with each new item and its index. */
  declare $_createItemRender: CallBackInfo_T | null;
  /** The visible scroll bars, if there are any. */
  declare $_sliderH: ListSlider_T | null;
  declare $_sliderV: ListSlider_T | null;

  override f_initLayer(): void {
    this.$_layer = this.f_createLayer();
  }
  override f_start(): void {
    super.f_start();
    this.$_datas = [];
    this.$_startIndex = -1;
    this.$_endIndex = -1;
    this.$_contentWidth = 0;
    this.$_contentHeight = 0;
    this.$_scrollRect = new Rect();
    this.$_indexInViewCalculated = false;
    this.$_fromScrollBar = false;
    this.$_subLayers = [];
    this.$_sortFun = null;
    this.$_createItemRender = null;
    this.$_sliderH = null;
    this.$_sliderV = null;
    this.rearrange();
  }

  override rearrange(): void {
    this.f_invalidate(ListContainer_T.$_DRAW_CONTENT_SIZE | InvalidationType_T.$_LAYOUT);
  }

  get f_itemRenderer(): RendererClass {
    return this.$_itemRender;
  }
  set f_itemRenderer(v: RendererClass) {
    if (v === this.$_itemRender) return;
    this.$_itemRender = v;
    for (let i = this.f_numChildren - 1; i >= 0; i--) this.removeItem(i);
    this.rearrange();
  }
  get f_col(): number {
    return this.$_col;
  }
  set f_col(v: number) {
    this.$_col = v;
    this.rearrange();
  }
  get f_paddingH(): number {
    return this.$_paddingH;
  }
  set f_paddingH(v: number) {
    this.$_paddingH = v;
    this.rearrange();
  }
  get f_paddingV(): number {
    return this.$_paddingV;
  }
  set f_paddingV(v: number) {
    this.$_paddingV = v;
    this.rearrange();
  }

  set f_datas(v: readonly unknown[]) {
    const oldData = this.$_datas;
    this.$_datas = v;
    for (let i = this.f_numChildren - 1; i >= 0; i--) {
      const { $_index, f_layers } = this.$_children[i];
      // If the player is pressing an item that now shows another record, his tap must not count for that record.
      if (!isSameItem(oldData[$_index], v[$_index])) for (const layer of f_layers) stage.input.cancelPressOn(layer);
      if ($_index < v.length) this.$_children[i].f_setData(v[$_index]);
      else this.removeItem(i);
    }
    this.rearrange();
  }
  get f_showCount(): number {
    return this.$_datas.length;
  }

  // Sizes

  f_getDirection(): number {
    return this.parent instanceof List_T ? this.parent.f_layout : List_T.$_VERTICAL;
  }
  protected get isVertical(): boolean {
    return this.f_getDirection() === List_T.$_VERTICAL;
  }
  /** Returns the size of an item along the scroll axis. */
  protected sizeAt(_index: number): number {
    return this.isVertical ? this.$_itemHeight : this.$_itemWidth;
  }
  /** Distance between two items along the scroll axis. */
  protected get padding(): number {
    return this.isVertical ? this.$_paddingV : this.$_paddingH;
  }

  /**
   * Returns the position of the row that contains the record with this index. If the index equals the number of
   * records, returns the end of the content.
   */
  f_getStartPosition(index: number): number {
    const row = index < this.f_showCount ? Math.floor(index / this.$_col) : Math.ceil(this.f_showCount / this.$_col);
    return row * (this.sizeAt(0) + this.padding);
  }
  /** Returns the index of the row at this position, or -1 if it is not between `low` and `high`. */
  f_findIndexAt(position: number, low: number, high: number): number {
    const row = Math.floor(position / (this.sizeAt(0) + this.padding));
    return row >= low && row <= high ? row : -1;
  }

  get f_contentWidth(): number {
    return this.$_contentWidth;
  }
  get f_contentHeight(): number {
    return this.$_contentHeight;
  }
  f_drawContentSize(): void {
    const length = this.f_getStartPosition(this.f_showCount);
    if (this.isVertical) {
      this.$_contentWidth = (this.$_itemWidth + this.$_paddingH) * this.$_col - this.$_paddingH;
      this.$_contentHeight = length;
    } else {
      this.$_contentWidth = length;
      this.$_contentHeight = (this.$_itemHeight + this.$_paddingV) * this.$_col - this.$_paddingV;
    }
    this.$_sliderH?.f_updateContentSize();
    this.$_sliderV?.f_updateContentSize();
  }

  // Scrolling

  get $_scrollH(): number {
    return this.$_scrollRect.x;
  }
  get $_scrollV(): number {
    return this.$_scrollRect.y;
  }
  f_setScrollH(position: number, animate = false): void {
    this.scrollTo({ x: position }, animate);
  }
  f_setScrollV(position: number, animate = false): void {
    this.scrollTo({ y: position }, animate);
  }
  private scrollTo(position: { x?: number; y?: number }, animate: boolean): void {
    const view = this.$_scrollRect;
    Tween.removeTweens(view);
    if (animate) {
      Tween.get(view, { onChange: this.scrolled, onChangeObject: this }).to(position, SCROLL_TIME, Ease.quadOut);
    } else {
      Object.assign(view, position);
      this.scrolled();
    }
  }
  private scrolled(): void {
    this.$_layer.scrollRect = this.$_scrollRect;
    this.$_sliderH?.f_containerUpdPos(this.$_scrollH);
    this.$_sliderV?.f_containerUpdPos(this.$_scrollV);
    if (!this.f_getIndexInView()) return;
    this.$_indexInViewCalculated = true;
    this.$_fromScrollBar = true;
    this.f_invalidate(InvalidationType_T.$_LAYOUT);
  }
  /** Moves the scroll position back into the valid range, because the content or the list may have changed its size. */
  private limitScrollPosition(): void {
    const view = this.$_scrollRect;
    view.width = this.$_width;
    view.height = this.$_height;
    const x = Math.max(0, Math.min(view.x, this.$_contentWidth - view.width));
    const y = Math.max(0, Math.min(view.y, this.$_contentHeight - view.height));
    if (x !== view.x || y !== view.y) this.scrollTo({ x, y }, false);
    else this.$_layer.scrollRect = view;
  }

  /** Updates the visible range. Returns true if it has changed. */
  f_getIndexInView(): boolean {
    const { $_startIndex, $_endIndex } = this;
    [this.$_startIndex, this.$_endIndex] = this.findInView();
    return this.$_startIndex !== -1 && (this.$_startIndex !== $_startIndex || this.$_endIndex !== $_endIndex);
  }
  /** Returns the indices of the first and the last visible record, both -1 if there is none. */
  private findInView(): [start: number, end: number] {
    const last = this.f_showCount - 1;
    const from = this.isVertical ? this.$_scrollV : this.$_scrollH;
    const to = from + (this.isVertical ? this.$_height : this.$_width);
    const isEmpty = last < 0 || !this.$_width || !this.$_height;
    if (isEmpty || from > this.f_getStartPosition(last) + this.sizeAt(last) || to < 0) return [-1, -1];
    const lastRow = Math.ceil(last / this.$_col);
    const startRow = this.f_findIndexAt(from, 0, lastRow);
    const endRow = this.f_findIndexAt(to, 0, lastRow);
    return [
      startRow < 0 ? 0 : Math.min(startRow * this.$_col, last),
      endRow < 0 ? last : Math.min((endRow + 1) * this.$_col - 1, last),
    ];
  }

  // Drawing

  override f_draw(): void {
    super.f_draw();
    const { $_SIZE, $_LAYOUT } = InvalidationType_T;
    if (this.f_isInvalid($_SIZE, ListContainer_T.$_DRAW_CONTENT_SIZE)) {
      this.f_drawContentSize();
      this.limitScrollPosition();
      this.$_indexInViewCalculated = false;
      this.$_fromScrollBar = false;
    }
    if (this.f_isInvalid($_SIZE, $_LAYOUT)) this.f_drawLayout();
  }

  f_drawLayout(): void {
    if (this.$_holdBottom && !this.$_fromScrollBar) this.scrollToEnd();
    if (!this.$_indexInViewCalculated) this.f_getIndexInView();
    this.$_indexInViewCalculated = false;
    this.$_fromScrollBar = false;
    if (this.$_startIndex < 0) return;
    for (let i = this.f_numChildren - 1; i >= 0; i--) {
      const { $_index } = this.$_children[i];
      if ($_index < this.$_startIndex || $_index > this.$_endIndex) this.removeItem(i);
    }
    this.f_sortPosition();
    this.$_sortFun?.f_runCallBack();
    // If the callback has scrolled the list, draw the layout again. Changes during `f_draw` do not schedule another
    // redraw.
    if (this.$_indexInViewCalculated) this.f_drawLayout();
  }
  private scrollToEnd(): void {
    const end = this.isVertical ? this.$_contentHeight - this.$_height : this.$_contentWidth - this.$_width;
    if (end <= 0) return;
    if (this.isVertical) this.f_setScrollV(end);
    else this.f_setScrollH(end);
  }

  /** Creates the missing visible items and sets the positions of all. */
  f_sortPosition(): void {
    const { $_col, $_itemWidth, $_itemHeight, isVertical } = this;
    for (let i = this.$_startIndex; i <= this.$_endIndex; i++) {
      const item = this.f_createItem(i);
      const row = Math.floor(i / $_col);
      const column = i % $_col;
      if (item.width !== $_itemWidth || item.height !== $_itemHeight) item.f_setSize($_itemWidth, $_itemHeight);
      if (isVertical) this.placeItem(item, column, row);
      else this.placeItem(item, row, column);
    }
  }

  /** Returns the item for the record with this index, and creates it if necessary. */
  f_createItem(index: number): ListItem {
    const existing = this.$_children.find((item) => item.$_index === index);
    if (existing) return existing;
    const item = Manager_T.$_pool.f_create(this.$_itemRender);
    item.$_index = index;
    this.f_addChildAt(item, index);
    for (const [i, layer] of item.f_layers.entries()) this.f_getSubLayer(i).addChild(layer);
    this.$_selector.f_addAt(item, index);
    item.f_setSelector(this.$_selector);
    item.f_setData(this.$_datas[index]);
    this.$_createItemRender?.f_runCallBack(item, index);
    return item;
  }
  /** Returns the container that collects the layers with this index from all items, and creates it if necessary. */
  f_getSubLayer(index: number): Container {
    while (this.$_subLayers.length <= index) {
      const layer = this.$_layer.addChild(Manager_T.$_pool.f_createDisplayObjectContainer());
      layer.touchChildren = true;
      this.$_subLayers.push(layer);
    }
    return this.$_subLayers[index];
  }

  protected override release(): void {
    this.$_sliderH?.bind(null);
    this.$_sliderV?.bind(null);
    if (this.$_scrollRect) Tween.removeTweens(this.$_scrollRect);
    this.$_createItemRender?.f_pool();
    const subLayers = this.$_subLayers ?? [];
    clearParts(
      this,
      '$_datas',
      '$_itemRender',
      '$_scrollRect',
      '$_subLayers',
      '$_layer',
      '$_createItemRender',
      '$_sortFun',
    );
    super.release();
    for (const layer of subLayers) Manager_T.$_pool.f_pushDisplayObjectContainer(layer);
  }
}
