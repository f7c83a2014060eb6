import type { DisplayObject } from '../display';
import { EventType } from '../events';
import { Rect } from '../geometry';
import type { TextAlign, VerticalAlign } from '../text';
import { absolute, type Layout, line, tile } from './arrange';
import { Component } from './Component';

export type GroupLayout = 'absolute' | 'vertical' | 'horizontal' | 'tile';

const ALIGNMENT = { left: 0, center: 0.5, right: 1, top: 0, middle: 0.5, bottom: 1 };

/**
 * A scroller that shows a part of a group. If the scroller's width or height has been set, the group uses it instead of
 * its own.
 */
export interface GroupScroller extends DisplayObject {
  /** Called when the scroll position or the size of the content has changed. */
  scrolled(): void;
}

/**
 * Holds parts and can arrange them. Inside a scroller, the group shows the area of its content that begins at
 * (`scrollH`, `scrollV`). Code can set any scroll position, even outside the content. Raises PROPERTY_CHANGE for
 * "scrollH", "scrollV", "contentWidth" and "contentHeight".
 */
export class Group extends Component {
  #layout: GroupLayout = 'absolute';
  #gap = 0;
  #rowGap: number | undefined;
  #columns = 1;
  #align: TextAlign = 'left';
  #verticalAlign: VerticalAlign = 'top';
  #scroller: GroupScroller | null = null;
  #visibleArea: Rect | null = null;
  readonly #scroll = { scrollH: 0, scrollV: 0 };
  /** Content size that was set, or NaN if none was set. */
  readonly #content = { contentWidth: Number.NaN, contentHeight: Number.NaN };
  /** Content size in the last PROPERTY_CHANGE event. */
  readonly #reported = { contentWidth: 0, contentHeight: 0 };

  /**
   * "absolute" places each part by its coordinates or constraints. The other layouts line up the visible parts, but do
   * not move display objects that cannot have constraints, such as shapes.
   */
  get layout(): GroupLayout {
    return this.#layout;
  }
  set layout(v: GroupLayout) {
    this.#layout = v;
    this.invalidateLayout();
  }
  /** Distance between neighbouring parts. */
  get gap(): number {
    return this.#gap;
  }
  set gap(v: number) {
    this.#gap = v;
    this.invalidateLayout();
  }
  /** Distance between the rows of the "tile" layout. Defaults to `gap`. */
  get rowGap(): number {
    return this.#rowGap ?? this.#gap;
  }
  set rowGap(v: number | undefined) {
    this.#rowGap = v;
    this.invalidateLayout();
  }
  /** Number of tiles in a row. */
  get columns(): number {
    return this.#columns;
  }
  set columns(v: number) {
    this.#columns = Math.max(1, Math.floor(v) || 1);
    this.invalidateLayout();
  }
  /** Alignment of the parts within the free space; in the "tile" layout, of each part within its cell. */
  get align(): TextAlign {
    return this.#align;
  }
  set align(v: TextAlign) {
    this.#align = v;
    this.invalidateLayout();
  }
  get verticalAlign(): VerticalAlign {
    return this.#verticalAlign;
  }
  set verticalAlign(v: VerticalAlign) {
    this.#verticalAlign = v;
    this.invalidateLayout();
  }

  private get arranger(): Layout {
    const alignment = { x: ALIGNMENT[this.#align], y: ALIGNMENT[this.#verticalAlign] };
    if (this.#layout === 'vertical') return line('y', this.#gap, alignment);
    if (this.#layout === 'horizontal') return line('x', this.#gap, alignment);
    if (this.#layout === 'tile') return tile(this.#columns, this.#gap, this.rowGap, alignment);
    return absolute;
  }
  override arrange(): void {
    this.arranger.arrange(this.$children, this.width, this.height);
    this.updateVisibleArea();
    this.reportContentSize();
  }
  protected override measureContent(out: Rect): Rect {
    return this.arranger.measure(this.$children, out);
  }

  /** Size of the content: the value that was set, or else the space that the parts need. */
  get contentWidth(): number {
    const { contentWidth } = this.#content;
    return contentWidth >= 0 ? contentWidth : this.measureContent(new Rect()).width;
  }
  set contentWidth(v: number | undefined) {
    this.#content.contentWidth = v ?? Number.NaN;
    this.reportContentSize();
  }
  get contentHeight(): number {
    const { contentHeight } = this.#content;
    return contentHeight >= 0 ? contentHeight : this.measureContent(new Rect()).height;
  }
  set contentHeight(v: number | undefined) {
    this.#content.contentHeight = v ?? Number.NaN;
    this.reportContentSize();
  }
  /**
   * Call when the content has been replaced. The next layout then raises PROPERTY_CHANGE for the content size even if
   * the size is the same, because listeners may have to correct the scroll position.
   */
  protected contentReplaced(): void {
    this.#reported.contentWidth = Number.NaN;
    this.#reported.contentHeight = Number.NaN;
    this.invalidateLayout();
  }
  private reportContentSize(): void {
    if (!this.#scroller && !this.hasListener(EventType.PROPERTY_CHANGE)) return;
    for (const name of ['contentWidth', 'contentHeight'] as const) {
      const size = this[name];
      if (size === this.#reported[name]) continue;
      this.#reported[name] = size;
      this.emit(EventType.PROPERTY_CHANGE, name);
    }
    this.#scroller?.scrolled();
  }

  get scrollH(): number {
    return this.#scroll.scrollH;
  }
  set scrollH(v: number) {
    this.scrollTo('scrollH', v);
  }
  get scrollV(): number {
    return this.#scroll.scrollV;
  }
  set scrollV(v: number) {
    this.scrollTo('scrollV', v);
  }
  private scrollTo(name: 'scrollH' | 'scrollV', v: number): void {
    const position = +v || 0;
    if (position === this.#scroll[name]) return;
    this.#scroll[name] = position;
    this.updateVisibleArea();
    this.#scroller?.scrolled();
    this.emit(EventType.PROPERTY_CHANGE, name);
  }

  /** For scrollers: connects the group with the scroller that shows it. Null disconnects it. */
  setScroller(scroller: GroupScroller | null): void {
    this.#scroller = scroller;
    this.updateVisibleArea();
  }
  /** Clips the content to the visible area. */
  updateVisibleArea(): void {
    const { scrollH, scrollV } = this.#scroll;
    if (!this.#scroller && !scrollH && !scrollV) {
      if (this.#visibleArea) this.scrollRect = null;
      this.#visibleArea = null;
      return;
    }
    const { width, height } = this;
    const r = this.#visibleArea;
    if (r && r.x === scrollH && r.y === scrollV && r.width === width && r.height === height) return;
    this.#visibleArea = (r ?? new Rect()).setTo(scrollH, scrollV, width, height);
    this.scrollRect = this.#visibleArea;
  }

  override get width(): number {
    const set = this.#scroller?.explicitWidth ?? Number.NaN;
    return set >= 0 ? set : super.width;
  }
  override set width(v: number | undefined) {
    super.width = v;
  }
  override get height(): number {
    const set = this.#scroller?.explicitHeight ?? Number.NaN;
    return set >= 0 ? set : super.height;
  }
  override set height(v: number | undefined) {
    super.height = v;
  }
  override bounds(out: Rect = new Rect()): Rect {
    const r = this.#visibleArea;
    return r ? out.setTo(r.x, r.y, r.width, r.height) : super.bounds(out);
  }
  protected override onResized(): void {
    super.onResized();
    this.updateVisibleArea();
  }
}
