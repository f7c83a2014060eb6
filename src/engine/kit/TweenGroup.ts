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
  /**
   * Start values, applied as soon as the timeline starts, unless an earlier motion animates the same property. By
   * default, the motion starts from the current values.
   */
  readonly from?: Pose;
  readonly to: Pose;
  /** Start of the motion in milliseconds from the start of the timeline. Defaults to 0. */
  readonly at?: number;
  /** Duration in milliseconds. */
  readonly ms: number;
  /** Linear by default. */
  readonly ease?: keyof typeof Ease;
}

interface Motion {
  readonly index: number;
  readonly target: DisplayObject;
  readonly data: MotionData;
  readonly begin: number;
  readonly end: number;
  /** Start values. Null until the motion first begins; all loops use the same values. */
  from: Pose | null;
  ended: boolean;
}

const propertiesOf = (pose: Pose) => Object.keys(pose) as (keyof Pose)[];

/**
 * Plays a timeline of a skin. A motion does not change its part any more after it has ended, so code may then move the
 * part. Raises ITEM_COMPLETE with the index of the motion whenever a motion ends, and COMPLETE after the last one. A
 * timeline that loops never raises COMPLETE.
 */
export class TweenGroup extends EventDispatcher {
  loop = false;
  /** Number of motions. */
  readonly count: number;
  readonly #motions: readonly Motion[];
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
    this.#motions = motions
      .map((data, index): Motion => {
        const begin = data.at ?? 0;
        return { index, target: part(data.part), data, begin, end: begin + data.ms, from: null, ended: false };
      })
      .sort((a, b) => a.begin - b.begin);
    this.#length = Math.max(0, ...this.#motions.map((motion) => motion.end));
    const animated = new Set<string>();
    for (const { target, data } of this.#motions) {
      for (const name of propertiesOf({ ...data.from, ...data.to })) {
        const value = data.from?.[name];
        // If several motions animate the same property, only the first one sets it when the timeline starts.
        if (value !== undefined && !animated.has(`${data.part} ${name}`)) this.#start.push({ target, name, value });
        animated.add(`${data.part} ${name}`);
      }
    }
  }

  get isPlaying(): boolean {
    return !Number.isNaN(this.#since);
  }

  /**
   * Starts the timeline at this time, in milliseconds from its beginning. All earlier changes are applied at once. If
   * the time is beyond the end, the timeline ends immediately, unless it loops.
   */
  play(time = 0): void {
    this.#generation++;
    this.#since = clock.now() - time;
    for (const motion of this.#motions) motion.from = null;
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
    for (const motion of this.#motions) motion.ended = false;
    for (const { target, name, value } of this.#start) target[name] = value;
  }

  private advance(now: number): void {
    const generation = this.#generation;
    const time = now - this.#since;
    const ended = this.#motions.filter((motion) => !motion.ended && time >= motion.begin && applyMotion(motion, time));
    // All motions have been applied now, so listeners see all parts at their positions for this frame.
    for (const motion of ended.sort((a, b) => a.end - b.end)) {
      this.emit(EventType.ITEM_COMPLETE, motion.index);
      if (generation !== this.#generation) return;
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
function applyMotion(motion: Motion, time: number): boolean {
  const { target, data } = motion;
  motion.from ??= { ...Object.fromEntries(propertiesOf(data.to).map((k) => [k, target[k]])), ...data.from };
  motion.ended = time >= motion.end;
  const progress = motion.ended ? 1 : (time - motion.begin) / data.ms;
  const eased = motion.ended || !data.ease ? progress : Ease[data.ease](progress);
  for (const k of propertiesOf(data.to)) {
    const from = motion.from[k] as number;
    const to = data.to[k] as number;
    target[k] = motion.ended ? to : from + (to - from) * eased;
  }
  return motion.ended;
}
