import { LANGUAGE } from '../../src/core/config/CVOManager';
import type { Column } from '../../src/core/config/columns';
import { gain, gains } from '../../src/core/config/GainLossVO';
import { sections, sectionsWithoutCount, type TableName } from '../../src/core/registry/tables';
import { ByteArrayExtend_T } from '../../src/framework/ByteArrayExtend_T';
import { writeLang } from '../../src/framework/LangManager_T';
import type { Codec, Fields, RowClass } from '../../src/framework/layout';
import { gainsOf } from '../content/goods';
import { encodingError } from '../encodingError';

/** A row of the sample world. Columns that the client parses, such as costs, contain the text before it is parsed. */
type WrittenRow<F extends Fields> = {
  readonly [K in keyof F]: F[K] extends Column<unknown> ? string : F[K] extends Codec<infer T> ? T : never;
};

/** Part of a table: rows of the same type. */
export interface Block<R extends object = object> {
  type: RowClass<Fields>;
  rows: readonly R[];
}

/** Rows of the same type, which can be found by their id. */
export interface Table<R extends object> extends Block<R> {
  /** Returns the row with this id. Throws an error if there is none, so use it for ids that the sample world contains. */
  get(id: IdOf<R>): R;
  /** Returns the row with this id, or undefined. Use it for ids from requests. */
  find(id: IdOf<R> | undefined): R | undefined;
}
/** Type of the column `id`. Tables without this column have no row for any id. */
type IdOf<R> = R extends { readonly id: infer I } ? I : never;

/** Creates a table. `type` is the class with which the client reads the rows. Missing columns are 0 or empty. */
export function block<F extends Fields>(
  type: RowClass<F>,
  partialRows: readonly Partial<WrittenRow<F>>[],
): Table<WrittenRow<F>> {
  const empty = Object.entries(type.fields).map(([name, codec]) => [name, 'fault' in codec ? '' : codec.zero()]);
  const rows: WrittenRow<F>[] = partialRows.map((row) => ({ ...Object.fromEntries(empty), ...row }));
  const find = (id: unknown) => rows.find((row) => (row as { id?: unknown }).id === id);
  return {
    type: type as unknown as RowClass<Fields>,
    rows,
    find,
    get(id) {
      const row = find(id);
      if (!row) throw new Error(`${type.name} has no row with the id ${id}`);
      return row;
    },
  };
}

/**
 * Blocks by the name of the getter with which the client reads the table, or by the name of a section of data.txt, such
 * as `item_data`. Several features can add blocks to the same section, but not to the same getter.
 */
export type TableRows = { readonly [K in TableName | `${string}_data`]?: readonly Block[] };

/** Maximum number of sections in data.txt, because the number is stored as a signed byte. */
const MAX_SECTIONS = 127;

/** Creates data.txt, including the language table. */
export function writeTables(tables: readonly TableRows[], texts: Parameters<typeof writeLang>[0]): Uint8Array {
  const written = new Map([[LANGUAGE, writeLang(texts)]]);
  for (const [section, blocks] of bySection(tables)) written.set(section, writeSection(section, blocks));
  if (written.size > MAX_SECTIONS)
    throw new Error(`data.txt can contain ${MAX_SECTIONS} sections, not ${written.size}`);

  const file = new ByteArrayExtend_T();
  file.writeByte(written.size);
  for (const [section, bytes] of written) {
    file.writeUTF(section);
    file.writeInt(bytes.length);
    file.writeBytes(bytes);
  }
  return new Uint8Array(file.f_buffer);
}

/** Returns the blocks of each section, in the order in which the client reads them. */
function bySection(tables: readonly TableRows[]): Map<string, readonly Block[]> {
  /** Blocks that have not been added to a section yet. */
  const left = new Map<string, readonly Block[]>();
  for (const [name, blocks = []] of tables.flatMap((rows) => Object.entries(rows))) {
    const others = left.get(name);
    if (others && !name.endsWith('_data')) throw new Error(`Two features supply the rows of ${name}`);
    left.set(name, [...(others ?? []), ...blocks]);
  }
  const result = new Map<string, readonly Block[]>();
  for (const [section, names] of Object.entries(sections)) {
    const blocks: Block[] = [];
    /** The first table without rows. The client would read the rows of a later table as rows of this one. */
    let emptyTable: string | undefined;
    for (const name of Object.keys(names) as TableName[]) {
      const table = left.get(name);
      left.delete(name);
      if (table && emptyTable) {
        throw new Error(
          `${section}: ${name} has rows, but ${emptyTable}, which comes before it in this section, has none`,
        );
      }
      if (table) blocks.push(...table);
      else emptyTable ??= name;
    }
    if (blocks.length) result.set(section, blocks);
  }
  // The remaining blocks are listed under the name of their section instead of the name of a table.
  for (const [section, blocks] of left) result.set(section, blocks);
  return result;
}

function writeSection(section: string, blocks: readonly Block[]): ByteArrayExtend_T {
  const bytes = new ByteArrayExtend_T();
  if (!sectionsWithoutCount.has(section)) bytes.writeByte(blocks.length);
  for (const { type, rows } of blocks) {
    bytes.writeShort(rows.length);
    for (const [i, values] of rows.entries()) {
      for (const [field, value] of Object.entries(values)) {
        const fault = faultOf(type.fields[field], value) ?? unknownGoodIn(type.fields[field], value);
        if (fault)
          throw new Error(`${section}, ${type.name} row ${i + 1} (${Object.values(values)[0]}): ${field} ${fault}`);
      }
      // Do not use `new`, because the initial values of some columns require a running client.
      Object.create(type.prototype, Object.getOwnPropertyDescriptors(values)).f_write(bytes);
    }
  }
  return bytes;
}

/** Returns what is wrong with a value, as the end of an error message. Returns undefined if the value is valid. */
function faultOf(codec: Codec<unknown> | undefined, value: unknown): string | undefined {
  if (!codec) return 'is not a field of this row class';
  if ('fault' in codec) return typeof value === 'string' ? (codec as Column<unknown>).fault(value) : 'is not a text';
  return encodingError(codec, value);
}

/** Checks costs, rewards and other texts for unknown items and currencies. Returns the end of an error message. */
function unknownGoodIn(codec: Codec<unknown>, value: unknown): string | undefined {
  if (typeof value !== 'string') return;
  const isGains = [gains, gain].includes(codec as typeof gains & typeof gain);
  const entries = isGains ? value : [...value.matchAll(/\bitem,\d+,\d+/g)].join('|');
  const unknown = gainsOf(entries).find(({ good }) => !good);
  return unknown && `names "${unknown.text}", which is neither an item nor a currency of content/goods.ts`;
}
