import { custom, type EngineEvent, EventType, Label, type Part, type Values } from '../../engine';
import { type WordKey, word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { DateUtil_T } from '../../framework/util/DateUtil_T';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { serverSeconds } from '../net/serverTime';

/**
 * A label that shows the remaining time until `end` and updates itself. The time replaces {0} in the text of the key,
 * or is appended if there is no {0}. Without a key, the label shows only the time.
 *
 *   $_time: timeLabel('activityIV12', { x: 20, size: 22 }),     this.$_time.end = model.end;
 *
 * Use `whenOver` to react to the end: `this.$_time.whenOver = () => this.drawLater(this.drawRound)`.
 */
export class TimeLabel extends Label {
  #key: WordKey | '' = '';
  #end = 0;
  /** Key of the text that is shown after the end, with 0 for {0}. If null, the label keeps showing a time of zero. */
  over: WordKey | '' | null = null;
  /** True to show the units (02时05分09秒) instead of colons. */
  unitWords = false;
  /** Colour of the time if it differs from the rest of the text. */
  timeColor: number | null = null;
  /** Called once when the remaining time has reached zero; if the label is off the stage, when it is added again. */
  whenOver: (() => void) | null = null;
  #isRunning = false;

  get key(): WordKey | '' {
    return this.#key;
  }
  set key(v: WordKey | '') {
    this.#key = v;
    this.draw();
  }
  /** End of the countdown in seconds (server time). 0 shows nothing. */
  get end(): number {
    return this.#end;
  }
  set end(v: number | null | undefined) {
    // Infinity means that there is no end, so there is nothing to show.
    this.#end = v === Number.POSITIVE_INFINITY ? 0 : (v ?? 0);
    this.draw();
  }

  private draw(): void {
    const isOver = this.over !== null && this.#end <= serverSeconds();
    const isRunning = this.#end > serverSeconds();
    const hasEnded = this.#isRunning && !isRunning;
    this.#isRunning = isRunning;
    if (!this.#end) this.text = '';
    else if (isOver) this.html = this.over && word(this.over, 0);
    else {
      const seconds = this.#end - serverSeconds();
      const time = DateUtil_T.f_formatStr(seconds, DateUtil_T.$_DD_HH_MM_SS, true, false, this.unitWords);
      const left = this.timeColor === null ? time : HtmlUtil_T.f_addColorTag(time, this.timeColor);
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
