import { type Container, DisplayObject, type EngineEvent, EventType, type Group } from '../../../engine';
import { EventFunManager } from '../../EventFunManager';
import { Manager_T } from '../../Manager_T';
import { PoolObject } from '../../PoolObject';
import { EUIView_T } from '../widgets/parts/EUIView_T';
import type { Scroller_TT } from './Scroller_TT';
import { ScrollerEvent } from './ScrollerEvent';
import { isSameItem } from './sameItem';

/**
 * Interface of the renderers in a container. A renderer is the view that shows one item of the list. Use
 * `ScrollerItem` or `ScrollerItem2` as the base class.
 */
export interface ScrollerRenderer {
  /**
   * Parts of the renderer from bottom to top. Each part is placed in its own layer of the container; see
   * `ScrollerBaseContainer`. Null leaves a layer without a part. If this array does not contain the renderer itself,
   * the renderer is placed above all its parts.
   */
  readonly f_groups: readonly (DisplayObject | null)[];
  f_setScroller(scroller: Scroller_TT): void;
  f_move(x: number, y: number): void;
  f_dataChange0(data: unknown): void;
  f_removeFromParent(): void;
  f_dispose(): void;
}

/** For `f_setSelectData` of a container: raise no event. */
export const SILENTLY = false;
/** If other code changes the content size of the viewport, the container restores it after this many milliseconds. */
const SIZE_DELAY = 100;
/**
 * An arrow is shown if at least one item is hidden on its side of the list. An item counts as hidden if fewer than
 * this number of its pixels are visible.
 */
const ARROW_TOLERANCE = 30;

/**
 * Fills a `Scroller_TT` with renderers for the items of a list. Take it from the pool and set it as the `f_container`
 * of the scroller. The scroller returns it to the pool when it is disposed.
 *
 * The parts of all renderers are distributed over common layers: part k of each renderer is in layer k, so that all
 * backgrounds lie below all icons.
 */
export abstract class ScrollerBaseContainer<T extends ScrollerRenderer = ScrollerRenderer> extends PoolObject {
  declare $_itemRender: (new () => T) | null;
  declare $_itemWidth: number;
  declare $_itemHeight: number;
  /** Additional space after the last item. */
  declare $_extOffset: number;
  /** Position of the common layers. */
  declare $_xOffset: number;
  declare $_yOffset: number;
  /** All renderers. Only used by containers that have one renderer for each item. */
  declare $_items: T[];
  /** Unused renderers. */
  declare $_itemPools: T[];
  /** The common layers. */
  declare $_subLayers: Container[];
  declare $_scroller: Scroller_TT | null;
  declare $_viewport: Group | null;
  declare $_isScrollerH: boolean;
  declare $_isScrollerV: boolean;
  /** The items of the list. */
  declare $_datas: readonly unknown[];
  /** The selected item. */
  declare $_selectData: unknown;
  declare $_contentWidth: number;
  declare $_contentHeight: number;
  declare $_leftArrow: DisplayObject | null;
  declare $_rightArrow: DisplayObject | null;
  /** Distance that a tap on an arrow scrolls. 0 means the width of the scroller. */
  declare $_moveDistance: number;
  /** If true, the arrows also select the previous or next item, and are hidden if there is none. */
  declare $_isArrowSelected: boolean;

  constructor() {
    super();
    this.f_start();
  }
  override f_start(): void {
    this.$_itemRender = null;
    this.$_itemWidth = 100;
    this.$_itemHeight = 100;
    this.$_extOffset = 0;
    this.$_xOffset = 0;
    this.$_yOffset = 0;
    this.$_items = [];
    this.$_itemPools = [];
    this.$_subLayers = [];
    this.$_scroller = null;
    this.$_viewport = null;
    this.$_isScrollerH = false;
    this.$_isScrollerV = false;
    this.$_datas = [];
    this.$_selectData = null;
    this.$_contentWidth = 0;
    this.$_contentHeight = 0;
    this.$_leftArrow = null;
    this.$_rightArrow = null;
    this.$_moveDistance = 0;
    this.$_isArrowSelected = false;
  }

