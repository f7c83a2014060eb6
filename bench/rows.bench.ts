import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { ByteArrayExtend_T } from '../src/framework/ByteArrayExtend_T';
import { type Codec, i8, i16, i32, row, text } from '../src/framework/layout';
import { ratio } from './ratio';

// Measures how much memory table rows take up and how fast they are read. Compares rows that are declared with `row(…)`
// to rows of a hand-written class.

/** Number of items and monsters in a full game. */
const ROWS = 55_000;
const FIELDS = 30;
const KINDS = [i32, i16, i8, text];

const columns = Array.from({ length: FIELDS }, (_, i) => [`$_field${i}`, KINDS[i % KINDS.length]] as const);
const layout: Record<string, Codec<unknown>> = Object.fromEntries(columns as [string, Codec<unknown>][]);
class Row extends row(layout) {}

interface Parsed {
  f_parse(b: ByteArrayExtend_T): void;
}
const reads = ['readInt', 'readShort', 'readByte', 'readUTF'];
const Plain = new Function(`return class {
  ${columns.map(([name], i) => `${name} = ${i % KINDS.length === 3 ? "''" : 0};`).join('\n')}
  f_parse(b) { ${columns.map(([name], i) => `this.${name} = b.${reads[i % reads.length]}();`).join('\n')} }
}`)() as new () => Parsed;

const file = new ByteArrayExtend_T();
for (let i = 0; i < ROWS; i++) {
  const values = columns.map(([name], f) => [name, f % KINDS.length === 3 ? '' : (i + f) % 100]);
  new Row(Object.fromEntries(values)).f_write(file);
}

let rows: Parsed[] = [];
function parse(type: new () => Parsed): void {
  file.position = 0;
  rows = Array.from({ length: ROWS }, () => {
    const r = new type();
    r.f_parse(file);
    return r;
  });
}

setFlagsFromString('--expose-gc');
const gc = runInNewContext('gc') as () => void;
/** Returns the memory that the rows take up, in megabytes. */
function size(type: new () => Parsed): number {
  const used = () => {
    gc();
    return process.memoryUsage().heapUsed / 1e6;
  };
  rows = [];
  const before = used();
  parse(type);
  return used() - before;
}

/** Maximum memory, relative to that of the hand-written class. */
const LIMIT = 1.3;
const [declaredSize, plainSize] = [size(Row), size(Plain)];
const failed = !(declaredSize / plainSize < LIMIT);
if (failed) process.exitCode = 1;
console.log(
  `${failed ? '✗' : '✓'} memory of 55,000 rows of 30 fields: ${(declaredSize / plainSize).toFixed(2)} (${declaredSize.toFixed(1)} MB : ${plainSize.toFixed(1)} MB, limit ${LIMIT})`,
);
ratio(
  'reading 55,000 rows of 30 fields',
  () => parse(Row),
  () => parse(Plain),
);
/** Exported, so that the compiler does not remove the code that creates the rows. */
export const kept = () => rows;
