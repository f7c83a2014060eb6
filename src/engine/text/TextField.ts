import { clampColor } from '../color';
import type { DisplayObject } from '../display';
import { type EngineEvent, EventType } from '../events';
import { Point, Rect } from '../geometry';
import type { TouchEvent } from '../touch';
import { cleanText, FormattedText } from './FormattedText';
import { filterTyped, typing } from './input';
import { type Layout, type Line, layoutCentred, layoutText, type StyledRun, type TextStyle } from './layout';
import { escapeMarkup, parseMarkup, type Run, type RunStyle } from './markup';
import { fontsVersion, glyphWidths } from './measure';
import { unprotectText } from './protectText';

/** Kind of keyboard that a phone opens: a value of the HTML attribute `inputmode`. */
export type InputKind = 'text' | 'tel' | 'numeric' | 'decimal';

/**
 * Shows plain text or markup, or lets the player type. Lines are calculated when they are needed, so the size of a text
 * is correct immediately after a change.
 *
 * If a width is set, lines are wrapped. Links can be tapped even if `touchEnabled` is false.
 */
export class TextField extends FormattedText {
  /** Maximum number of characters that the player can type; 0 means unlimited. */
  maxChars = 0;
  /**
   * Characters that the player can type, with ranges: "0-9a-f". A leading "^" excludes them instead. Null allows all.
   */
  restrict: string | null = null;
  inputType: InputKind = 'text';
  /** Returns the keyboard to open. It is numeric if only digits are allowed. */
  get keyboard(): InputKind {
    return this.inputType === 'text' && this.restrict === '0-9' ? 'numeric' : this.inputType;
  }

  /** True if the player has typed the current text. */
  isTyped = false;
  /** True if the latest touch was on a link. */
  private linkTouched = false;
  #text = '';
  #html = '';
  #runs: Run[] | null = null;
  #layout: Layout | null = null;
  /** Value of `fontsVersion` when the layout was calculated. */
  #fontsVersion = 0;

