import { Bitmap } from '../bitmap';
import { clock, FrameStep } from '../clock';
import { Container } from '../display';
import { EventType } from '../events';
import type { Model, ModelAction } from './model';

const playing = new Set<Figure>();

/**
 * A skeleton on the display list. It raises FRAME_EVENT with the name of each event that a pass goes by, once a pass
 * however slow the frames are, and COMPLETE when the last of a counted number of passes ends; it then keeps the last
 * pose. Listeners may give it something else to do at once.
 */
export class Figure extends Container {
  /** 2 plays at double speed, 0 freezes, negative values play backwards. */
  timeScale = 1;
  readonly #model: Model;
  readonly #bitmaps: readonly Bitmap[];
  #action: ModelAction;
  /** The place in the action, in frames. */
  #at = 0;
  /** Whether the pass has yet to leave the frame it starts at. */
  #fresh = true;
  /** Passes to play, this one included. */
  #left = 0;
  /** Time up to which it has been played. */
  #seen = 0;
  /** Rises whenever the figure is told to do something else. */
  #turn = 0;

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
  /** Milliseconds that an action takes at the usual speed; 0 for one that it lacks. */
  lengthOf(name?: string): number {
    return ((this.#model.find(name)?.frames ?? 0) / this.#model.frameRate) * 1000;
  }
  /** The action shown, whether it is playing or not. */
  get action(): string {
    return this.#action.name;
  }
  get isPlaying(): boolean {
    return playing.has(this);
  }

  /**
   * Plays an action, the default one without a name: so many times, for ever with 0, or as often as the action itself
   * says. One that is playing goes on from where it is. An unknown name changes nothing.
   */
  play(name?: string, times?: number): void {
    const action = this.#model.find(name);
    if (!action) return;
    if (action !== this.#action || !this.isPlaying) this.start(action, 0);
    this.#left = times ?? action.times;
  }

  /** Plays from this frame on, counted from 0, also when the action is playing already. */
  gotoAndPlay(name: string | undefined, frame: number, times?: number): void {
    const action = this.#model.find(name);
    if (!action) return;
    this.start(action, frame);
    this.#left = times ?? action.times;
  }

  gotoAndStop(name: string | undefined, frame: number): void {
    const action = this.#model.find(name);
    if (!action) return;
    this.start(action, frame);
    this.stop();
  }

  /** Keeps the pose. With a name only if that action is shown. */
  stop(name?: string): void {
    if (name && name !== this.#action.name) return;
    this.#turn++;
    playing.delete(this);
  }

  private start(action: ModelAction, frame: number): void {
    this.#turn++;
    this.#action = action;
    this.#at = Math.min(Math.max(frame, 0), action.frames);
    this.#fresh = true;
    this.#seen = clock.now();
    playing.add(this);
    this.pose();
  }

  private pose(): void {
    this.#model.pose(this.#action, this.#at, this.#bitmaps);
  }

  /** The frame step's: plays up to this time. */
  advance(now: number): void {
    const ms = Math.max(0, now - this.#seen);
    this.#seen = now;
    const way = (ms / 1000) * this.#model.frameRate * this.timeScale;
    if (!way) return;
    this.move(way);
    this.pose();
  }

  /** Goes so many frames on, or back when negative, through as many passes as that takes. */
  private move(way: number): void {
    const { frames } = this.#action;
    const [first, last] = way > 0 ? [0, frames] : [frames, 0];
    if (this.#fresh && this.#at === 0) this.#at = first;
    while (way) {
      const from = this.#at;
      const ends = Math.abs(way) >= Math.abs(last - from);
      this.#at = ends ? last : from + way;
      // An event on the very frame that a pass starts at belongs to it.
      const after = this.#fresh ? from - Math.sign(way) / 2 : from;
      this.#fresh = false;
      if (!this.raise(after, this.#at) || !ends) return;
      if (this.#left === 1) {
        this.stop();
        this.emit(EventType.COMPLETE);
        return;
      }
      if (this.#left > 1) this.#left--;
      way -= last - from;
      this.#at = first;
      this.#fresh = true;
    }
  }

  /** Raises the events between two places of a pass. False when a listener has ended the pass. */
  private raise(from: number, to: number): boolean {
    const { events } = this.#action;
    const turn = this.#turn;
    for (const e of to > from ? events : [...events].reverse()) {
      const passed = to > from ? e.frame > from && e.frame <= to : e.frame < from && e.frame >= to;
      if (!passed) continue;
      this.emit(EventType.FRAME_EVENT, e.name);
      if (turn !== this.#turn) return false;
    }
    return true;
  }
}

clock.addStep(FrameStep.FIGURE, (now) => {
  // A figure that a listener sets going has its first turn in the next frame.
  for (const figure of [...playing]) if (figure.isPlaying) figure.advance(now);
});
