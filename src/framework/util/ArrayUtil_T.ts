import { MathUtil_T } from './MathUtil_T';

export class ArrayUtil_T {
  /** Parses and rounds the numbers in a text such as "{10, 20, 30}". Parts that are not numbers become 0. */
  static f_parseStringToArray(text: string, separator = ','): number[] {
    return text
      .replace(/[{}\s]/g, '')
      .split(separator)
      .map((part) => MathUtil_T.f_round(part));
  }

  /** Removes the first occurrence of the value. Returns false if there is none. */
  static f_deleteObject<T>(list: T[], value: T): boolean {
    const at = list.indexOf(value);
    if (at < 0) return false;
    list.splice(at, 1);
    return true;
  }

  /**
   * Sorts the list in place by numeric fields. Later fields only matter if the earlier ones are equal. If
   * `descending[i]` is set, `fields[i]` is sorted in descending order. Two entries count as equal if a value that is
   * compared is not a number.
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
