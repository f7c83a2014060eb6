import { type Codec, list, mapped, type Row, rows, text } from '../../framework/layout';
import { KeysObject } from '../../framework/util/KeysObject';
import { CVOUtil } from './CVOUtil';

/** A column type whose values are stored as text and parsed by the client. The rows in `world/` contain the text. */
export interface Column<T> extends Codec<T> {
  /**
   * Returns undefined if the text is valid. Otherwise returns the rest of an error message that begins with the name of
   * the column, such as "has more than 3 waves".
   */
  fault(text: string): string | undefined;
}

/** Creates a column type. Values are converted back to text with `toString`, and arrays are joined with "|". */
export function column<T>(parse: (text: string) => T, fault: Column<T>['fault'] = () => undefined): Column<T> {
  return {
    read: (b) => parse(text.read(b)),
    write: (b, v) => text.write(b, Array.isArray(v) ? v.join('|') : String(v ?? '')),
    zero: () => parse(''),
    fault,
  };
}

/**
 * Like `column`, but parses the text when the value is first used. Not suitable for values that are strings themselves.
 */
function lazyColumn<T extends object>(parse: (text: string) => T, fault?: Column<T>['fault']): Column<T> {
  return {
    ...(text as Codec<unknown> as Codec<T>),
    fault: fault ?? (() => undefined),
    define(record, name) {
      /** Key of the hidden property that holds the text, and later the parsed value. */
      const stored = Symbol(name);
      Object.defineProperty(record, name, {
        get(this: Record<symbol, T | string>) {
          const value = this[stored];
          if (typeof value === 'string') this[stored] = parse(value);
          return this[stored];
        },
        set(this: Record<symbol, T | string>, value: T | string) {
          this[stored] = value;
        },
      });
    },
  };
}

const findOtherThanNumbers = (t: string) => (/^[-\d.,|\s]*$/.test(t) ? undefined : 'holds more than numbers');

/** Integers. Example: 3|5 */
export const ints = column((t) => CVOUtil.f_toIntArr(t), findOtherThanNumbers);
/** Lists of integers. Example: 1,2|3,4 */
export const ints2 = column((t) => CVOUtil.f_toIntArr2(t), findOtherThanNumbers);

/** Strings, which may be empty. Example: a||b */
export const texts = column((t) => t.split('|'));

/** An image name. Some tables omit the ending "_png". */
export const picture = column((t) => (!t || t.endsWith('_png') ? t : `${t}_png`));

const MAX_WAVES = 3;
/** Cards of the enemies in up to three waves. Example of two waves: 502001,503001|601004 */
export const waves: Column<number[][]> = {
  ...column(
    (t) => CVOUtil.f_toIntArr2(t),
    (t) => (t.split('|').length > MAX_WAVES ? `has more than ${MAX_WAVES} waves` : undefined),
  ),
  // The data file has a separate text for each wave, such as 502001|503001. Some are in braces or contain spaces.
  read: (b) =>
    Array.from({ length: MAX_WAVES }, () => text.read(b).replace(/[{}\s]/g, ''))
      .filter((wave) => wave && wave !== '0')
      .map((wave) => CVOUtil.f_toIntArr(wave)),
  write(b, value) {
    const all = String(value).split('|');
    for (let i = 0; i < MAX_WAVES; i++) text.write(b, (all[i] ?? '').replaceAll(',', '|'));
  },
};

/** Attributes. Example: atk,10|hp,200 */
export const attrs = lazyColumn(
  (t) => CVOUtil.f_toAttrVO(t),
  (t) => (/^(\w+, *-?\d+(\||$))*$/.test(t) ? undefined : `"${t}" is no list of "attribute,number"`),
);

/** A block of rows, accessed by key. If several rows have the same key, the last one is used. */
export function byKey<R extends Row, K extends number | string>(
  type: new () => R,
  key: (row: R) => K,
): Codec<KeysObject<K, R>> {
  return mapped(
    list(rows(type)),
    (all) => {
      const table = new KeysObject<K, R>();
      for (const r of all) table.f_put(key(r), r);
      return table;
    },
    (table) => table.f_values,
  );
}

/** A block of rows, grouped by a key. The rows of a group keep their order. */
export function byGroup<R extends Row, K extends number | string>(
  type: new () => R,
  key: (row: R) => K,
): Codec<ReadonlyMap<K, readonly R[]>> {
  return mapped(
    list(rows(type)),
    (all) => {
      const groups = new Map<K, R[]>();
      for (const r of all) {
        const group = groups.get(key(r));
        if (group) group.push(r);
        else groups.set(key(r), [r]);
      }
      return groups;
    },
    (groups) => [...groups.values()].flat(),
  );
}

/** Rows by two numbers, both in ascending order. */
export type Nested<R> = Readonly<Record<number, Readonly<Record<number, R>> | undefined>>;
/**
 * A block of rows, accessed by two numbers such as a quality and a level. If several rows have the same numbers, the
 * last one is used.
 */
export function byPair<R extends Row>(
  type: new () => R,
  first: (row: R) => number,
  second: (row: R) => number,
): Codec<Nested<R>> {
  return mapped(
    list(rows(type)),
    (all) => {
      const table: Record<number, Record<number, R>> = {};
      for (const r of all) table[first(r)] = { ...table[first(r)], [second(r)]: r };
      return table;
    },
    (table) => Object.values(table).flatMap((group) => Object.values(group ?? {})),
  );
}
