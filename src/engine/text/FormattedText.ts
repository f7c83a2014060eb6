import { parseColor, plainColor } from '../color';
import { DisplayObject } from '../display';
import { plainText } from './foreign';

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
  onLight: boolean;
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

/**
 * Everything that says how a text looks. A new field takes the defaults of its time; writing an absent value gives a
 * property its default back.
 */
export abstract class FormattedText extends DisplayObject {
  static defaultSize = 24;
  static defaultColor = 0xffffff;
  static defaultFont = 'sans-serif';

  /** The subclass's, where the defaults are set. */
  protected get defaults(): typeof FormattedText {
    return this.constructor as typeof FormattedText;
  }

  readonly #format: Format = {
    textColor: plainColor(this.defaults.defaultColor),
    size: this.defaults.defaultSize,
    bold: false,
    fontFamily: this.defaults.defaultFont,
    textAlign: 'left',
    verticalAlign: 'top',
    stroke: 0,
    strokeColor: 0,
    onLight: false,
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

  /** Colours are numbers or texts like "#ff8800"; above 0xFFFFFF they mean white. */
  get textColor(): number {
    return this.#format.textColor;
  }
  set textColor(v: number | string | undefined) {
    this.format('textColor', color(v, this.defaults.defaultColor));
  }
  get size(): number {
    return this.#format.size;
  }
  set size(v: number | undefined) {
    this.format('size', v && v > 0 ? +v : this.defaults.defaultSize);
  }
  get bold(): boolean {
    return this.#format.bold;
  }
  set bold(v: boolean | undefined) {
    this.format('bold', !!v);
  }
  get fontFamily(): string {
    return this.#format.fontFamily;
  }
  set fontFamily(v: string | undefined) {
    this.format('fontFamily', v || this.defaults.defaultFont);
  }
  get textAlign(): TextAlign {
    return this.#format.textAlign;
  }
  set textAlign(v: TextAlign | undefined) {
    this.format('textAlign', v || 'left');
  }
  get verticalAlign(): VerticalAlign {
    return this.#format.verticalAlign;
  }
  set verticalAlign(v: VerticalAlign | undefined) {
    this.format('verticalAlign', v || 'top');
  }
  /** How far the outline stands out of the letters. */
  get stroke(): number {
    return this.#format.stroke;
  }
  set stroke(v: number | undefined) {
    this.format('stroke', Math.max(0, Number(v) || 0));
  }
  get strokeColor(): number {
    return this.#format.strokeColor;
  }
  set strokeColor(v: number | string | undefined) {
    this.format('strokeColor', color(v, 0));
  }
  /** It stands on a light ground: all its colours are drawn as dark as they must be there, and without an outline. */
  get onLight(): boolean {
    return this.#format.onLight;
  }
  set onLight(v: boolean | undefined) {
    this.format('onLight', !!v);
  }
  get lineSpacing(): number {
    return this.#format.lineSpacing;
  }
  set lineSpacing(v: number | undefined) {
    this.format('lineSpacing', Number(v) || 0);
  }
  /** Whether lines break at a set width. */
  get wordWrap(): boolean {
    return this.#format.wordWrap;
  }
  set wordWrap(v: boolean | undefined) {
    this.format('wordWrap', v ?? true);
  }
  /** Whether the player may type several lines. */
  get multiline(): boolean {
    return this.#format.multiline;
  }
  set multiline(v: boolean | undefined) {
    this.format('multiline', !!v);
  }
  get border(): boolean {
    return this.#format.border;
  }
  set border(v: boolean | undefined) {
    this.format('border', !!v);
  }
  get borderColor(): number {
    return this.#format.borderColor;
  }
  set borderColor(v: number | string | undefined) {
    this.format('borderColor', color(v, 0));
  }
  get background(): boolean {
    return this.#format.background;
  }
  set background(v: boolean | undefined) {
    this.format('background', !!v);
  }
  get backgroundColor(): number {
    return this.#format.backgroundColor;
  }
  set backgroundColor(v: number | string | undefined) {
    this.format('backgroundColor', color(v, 0xffffff));
  }
  /** An input lets the player type; it takes touches until told otherwise. */
  get type(): 'dynamic' | 'input' {
    return this.#format.type;
  }
  set type(v: 'dynamic' | 'input' | undefined) {
    if (v === 'input' && this.type !== v) this.touchEnabled = true;
    this.format('type', v || 'dynamic');
  }
  /** Shown while an input is empty. */
  get prompt(): string {
    return this.#format.prompt;
  }
  set prompt(v: string | number | null | undefined) {
    this.format('prompt', plainText(cleanText(v)));
  }
  get promptColor(): number {
    return this.#format.promptColor;
  }
  set promptColor(v: number | string | undefined) {
    this.format('promptColor', color(v, 0x999999));
  }
  get password(): boolean {
    return this.#format.password;
  }
  set password(v: boolean | undefined) {
    this.format('password', !!v);
  }

  private format<K extends keyof Format>(key: K, value: Format[K]): void {
    if (this.#format[key] === value) return;
    this.#format[key] = value;
    this.changed();
  }
  /** Runs after every change. */
  protected abstract changed(): void;
}

/** Has no shape, or turns round the direction of all that follows it. */
// biome-ignore lint/suspicious/noControlCharactersInRegex: these are meant
const UNSEEN = /[\0-\x08\x0b-\x1f\x7f-\x9f\u200e\u200f\u202a-\u202e\u2066-\u2069]/g;

/** A text from code, the player or a file, with one kind of line end. */
export function cleanText(v: string | number | null | undefined): string {
  return String(v ?? '')
    .replace(/\r\n?/g, '\n')
    .replace(UNSEEN, '');
}

function color(v: number | string | undefined, absent: number): number {
  return plainColor((typeof v === 'string' ? parseColor(v) : v) ?? absent);
}
