import { Ease, EventType, type ListenerFun, Scroller, Tween } from '../../../engine';
import type { CallBack } from '../../CallBackInfo_T';
import type { ScrollerBaseContainer } from './ScrollerBaseContainer';

/** Duration of an animated scroll in milliseconds per pixel. */
const MS_PER_PIXEL = 2;

/**
 * Scroller for the lists of the client; see README.md in this folder. If both directions are "on", it counts as
 * horizontal.
 */
export class Scroller_TT extends Scroller {
  /** Maximum duration of an animated scroll in milliseconds. */
  $_scrollMaxInterval = 600;
  $_container: ScrollerBaseContainer | null = null;
  $_callBack: ListenerFun | null = null;
  $_target: unknown = null;

  get f_container(): ScrollerBaseContainer | null {
    return this.$_container;
  }
  /** Sets the container, which is released together with the scroller. A previous container is not released. */
  set f_container(v: ScrollerBaseContainer) {
    this.$_container = v;
    v.f_setScroller(this);
  }
  f_clearContainer(): void {
    this.$_container?.f_pool();
    this.$_container = null;
  }

  /** Returns true if the two ranges overlap. */
  f_isShow(start1: number, end1: number, start2: number, end2: number): boolean {
    return (
      (start2 >= start1 && start2 < end1) || (start1 >= start2 && start1 < end2) || (end1 > start2 && end1 <= end2)
    );
  }

  /**
   * Stops the current movement and scrolls to the position, or to the end if the content is shorter. Then calls
   * `callback`, but only if `thisObj` is given as well.
   */
  f_scrollTo(
    position: number,
    animate = true,
    callback?: CallBack | null,
    thisObj?: unknown,
    args: readonly unknown[] = [],
  ): void {
    const { viewport } = this;
    // If the list fits completely, scrolling may be turned off in both directions. So use the direction of the
    // container.
    const [axis, maxPosition] =
      (this.$_container?.$_isScrollerH ?? this.scrollPolicyH === 'on')
        ? (['scrollH', viewport.contentWidth - this.width] as const)
        : (['scrollV', viewport.contentHeight - this.height] as const);
    const target = Math.min(Math.max(0, position), Math.max(0, maxPosition));
    const onEnd = callback && thisObj ? () => callback.apply(thisObj, [...args]) : () => {};
    this.f_stopAnimation();
    if (!animate) {
      viewport[axis] = target;
      onEnd();
      return;
    }
    const ms = Math.min(this.$_scrollMaxInterval, MS_PER_PIXEL * Math.abs(target - viewport[axis]));
    // The list reuses its rows while it scrolls. Without `drawNow`, a reused row would show its old data for one frame.
    const onChange = () => this.$_container?.drawNow();
    Tween.get(viewport, { onChange })
      .to({ [axis]: target }, ms, Ease.circOut)
      .call(onEnd);
  }
  f_stopAnimation(): void {
    Tween.removeTweens(this.viewport);
    this.stopAnimation();
  }

  f_getContentWidth(): number {
    return this.viewport.contentWidth;
  }

  /** Sets the listener for changes of the viewport, such as the scroll position. Replaces the previous listener. */
  f_addScollEvent(callback: ListenerFun, thisObj: unknown): boolean {
    this.f_removeScollEvent();
    this.$_callBack = callback;
    this.$_target = thisObj;
    this.viewport.on(EventType.PROPERTY_CHANGE, callback, thisObj);
    return true;
  }
  f_removeScollEvent(): void {
    if (this.$_callBack) this.viewport.off(EventType.PROPERTY_CHANGE, this.$_callBack, this.$_target);
  }

  protected override onResized(): void {
    super.onResized();
    // If the scroller has become larger, more items are visible.
    this.$_container?.f_repaint();
  }

  f_dispose(): void {
    this.f_clearContainer();
    this.f_removeScollEvent();
    this.f_stopAnimation();
    this.removeFromParent();
    this.removeChildren();
  }
}
