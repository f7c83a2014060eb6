import { Drag, EventType } from '../../../engine';
import { PoolObject } from '../../PoolObject';
import { ScrollPolicy_T } from './ComponentConst';
import type { List_T } from './List_T';
import { TouchScroll_T } from './TouchScroll_T';

/** Names of the properties for scrolling along an axis. */
const H = {
  touch: 'x',
  policy: 'f_scrollPolicyH',
  at: '$_scrollH',
  content: 'f_contentWidth',
  size: 'width',
  scroll: 'f_setScrollH',
} as const;
const V = {
  touch: 'y',
  policy: 'f_scrollPolicyV',
  at: '$_scrollV',
  content: 'f_contentHeight',
  size: 'height',
  scroll: 'f_setScrollV',
} as const;

class Axis {
  readonly motion = new TouchScroll_T(this.moved, this.rested, this);
  /** Last scroll position set by this object. */
  private last = 0;

  constructor(
    private readonly list: List_T,
    private readonly names: typeof H | typeof V,
  ) {}

  get at(): number {
    return this.list.f_container?.[this.names.at] ?? 0;
  }
  /** Highest scroll position. */
  get end(): number {
    const container = this.list.f_container;
    return container ? Math.max(0, container[this.names.content] - container[this.names.size]) : 0;
  }
  get isOn(): boolean {
    return this.list[this.names.policy] !== ScrollPolicy_T.$_OFF && this.end > 0;
  }

  press(place: { x: number; y: number }): void {
    this.motion.f_stop();
    this.motion.f_start(place[this.names.touch]);
  }
  drag(place: { x: number; y: number }): void {
    this.motion.f_update(place[this.names.touch], this.end, this.at);
  }
  lift(): void {
    this.last = this.at;
    this.motion.f_finish(this.at, this.end);
  }

  private moved(position: number): void {
    // If other code has scrolled the list in the meantime, stop the movement.
    if (this.motion.f_isPlaying && this.at !== this.last) this.motion.f_stop();
    else {
      this.last = position;
      this.list.f_container?.[this.names.scroll](position);
    }
  }
  private rested(): void {
    this.motion.f_stop();
  }
}

/** Lets the player drag and throw the content of a `List_T`. */
export class ScrollBar_T extends PoolObject {
  private list: List_T | null = null;
  private axes: Axis[] = [];
  private fingers: Drag | null = null;
  /** Total distance that the fingers have dragged. */
  private readonly way = { x: 0, y: 0 };

  set f_list(v: List_T) {
    if (v === this.list) return;
    this.f_disposeSelf();
    this.list = v;
    this.axes = [new Axis(v, H), new Axis(v, V)];
    const movable = () => this.axes.filter((a) => a.isOn);
    this.fingers = new Drag(v.$_layer, {
      canScroll: (way) => this.axes[way === 'x' ? 0 : 1].isOn,
      isMoving: () => this.axes.some((a) => a.motion.f_isPlaying),
      hold: () => {
        for (const a of movable()) a.press(this.way);
      },
      drag: (dx, dy) => {
        this.way.x += dx;
        this.way.y += dy;
        for (const a of movable()) a.drag(this.way);
      },
      release: () => {
        for (const a of movable()) a.lift();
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
