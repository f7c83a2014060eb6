import { Ease, EventType, type ListenerFun, Scroller, Tween } from '../../../engine';
import type { CallBack } from '../../CallBackInfo_T';
import type { ScrollerBaseContainer } from './ScrollerBaseContainer';

/** How long an animated scroll takes for each unit of its way. */
const MS_PER_UNIT = 2;

/**
 * The scroller of the client's screens. Its content object fills it with renderers of a list of data; README.md beside
 * this file shows how. With both directions "on" it counts as a horizontal one.
 */
export class Scroller_TT extends Scroller {
  /** The longest that an animated scroll takes. */
  $_scrollMaxInterval = 600;
  $_container: ScrollerBaseContainer | null = null;
  $_callBack: ListenerFun | null = null;
  $_target: unknown = null;

  get f_container(): ScrollerBaseContainer | null {
    return this.$_container;
  }
  /** It belongs to the scroller from now on; one that was set before does not go back to its pool. */
  set f_container(v: ScrollerBaseContainer) {
    this.$_container = v;
    v.f_setScroller(this);
  }
  f_clearContainer(): void {
    // A scroll that goes on would tell its end to whoever has the content next.
    this.f_stopAnimation();
    this.$_container?.f_pool();
    this.$_container = null;
  }

  /** Whether something from `start1` to `end1` meets what shows from `start2` to `end2`. */
  f_isShow(start1: number, end1: number, start2: number, end2: number): boolean {
    return (
      (start2 >= start1 && start2 < end1) || (start1 >= start2 && start1 < end2) || (end1 > start2 && end1 <= end2)
    );
  }

  /** Scrolls there, or as far as the content reaches. Whatever else moves the content ends. */
  f_scrollTo(
    position: number,
    animate = true,
    callback?: CallBack | null,
    thisObj?: unknown,
    args: readonly unknown[] = [],
  ): void {
    const { viewport } = this;
    // A list that is held still, as all of it fits, keeps its direction.
    const [side, room] =
      (this.$_container?.$_isScrollerH ?? this.scrollPolicyH === 'on')
        ? (['scrollH', viewport.contentWidth - this.width] as const)
        : (['scrollV', viewport.contentHeight - this.height] as const);
    const target = Math.min(Math.max(0, position), Math.max(0, room));
    const done = callback && thisObj ? () => callback.apply(thisObj, [...args]) : () => {};
    this.f_stopAnimation();
    if (!animate) {
      viewport[side] = target;
      done();
      return;
    }
    const ms = Math.min(this.$_scrollMaxInterval, MS_PER_UNIT * Math.abs(target - viewport[side]));
    // The scheduler's pass is over when tweens run: what comes into view would show its old content for a frame.
    const onChange = () => this.$_container?.drawNow();
    Tween.get(viewport, { onChange })
      .to({ [side]: target }, ms, Ease.circOut)
      .call(done);
  }
  f_stopAnimation(): void {
    Tween.removeTweens(this.viewport);
    this.stopAnimation();
  }

  f_getContentWidth(): number {
    return this.viewport.contentWidth;
  }

  /** The one listener that hears of every change of the viewport, its scroll positions included. */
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
    // There may be room for more of the content now.
    this.$_container?.f_repaint();
  }

  f_dispose(): void {
    this.f_clearContainer();
    this.f_removeScollEvent();
    this.removeFromParent();
    this.removeChildren();
  }
}