  get f_itemWidth(): number {
    return this.$_itemWidth;
  }
  get f_itemHeight(): number {
    return this.$_itemHeight;
  }
  get f_items(): readonly T[] {
    return this.$_items;
  }
  get f_xOffset(): number {
    return this.$_xOffset;
  }
  get f_yOffset(): number {
    return this.$_yOffset;
  }

  // Scroller

  f_setScroller(scroller: Scroller_TT): void {
    if (this.$_scroller) this.f_removeViewportEvent();
    this.$_scroller = scroller;
    this.$_isScrollerH = scroller.scrollPolicyH === 'on';
    this.$_isScrollerV = scroller.scrollPolicyV === 'on';
    this.$_viewport = scroller.viewport;
    this.$_viewport.on(EventType.PROPERTY_CHANGE, this.f_onScrollChange, this);
  }
  f_removeViewportEvent(): void {
    this.$_viewport?.off(EventType.PROPERTY_CHANGE, this.f_onScrollChange, this);
  }

  /** Scroll position along the scroll axis. */
  protected get position(): number {
    const { $_viewport: viewport, $_isScrollerH: isH } = this;
    return (isH ? viewport?.scrollH : viewport?.scrollV) ?? 0;
  }
  /** Length of the scroller along the scroll axis. */
  protected get visibleLength(): number {
    const { $_scroller: scroller, $_isScrollerH: isH } = this;
    return (isH ? scroller?.width : scroller?.height) ?? 0;
  }

  f_onScrollChange({ data: name }: EngineEvent): void {
    const [position, size] = this.$_isScrollerH ? ['scrollH', 'contentWidth'] : ['scrollV', 'contentHeight'];
    if (name === position) this.f_doScrollChange();
    else if (name === size) this.f_validContentSize();
  }
  f_doScrollChange(): void {
    this.f_chkItemVisible();
    if (!this.$_isArrowSelected) this.f_checkArrowShow();
  }
  /** Scrolls to the end if the content has become too short for the current position. */
  f_checkScrollerPos(): void {
    const viewport = this.$_viewport;
    if (!viewport) return;
    const end = this.$_isScrollerH ? viewport.contentWidth - viewport.width : viewport.contentHeight - viewport.height;
    if (this.position > end) this.$_scroller?.f_scrollTo(end, false);
  }

  // Data and renderers

  abstract f_setDataProvider(list: readonly unknown[] | null | undefined): void;
  f_getDataProvider(): readonly unknown[] {
    return this.$_datas;
  }

  f_createItem(): T {
    const unused = this.$_itemPools.pop();
    if (unused) return unused;
    if (!this.$_itemRender) throw new Error(`${this.constructor.name} has no renderer class: call f_initialize first`);
    return new this.$_itemRender();
  }
  /** Prepares a renderer and adds its parts to the common layers. */
  protected addItem(item: T): void {
    if (this.$_scroller) item.f_setScroller(this.$_scroller);
    const parts: readonly unknown[] = item.f_groups;
    for (const [i, part] of item.f_groups.entries()) if (part) this.f_getSubLayer(i).addChild(part);
    if (item instanceof DisplayObject && !parts.includes(item)) this.f_getSubLayer(parts.length).addChild(item);
  }
  /** Removes a renderer and keeps it for reuse. */
  protected releaseItem(item: T): void {
    item.f_removeFromParent();
    this.$_itemPools.push(item);
  }

