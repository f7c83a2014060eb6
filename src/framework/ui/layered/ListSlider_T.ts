import { type Container, EventType, type Texture, type TouchEvent } from '../../../engine';
import { InvalidationType_T } from '../../InvalidationType_T';
import { Manager_T } from '../../Manager_T';
import { Container_T } from './Container_T';
import type { Image_T } from './Image_T';
import type { ListContainer_T } from './ListContainer_T';
import { clearParts } from './View_T';

const TOUCH_EVENTS = [EventType.TOUCH_TAP, EventType.TOUCH_BEGIN, EventType.TOUCH_MOVE] as const;
const MIN_THUMB_LENGTH = 50;

/** Visible scroll bar of a list: a track with a thumb that the player can move. */
export class ListSlider_T extends Container_T {
  declare $_layer: Container;
  declare $_trackImg: Image_T;
  declare $_thumbImg: Image_T;
  /** Distance between the thumb and the left side of the track; in horizontal scroll bars, the upper side. */
  declare $_posOffset: number;
  /** Difference between the widths of track and thumb; in horizontal scroll bars, between their heights. */
  declare $_sizeOffset: number;
  declare $_isVertical: boolean;
  declare $_container: ListContainer_T | null;
  /** Size of the visible part of the list. */
  declare $_listWidth: number;
  declare $_listHeight: number;

  override f_initLayer(): void {
    this.$_layer = this.f_createLayer();
    this.$_layer.touchEnabled = true;
  }
  override f_start(): void {
    super.f_start();
    this.$_posOffset = 0;
    this.$_sizeOffset = 0;
    this.$_isVertical = true;
    this.$_container = null;
    this.$_listWidth = 0;
    this.$_listHeight = 0;
    const { $_component } = Manager_T;
    this.$_trackImg = $_component.f_createImage(null, 0, 0, this.$_width, this.$_height);
    this.$_thumbImg = $_component.f_createImage(null, 0, 0, this.$_width, this.$_height / 2);
    this.f_addChild(this.$_trackImg, this.$_layer);
    this.f_addChild(this.$_thumbImg, this.$_layer);
    this.f_addEvent();
  }

  /** Connects the scroll bar to a list and disconnects it from the previous one. */
  bind(container: ListContainer_T | null, isVertical = true): void {
    const previous = this.$_container;
    if (previous?.$_sliderV === this) previous.$_sliderV = null;
    if (previous?.$_sliderH === this) previous.$_sliderH = null;
    this.$_container = container;
    this.$_isVertical = isVertical;
    if (!container) return;
    const property = isVertical ? '$_sliderV' : '$_sliderH';
    container[property]?.bind(null);
    container[property] = this;
    this.f_updateContentSize();
  }

  f_setTrackAlpha(alpha: number): void {
    this.$_trackImg.alpha = alpha;
  }
  f_setTrackSource(source: Texture | string): void {
    this.$_trackImg.source = source;
  }
  f_setThumbSource(source: Texture | string): void {
    this.$_thumbImg.source = source;
  }
  set f_posOffset(v: number) {
    this.$_posOffset = v;
    this.f_invalidate(InvalidationType_T.$_LAYOUT);
  }
  set f_sizeOffset(v: number) {
    this.$_sizeOffset = v;
    this.f_invalidate(InvalidationType_T.$_LAYOUT);
  }

  // Sizes along the scroll axis

  private lengthOf({ width, height }: { width: number; height: number }): number {
    return this.$_isVertical ? height : width;
  }
  /** Maximum position of the thumb on the track. */
  private get maxThumbPosition(): number {
    return Math.max(0, this.lengthOf(this) - this.lengthOf(this.$_thumbImg));
  }
  private get viewLength(): number {
    return this.$_isVertical ? this.$_listHeight : this.$_listWidth;
  }
  private get contentLength(): number {
    const list = this.$_container;
    return (this.$_isVertical ? list?.f_contentHeight : list?.f_contentWidth) ?? 0;
  }
  /** Maximum scroll position of the list. */
  private get maxScroll(): number {
    return Math.max(0, this.contentLength - this.viewLength);
  }

  // Moving

  f_addEvent(): void {
    for (const type of TOUCH_EVENTS) this.$_layer.on(type, this.f_handleEvent, this);
  }
  f_removeEvent(): void {
    for (const type of TOUCH_EVENTS) this.$_layer?.off(type, this.f_handleEvent, this);
  }
  f_handleEvent(e: TouchEvent): void {
    this.f_updateThumbPos(this.$_isVertical ? e.localY : e.localX);
  }

  /**
   * Moves the thumb to a position on the track. `centred` tells whether its centre or its start moves there. Also
   * scrolls the list, unless `fromContainer` is true because the list has called this.
   */
  f_updateThumbPos(position: number, fromContainer = false, centred = true): void {
    const { maxThumbPosition } = this;
    const start = centred ? position - (this.lengthOf(this.$_thumbImg) >> 1) : position;
    const thumbPosition = Math.max(0, Math.min(start, maxThumbPosition));
    this.$_thumbImg[this.$_isVertical ? 'y' : 'x'] = thumbPosition;
    if (fromContainer || !this.$_container) return;
    const scroll = maxThumbPosition ? Math.ceil((thumbPosition / maxThumbPosition) * this.maxScroll) : 0;
    if (this.$_isVertical) this.$_container.f_setScrollV(scroll, false);
    else this.$_container.f_setScrollH(scroll, false);
  }
  /** Called by the list when it has been scrolled. */
  f_containerUpdPos(scroll: number): void {
    const { maxScroll } = this;
    this.f_updateThumbPos(maxScroll ? Math.ceil((this.maxThumbPosition * scroll) / maxScroll) : 0, true, false);
  }
  /** Called by the list when the size of its content has changed. */
  f_updateContentSize(): void {
    this.f_invalidate(InvalidationType_T.$_DATA);
  }

  // Drawing

  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(InvalidationType_T.$_SIZE)) this.f_drawSize();
    if (this.f_isInvalid(InvalidationType_T.$_DATA)) this.f_drawData();
    if (this.f_isInvalid(InvalidationType_T.$_LAYOUT)) this.f_drawLayout();
  }
  f_drawSize(): void {
    this.$_trackImg.f_setSize(this.$_width, this.$_height);
    this.sizeThumb(this.lengthOf(this.$_thumbImg));
  }
  private sizeThumb(length: number): void {
    if (this.$_isVertical) this.$_thumbImg.f_setSize(this.$_width - this.$_sizeOffset, length);
    else this.$_thumbImg.f_setSize(length, this.$_height - this.$_sizeOffset);
  }
  /**
   * Updates the length of the thumb, which is proportional to the visible part of the content. Then scrolls the list to
   * the position of the thumb.
   */
  f_drawData(): void {
    if (!this.$_container) return;
    const trackLength = this.lengthOf(this);
    const thumbLength = Math.floor((trackLength * this.viewLength) / this.contentLength);
    this.sizeThumb(this.maxScroll ? Math.max(MIN_THUMB_LENGTH, thumbLength) : trackLength);
    this.f_updateThumbPos(this.$_thumbImg[this.$_isVertical ? 'y' : 'x'], false, false);
  }
  f_drawLayout(): void {
    this.$_thumbImg[this.$_isVertical ? 'x' : 'y'] = this.$_posOffset;
    this.sizeThumb(this.lengthOf(this.$_thumbImg));
  }

  protected override release(): void {
    this.bind(null);
    this.f_removeEvent();
    clearParts(this, '$_trackImg', '$_thumbImg', '$_layer');
    super.release();
  }
}