  get text(): string {
    return this.#text;
  }
  /** Plain text. Replaces any markup. */
  set text(v: string | number | null | undefined) {
    const text = unprotectText(cleanText(v));
    if (text === this.#text && !this.#runs) return;
    this.isTyped = false;
    this.#text = text;
    this.#html = '';
    this.#runs = null;
    this.changed();
  }
  /** The markup that was last set. `text` returns the text without its tags. */
  get html(): string {
    return this.#html;
  }
  set html(v: string | number | null | undefined) {
    const html = cleanText(v);
    if (html === this.#html && this.#runs) return;
    this.#html = html;
    this.#runs = parseMarkup(html);
    this.#text = this.#runs.map((r) => r.text).join('');
    this.changed();
  }
  appendText(text: string): void {
    if (this.#runs) this.html = this.#html + escapeMarkup(text);
    else this.text = this.#text + text;
  }

  protected override changed(): void {
    this.#layout = null;
    if (this.type !== 'input') typing.end(this);
    this.onResized();
  }

  protected override onResized(): void {
    // The field must be at least as high as its letters.
    if (this.explicitHeight > 0 && this.explicitHeight < this.size) {
      this.height = this.size;
      return;
    }
    // Keep the line breaks if the width has not grown and all lines still fit.
    const l = this.#layout;
    if (l && !(this.wrapWidth() <= l.wrapWidth && this.wrapWidth() >= l.width)) this.#layout = null;
    super.onResized();
  }

  get textWidth(): number {
    return this.layout.width;
  }
  /** Height of all lines, each including the line spacing. */
  get textHeight(): number {
    return this.layout.height;
  }
  get numLines(): number {
    return this.layout.lines.length;
  }
  get lines(): readonly { readonly width: number; readonly height: number }[] {
    return this.layout.lines;
  }
  get layout(): Layout {
    if (!this.#layout || this.#fontsVersion !== fontsVersion) {
      this.#fontsVersion = fontsVersion;
      const calculate = this.textAlign === 'center' && this.type !== 'input' ? layoutCentred : layoutText;
      this.#layout = calculate(this.styledRuns(), this.wrapWidth(), this.lineSpacing);
    }
    return this.#layout;
  }

  /** Returns the width at which lines are wrapped, or Infinity if they are not wrapped. */
  private wrapWidth(): number {
    const wraps = this.wordWrap && (this.type !== 'input' || this.multiline);
    return wraps && this.explicitWidth > 0 ? this.explicitWidth : Number.POSITIVE_INFINITY;
  }

  private styledRuns(): StyledRun[] {
    // An empty input keeps the height of one line, even without a placeholder.
    if (!this.#text && this.type === 'input') {
      return [{ text: this.prompt, style: this.styleOf({ color: this.promptColor }) }];
    }
    if (this.#runs) return this.#runs.map((r) => ({ text: r.text, style: this.styleOf(r.style) }));
    if (!this.#text) return [];
    return [{ text: this.password ? '•'.repeat(this.#text.length) : this.#text, style: this.styleOf({}) }];
  }

  /** Combines the style of a run with that of the field. */
  private styleOf(style: RunStyle): TextStyle {
    const size = style.size === undefined ? this.size : style.size || this.defaults.defaultSize;
    const bold = style.bold ?? this.bold;
    return {
      widths: glyphWidths({ size, bold, fontFamily: style.fontFamily ?? this.fontFamily }),
      size,
      color: clampColor(style.color ?? this.textColor),
      stroke: style.stroke ?? this.stroke,
      strokeColor: clampColor(style.strokeColor ?? this.strokeColor),
      underline: style.underline ?? false,
      link: style.link,
    };
  }

  override measure(out: Rect = new Rect()): Rect {
    return out.setTo(0, 0, this.textWidth, this.textHeight);
  }

  /** Returns the x position of a line. A line that is wider than the field starts at its left edge. */
  lineX(line: Line): number {
    if (this.textAlign === 'left') return 0;
    const free = Math.max(0, this.width - line.width);
    return this.textAlign === 'right' ? free : free / 2;
  }
  /** y position of the first line. */
  get textY(): number {
    if (this.verticalAlign === 'top') return 0;
    const free = Math.max(0, this.height - (this.textHeight - this.lineSpacing));
    return this.verticalAlign === 'bottom' ? free : free / 2;
  }

  /** Returns the text after "event:" of the link at this position, or undefined if there is none. */
  private linkAt(x: number, y: number): string | undefined {
    if (!this.#runs?.some((r) => r.style.link !== undefined)) return undefined;
    const top = this.textY;
    const line = this.layout.lines.find((l) => y >= top + l.y && y < top + l.y + l.height + this.lineSpacing);
    if (!line) return undefined;
    const at = x - this.lineX(line);
    return line.pieces.find((p) => at >= p.x && at < p.x + p.width)?.style.link;
  }
  protected override hitSelf(x: number, y: number): DisplayObject | null {
    this.linkTouched = this.linkAt(x, y) !== undefined;
    return this.linkTouched ? this : super.hitSelf(x, y);
  }
  override get takesTouch(): boolean {
    return this.touchEnabled || this.linkTouched;
  }

  protected override deliver(e: EngineEvent, capture: boolean): void {
    super.deliver(e, capture);
    if (capture) return;
    if (e.type === EventType.REMOVED_FROM_STAGE) typing.end(this);
    if (e.type === EventType.TOUCH_TAP) this.onTap(e as TouchEvent);
  }
  private onTap(e: TouchEvent): void {
    if (this.type === 'input') {
      this.setFocus();
      return;
    }
    const p = this.globalToLocal(e.stageX, e.stageY, new Point());
    const link = this.linkAt(p.x, p.y);
    if (link !== undefined) this.emit(EventType.LINK, link);
  }

  /** Gives the field the focus so that the player can type. */
  setFocus(): void {
    if (this.type === 'input') typing.begin(this);
  }
  get focused(): boolean {
    return typing.field === this;
  }
  /** Appends text as if the player had typed it. */
  typeText(text: string): void {
    this.setFocus();
    this.edit(this.text + text);
  }
  /**
   * Sets the text that the player has typed, without forbidden characters. `caret` is the position of the caret in the
   * text.
   */
  edit(text: string, caret = text.length): void {
    const typed = filterTyped(cleanText(text), this, caret);
    if (typed === this.text) return;
    this.text = typed;
    this.isTyped = true;
    this.emit(EventType.CHANGE);
  }
}
