import { type Container, EventType } from '../../../engine';
import { LogType_T } from '../../LogType_T';
import { Manager_T } from '../../Manager_T';
import type { Scroller_TT } from './Scroller_TT';
import type { ScrollerItem3 } from './ScrollerItem3';
import { ScrollerItemsContainer } from './ScrollerItemsContainer';

/** For `f_setSelectData` of a carousel: jump to the item instead of scrolling. */
export const WITHOUT_ANIMATION = false;

/**
 * Carousel in which a renderer is larger the closer it is to the middle. After a drag, it scrolls to the largest
 * renderer and selects its item. `f_setSelectData` first scrolls to the item and then selects it; setting
 * `f_selectData` does not scroll.
 */
export class ScrollerContainer3 extends ScrollerItemsContainer<ScrollerItem3> {
  /** Scale of renderers that are not near the middle. */
  $_initScale = 1;
  /** Scale of a renderer in the middle. */
  declare $_selectScale: number;
  /** Space before the first and after the last renderer. */
  declare $_startPos: number;
  /**
   * Scroll position when the finger last went down, or 0 before the first touch. When an empty carousel receives items,
   * the carousel scrolls to this position.
   */
  declare $_beginPos: number;
  declare $_stage: Container | null;

  override f_start(): void {
    super.f_start();
    this.$_selectScale = 1.25;
    this.$_startPos = 0;
    this.$_beginPos = 0;
    this.$_stage = null;
  }
  f_initialize(itemRender: new () => ScrollerItem3, itemWidth: number, itemHeight: number, selectScale = 1.25): void {
    this.$_itemRender = itemRender;
    this.$_itemWidth = itemWidth;
    this.$_itemHeight = itemHeight;
    this.$_selectScale = selectScale;
  }

  override f_setDataProvider(list: readonly unknown[] | null | undefined): void {
    const isFirst = !this.$_items.length;
    this.replaceItems(list);
    if (isFirst) this.$_scroller?.f_scrollTo(this.$_beginPos, false);
    this.f_validAll();
    this.f_checkScrollerPos();
  }

  // Touches

  override f_setScroller(scroller: Scroller_TT): void {
    super.f_setScroller(scroller);
    scroller.bounces = false;
    this.$_stage = scroller.stage;
    scroller.viewport.on(EventType.TOUCH_BEGIN, this.f_onTouchBegin, this);
  }
  override f_removeViewportEvent(): void {
    super.f_removeViewportEvent();
    this.f_removeViewportTouchEvent();
    this.$_viewport?.off(EventType.TOUCH_BEGIN, this.f_onTouchBegin, this);
  }
  /** Stops listening for the end of the touch, and cancels the selection that would follow it. */
  f_removeViewportTouchEvent(): void {
    Manager_T.$_render.f_remove(this.f_delayCorrectPos, this);
    this.$_stage?.off(EventType.TOUCH_END, this.f_onTouchEnd, this);
    this.$_stage?.off(EventType.TOUCH_CANCEL, this.f_onTouchCancel, this);
    this.$_viewport?.off(EventType.TOUCH_RELEASE_OUTSIDE, this.f_onTouchOutside, this);
  }

  f_onTouchBegin(): void {
    this.$_beginPos = this.position;
    this.$_stage?.on(EventType.TOUCH_END, this.f_onTouchEnd, this);
    this.$_stage?.on(EventType.TOUCH_CANCEL, this.f_onTouchCancel, this);
    this.$_viewport?.on(EventType.TOUCH_RELEASE_OUTSIDE, this.f_onTouchOutside, this);
  }
  f_onTouchEnd(): void {
    this.f_afterTouchCancel();
  }
  f_onTouchCancel(): void {
    this.f_afterTouchCancel();
  }
  f_onTouchOutside(): void {
    this.f_afterTouchCancel();
  }
  f_afterTouchCancel(): void {
    this.f_removeViewportTouchEvent();
    this.$_scroller?.f_stopAnimation();
    // If this was a tap on a renderer, its tap event comes next and may select that item. So wait for it.
    Manager_T.$_render.f_add(this.f_delayCorrectPos, this, 1, 1, null, true);
  }
  /**
   * Selects the item with the largest renderer. If several renderers are equally large, the one that is already
   * selected wins.
   */
  f_delayCorrectPos(): void {
    let best: ScrollerItem3 | null = null;
    let isPastSelected = false;
    for (const item of this.$_items) {
      const isSelected = item.f_getData() === this.$_selectData;
      isPastSelected ||= isSelected;
      const difference = best ? item.f_getScale() - best.f_getScale() : 0;
      const isBetter = difference > 0 || (difference === 0 && isSelected);
      if (!best || (item.f_isCanSelected() && isBetter)) best = item;
      // The largest renderer and the selected one have been checked, so the search can end.
      else if (difference < 0 && isPastSelected) break;
    }
    if (best) this.f_scrollToSelected(best.f_getData());
  }

