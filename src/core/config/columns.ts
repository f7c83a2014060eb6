import { type Codec, list, mapped, type Row, rows, text } from '../../framework/layout';
import { KeysObject } from '../../framework/util/KeysObject';
import { CVOUtil } from './CVOUtil';

/** A text in a row that is kept as what it says. In rows that a person writes it stands as the text. */
export interface Column<T> extends Codec<T> {
  /** What is wrong with a text for this column; nothing when it is fine. */
  fault(text: string): string | undefined;
}

/** `parse` understands the text; what it makes gives the text back by its `toString`, lists joined by "|". */
export function column<T>(parse: (text: string) => T, fault: Column<T>['fault'] = () => undefined): Column<T> {
  return {
    read: (b) => parse(text.read(b)),
    write: (b, v) => text.write(b, Array.isArray(v) ? v.join('|') : String(v ?? '')),
    zero: () => parse(''),
    fault,
  };
}

/** As `column`, but a text is understood only when its value is first asked for. Not for values that are texts. */
function lateColumn<T extends object>(parse: (text: string) => T, fault?: Column<T>['fault']): Column<T> {
  return {
    ...(text as Codec<unknown> as Codec<T>),
    fault: fault ?? (() => undefined),
    define(record, name) {
      const kept = Symbol(name);
      Object.defineProperty(record, name, {
        get(this: Record<symbol, T | string>) {
          const value = this[kept];
          if (typeof value === 'string') this[kept] = parse(value);
          return this[kept];
        },
        set(this: Record<symbol, T | string>, value: T | string) {
          this[kept] = value;
        },
      });
    },
  };
}

const numbers = (t: string) => (/^[-\d.,|\s]*$/.test(t) ? undefined : 'holds more than numbers');

/** Whole numbers: 3|5 */
export const ints = column((t) => CVOUtil.f_toIntArr(t), numbers);
/** Lists of whole numbers: 1,2|3,4 */
export const ints2 = column((t) => CVOUtil.f_toIntArr2(t), numbers);

/** Texts, of which an empty one keeps its place: a||b */
export const texts = column((t) => t.split('|'));

/** The name of a picture, which stands in some tables with its ending and in others without. */
export const picture = column((t) => (!t || t.endsWith('_png') ? t : `${t}_png`));

const MOST_WAVES = 3;
/** Up to three waves of cards, a text each: 502001,503001|601004 */
export const waves: Column<number[][]> = {
  ...column(
    (t) => CVOUtil.f_toIntArr2(t),
    (t) => (t.split('|').length > MOST_WAVES ? `has more than ${MOST_WAVES} waves` : undefined),
  ),
  read: (b) =>
    Array.from({ length: MOST_WAVES }, () => text.read(b))
      .filter((wave) => wave && wave !== '0')
      .map((wave) => CVOUtil.f_toIntArr(wave)),
  write(b, value) {
    const all = String(value).split('|');
    for (let i = 0; i < MOST_WAVES; i++) text.write(b, (all[i] ?? '').replaceAll(',', '|'));
  },
};

/** Attributes: atk,10|hp,200 */
export const attrs = lateColumn(
  (t) => CVOUtil.f_toAttrVO(t),
  (t) => (/^(\w+, *-?\d+(\||$))*$/.test(t) ? undefined : `"${t}" is no list of "attribute,number"`),
);

/** A block of rows by their keys; a later row with the same key replaces the earlier one. */
export function byKey<R extends Row, K extends number | string>(
  type: new () => R,
  key: (row: R) => K,
): Codec<KeysObject<K, R>> {
  return mapped(
    list(rows(type)),
    (all) => {
      const kept = new KeysObject<K, R>();
      for (const r of all) kept.f_put(key(r), r);
      return kept;
    },
    (kept) => kept.f_values,
  );
}

/** A block of rows in groups by a key that several of them share, in the order of the block. */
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

/** The rows of a block by two numbers, each step in rising order. */
export type Nested<R> = Readonly<Record<number, Readonly<Record<number, R>> | undefined>>;
/** A block of rows by two numbers, such as a grade and the level in it; a later row replaces an earlier one. */
export function byPair<R extends Row>(
  type: new () => R,
  first: (row: R) => number,
  second: (row: R) => number,
): Codec<Nested<R>> {
  return mapped(
    list(rows(type)),
    (all) => {
      const kept: Record<number, Record<number, R>> = {};
      for (const r of all) kept[first(r)] = { ...kept[first(r)], [second(r)]: r };
      return kept;
    },
    (kept) => Object.values(kept).flatMap((part) => Object.values(part ?? {})),
  );
}
