import { Rect } from '../../engine';

/** Characters of random strings: letters and digits without those that look alike, such as O and 0. */
const RANDOM_CHARACTERS = 'ABCDEFGHJKMNPQRSTWXYZabcdefhijkmnprstwxyz2345678';

export class StringUtil_T {
  f_startsWith(text: string | null | undefined, prefix: string, ignoreCase = false): boolean {
    if (!text) return false;
    return ignoreCase ? text.toLowerCase().startsWith(prefix.toLowerCase()) : text.startsWith(prefix);
  }

  /** Returns false only for "false", in upper or lower case. */
  static f_parseBoolean(text: string): boolean {
    return text.toUpperCase() !== 'FALSE';
  }

  /** Adds a leading zero to numbers below 10. */
  static f_formatString(value: number): string {
    return value < 10 ? `0${value}` : `${value}`;
  }

  /** Returns true for null, undefined, an empty text and 0. */
  static f_isEmpty(value: unknown): value is null | undefined | '' | 0 {
    return !value;
  }

  /** Converts a rectangle to "x,y,width,height", which `f_parseRectangle` can read, and any other value to a string. */
  static f_toString(value: unknown): string {
    return value instanceof Rect ? [value.x, value.y, value.width, value.height].join() : String(value);
  }

  static f_parseRectangle(text: string | null | undefined): Rect | null {
    if (!text) return null;
    const [x, y, width, height] = text.split(',').map(Number);
    return new Rect(x, y, width, height);
  }

  /**
   * Replaces {0}, {1}, … with the values, which can also be passed as a single array. {0} is replaced first, then {1}
   * and so on, so a {1} in the first value is replaced, too.
   */
  static f_substitute(text: string | null | undefined, ...values: unknown[]): string {
    const list = values.length === 1 && Array.isArray(values[0]) ? values[0] : values;
    return list.reduce<string>((t, value, i) => t.replaceAll(`{${i}}`, () => String(value)), text ?? '');
  }

  static f_format(text: string | null | undefined, values: readonly unknown[]): string {
    return StringUtil_T.f_substitute(text, values);
  }

  /** Returns the width of the text, where Chinese and other wide characters count as 2. */
  static f_getStrlen(text: string): number {
    let width = text.length;
    for (let i = 0; i < text.length; i++) if (text.charCodeAt(i) > 255) width++;
    return width;
  }

  static f_urlEncode(text: string): string {
    return encodeURIComponent(text);
  }

  static f_randomString(length = 16): string {
    return Array.from({ length }, () => RANDOM_CHARACTERS[StringUtil_T.f_random(0, RANDOM_CHARACTERS.length - 1)]).join(
      '',
    );
  }

  /** Returns a random integer. Both bounds are inclusive. */
  static f_random(low: number, high: number): number {
    return Math.floor(Math.random() * (high - low + 1) + low);
  }
}
