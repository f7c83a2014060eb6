import { MathUtil_T } from './MathUtil_T';

export class ArrayUtil_T {
  /** The whole numbers of a text such as "{10, 20, 30}". */
  static f_parseStringToArray(text: string, separator = ','): number[] {
    return text
      .replace(/[{}\s]/g, '')
      .split(separator)
      .map((part) => MathUtil_T.f_round(part));
  }

  /** Takes the first element that is this very value out of the list; false when there was none. */
  static f_deleteObject<T>(list: T[], value: T): boolean {
    const at = list.indexOf(value);
    if (at < 0) return false;
    list.splice(at, 1);
    return true;
  }

  /**
   * Sorts in place by the numbers in these fields, the first that differs decides. A field with a flag other than 0
   * sorts descending. Where a value is not a number the two elements count as equal.
   */
  static f_sortOn<T>(list: T[], fields: readonly (keyof T)[], descending?: readonly Flag[]): T[];
  static f_sortOn<T>(list: T[] | null, fields: readonly (keyof T)[], descending?: readonly Flag[]): T[] | null;
  static f_sortOn<T>(list: T[] | null, fields: readonly (keyof T)[], descending: readonly Flag[] = []): T[] | null {
    if (!list) return list;
    return list.sort((a, b) => {
      for (let i = 0; i < fields.length; i++) {
        const difference = Number(a[fields[i]]) - Number(b[fields[i]]);
        if (Number.isNaN(difference)) return 0;
        if (difference !== 0) return descending[i] ? -difference : difference;
      }
      return 0;
    });
  }
}

type Flag = number | boolean;
