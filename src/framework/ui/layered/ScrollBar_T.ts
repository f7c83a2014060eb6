import { EventType, stage, type TouchEvent } from '../../../engine';
import { PoolObject } from '../../PoolObject';
import { ScrollPolicy_T } from './ComponentConst';
import type { List_T } from './List_T';
import { TouchScroll_T } from './TouchScroll_T';

/** So far the finger has to go before a press becomes a drag. */
const SLACK = 6;

/** What scrolling along an axis reads and sets. */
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
  /** The position that it gave the list last. */
  private last = 0;

  constructor(
    private readonly list: List_T,
    private readonly names: typeof H | typeof V,
  ) {}

  get at(): number {
    return this.list.f_container?.[this.names.at] ?? 0;
  }
  /** The largest position. */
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
    // Whoever else has scrolled the list in the meantime has ended the throw.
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

/** Lets the player drag and throw the content of a layered list, from any place in it. */
export class ScrollBar_T extends PoolObject {
  private list: List_T | null = null;
  private axes: Axis[] = [];
  /** The axes that the pressing finger can move, and where it came down. */
  private press: { id: number; x: number; y: number; axes: Axis[] } | null = null;
  private isDragging = false;

  set f_list(v: List_T) {
    if (v === this.list) return;
    this.f_disposeSelf();
    this.list = v;
    this.axes = [new Axis(v, H), new Axis(v, V)];
    v.$_layer.on(EventType.TOUCH_BEGIN, this.pressed, this);
  }
  set f_bounces(v: boolean) {
    for (const { motion } of this.axes) motion.f_bounces = v;
  }

  private place({ stageX, stageY }: TouchEvent): { x: number; y: number } {
    return this.list?.$_layer.globalToLocal(stageX, stageY) ?? { x: 0, y: 0 };
  }

  private pressed(e: TouchEvent): void {
    const axes = this.axes.filter((a) => a.isOn);
    if (this.press || !axes.length) return;
    // A touch that stops the flying content presses nothing in it.
    if (axes.some((a) => a.motion.f_isPlaying) && !this.take(e.touchId)) return;
    const place = this.place(e);
    this.press = { id: e.touchId, ...place, axes };
    for (const a of axes) a.press(place);
    for (const type of [EventType.TOUCH_MOVE, EventType.TOUCH_END, EventType.TOUCH_CANCEL]) {
      stage.on(type, type === EventType.TOUCH_MOVE ? this.moved : this.lifted, this, true);
    }
  }
  /** Makes the touch a drag of this list, unless another scroller was first. */
  private take(id: number): boolean {
    this.isDragging = !!this.list && stage.input.take(id, this.list.$_layer);
    return this.isDragging;
  }

  private moved(e: TouchEvent): void {
    const { press } = this;
    if (press?.id !== e.touchId) return;
    const place = this.place(e);
    if (!this.isDragging) {
      const dx = Math.abs(place.x - press.x);
      const dy = Math.abs(place.y - press.y);
      if (Math.max(dx, dy) < SLACK || !press.axes.includes(this.axes[dx > dy ? 0 : 1])) return;
      if (!this.take(press.id)) {
        this.letGo();
        return;
      }
    }
    for (const a of press.axes) a.drag(place);
  }

  private lifted(e: TouchEvent): void {
    if (this.press?.id === e.touchId) this.letGo();
  }
  private letGo(): void {
    for (const a of this.press?.axes ?? []) {
      if (this.isDragging) a.lift();
      else a.motion.f_stop();
    }
    this.press = null;
    this.isDragging = false;
    stage.offAll(this);
  }

  override f_disposeSelf(): void {
    this.letGo();
    for (const { motion } of this.axes) motion.f_dispose();
    this.axes = [];
    this.list?.$_layer?.off(EventType.TOUCH_BEGIN, this.pressed, this);
    this.list = null;
  }
}
