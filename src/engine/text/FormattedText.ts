import { clampColor, parseColor } from '../color';
import { DisplayObject } from '../display';
import { unprotectText } from './protectText';

export type TextAlign = 'left' | 'center' | 'right';
export type VerticalAlign = 'top' | 'middle' | 'bottom';

interface Format {
  textColor: number;
  size: number;
  bold: boolean;
  fontFamily: string;
  textAlign: TextAlign;
  verticalAlign: VerticalAlign;
  stroke: number;
  strokeColor: number;
  lineSpacing: number;
  wordWrap: boolean;
  border: boolean;
  borderColor: number;
  background: boolean;
  backgroundColor: number;
  type: 'dynamic' | 'input';
  multiline: boolean;
  prompt: string;
  promptColor: number;
  password: boolean;
}

/** Formatting properties of a text field. Setting a property to undefined restores its default value. */
export abstract class FormattedText extends DisplayObject {
  static defaultSize = 24;
  static defaultColor = 0xffffff;
  static defaultFont = 'sans-serif';

  /** Returns the class of this field, because a subclass may have its own default values. */
  protected get defaults(): typeof FormattedText {
    return this.constructor as typeof FormattedText;
  }

  readonly #format: Format = {
    textColor: clampColor(this.defaults.defaultColor),
    size: this.defaults.defaultSize,
    bold: false,
    fontFamily: this.defaults.defaultFont,
    textAlign: 'left',
    verticalAlign: 'top',
    stroke: 0,
    strokeColor: 0,
    lineSpacing: 0,
    wordWrap: true,
    border: false,
    borderColor: 0,
    background: false,
    backgroundColor: 0xffffff,
    type: 'dynamic',
    multiline: false,
    prompt: '',
    promptColor: 0x999999,
    password: false,
  };

  /** A number, or a string such as "#ff8800". Numbers above 0xFFFFFF mean white. */
  get textColor(): number {
    return this.#format.textColor;
  }
  set textColor(v: number | string | undefined) {
    this.setFormat('textColor', color(v, this.defaults.defaultColor));
  }
  get size(): number {
    return this.#format.size;
  }
  set size(v: number | undefined) {
    this.setFormat('size', v && v > 0 ? +v : this.defaults.defaultSize);
  }
  get bold(): boolean {
    return this.#format.bold;
  }
  set bold(v: boolean | undefined) {
    this.setFormat('bold', !!v);
  }
  get fontFamily(): string {
    return this.#format.fontFamily;
  }
  set fontFamily(v: string | undefined) {
    this.setFormat('fontFamily', v || this.defaults.defaultFont);
  }
  get textAlign(): TextAlign {
    return this.#format.textAlign;
  }
  set textAlign(v: TextAlign | undefined) {
    this.setFormat('textAlign', v || 'left');
  }
  get verticalAlign(): VerticalAlign {
    return this.#format.verticalAlign;
  }
  set verticalAlign(v: VerticalAlign | undefined) {
    this.setFormat('verticalAlign', v || 'top');
  }
  /** Width of the outline around the letters, 0 for none. */
  get stroke(): number {
    return this.#format.stroke;
  }
  set stroke(v: number | undefined) {
    this.setFormat('stroke', Math.max(0, Number(v) || 0));
  }
  get strokeColor(): number {
    return this.#format.strokeColor;
  }
  set strokeColor(v: number | string | undefined) {
    this.setFormat('strokeColor', color(v, 0));
  }
  get lineSpacing(): number {
    return this.#format.lineSpacing;
  }
  set lineSpacing(v: number | undefined) {
    this.setFormat('lineSpacing', Number(v) || 0);
  }
  /** If true and a width is set, lines are wrapped. */
  get wordWrap(): boolean {
    return this.#format.wordWrap;
  }
  set wordWrap(v: boolean | undefined) {
    this.setFormat('wordWrap', v ?? true);
  }
  /** If true, the player can enter several lines. */
  get multiline(): boolean {
    return this.#format.multiline;
  }
  set multiline(v: boolean | undefined) {
    this.setFormat('multiline', !!v);
  }
  get border(): boolean {
    return this.#format.border;
  }
  set border(v: boolean | undefined) {
    this.setFormat('border', !!v);
  }
  get borderColor(): number {
    return this.#format.borderColor;
  }
  set borderColor(v: number | string | undefined) {
    this.setFormat('borderColor', color(v, 0));
  }
  get background(): boolean {
    return this.#format.background;
  }
  set background(v: boolean | undefined) {
    this.setFormat('background', !!v);
  }
  get backgroundColor(): number {
    return this.#format.backgroundColor;
  }
  set backgroundColor(v: number | string | undefined) {
    this.setFormat('backgroundColor', color(v, 0xffffff));
  }
  /** 'input' lets the player type and enables touches. */
  get type(): 'dynamic' | 'input' {
    return this.#format.type;
  }
  set type(v: 'dynamic' | 'input' | undefined) {
    if (v === 'input' && this.type !== v) this.touchEnabled = true;
    this.setFormat('type', v || 'dynamic');
  }
  /** Placeholder of an empty input. */
  get prompt(): string {
    return this.#format.prompt;
  }
  set prompt(v: string | number | null | undefined) {
    this.setFormat('prompt', unprotectText(cleanText(v)));
  }
  get promptColor(): number {
    return this.#format.promptColor;
  }
  set promptColor(v: number | string | undefined) {
    this.setFormat('promptColor', color(v, 0x999999));
  }
  get password(): boolean {
    return this.#format.password;
  }
  set password(v: boolean | undefined) {
    this.setFormat('password', !!v);
  }

  private setFormat<K extends keyof Format>(key: K, value: Format[K]): void {
    if (this.#format[key] === value) return;
    this.#format[key] = value;
    this.changed();
  }
  /** Called after every change of the format. */
  protected abstract changed(): void;
}

/** Invisible control characters, including those that reverse the direction of the following text. */
// biome-ignore lint/suspicious/noControlCharactersInRegex: the pattern removes control characters
const CONTROL_CHARACTERS = /[\0-\x08\x0b-\x1f\x7f-\x9f\u200e\u200f\u202a-\u202e\u2066-\u2069]/g;

/** Converts a value to a string with uniform line breaks and without control characters. */
export function cleanText(v: string | number | null | undefined): string {
  return String(v ?? '')
    .replace(/\r\n?/g, '\n')
    .replace(CONTROL_CHARACTERS, '');
}

function color(v: number | string | undefined, defaultColor: number): number {
  return clampColor((typeof v === 'string' ? parseColor(v) : v) ?? defaultColor);
}
