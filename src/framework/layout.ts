import type { ByteArrayExtend_T } from './ByteArrayExtend_T';

/**
 * Type of a field in binary data: reads and writes its values. `row` creates the base class of a record from its
 * fields, which declare the layout, the order and the types in one place. Messages, configuration tables and the
 * records inside them use it:
 *
 *   export class GainVO extends row({ $_id: i32, $_count: i64 }) {}
 *   export class TaskCVO extends row({ id: i32, $_name: text, $_gains: list(rows(GainVO)) }) {
 *     get f_isFree() { return this.$_gains.length === 0; }
 *   }
 *
 * If part of a record needs special treatment, override `f_parse` and `f_write`, and call the base methods first.
 */
export interface Codec<T> {
  /**
   * Reads a value. `end` is the position at which the message ends. `fields` of `core/net/message.ts` uses `end` to
   * accept shorter messages from older servers.
   */
  read(b: ByteArrayExtend_T, end?: number): T;
  write(b: ByteArrayExtend_T, value: T): void;
  /** Returns the initial value of the field. */
  zero(): T;
  /** Defines the field as a property with getter and setter. `record` is the prototype of the record class. */
  define?(record: object, name: string): void;
}

export type Fields = Record<string, Codec<unknown>>;
export type Values<F extends Fields> = { -readonly [K in keyof F]: F[K] extends Codec<infer T> ? T : never };

const number = (
  read: (b: ByteArrayExtend_T) => number,
  write: (b: ByteArrayExtend_T, v: number) => void,
): Codec<number> => ({ read, write, zero: () => 0 });

export const i8 = number(
  (b) => b.readByte(),
  (b, v) => b.writeByte(v),
);
export const u8 = number(
  (b) => b.readUnsignedByte(),
  (b, v) => b.writeByte(v),
);
export const i16 = number(
  (b) => b.readShort(),
  (b, v) => b.writeShort(v),
);
export const u16 = number(
  (b) => b.readUnsignedShort(),
  (b, v) => b.writeShort(v),
);
export const i32 = number(
  (b) => b.readInt(),
  (b, v) => b.writeInt(v),
);
export const u32 = number(
  (b) => b.readUnsignedInt(),
  (b, v) => b.writeUnsignedInt(v),
);
/** Integer from 0 to 2^53 - 1, for role ids, instance ids and large amounts. */
export const i64 = number(
  (b) => b.f_readInt64(),
  (b, v) => b.f_writeInt64(v),
);
export const bool: Codec<boolean> = {
  read: (b) => b.readBoolean(),
  write: (b, v) => b.writeBoolean(v),
  zero: () => false,
};
export const text: Codec<string> = {
  read: (b) => b.readUTF(),
  write: (b, v) => b.f_writeUTF(v),
  zero: () => '',
};
/**
 * Text from the game server that may contain markup. All other texts are shown literally, because `readUTF` of a packet
 * (`TCPPacketIn_T`) escapes their markup.
 */
export const markup: Codec<string> = {
  ...text,
  read: (b) => b.readUTFBytes(b.readUnsignedShort()),
};

/** Array, stored as the number of entries (i16 by default) and the entries. A negative number means an empty array. */
export function list<T>(item: Codec<T>, count: Codec<number> = i16): Codec<T[]> {
  return {
    read(b, end) {
      const out: T[] = [];
      const n = count.read(b);
      // Older servers may send shorter entries. They can only be read if there is just one, which ends at `end`.
      for (let i = 0; i < n; i++) out.push(n === 1 ? item.read(b, end) : item.read(b));
      return out;
    },
    write(b, v) {
      count.write(b, v?.length ?? 0);
      for (const x of v ?? []) item.write(b, x);
    },
    zero: () => [],
  };
}

/** Map, stored as the number of entries and the pairs of key and value. If a key is repeated, the last value counts. */
export function map<K, V>(key: Codec<K>, value: Codec<V>, count: Codec<number> = i16): Codec<Map<K, V>> {
  return {
    read(b) {
      const out = new Map<K, V>();
      for (let n = count.read(b); n > 0; n--) {
        const k = key.read(b);
        out.set(k, value.read(b));
      }
      return out;
    },
    write(b, v) {
      count.write(b, v?.size ?? 0);
      for (const [k, x] of v ?? []) {
        key.write(b, k);
        value.write(b, x);
      }
    },
    zero: () => new Map(),
  };
}