  /**
   * Returns true if both data represent the same item. If the data change while the player presses a renderer, his tap
   * only counts if this method returns true.
   */
  isSameItem(a: unknown, b: unknown): boolean {
    return isSameItem(a, b);
  }
  /** Renderers that currently show an item. */
  protected get renderers(): readonly T[] {
    return this.$_items;
  }
  /** Calls the method with this name on every renderer. */
  f_foreachItem(name: string, ...args: unknown[]): void {
    for (const item of [...this.renderers]) {
      // A previous call may have replaced the data and removed this renderer.
      if (this.renderers.includes(item)) (item as unknown as Record<string, (...a: unknown[]) => void>)[name](...args);
    }
  }
  /** Draws the pending changes of all renderers now instead of in the next frame. */
  drawNow(): void {
    for (const item of this.renderers) if (item instanceof EUIView_T && item.stage && item.$_invalid) item.f_repaint();
  }

  f_repaint(): void {
    this.f_layoutItems();
    this.f_chkItemVisible();
    this.f_updateContentSize();
  }
  f_layoutItems(): void {}
  f_chkItemVisible(): void {}
  f_updateContentSize(): void {}

  /**
   * Updates the end of the visible range. `shown` contains the visible indices, starting with `first`. Hides the items
   * that start at the position `end` or after it, and shows the next ones that start before it.
   */
  protected updateEnd(shown: number[], first: number, end: number): void {
    while (shown.length && this.startOf(shown[shown.length - 1]) >= end) this.hideItem(shown.pop() as number);
    for (let i = first + shown.length; i >= 0 && i < this.$_datas.length && this.startOf(i) < end; i++) {
      this.showItem(i);
      shown.push(i);
    }
  }
  /** Returns the position at which the item starts on the scroll axis. */
  protected abstract startOf(index: number): number;
  protected abstract showItem(index: number): void;
  protected abstract hideItem(index: number): void;

  // Layers and sizes

  /** Returns the common layer with this index, and creates it if necessary. */
  f_getSubLayer(index: number): Container {
    const viewport = this.$_viewport as Group;
    while (viewport.numChildren <= index) {
      const layer = Manager_T.$_pool.f_createDisplayObjectContainer();
      layer.touchChildren = true;
      layer.x = this.$_xOffset;
      layer.y = this.$_yOffset;
      this.$_subLayers.push(viewport.addChild(layer));
    }
    return viewport.getChildAt(index) as Container;
  }
  f_setOffset(x: number, y: number): void {
    this.$_xOffset = x;
    this.$_yOffset = y;
    for (const layer of this.$_viewport?.$children ?? []) {
      layer.x = x;
      layer.y = y;
    }
  }

  /** Sets the content size to that of the items, plus the offsets. */
  f_setContentSizeByItemSize(width: number, height: number): void {
    const { $_isScrollerH: isH, $_extOffset: extraLength } = this;
    const w = Math.ceil(width + this.$_xOffset + (isH ? extraLength : 0));
    const h = Math.ceil(height + this.$_yOffset + (isH ? 0 : extraLength));
    if (w === this.$_contentWidth && h === this.$_contentHeight) {
      this.f_validContentSize();
      return;
    }
    this.$_contentWidth = w;
    this.$_contentHeight = h;
    this.f_correctContentSize();
    const bottom = this.f_getSubLayer(0);
    bottom.width = w;
    bottom.height = h;
    if (!this.$_isArrowSelected) this.f_checkArrowShow();
  }
  f_validContentSize(): void {
    Manager_T.$_render.f_add(this.f_correctContentSize, this, SIZE_DELAY, 1, null, true);
  }
  f_correctContentSize(): void {
    if (!this.$_viewport) return;
    this.$_viewport.contentWidth = this.$_contentWidth;
    this.$_viewport.contentHeight = this.$_contentHeight;
  }

  // Selection

