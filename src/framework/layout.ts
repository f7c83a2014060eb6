import type { ByteArrayExtend_T } from './ByteArrayExtend_T';

/**
 * How a record lies in binary data, said once and read, written and typed from there: configuration rows, the fields
 * of messages and the records inside them.
 *
 *   export class GainVO extends row({ $_id: i32, $_count: i64 }) {}
 *   export class TaskCVO extends row({ id: i32, $_name: text, $_gains: list(rows(GainVO)) }) {
 *     get f_isFree() { return this.$_gains.length === 0; }
 *   }
 *
 * A record with something special reads `super.f_parse(buffer)` and goes on by hand (and so does `f_write`).
 */
export interface Codec<T> {
  /** What ends at `end`, between two of its fields, was written before there were the others: those are as never read. */
  read(b: ByteArrayExtend_T, end?: number): T;
  write(b: ByteArrayExtend_T, value: T): void;
  /** The value of a field that was never read. */
  zero(): T;
  /** For a field that its record keeps in another way than as a plain member. */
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
/** Whole numbers from 0 to 2^53 - 1: role ids, instance ids, large amounts. */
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
/** A text of the game server that may hold markup. Any other that comes from there shows as it was written. */
export const markup: Codec<string> = {
  ...text,
  read: (b) => b.readUTFBytes(b.readUnsignedShort()),
};

/** A count (i16 unless said otherwise), then the entries. A negative count reads as none. */
export function list<T>(item: Codec<T>, count: Codec<number> = i16): Codec<T[]> {
  return {
    read(b, end) {
      const out: T[] = [];
      const n = count.read(b);
      // Of several only the last could be short, and each of them is.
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

/** A count, then pairs of key and value; a repeated key keeps the later value. */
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

/** Two values, one after the other: an item and its count, an attribute and its value. */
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

/** A presence byte, then the value when it is not 0. */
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

/** A value that is kept in another form than it travels in. */
export function mapped<T, U>(inner: Codec<T>, to: (v: T) => U, from: (v: U) => T): Codec<U> {
  return {
    read: (b) => to(inner.read(b)),
    write: (b, v) => inner.write(b, from(v)),
    zero: () => to(inner.zero()),
  };
}

export interface Row {
  f_parse(b: ByteArrayExtend_T): void;
  f_write(b: ByteArrayExtend_T): void;
}

/** Records of a row class, one field each. */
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
 * Records of which a message tells only these fields, in this order; the others keep their first values:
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

/** The base class of a record with these fields, in their order. */
export function row<F extends Fields>(fields: F): RowClass<F> {
  const names = Object.keys(fields);
  const codecs = Object.values(fields);
  /** Every record begins as a copy of this one: made field by field, a long one would be a hash table in V8. */
  let blank: Record<string, unknown> | undefined;
  /** The fields whose first value is an object, which every record needs for itself. */
  const own: string[] = [];
  function makeBlank(): Record<string, unknown> {
    const first = Object.create(Record_.prototype);
    for (const name of names) {
      const value = fields[name].zero();
      first[name] = value;
      if (typeof value === 'object' && value) own.push(name);
    }
    return { ...first };
  }

  class Record_ {
    static readonly fields = fields;
    [name: string]: unknown;

    constructor(values?: Partial<Values<F>>) {
      blank ??= makeBlank();
      const record = Object.setPrototypeOf({ ...blank }, new.target.prototype);
      for (const name of own) record[name] = fields[name].zero();
      // biome-ignore lint/correctness/noConstructorReturn: the copy is the record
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
