import { plainColor, readableOnDark, readableOnLight } from '../color';
import type { DisplayObject } from '../display';
import { type EngineEvent, EventType } from '../events';
import { Point, Rect } from '../geometry';
import type { TouchEvent } from '../touch';
import { cleanText, FormattedText } from './FormattedText';
import { plainText } from './foreign';
import { filterTyped, typing } from './input';
import { type Layout, type Line, layoutCentred, layoutText, type StyledRun, type TextStyle } from './layout';
import { escapeMarkup, parseMarkup, type Run, type RunStyle } from './markup';
import { fontsState, glyphWidths } from './measure';

/** So far around an input its box is drawn, and a finger there means it. */
const RIM = 12;

/** As the page's `inputmode`: which keyboard a phone opens. */
export type InputKind = 'text' | 'tel' | 'numeric' | 'decimal';

/**
 * Shows plain or rich text, or lets the player type. Sizes are right in the same call that changed the text; the lines
 * are laid out when they are first asked for and kept until something changes.
 *
 * A set width breaks the lines. Touches on links reach the field whether or not it takes touches.
 */
export class TextField extends FormattedText {
  /** How many characters the player may type, 0 for any number. */
  maxChars = 0;
  /** The characters that the player may type, with ranges: "0-9a-f". With "^" in front those that he may not. */
  restrict: string | null = null;
  inputType: InputKind = 'text';
  /** The keyboard for what it takes: a number needs no letters. */
  get keyboard(): InputKind {
    return this.inputType === 'text' && this.restrict === '0-9' ? 'numeric' : this.inputType;
  }

  /** The text is what the player has typed himself. */
  isTyped = false;
  /** Whether the last touch that came by met a link. */
  private linkTouched = false;
  #text = '';
  #html = '';
  #runs: Run[] | null = null;
  #layout: Layout | null = null;
  #laidOutIn = 0;

  get text(): string {
    return this.#text;
  }
  /** Plain text; it takes the place of any markup. */
  set text(v: string | number | null | undefined) {
    const text = plainText(cleanText(v));
    if (text === this.#text && !this.#runs) return;
    this.isTyped = false;
    this.#text = text;
    this.#html = '';
    this.#runs = null;
    this.changed();
  }
  /** The markup last set; `text` reads the text behind it. */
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
    // A box is never too low for its letters.
    if (this.explicitHeight > 0 && this.explicitHeight < this.size) {
      this.height = this.size;
      return;
    }
    // Lines broken to a wider box stay as they are in any box that still holds them.
    const l = this.#layout;
    if (l && !(this.box() <= l.box && this.box() >= l.width)) this.#layout = null;
    super.onResized();
  }

  get textWidth(): number {
    return this.layout.width;
  }
  /** Every line counts its height and the line spacing. */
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
    if (!this.#layout || this.#laidOutIn !== fontsState) {
      this.#laidOutIn = fontsState;
      const lay = this.textAlign === 'center' && this.type !== 'input' ? layoutCentred : layoutText;
      this.#layout = lay(this.shownRuns(), this.box(), this.lineSpacing);
    }
    return this.#layout;
  }

  /** The width at which lines break. One without any room breaks nothing. */
  private box(): number {
    const wraps = this.wordWrap && (this.type !== 'input' || this.multiline);
    return wraps && this.explicitWidth > 0 ? this.explicitWidth : Number.POSITIVE_INFINITY;
  }

  private shownRuns(): StyledRun[] {
    // An input keeps the height of a line even without a prompt.
    if (!this.#text && this.type === 'input') {
      return [{ text: this.prompt, style: this.resolve({ color: this.promptColor }) }];
    }
    if (this.#runs) return this.#runs.map((r) => ({ text: r.text, style: this.resolve(r.style) }));
    if (!this.#text) return [];
    return [{ text: this.password ? '•'.repeat(this.#text.length) : this.#text, style: this.resolve({}) }];
  }

  private resolve(own: RunStyle): TextStyle {
    const size = own.size === undefined ? this.size : own.size || this.defaults.defaultSize;
    const bold = own.bold ?? this.bold;
    const color = plainColor(own.color ?? this.textColor);
    // Who writes in dark letters does so on a light ground, and single words in colours shall be read there, too.
    const isInk = this.onLight || readableOnLight(this.textColor) === this.textColor;
    const stroke = this.onLight ? 0 : (own.stroke ?? this.stroke);
    // Words in colours among light letters, and outlined ones, are on a dark ground.
    const isGlowing = own.color !== undefined || stroke > 0;
    return {
      widths: glyphWidths({ size, bold, fontFamily: own.fontFamily ?? this.fontFamily }),
      size,
      color: isInk ? readableOnLight(color) : isGlowing ? readableOnDark(color) : color,
      stroke,
      strokeColor: plainColor(own.strokeColor ?? this.strokeColor),
      underline: own.underline ?? false,
      link: own.link,
    };
  }

  override measure(out: Rect = new Rect()): Rect {
    return out.setTo(0, 0, this.textWidth, this.textHeight);
  }

  /** Where a line starts. A text too large for its box starts at the box's edge. */
  lineX(line: Line): number {
    if (this.textAlign === 'left') return 0;
    const room = Math.max(0, this.width - line.width);
    return this.textAlign === 'right' ? room : room / 2;
  }
  /** Where the first line starts. */
  get textY(): number {
    if (this.verticalAlign === 'top') return 0;
    const room = Math.max(0, this.height - (this.textHeight - this.lineSpacing));
    return this.verticalAlign === 'bottom' ? room : room / 2;
  }

  /** The event text of the link at this place. */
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
    return this.linkTouched || this.isOnRim(x, y) ? this : super.hitSelf(x, y);
  }
  private isOnRim(x: number, y: number): boolean {
    if (this.type !== 'input') return false;
    return x >= -RIM && x < this.width + RIM && y >= -RIM && y < this.height + RIM;
  }
  override get takesTouch(): boolean {
    return this.touchEnabled || this.linkTouched;
  }

  protected override deliver(e: EngineEvent, capture: boolean): void {
    super.deliver(e, capture);
    if (capture) return;
    if (e.type === EventType.REMOVED_FROM_STAGE) typing.end(this);
    if (e.type === EventType.TOUCH_TAP) this.tapped(e as TouchEvent);
  }
  private tapped(e: TouchEvent): void {
    if (this.type === 'input') {
      this.setFocus();
      return;
    }
    const p = this.globalToLocal(e.stageX, e.stageY, new Point());
    const link = this.linkAt(p.x, p.y);
    if (link !== undefined) this.emit(EventType.LINK, link);
  }

  /** Lets the player type here. */
  setFocus(): void {
    if (this.type === 'input') typing.begin(this);
  }
  get focused(): boolean {
    return typing.field === this;
  }
  /** Types at the end of the text, as the player would. */
  typeText(text: string): void {
    this.setFocus();
    this.edit(this.text + text);
  }
  /** The player has changed the text to this one, and types at the caret: what he may not type is left out. */
  edit(text: string, caret = text.length): void {
    const typed = filterTyped(cleanText(text), this, caret);
    if (typed === this.text) return;
    this.text = typed;
    this.isTyped = true;
    this.emit(EventType.CHANGE);
  }
}
