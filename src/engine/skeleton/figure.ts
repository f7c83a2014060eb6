import { Bitmap } from '../bitmap';
import { clock, FrameStep } from '../clock';
import { Container } from '../display';
import { EventType } from '../events';
import type { Model, ModelAction } from './model';

const playing = new Set<Figure>();

/**
 * Displays an animated skeleton. A figure can play an action several times; each time is a pass. It raises FRAME_EVENT
 * with the name of each event in the action, once per pass even at low frame rates. After the last pass it raises
 * COMPLETE and keeps its pose. Listeners may start another action immediately.
 */
export class Figure extends Container {
  /** Playback speed: 2 is twice as fast, 0 pauses, negative values play backwards. */
  timeScale = 1;
  readonly #model: Model;
  readonly #bitmaps: readonly Bitmap[];
  #action: ModelAction;
  /** Current position in the action, in frames. */
  #frame = 0;
  /** True at the beginning of a pass, until the figure has moved. */
  #isPassStart = true;
  /** Remaining passes, including the current one; 0 means forever. */
  #passesLeft = 0;
  /** Time of `clock.now` up to which the action has been played. */
  #playedUntil = 0;
  /** Increases whenever an action is started or stopped. Used to detect that a listener has done so. */
  #generation = 0;

  constructor(model: Model) {
    super();
    this.#model = model;
    this.#bitmaps = model.slots.map(() => this.addChild(new Bitmap()));
    this.#action = model.find() as ModelAction;
    this.pose();
  }

  get actions(): string[] {
    return [...this.#model.actions.keys()];
  }
  hasAction(name: string): boolean {
    return this.#model.actions.has(name);
  }
  /** Returns the duration of an action at normal speed, in milliseconds, or 0 if the skeleton has no such action. */
  lengthOf(name?: string): number {
    return ((this.#model.find(name)?.frames ?? 0) / this.#model.frameRate) * 1000;
  }
  /** Name of the current action, whether it is playing or not. */
  get action(): string {
    return this.#action.name;
  }
  get isPlaying(): boolean {
    return playing.has(this);
  }

  /**
   * Plays an action, by default the first one of the skeleton. `times` is the number of passes, or 0 for forever.
   * Without it, the number in the action applies. If the action is already playing, it continues. Unknown names are
   * ignored.
   */
  play(name?: string, times?: number): void {
    const action = this.#model.find(name);
    if (!action) return;
    if (action !== this.#action || !this.isPlaying) this.start(action, 0);
    this.#passesLeft = times ?? action.times;
  }

  /** Plays an action from a frame (0-based), even if it is already playing. */
  gotoAndPlay(name: string | undefined, frame: number, times?: number): void {
    const action = this.#model.find(name);
    if (!action) return;
    this.start(action, frame);
    this.#passesLeft = times ?? action.times;
  }

  gotoAndStop(name: string | undefined, frame: number): void {
    const action = this.#model.find(name);
    if (!action) return;
    this.start(action, frame);
    this.stop();
  }

  /** Stops and keeps the pose. If a name is given, only stops if this action is the current one. */
  stop(name?: string): void {
    if (name && name !== this.#action.name) return;
    this.#generation++;
    playing.delete(this);
  }

  private start(action: ModelAction, frame: number): void {
    this.#generation++;
    this.#action = action;
    this.#frame = Math.min(Math.max(frame, 0), action.frames);
    this.#isPassStart = true;
    this.#playedUntil = clock.now();
    playing.add(this);
    this.pose();
  }

  private pose(): void {
    this.#model.pose(this.#action, this.#frame, this.#bitmaps);
  }

  /** Called once per frame: plays up to this time. */
  advance(now: number): void {
    const ms = Math.max(0, now - this.#playedUntil);
    this.#playedUntil = now;
    const distance = (ms / 1000) * this.#model.frameRate * this.timeScale;
    if (!distance) return;
    this.moveBy(distance);
    this.pose();
  }

  /** Moves the action forwards or backwards by this many frames. This can complete several passes. */
  private moveBy(distance: number): void {
    const { frames } = this.#action;
    const [first, last] = distance > 0 ? [0, frames] : [frames, 0];
    if (this.#isPassStart && this.#frame === 0) this.#frame = first;
    while (distance) {
      const from = this.#frame;
      const ends = Math.abs(distance) >= Math.abs(last - from);
      this.#frame = ends ? last : from + distance;
      // At the beginning of a pass, start half a frame earlier, to include the events of its first frame.
      const after = this.#isPassStart ? from - Math.sign(distance) / 2 : from;
      this.#isPassStart = false;
      if (!this.raiseEvents(after, this.#frame) || !ends) return;
      if (this.#passesLeft === 1) {
        this.stop();
        this.emit(EventType.COMPLETE);
        return;
      }
      if (this.#passesLeft > 1) this.#passesLeft--;
      distance -= last - from;
      this.#frame = first;
      this.#isPassStart = true;
    }
  }

  /** Raises the events between two positions. Returns false if a listener has changed the action. */
  private raiseEvents(from: number, to: number): boolean {
    const { events } = this.#action;
    const generation = this.#generation;
    for (const e of to > from ? events : [...events].reverse()) {
      const passed = to > from ? e.frame > from && e.frame <= to : e.frame < from && e.frame >= to;
      if (!passed) continue;
      this.emit(EventType.FRAME_EVENT, e.name);
      if (generation !== this.#generation) return false;
    }
    return true;
  }
}

clock.addStep(FrameStep.FIGURE, (now) => {
  // Figures that a listener starts now are first advanced in the next frame.
  for (const figure of [...playing]) if (figure.isPlaying) figure.advance(now);
});
