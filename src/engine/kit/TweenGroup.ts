import { clock } from '../clock';
import type { DisplayObject } from '../display';
import { EventDispatcher, EventType } from '../events';
import { Ease } from '../tween';

/** Properties that a timeline can animate. */
export type Pose = Partial<
  Record<
    | 'x'
    | 'y'
    | 'scaleX'
    | 'scaleY'
    | 'rotation'
    | 'skewX'
    | 'skewY'
    | 'anchorX'
    | 'anchorY'
    | 'alpha'
    | 'width'
    | 'height',
    number
  >
>;

/** One motion of a skin's timeline: it animates properties of a part. */
export interface MotionData<Name extends string = string> {
  readonly part: Name;
  /** Start values, applied as soon as the timeline starts. By default, the motion starts from the current values. */
  readonly from?: Pose;
  readonly to: Pose;
  /** Start of the motion in milliseconds from the start of the timeline. Defaults to 0. */
  readonly at?: number;
  /** Duration in milliseconds. */
  readonly ms: number;
  /** Linear by default. */
  readonly ease?: keyof typeof Ease;
}

interface Item {
  readonly index: number;
  readonly target: DisplayObject;
  readonly motion: MotionData;
  readonly begin: number;
  readonly end: number;
  /** Start values. Null until the motion first begins; all loops use the same values. */
  from: Pose | null;
  ended: boolean;
}

const names = (pose: Pose) => Object.keys(pose) as (keyof Pose)[];

/**
 * Plays a timeline of a skin. A motion does not change its part any more after it has ended, so code may then move the part.
 * Raises ITEM_COMPLETE with the index of the motion whenever a motion ends, and COMPLETE after the last one. A timeline that
 * loops never raises COMPLETE.
 */
export class TweenGroup extends EventDispatcher {
  loop = false;
  /** Number of motions. */
  readonly count: number;
  readonly #items: readonly Item[];
  /** Start values that are applied to the parts when the timeline starts. */
  readonly #start: { target: DisplayObject; name: keyof Pose; value: number }[] = [];
  readonly #length: number;
  /** Start time of the current loop, or NaN while the timeline is stopped. */
  #since = Number.NaN;
  /** Changes with each `play` and `stop`. Used to detect that a listener has called one of them. */
  #generation = 0;

  constructor(motions: readonly MotionData[], part: (name: string) => DisplayObject) {
    super();
    this.count = motions.length;
    const items = motions.map((motion, index): Item => {
      const begin = motion.at ?? 0;
      return { index, target: part(motion.part), motion, begin, end: begin + motion.ms, from: null, ended: false };
    });
    this.#items = items.sort((a, b) => a.begin - b.begin);
    this.#length = Math.max(0, ...items.map((i) => i.end));
    const met = new Set<string>();
    for (const { target, motion } of this.#items) {
      for (const name of names({ ...motion.from, ...motion.to })) {
        const value = motion.from?.[name];
        // If several motions animate the same property, only the first one sets it when the timeline starts.
        if (value !== undefined && !met.has(`${motion.part} ${name}`)) this.#start.push({ target, name, value });
        met.add(`${motion.part} ${name}`);
      }
    }
  }

  get isPlaying(): boolean {
    return !Number.isNaN(this.#since);
  }

  /**
   * Starts the timeline at this time, in milliseconds from its beginning. All earlier changes are applied at once. If the
   * time is beyond the end, the timeline ends immediately.
   */
  play(time = 0): void {
    this.#generation++;
    this.#since = clock.now() - time;
    for (const item of this.#items) item.from = null;
    this.rewind();
    clock.start(this.advance, this);
    this.advance(clock.now());
  }

  /** Stops the timeline and leaves the parts as they are. */
  stop(): void {
    this.#generation++;
    this.#since = Number.NaN;
    clock.stop(this.advance, this);
  }

  private rewind(): void {
    for (const item of this.#items) item.ended = false;
    for (const { target, name, value } of this.#start) target[name] = value;
  }

  private advance(now: number): void {
    const turn = this.#generation;
    const time = now - this.#since;
    const ended = this.#items.filter((item) => !item.ended && time >= item.begin && move(item, time));
    // All motions have been applied now, so listeners see the parts in their final places.
    for (const item of ended.sort((a, b) => a.end - b.end)) {
      this.emit(EventType.ITEM_COMPLETE, item.index);
      if (turn !== this.#generation) return;
    }
    if (time < this.#length) return;
    if (this.loop && this.#length > 0) {
      // After a long pause, skip the loops that were missed.
      this.#since += Math.floor(time / this.#length) * this.#length;
      this.rewind();
      this.advance(now);
      return;
    }
    this.stop();
    this.emit(EventType.COMPLETE);
  }
}

/** Applies the motion at this time. Returns true if it has ended. */
function move(item: Item, time: number): boolean {
  const { target, motion } = item;
  item.from ??= { ...Object.fromEntries(names(motion.to).map((k) => [k, target[k]])), ...motion.from };
  item.ended = time >= item.end;
  const part = item.ended ? 1 : (time - item.begin) / motion.ms;
  const eased = item.ended || !motion.ease ? part : Ease[motion.ease](part);
  for (const k of names(motion.to)) {
    const from = item.from[k] as number;
    const to = motion.to[k] as number;
    target[k] = item.ended ? to : from + (to - from) * eased;
  }
  return item.ended;
}
