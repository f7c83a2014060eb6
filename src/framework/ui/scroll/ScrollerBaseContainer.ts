import { type Container, DisplayObject, type EngineEvent, EventType, type Group } from '../../../engine';
import { EventFunManager } from '../../EventFunManager';
import { Manager_T } from '../../Manager_T';
import { PoolObject } from '../../PoolObject';
import { EUIView_T } from '../widgets/parts/EUIView_T';
import type { Scroller_TT } from './Scroller_TT';
import { ScrollerEvent } from './ScrollerEvent';

/** What every content asks of its renderers; `ScrollerItem` and `ScrollerItem2` are the bases to build on. */
export interface ScrollerRenderer {
  /** The parts from the bottom up, the renderer itself last. */
  readonly f_groups: readonly (DisplayObject | null)[];
  f_setScroller(scroller: Scroller_TT): void;
  f_move(x: number, y: number): void;
  f_dataChange0(data: unknown): void;
  f_removeFromParent(): void;
  f_dispose(): void;
}

/** The content's size stands again so many ms after its last change, whoever made it. */
const SIZE_DELAY = 100;
/** An arrow shows when an item is hidden up to so much. */
const ARROW_SLACK = 30;

/**
 * Fills a `Scroller_TT` with renderers of a list of data. It comes from the pool, is set as the `f_container` of its
 * scroller and goes back with it.
 *
 * The parts of the renderers are spread over sub-layers: part k of each lies in sub-layer k, so that the backs of all
 * are below the icons of all.
 */
export abstract class ScrollerBaseContainer<T extends ScrollerRenderer = ScrollerRenderer> extends PoolObject {
  declare $_itemRender: (new () => T) | null;
  declare $_itemWidth: number;
  declare $_itemHeight: number;
  /** Room after the last item. */
  declare $_extOffset: number;
  /** Where the sub-layers stand. */
  declare $_xOffset: number;
  declare $_yOffset: number;
  declare $_items: T[];
  /** Renderers without a datum, used again from the end. */
  declare $_itemPools: T[];
  /** Those that this object has made. */
  declare $_subLayers: Container[];
  declare $_scroller: Scroller_TT | null;
  declare $_viewport: Group | null;
  declare $_isScrollerH: boolean;
  declare $_isScrollerV: boolean;
  declare $_datas: readonly unknown[];
  declare $_selectData: unknown;
  declare $_contentWidth: number;
  declare $_contentHeight: number;
  declare $_leftArrow: DisplayObject | null;
  declare $_rightArrow: DisplayObject | null;
  /** How far a tap on an arrow scrolls; 0 for the scroller's width. */
  declare $_moveDistance: number;
  /** Whether the arrows also step the selection, and show by it. */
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

  // The scroller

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

  /** Where the content is scrolled to, and how much of it shows. */
  protected get position(): number {
    const { $_viewport: viewport, $_isScrollerH: isH } = this;
    return (isH ? viewport?.scrollH : viewport?.scrollV) ?? 0;
  }
  protected get room(): number {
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
  /** Back to the end when the content has become too short for the position. */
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
    const spare = this.$_itemPools.pop();
    if (spare) return spare;
    if (!this.$_itemRender) throw new Error(`${this.constructor.name} has no renderer class: f_initialize`);
    return new this.$_itemRender();
  }
  /** Binds a renderer and puts its parts into the sub-layers. */
  protected addItem(item: T): void {
    if (this.$_scroller) item.f_setScroller(this.$_scroller);
    const parts: readonly unknown[] = item.f_groups;
    for (const [i, part] of item.f_groups.entries()) if (part) this.f_getSubLayer(i).addChild(part);
    if (item instanceof DisplayObject && !parts.includes(item)) this.f_getSubLayer(parts.length).addChild(item);
  }
  /** Takes a renderer off and keeps it for another datum. */
  protected spareItem(item: T): void {
    item.f_removeFromParent();
    this.$_itemPools.push(item);
  }

  /** The renderers that have a datum now. */
  protected get renderers(): readonly T[] {
    return this.$_items;
  }
  /** Calls the method of this name on every renderer. */
  f_foreachItem(name: string, ...args: unknown[]): void {
    for (const item of [...this.renderers]) {
      // One of them may have brought new data.
      if (this.renderers.includes(item)) (item as unknown as Record<string, (...a: unknown[]) => void>)[name](...args);
    }
  }
  /** Draws at once what the renderers would draw with the next frame. */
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
   * For a scroll that has left the first of the shown indices where it was: takes off those that begin behind the end
   * of what shows, or adds the ones that have come into view.
   */
  protected followEnd(shown: number[], first: number, end: number): void {
    while (shown.length && this.startOf(shown[shown.length - 1]) >= end) this.hideItem(shown.pop() as number);
    for (let i = first + shown.length; i >= 0 && i < this.$_datas.length && this.startOf(i) < end; i++) {
      this.showItem(i);
      shown.push(i);
    }
  }
  /** Where the item of this index begins on the scrolled axis. */
  protected abstract startOf(index: number): number;
  protected abstract showItem(index: number): void;
  protected abstract hideItem(index: number): void;

  // Layers and sizes

  f_getSubLayer(index: number): Container {
    const viewport = this.$_viewport as Group;
    while (viewport.numChildren <= index) {
      const made = Manager_T.$_pool.f_createDisplayObjectContainer();
      made.touchChildren = true;
      made.x = this.$_xOffset;
      made.y = this.$_yOffset;
      this.$_subLayers.push(viewport.addChild(made));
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

  f_setContentSizeByItemSize(width: number, height: number): void {
    const { $_isScrollerH: isH, $_extOffset: more } = this;
    const w = Math.ceil(width + this.$_xOffset + (isH ? more : 0));
    const h = Math.ceil(height + this.$_yOffset + (isH ? 0 : more));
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

  // Count-downs

  /** Calls `f_doCountdown` of the renderers every so many milliseconds. */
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
    const way = currentTarget === this.$_leftArrow ? -1 : 1;
    const scrolls = this.$_isScrollerH || this.$_isScrollerV;
    const target = scrolls ? this.position + way * (this.$_moveDistance || scroller.width) : 0;
    if (this.$_isArrowSelected) {
      const at = Math.max(0, this.$_datas.indexOf(this.$_selectData)) + way;
      if (at in this.$_datas) this.f_selectData = this.$_datas[at];
    }
    scroller.f_scrollTo(target);
  }

  f_checkArrowShow(): void {
    const { $_leftArrow: left, $_rightArrow: right } = this;
    if (!left || !right) return;
    if (this.$_isArrowSelected) {
      const at = this.$_datas.indexOf(this.$_selectData);
      left.visible = at > 0;
      right.visible = at + 1 < this.$_datas.length;
      return;
    }
    const [content, item] = this.$_isScrollerH
      ? [this.$_contentWidth, this.$_itemWidth]
      : [this.$_contentHeight, this.$_itemHeight];
    const hidden = content - this.room;
    left.visible = hidden > 0 && this.position > item - ARROW_SLACK;
    right.visible = hidden > 0 && this.position < hidden - item + ARROW_SLACK;
  }

  // Release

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
