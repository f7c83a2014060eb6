import { clock } from '../clock';
import type { DisplayObject } from '../display';
import { EventDispatcher, EventType } from '../events';
import { Ease } from '../tween';

/** The values that a timeline moves. */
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

/** One item of a skin timeline. */
export interface MotionData<Name extends string = string> {
  readonly part: Name;
  /** What the part begins with, from the start of the timeline on; else it goes on from where it is. */
  readonly from?: Pose;
  readonly to: Pose;
  /** When the motion begins, counted from the start of the timeline; 0 when absent. */
  readonly at?: number;
  /** How long it takes. */
  readonly ms: number;
  /** Without one the motion is even. */
  readonly ease?: keyof typeof Ease;
}

interface Item {
  readonly index: number;
  readonly target: DisplayObject;
  readonly motion: MotionData;
  readonly begin: number;
  readonly end: number;
  /** What the motion begins with; found when it first begins and kept for every round of a loop. */
  from: Pose | null;
  ended: boolean;
}

const names = (pose: Pose) => Object.keys(pose) as (keyof Pose)[];

/**
 * Plays a skin's timeline. A motion writes its part only while it runs, so that code may move the part afterwards.
 * Raises ITEM_COMPLETE with the item's position in the skin for each motion that ends, and COMPLETE after the last;
 * a loop never completes.
 */
export class TweenGroup extends EventDispatcher {
  loop = false;
  /** How many items it has. */
  readonly count: number;
  readonly #items: readonly Item[];
  /** What the parts begin with. */
  readonly #start: { target: DisplayObject; name: keyof Pose; value: number }[] = [];
  readonly #length: number;
  /** When the running round began; not a number while the group stands. */
  #since = Number.NaN;
  /** Changes with each `play` and `stop`, which a listener may call. */
  #turn = 0;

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
        // A later motion's `from` waits for its time.
        if (value !== undefined && !met.has(`${motion.part} ${name}`)) this.#start.push({ target, name, value });
        met.add(`${motion.part} ${name}`);
      }
    }
  }

  get isPlaying(): boolean {
    return !Number.isNaN(this.#since);
  }

  /** Plays from this time on; all that lies before it happens at once. A time past the end finishes the timeline. */
  play(time = 0): void {
    this.#turn++;
    this.#since = clock.now() - time;
    for (const item of this.#items) item.from = null;
    this.rewind();
    clock.start(this.advance, this);
    this.advance(clock.now());
  }

  /** Everything stays as it is. */
  stop(): void {
    this.#turn++;
    this.#since = Number.NaN;
    clock.stop(this.advance, this);
  }

  private rewind(): void {
    for (const item of this.#items) item.ended = false;
    for (const { target, name, value } of this.#start) target[name] = value;
  }

  private advance(now: number): void {
    const turn = this.#turn;
    const time = now - this.#since;
    const ended = this.#items.filter((item) => !item.ended && time >= item.begin && move(item, time));
    // All parts have arrived before the first listener looks at them.
    for (const item of ended.sort((a, b) => a.end - b.end)) {
      this.emit(EventType.ITEM_COMPLETE, item.index);
      if (turn !== this.#turn) return;
    }
    if (time < this.#length) return;
    if (this.loop && this.#length > 0) {
      // Rounds missed in a long pause are skipped.
      this.#since += Math.floor(time / this.#length) * this.#length;
      this.rewind();
      this.advance(now);
      return;
    }
    this.stop();
    this.emit(EventType.COMPLETE);
  }
}

/** Brings the part to where it is at this time; true when that ends the motion. */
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