  // Selection

  /** Scrolls to the item and then selects it. */
  f_scrollToSelected(data: unknown, animate = true): void {
    const index = this.indexOf(data);
    if (index < 0) {
      Manager_T.$_log.f_trace(LogType_T.$_ERROR, '错误的选项数据:', String(data));
      return;
    }
    const scroller = this.$_scroller;
    if (!scroller) return;
    scroller.f_stopAnimation();
    this.f_removeViewportTouchEvent();
    const target = this.targetOf(index);
    if (target === this.position) this.f_afterSelected(data);
    else scroller.f_scrollTo(target, animate, this.f_afterSelected, this, [data]);
  }
  protected indexOf(data: unknown): number {
    return this.$_items.findIndex((item) => item.f_getData() === data);
  }
  /** Returns the scroll position at which this renderer is in the middle. */
  protected targetOf(index: number): number {
    const size = this.itemSize;
    const spaceBefore = Math.ceil((this.visibleLength - this.$_selectScale * size) / 2);
    return this.$_startPos + index * size * this.$_initScale - spaceBefore;
  }
  /** Length of an item along the scroll axis, without scaling. */
  protected get itemSize(): number {
    return this.$_isScrollerH ? this.$_itemWidth : this.$_itemHeight;
  }
  f_afterSelected(data: unknown): void {
    this.f_selectData = data;
  }
  override f_setSelectData0(data: unknown): void {
    this.$_selectData = data;
    this.dispatchSelected();
    this.f_validAll();
  }
  override f_setSelectData(data: unknown, animate = true): void {
    this.f_scrollToSelected(data, animate);
  }

  // Layout

  override f_doScrollChange(): void {
    this.f_validAll();
    if (!this.$_isArrowSelected) this.f_checkArrowShow();
  }
  override f_repaint(): void {
    this.f_validAll();
  }
  f_validAll(): void {
    super.f_repaint();
  }
  /** Value for `$_startPos`. */
  protected get margin(): number {
    return Math.ceil(this.visibleLength);
  }
  protected override get tail(): number {
    return this.$_startPos;
  }

  override f_layoutH(): void {
    const maxHeight = Math.ceil(this.$_itemHeight * this.$_selectScale);
    this.layOut((item, start) => {
      // The scale depends on the position, so set that first.
      item.f_move(start, 0);
      item.f_setScale(this.f_getScale(item));
      item.f_move(start, Math.ceil((maxHeight - item.f_itemHeight) / 2));
      return start + item.f_itemWidth;
    });
  }
  override f_layoutV(): void {
    const maxWidth = Math.ceil(this.$_itemWidth * this.$_selectScale);
    this.layOut((item, start) => {
      item.f_move(0, start);
      item.f_setScale(this.f_getScale(item));
      item.f_move(Math.ceil((maxWidth - item.f_itemWidth) / 2), start);
      return start + item.f_itemHeight;
    });
  }
  /** Arranges all renderers one after the other. `place` positions a renderer and returns the start of the next one. */
  private layOut(place: (item: ScrollerItem3, start: number) => number): void {
    this.$_startPos = this.margin;
    let start = this.$_startPos;
    this.$_colyList = [start];
    for (const [i, item] of this.$_items.entries()) {
      item.f_index = i;
      item.f_itemRepaint();
      start = place(item, start);
      this.$_colyList.push(start);
    }
  }

  /**
   * Returns the scale of a renderer: `$_selectScale` in the middle, and `$_initScale` at a distance of one item or
   * more. Between these positions, it changes linearly.
   */
  f_getScale(item: ScrollerItem3): number {
    if (!this.$_isScrollerH && !this.$_isScrollerV) return this.$_initScale;
    const size = this.itemSize;
    const middleStart = this.position + Math.floor((this.visibleLength - size * this.$_selectScale) / 2);
    const distance = Math.abs(middleStart - (this.$_isScrollerH ? item.x : item.y));
    const closeness = Math.max(0, size - distance) / size;
    return this.$_initScale + (this.$_selectScale - this.$_initScale) * closeness;
  }

  override f_disposeSelf(): void {
    super.f_disposeSelf();
    this.$_stage = null;
  }
}
