import { clock } from '../clock';
import { Dirty } from '../display';
import { EventType } from '../events';
import { stage } from '../stage';
import type { TouchEvent } from '../touch';
import { createHtmlInput } from './htmlInput';
import type { TextField } from './TextField';

/** HTML element in which the player types the text of a field. */
export interface HtmlInput {
  /** Called once per frame. Adopts the position of the field, and its text if code has changed it. */
  follow(): void;
  /** Opens the keyboard again. The player can close it while the field keeps the focus. */
  openKeyboard(): void;
  close(): void;
}

/** Manages which text field has the focus. The field loses it when the player touches anything else. */
class Typing {
  field: TextField | null = null;
  /**
   * Creates the HTML element in which the player types. The element calls `onBlur` when it loses the focus. Null
   * without a browser: tests simulate typing with `typeText`.
   */
  createInput: ((field: TextField, onBlur: () => void) => HtmlInput) | null =
    typeof document === 'undefined' ? null : createHtmlInput;
  #input: HtmlInput | null = null;

  begin(field: TextField): void {
    if (this.field === field) {
      this.#input?.openKeyboard();
      return;
    }
    if (this.field) this.end(this.field);
    this.field = field;
    this.#input = this.createInput?.(field, () => this.end(field)) ?? null;
    // Use the capture phase, because the handlers of the tapped button may depend on the text of the field.
    stage.on(EventType.TOUCH_BEGIN, this.onTouch, this, true, 1);
    clock.start(this.follow, this);
    field.mark(Dirty.CONTENT);
    field.emit(EventType.FOCUS_IN);
    this.#input?.follow();
  }

  end(field: TextField): void {
    if (this.field !== field) return;
    this.field = null;
    stage.off(EventType.TOUCH_BEGIN, this.onTouch, this, true);
    clock.stop(this.follow, this);
    const input = this.#input;
    this.#input = null;
    input?.close();
    field.mark(Dirty.CONTENT);
    field.emit(EventType.FOCUS_OUT);
  }

  /** Returns true if an HTML element currently displays the field's text. */
  shows(field: TextField): boolean {
    return this.field === field && this.#input !== null;
  }

  private follow(): void {
    // Remove the focus if the field is hidden or covered, for example by a dialog.
    if (this.field?.touchEnabled && !isTouchable(this.field)) this.end(this.field);
    this.#input?.follow();
  }
  private onTouch(e: TouchEvent): void {
    if (this.field && e.target !== this.field) this.end(this.field);
  }
}

/** Returns true if a touch at the centre of the field would reach it. */
function isTouchable(field: TextField): boolean {
  const { x, y } = field.localToGlobal(field.width / 2, field.height / 2);
  return stage.hit(x, y) === field;
}

export const typing = new Typing();

export interface TypingRules {
  multiline: boolean;
  maxChars: number;
  restrict: string | null;
}

/**
 * Removes forbidden characters from a typed text. If the text is too long, characters before the caret are removed,
 * because the player has just typed them.
 */
export function filterTyped(text: string, rules: TypingRules, caret = text.length): string {
  const before = removeForbidden(text.slice(0, caret), rules);
  const after = removeForbidden(text.slice(caret), rules);
  const { maxChars } = rules;
  if (!(maxChars > 0)) return [...before, ...after].join('');
  const rest = after.slice(0, maxChars);
  return limitLength(before, maxChars - rest.length) + rest.join('');
}
/**
 * Returns at most the first `count` characters. Never splits an emoji that consists of several characters, such as a
 * flag.
 */
function limitLength(chars: string[], count: number): string {
  const text = chars.join('');
  if (chars.length <= count || !Intl.Segmenter) return chars.slice(0, count).join('');
  let result = '';
  for (const { segment } of new Intl.Segmenter().segment(text)) {
    if ([...result, ...segment].length > count) break;
    result += segment;
  }
  return result;
}
function removeForbidden(text: string, { multiline, restrict }: TypingRules): string[] {
  let chars = [...text];
  if (!multiline) chars = chars.filter((c) => c !== '\n');
  if (restrict) {
    const [, not, set] = /^(\^?)(.*)$/s.exec(restrict) ?? [];
    const accepted = new RegExp(`^[${not}${set.replace(/[\\\][^]/g, '\\$&')}]$`, 'u');
    chars = chars.filter((c) => c === '\n' || accepted.test(c));
  }
  return chars;
}