  get f_selectData(): unknown {
    return this.$_selectData;
  }
  set f_selectData(data: unknown) {
    this.f_setSelectData0(data);
  }
  f_setSelectData0(data: unknown): void {
    this.select(data, true);
  }
  /** Selects an item. With `SILENTLY`, no event is raised. */
  f_setSelectData(data: unknown, dispatch = true): void {
    this.select(data, dispatch);
  }
  private select(data: unknown, dispatch: boolean): void {
    this.$_selectData = data;
    if (dispatch) this.dispatchSelected();
    this.f_afterSelectChange();
    if (this.$_isArrowSelected) this.f_checkArrowShow();
  }
  protected dispatchSelected(): void {
    if (this.$_scroller) {
      EventFunManager.f_dispatchFun(this.$_scroller, ScrollerEvent.$_ITEM_SELECTED, this.$_selectData);
    }
  }
  f_afterSelectChange(): void {}

  // Countdowns

  /** Calls `f_doCountdown` of all renderers at this interval in milliseconds. `repeat` 0 means without end. */
  f_openCoundDown(interval = 1000, repeat = 0): void {
    Manager_T.$_render.f_add(this.f_doCountdown, this, interval, repeat, null, true);
  }
  f_closeCoundDown(): void {
    Manager_T.$_render.f_remove(this.f_doCountdown, this);
  }
  f_doCountdown(): void {
    this.f_foreachItem('f_doCountdown');
  }

  // Arrows

  /**
   * Sets the two arrows that scroll the list. See `$_isArrowSelected` for `isSelected` and `$_moveDistance` for
   * `distance`.
   */
  f_initArrow(left: DisplayObject | null, right: DisplayObject | null, isSelected = false, distance = 0): void {
    for (const arrow of [this.$_leftArrow, this.$_rightArrow]) {
      arrow?.off(EventType.TOUCH_TAP, this.f_onArrowClick, this);
    }
    for (const arrow of [left, right]) {
      if (!arrow) continue;
      arrow.touchEnabled = true;
      arrow.on(EventType.TOUCH_TAP, this.f_onArrowClick, this);
    }
    this.$_leftArrow = left;
    this.$_rightArrow = right;
    this.$_isArrowSelected = isSelected;
    this.$_moveDistance = distance;
  }

  f_onArrowClick({ currentTarget }: EngineEvent): void {
    const scroller = this.$_scroller;
    if (!scroller) return;
    const direction = currentTarget === this.$_leftArrow ? -1 : 1;
    const canScroll = this.$_isScrollerH || this.$_isScrollerV;
    const target = canScroll ? this.position + direction * (this.$_moveDistance || scroller.width) : 0;
    if (this.$_isArrowSelected) {
      const index = Math.max(0, this.$_datas.indexOf(this.$_selectData)) + direction;
      if (index in this.$_datas) this.f_selectData = this.$_datas[index];
    }
    scroller.f_scrollTo(target);
  }

  f_checkArrowShow(): void {
    const { $_leftArrow: left, $_rightArrow: right } = this;
    if (!left || !right) return;
    if (this.$_isArrowSelected) {
      const index = this.$_datas.indexOf(this.$_selectData);
      left.visible = index > 0;
      right.visible = index + 1 < this.$_datas.length;
      return;
    }
    const [contentLength, itemLength] = this.$_isScrollerH
      ? [this.$_contentWidth, this.$_itemWidth]
      : [this.$_contentHeight, this.$_itemHeight];
    const hiddenLength = contentLength - this.visibleLength;
    left.visible = hiddenLength > 0 && this.position > itemLength - ARROW_TOLERANCE;
    right.visible = hiddenLength > 0 && this.position < hiddenLength - itemLength + ARROW_TOLERANCE;
  }

  // Releasing

  override f_disposeSelf(): void {
    Manager_T.$_render.f_removeAll(this);
    this.f_removeViewportEvent();
    this.$_viewport = null;
    this.$_scroller = null;
    this.f_initArrow(null, null);
    for (const item of [...this.$_items, ...this.$_itemPools]) item.f_dispose();
    this.$_items = [];
    this.$_itemPools = [];
    for (const layer of this.$_subLayers) Manager_T.$_pool.f_pushDisplayObjectContainer(layer);
    this.$_subLayers = [];
    this.$_itemRender = null;
    this.$_datas = [];
    this.$_selectData = null;
  }
}
