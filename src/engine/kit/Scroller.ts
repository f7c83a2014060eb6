import { clock } from '../clock';
import type { DisplayObject } from '../display';
import { type EngineEvent, EventType } from '../events';
import type { Rect } from '../geometry';
import type { TouchEvent } from '../touch';
import { Tween } from '../tween';
import { Component } from './Component';
import { Drag } from './Drag';
import { Glide, type Track } from './Glide';
import { Group, type GroupScroller } from './Group';
import { RectShape } from './RectShape';

/** With "on" and "auto", the player can drag content that is larger than the scroller. */
export type ScrollPolicy = 'on' | 'off' | 'auto';

/**
 * Shows part of a group, the viewport, and lets the player scroll it by dragging or throwing it. When a drag begins,
 * the pressed object in the viewport gets TOUCH_CANCEL. To prevent drags that begin on an object, stop the propagation
 * of its TOUCH_BEGIN. A touch also stops tweens of the viewport.
 *
 * Raises SCROLL_END when the content has stopped after a drag.
 */
export class Scroller extends Component implements GroupScroller {
  scrollPolicyH: ScrollPolicy = 'off';
  scrollPolicyV: ScrollPolicy = 'on';
  /** If true, the content can be dragged beyond its ends and then moves back. */
  bounces = true;
  #viewport!: Group;
  #bar: RectShape | null = null;
  readonly #h = new Glide(track(this, 'scrollH', 'contentWidth', 'width'));
  readonly #v = new Glide(track(this, 'scrollV', 'contentHeight', 'height'));
  readonly #drag = new Drag(this, {
    canScroll: (axis) => this.axes.includes(axis === 'x' ? this.#h : this.#v),
    isMoving: () => this.#isGliding,
    hold: (time) => {
      Tween.removeTweens(this.#viewport);
      this.#h.hold(time);
      this.#v.hold(time);
      this.#isGliding = false;
      clock.stop(this.glide, this);
    },
    drag: (dx, dy, time) => {
      for (const axis of this.axes) axis.drag(axis === this.#h ? dx : dy, time);
    },
    release: (time) => {
      this.#isGliding = true;
      clock.start(this.glide, this);
      this.#h.release(time);
      this.#v.release(time);
      this.checkEnd();
    },
  });
  /** True while the content keeps moving after the player has released it. */
  #isGliding = false;

  constructor() {
    super();
    this.touchEnabled = true;
    this.viewport = new Group();
  }

  /**
   * The group that is scrolled. It is a child of the scroller. If no size was set for the scroller, it is as large as
   * the viewport.
   */
  get viewport(): Group {
    return this.#viewport;
  }
  set viewport(v: Group) {
    if (v === this.#viewport) return;
    this.stopAnimation();
    this.#viewport?.setScroller(null);
    this.#viewport?.removeFromParent();
    this.#viewport = v;
    // Lets the player also drag the content by the gaps between its parts.
    v.touchEnabled = true;
    this.addChildAt(v, 0);
    v.setScroller(this);
  }
  override addPart(part: DisplayObject): void {
    if (part instanceof Group) this.viewport = part;
    else this.viewport.addPart(part);
  }
  protected override measureContent(out: Rect): Rect {
    return out.setTo(0, 0, this.#viewport.width, this.#viewport.height);
  }
  protected override onResized(): void {
    super.onResized();
    this.#viewport.updateVisibleArea();
    this.#viewport.invalidateLayout();
  }

  /** Indicator of the scroll position. Hidden by default. */
  get verticalScrollBar(): RectShape {
    if (!this.#bar) {
      this.#bar = this.addChild(new RectShape());
      Object.assign(this.#bar, { visible: false, width: 6, radius: 3, color: 0xffffff, alpha: 0.5 });
      this.scrolled();
    }
    return this.#bar;
  }
  scrolled(): void {
    const bar = this.#bar;
    if (!bar) return;
    const { scrollV, contentHeight } = this.#viewport;
    const visibleShare = Math.min(1, this.height / contentHeight || 1);
    bar.x = this.width - bar.width;
    bar.y = (Math.max(0, scrollV) / contentHeight || 0) * this.height;
    bar.height = visibleShare < 1 ? visibleShare * this.height : 0;
  }

  /** Returns the axes along which the player can scroll now. */
  private get axes(): Glide[] {
    const axes: Glide[] = [];
    if (this.scrollPolicyH !== 'off' && this.#h.track.end > 0) axes.push(this.#h);
    if (this.scrollPolicyV !== 'off' && this.#v.track.end > 0) axes.push(this.#v);
    return axes;
  }

  protected override deliver(e: EngineEvent, capture: boolean): void {
    super.deliver(e, capture);
    if (capture) return;
    if (e.type === EventType.TOUCH_BEGIN) this.#drag.press(e as TouchEvent);
    if (e.type === EventType.REMOVED_FROM_STAGE) {
      this.#drag.reset();
      this.stopAnimation();
    }
  }

  private glide(now: number): void {
    if (this.#h.isMoving) this.#h.step(now);
    if (this.#v.isMoving) this.#v.step(now);
    this.checkEnd();
  }
  private checkEnd(): void {
    if (!this.#isGliding || this.#h.isMoving || this.#v.isMoving) return;
    this.stopAnimation();
    this.emit(EventType.SCROLL_END);
  }

  /** Stops the content where it is, without an event. */
  stopAnimation(): void {
    this.#isGliding = false;
    this.#h.stop();
    this.#v.stop();
    clock.stop(this.glide, this);
  }
}

function track(
  scroller: Scroller,
  position: 'scrollH' | 'scrollV',
  content: 'contentWidth' | 'contentHeight',
  size: 'width' | 'height',
): Track {
  return {
    get position() {
      return scroller.viewport[position];
    },
    set position(v) {
      scroller.viewport[position] = v;
    },
    get end() {
      return Math.max(0, scroller.viewport[content] - scroller[size]);
    },
    get bounces() {
      return scroller.bounces;
    },
  };
}
