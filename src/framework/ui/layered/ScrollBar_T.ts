import { Drag, EventType } from '../../../engine';
import { PoolObject } from '../../PoolObject';
import { ScrollPolicy_T } from './ComponentConst';
import type { List_T } from './List_T';
import { TouchScroll_T } from './TouchScroll_T';

/** For each axis, the names of the properties and methods of a list and its container that are used for scrolling. */
const H = {
  touch: 'x',
  policy: 'f_scrollPolicyH',
  position: '$_scrollH',
  content: 'f_contentWidth',
  size: 'width',
  scroll: 'f_setScrollH',
} as const;
const V = {
  touch: 'y',
  policy: 'f_scrollPolicyV',
  position: '$_scrollV',
  content: 'f_contentHeight',
  size: 'height',
  scroll: 'f_setScrollV',
} as const;

/** Scrolls a list along one axis. */
class Axis {
  readonly motion = new TouchScroll_T(this.onMove, this.onEnd, this);
  /** Scroll position that this object has last set or read. */
  private lastPosition = 0;

  constructor(
    private readonly list: List_T,
    private readonly names: typeof H | typeof V,
  ) {}

  get position(): number {
    return this.list.f_container?.[this.names.position] ?? 0;
  }
  get maxPosition(): number {
    const container = this.list.f_container;
    return container ? Math.max(0, container[this.names.content] - container[this.names.size]) : 0;
  }
  get isOn(): boolean {
    return this.list[this.names.policy] !== ScrollPolicy_T.$_OFF && this.maxPosition > 0;
  }

  /** Call when a finger touches the list. `dragged` is the sum of all drag distances. */
  press(dragged: { x: number; y: number }): void {
    this.motion.f_stop();
    this.motion.f_start(dragged[this.names.touch]);
  }
  drag(dragged: { x: number; y: number }): void {
    this.motion.f_update(dragged[this.names.touch], this.maxPosition, this.position);
  }
  /** Call when the finger is lifted. The list may continue to move. */
  lift(): void {
    this.lastPosition = this.position;
    this.motion.f_finish(this.position, this.maxPosition);
  }

  private onMove(position: number): void {
    // If other code has scrolled the list in the meantime, stop the movement.
    if (this.motion.f_isPlaying && this.position !== this.lastPosition) this.motion.f_stop();
    else {
      this.lastPosition = position;
      this.list.f_container?.[this.names.scroll](position);
    }
  }
  private onEnd(): void {
    this.motion.f_stop();
  }
}

/** Scrolls a `List_T` when the player drags it. `ListSlider_T` is the visible scroll bar. */
export class ScrollBar_T extends PoolObject {
  private list: List_T | null = null;
  private axes: Axis[] = [];
  private fingers: Drag | null = null;
  /**
   * Sum of all drag distances. The axes use it instead of the position of the finger, which jumps when another finger
   * takes over.
   */
  private readonly dragged = { x: 0, y: 0 };

  set f_list(v: List_T) {
    if (v === this.list) return;
    this.f_disposeSelf();
    this.list = v;
    this.axes = [new Axis(v, H), new Axis(v, V)];
    const scrollableAxes = () => this.axes.filter((axis) => axis.isOn);
    this.fingers = new Drag(v.$_layer, {
      canScroll: (name) => this.axes[name === 'x' ? 0 : 1].isOn,
      isMoving: () => this.axes.some((axis) => axis.motion.f_isPlaying),
      hold: () => {
        for (const axis of scrollableAxes()) axis.press(this.dragged);
      },
      drag: (dx, dy) => {
        this.dragged.x += dx;
        this.dragged.y += dy;
        for (const axis of scrollableAxes()) axis.drag(this.dragged);
      },
      release: () => {
        for (const axis of scrollableAxes()) axis.lift();
      },
    });
    v.$_layer.on(EventType.TOUCH_BEGIN, this.fingers.press, this.fingers);
  }
  set f_bounces(v: boolean) {
    for (const { motion } of this.axes) motion.f_bounces = v;
  }

  override f_disposeSelf(): void {
    if (this.fingers) this.list?.$_layer?.off(EventType.TOUCH_BEGIN, this.fingers.press, this.fingers);
    this.fingers?.reset();
    this.fingers = null;
    for (const { motion } of this.axes) motion.f_dispose();
    this.axes = [];
    this.list = null;
  }
}
