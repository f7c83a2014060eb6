import { custom, type EngineEvent, EventType, Label, type Part, type Values } from '../../engine';
import { type WordKey, word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { serverSeconds } from '../net/serverTime';
import { timeLeft } from '../role/timeLeft';

/**
 * The time until something ends, as one part of a skin, which follows the clock by itself. The text of this key has the
 * time for its {0}, or behind it where it has none; without a key it is the time alone.
 *
 *   $_time: timeLabel('activityIV12', { x: 20, size: 22 }),     this.$_time.end = model.end;
 *
 * Where something follows, the screen says what: `this.$_time.whenOver = () => this.later(this.drawRound)`.
 */
export class TimeLabel extends Label {
  #key: WordKey | '' = '';
  #end = 0;
  /** What it says when the time is up, as a key; without one the time stands still at zero. */
  over: WordKey | '' | null = null;
  /** Runs once when the time has run out on the screen: for the next round, or to close. */
  whenOver: (() => void) | null = null;
  #isRunning = false;

  get key(): WordKey | '' {
    return this.#key;
  }
  set key(v: WordKey | '') {
    this.#key = v;
    this.draw();
  }
  /** The server second; 0 shows nothing. */
  get end(): number {
    return this.#end;
  }
  set end(v: number | null | undefined) {
    // What never ends has nothing to tell.
    this.#end = v === Number.POSITIVE_INFINITY ? 0 : (v ?? 0);
    this.draw();
  }

  private draw(): void {
    const isOver = this.over !== null && this.#end <= serverSeconds();
    const isRunning = this.#end > serverSeconds();
    const hasEnded = this.#isRunning && !isRunning;
    this.#isRunning = isRunning;
    if (!this.#end) this.text = '';
    else if (isOver) this.html = this.over && word(this.over);
    else {
      const left = timeLeft(this.#end);
      const text = this.#key ? word(this.#key) : '';
      this.html = text.includes('{0}') ? text.replaceAll('{0}', left) : text + left;
    }
    if (hasEnded && this.#end) this.whenOver?.();
  }
  protected override deliver(e: EngineEvent, capture: boolean): void {
    super.deliver(e, capture);
    if (capture) return;
    if (e.type === EventType.ADDED_TO_STAGE) {
      this.draw();
      Manager_T.$_render.f_add(this.draw, this, 1000);
    } else if (e.type === EventType.REMOVED_FROM_STAGE) Manager_T.$_render.f_remove(this.draw, this);
  }
}

export const timeLabel = (key: WordKey | '', set?: Values<TimeLabel>): Part<TimeLabel> =>
  custom(TimeLabel, { key, ...set });
