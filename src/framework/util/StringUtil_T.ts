import { Rect } from '../../engine';

/** Without the characters that are easily taken for one another. */
const LETTERS = 'ABCDEFGHJKMNPQRSTWXYZabcdefhijkmnprstwxyz2345678';

export class StringUtil_T {
  f_startsWith(text: string | null | undefined, prefix: string, ignoreCase = false): boolean {
    if (!text) return false;
    return ignoreCase ? text.toLowerCase().startsWith(prefix.toLowerCase()) : text.startsWith(prefix);
  }

  /** Only "false", in any letter case, is false. */
  static f_parseBoolean(text: string): boolean {
    return text.toUpperCase() !== 'FALSE';
  }

  /** With a leading 0 below 10. */
  static f_formatString(value: number): string {
    return value < 10 ? `0${value}` : `${value}`;
  }

  /** Nothing, the empty text and 0 count as empty. */
  static f_isEmpty(value: unknown): value is null | undefined | '' | 0 {
    return !value;
  }

  /** A rectangle as "x,y,width,height", which `f_parseRectangle` reads; anything else as its own text. */
  static f_toString(value: unknown): string {
    return value instanceof Rect ? [value.x, value.y, value.width, value.height].join() : String(value);
  }

  static f_parseRectangle(text: string | null | undefined): Rect | null {
    if (!text) return null;
    const [x, y, width, height] = text.split(',').map(Number);
    return new Rect(x, y, width, height);
  }

  /**
   * Puts the values, or those of a single list, in place of {0}, {1}, … One placeholder after the other, so a value may
   * itself hold a later one.
   */
  static f_substitute(text: string | null | undefined, ...values: unknown[]): string {
    const list = values.length === 1 && Array.isArray(values[0]) ? values[0] : values;
    return list.reduce<string>((t, value, i) => t.replaceAll(`{${i}}`, () => String(value)), text ?? '');
  }

  static f_format(text: string | null | undefined, values: readonly unknown[]): string {
    return StringUtil_T.f_substitute(text, values);
  }

  /** The width in half-width units: ideographs and the like count 2. */
  static f_getStrlen(text: string): number {
    let width = text.length;
    for (let i = 0; i < text.length; i++) if (text.charCodeAt(i) > 255) width++;
    return width;
  }

  static f_urlEncode(text: string): string {
    return encodeURIComponent(text);
  }

  static f_randomString(length = 16): string {
    return Array.from({ length }, () => LETTERS[StringUtil_T.f_random(0, LETTERS.length - 1)]).join('');
  }

  /** A random whole number, both bounds included. */
  static f_random(low: number, high: number): number {
    return Math.floor(Math.random() * (high - low + 1) + low);
  }
}