/** Two consecutive values, such as an item and its count. */
export function pair<A, B>(first: Codec<A>, second: Codec<B>): Codec<[A, B]> {
  return {
    read: (b) => [first.read(b), second.read(b)],
    write(b, [x, y]) {
      first.write(b, x);
      second.write(b, y);
    },
    zero: () => [first.zero(), second.zero()],
  };
}

/** Value or null, stored as one byte that tells whether there is a value, and the value. */
export function optional<T>(item: Codec<T>): Codec<T | null> {
  return {
    read: (b) => (b.readBoolean() ? item.read(b) : null),
    write(b, v) {
      b.writeBoolean(v !== null && v !== undefined);
      if (v !== null && v !== undefined) item.write(b, v);
    },
    zero: () => null,
  };
}

/** Value that is stored in another form: `to` converts it after reading, `from` before writing. */
export function mapped<T, U>(inner: Codec<T>, to: (v: T) => U, from: (v: U) => T): Codec<U> {
  return {
    read: (b) => to(inner.read(b)),
    write: (b, v) => inner.write(b, from(v)),
    zero: () => to(inner.zero()),
  };
}

/** Byte that is true for 1 and false for all other values. `bool` is true for all values except 0. */
export const flag = mapped(i8, (n) => n === 1, Number);

export interface Row {
  f_parse(b: ByteArrayExtend_T): void;
  f_write(b: ByteArrayExtend_T): void;
}

/**
 * One record of a row class: `rows(GainVO)` is the type of a field that contains one `GainVO`, `list(rows(GainVO))`
 * several.
 */
export function rows<T extends Row>(type: new () => T): Codec<T> {
  return {
    read(b) {
      const r = new type();
      r.f_parse(b);
      return r;
    },
    write(b, v) {
      if (v instanceof type) v.f_write(b);
      else Object.assign(new type(), v).f_write(b);
    },
    zero: () => new type(),
  };
}

/**
 * Like `rows`, but only the named fields are stored, in this order. The other fields of the record keep their initial
 * values:
 *
 *   answer: { $_list: list(some(RankTypeInfo, '$_rank', 'id', '$_name')) }
 */
export function some<F extends Fields, T extends Row>(
  type: { new (): T; readonly fields: F },
  ...names: (keyof F & keyof T)[]
): Codec<T> {
  return {
    read(b) {
      const r = new type();
      for (const name of names) r[name] = type.fields[name].read(b) as T[typeof name];
      return r;
    },
    write(b, v) {
      for (const name of names) type.fields[name].write(b, v[name]);
    },
    zero: () => new type(),
  };
}

export interface RowClass<F extends Fields> {
  new (values?: Partial<Values<F>>): Values<F> & Row;
  readonly fields: F;
}

/** Creates the base class of a record with these fields, which are stored in this order. */
export function row<F extends Fields>(fields: F): RowClass<F> {
  const names = Object.keys(fields);
  const codecs = Object.values(fields);
  /**
   * Template from which every record is copied. If records with many fields were created field by field, V8 would store
   * them as slow hash tables.
   */
  let template: Record<string, unknown> | undefined;
  /** Fields whose initial value is an object, which must be created for each record. */
  const objectFields: string[] = [];
  function makeTemplate(): Record<string, unknown> {
    const first = Object.create(Record_.prototype);
    for (const name of names) {
      const value = fields[name].zero();
      first[name] = value;
      if (typeof value === 'object' && value) objectFields.push(name);
    }
    return { ...first };
  }

  class Record_ {
    static readonly fields = fields;
    [name: string]: unknown;

    constructor(values?: Partial<Values<F>>) {
      template ??= makeTemplate();
      const record = Object.setPrototypeOf({ ...template }, new.target.prototype);
      for (const name of objectFields) record[name] = fields[name].zero();
      // biome-ignore lint/correctness/noConstructorReturn: the constructor returns a copy of the template
      return values ? Object.assign(record, values) : record;
    }
    f_parse(b: ByteArrayExtend_T): void {
      for (let i = 0; i < names.length; i++) this[names[i]] = codecs[i].read(b);
    }
    f_write(b: ByteArrayExtend_T): void {
      for (let i = 0; i < names.length; i++) codecs[i].write(b, this[names[i]]);
    }
  }
  for (const name of names) fields[name].define?.(Record_.prototype, name);
  return Record_ as unknown as RowClass<F>;
}
