/*
 * Checks that records built with `row` survive a round trip through `ByteArrayExtend_T`, and that
 * the buffer keeps its contents and its limits. The round-trip tests write, set `position` back
 * and read the same bytes, because one position serves both directions. One test also asks V8 how
 * it stores the records.
 */
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { expect, test } from 'vitest';
import { ByteArrayExtend_T } from './ByteArrayExtend_T';
import { bool, type Codec, type Fields, i8, i16, i32, i64, list, map, optional, row, rows, text, u16 } from './layout';

class Gain extends row({ $_id: i32, $_count: i64 }) {}
class Task extends row({
  id: i32,
  $_name: text,
  $_type: i8,
  $_open: bool,
  $_gains: list(rows(Gain)),
  $_limits: map(i16, u16),
  $_best: optional(rows(Gain)),
}) {
  get f_total(): number {
    return this.$_gains.reduce((n, g) => n + g.$_count, 0);
  }
}

test('a record keeps its values when it is written and read, unless a number is too large for its field', () => {
  // `$_open` and `$_best` are left out, so they are written with their initial values, false and
  // null.
  const t = new Task({
    id: -7,
    $_name: '竞技场',
    $_type: 200,
    $_gains: [new Gain({ $_id: 1, $_count: 2 ** 53 - 1 })],
    $_limits: new Map([[3, 65535]]),
  });
  const b = new ByteArrayExtend_T();
  t.f_write(b);
  b.position = 0;
  const back = new Task();
  back.f_parse(b);
  expect(b.bytesAvailable).toBe(0);
  // The byte 200 comes back signed: 200 - 256 = -56.
  expect(back).toEqual(Object.assign(new Task(), t, { $_type: -56 }));
  expect(back.f_total).toBe(2 ** 53 - 1);
});

test('V8 stores a record with many fields as a fast object instead of a hash table', () => {
  // The flag must be set before the script is compiled, or `%HasFastProperties` is a syntax error.
  setFlagsFromString('--allow-natives-syntax');
  const isFast = runInNewContext('(o) => %HasFastProperties(o)') as (o: object) => boolean;
  const stored = Symbol('stored');
  // The accessor sits on the prototype and the setter stores under a symbol. An own property
  // called `late` would hide the getter, and the last assertion would fail.
  const define = (record: object, name: string) =>
    Object.defineProperty(record, name, {
      get: (): unknown => 'parsed on access',
      set(this: Record<symbol, unknown>, value: unknown) {
        this[stored] = value;
      },
    });
  const columns: Fields = { late: { ...text, define } as Codec<unknown> };
  for (let i = 0; i < 60; i++) columns[`$_${i}`] = [i32, text, list(i32)][i % 3] as Codec<unknown>;
  class Wide extends row(columns) {}
  const [a, b] = [new Wide({ $_0: 7, $_1: 'a' }), new Wide()];
  const bytes = new ByteArrayExtend_T();
  a.f_write(bytes);
  bytes.position = 0;
  b.f_parse(bytes);
  expect(isFast(a)).toBe(true);
  expect(isFast(b)).toBe(true);
  expect(b.$_0).toBe(7);
  expect(b.$_1).toBe('a');
  expect(b.late).toBe('parsed on access');
});

test('two records do not share the array that is the initial value of a field', () => {
  // Records are shallow copies of a template, so the constructor must call `zero` again for each
  // array.
  expect(new Task().$_gains).not.toBe(new Task().$_gains);
});

test('truncated data throw an error instead of returning invented values', () => {
  // The length prefix announces 9 bytes, but only one follows.
  const b = new ByteArrayExtend_T(new Uint8Array([0, 9, 65]));
  expect(() => b.readUTF()).toThrow(RangeError);
});

test('a position beyond the end extends the buffer', () => {
  const b = new ByteArrayExtend_T();
  b.position = 5;
  expect([b.length, b.bytesAvailable]).toEqual([5, 0]);
});

test('64-bit integers up to 2^53 - 1 are read as they were written', () => {
  const b = new ByteArrayExtend_T();
  // 4294967295 is the largest value that fits into 32 bits; the next one needs the upper half.
  for (const v of [0, 4294967295, 4294967296, 2 ** 53 - 1]) {
    const at = b.position;
    b.f_writeInt64(v);
    b.position = at;
    expect(b.f_readInt64()).toBe(v);
  }
});

test('a buffer keeps its content when it grows', () => {
  const b = new ByteArrayExtend_T();
  for (let n = 0; n < 200; n++) {
    b.writeByte(n);
    b.writeUTF('x'.repeat(n));
  }
  b.position = 0;
  for (let n = 0; n < 200; n++) expect([b.readUnsignedByte(), b.readUTF().length]).toEqual([n, n]);
});

test('a buffer that is created from part of a larger one copies that part', () => {
  const block = Buffer.from([9, 9, 0, 7]);
  const b = new ByteArrayExtend_T(block.subarray(2));
  // `subarray` shares memory with `block`. Without a copy, both bytes would now be 1 and
  // `readShort` would return 257.
  block.fill(1);
  expect([b.length, b.readShort()]).toEqual([2, 7]);
});
