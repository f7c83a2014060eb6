import { clock } from '../clock';
import { Dirty } from '../display';
import { EventType } from '../events';
import { stage } from '../stage';
import type { TouchEvent } from '../touch';
import { openPageBox } from './pageBox';
import type { TextField } from './TextField';

/** Where the player's keystrokes for one field come from. */
export interface TypingBox {
  /** Once a frame: keeps to the field's place and to a text that code has set. */
  follow(): void;
  /** Opens the keyboard again, which the player may have closed without leaving the box. */
  openKeyboard(): void;
  close(): void;
}

/** Knows the field that has the focus, at most one. Any touch elsewhere takes it away. */
class Typing {
  field: TextField | null = null;
  /**
   * Opens the box that the player types into; it calls `left` when the player has left it. None where there is no
   * page: there `typeText` does the typing.
   */
  openBox: ((field: TextField, left: () => void) => TypingBox) | null =
    typeof document === 'undefined' ? null : openPageBox;
  #box: TypingBox | null = null;

  begin(field: TextField): void {
    if (this.field === field) {
      this.#box?.openKeyboard();
      return;
    }
    if (this.field) this.end(this.field);
    this.field = field;
    this.#box = this.openBox?.(field, () => this.end(field)) ?? null;
    // Before the buttons hear of the touch: what they do may depend on the text that the field gives up.
    stage.on(EventType.TOUCH_BEGIN, this.touched, this, true, 1);
    clock.start(this.follow, this);
    field.mark(Dirty.CONTENT);
    field.emit(EventType.FOCUS_IN);
    this.#box?.follow();
  }

  end(field: TextField): void {
    if (this.field !== field) return;
    this.field = null;
    stage.off(EventType.TOUCH_BEGIN, this.touched, this, true);
    clock.stop(this.follow, this);
    const box = this.#box;
    this.#box = null;
    box?.close();
    field.mark(Dirty.CONTENT);
    field.emit(EventType.FOCUS_OUT);
  }

  /** Whether a box of the page shows the field's text at this moment. */
  shows(field: TextField): boolean {
    return this.field === field && this.#box !== null;
  }

  private follow(): void {
    // A question that has opened above it takes the focus away, and so does whatever hides the field.
    if (this.field?.touchEnabled && !isReached(this.field)) this.end(this.field);
    this.#box?.follow();
  }
  private touched(e: TouchEvent): void {
    if (this.field && e.target !== this.field) this.end(this.field);
  }
}

/** Whether a finger would meet the field. */
function isReached(field: TextField): boolean {
  const { x, y } = field.localToGlobal(field.width / 2, field.height / 2);
  return stage.hit(x, y) === field;
}

export const typing = new Typing();

export interface TypingRules {
  multiline: boolean;
  maxChars: number;
  restrict: string | null;
}

/** Leaves out of a text what the player may not type. What is too much goes from before the caret, where he types. */
export function filterTyped(text: string, rules: TypingRules, caret = text.length): string {
  const before = allowed(text.slice(0, caret), rules);
  const after = allowed(text.slice(caret), rules);
  const { maxChars } = rules;
  if (!(maxChars > 0)) return [...before, ...after].join('');
  const rest = after.slice(0, maxChars);
  return cut(before, maxChars - rest.length) + rest.join('');
}
/** The first characters. A flag or a family is one sign of several, and goes as a whole. */
function cut(chars: string[], count: number): string {
  const text = chars.join('');
  if (chars.length <= count || !Intl.Segmenter) return chars.slice(0, count).join('');
  let kept = '';
  for (const { segment } of new Intl.Segmenter().segment(text)) {
    if ([...kept, ...segment].length > count) break;
    kept += segment;
  }
  return kept;
}
function allowed(text: string, { multiline, restrict }: TypingRules): string[] {
  let chars = [...text];
  if (!multiline) chars = chars.filter((c) => c !== '\n');
  if (restrict) {
    const [, not, set] = /^(\^?)(.*)$/s.exec(restrict) ?? [];
    const accepted = new RegExp(`^[${not}${set.replace(/[\\\][^]/g, '\\$&')}]$`, 'u');
    chars = chars.filter((c) => c === '\n' || accepted.test(c));
  }
  return chars;
}
