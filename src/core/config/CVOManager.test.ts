/*
 * Checks how the sections of data.txt reach the tables, using tiny files in which the byte values
 * show which table read what. `dataFile` builds such a file, and the registered fake tables log
 * what they read in `reads`. A test either fills `Model_T.$_cvo` directly and then calls a getter
 * of `store`, or runs the whole start-up with `f_loadDataComplete`. Tables must be registered
 * before their getter is used. Faults do not throw, but arrive at the mock `report`.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { faults } from '../../engine';
import { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { setUpBasics } from '../../framework/fixture';
import { LangManager_T, writeLang } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { Model_T } from '../../framework/Model_T';
import { DateUtil_T } from '../../framework/util/DateUtil_T';
import { sections, type Table, tables } from '../registry/tables';
import { CVOManager } from './CVOManager';
import { CVOModel_T } from './CVOModel_T';

let store: CVOManager;
/** Log of the bytes that the tables have read. "const1" means that the table "const" has read the byte 1. */
let reads: string[];
/**
 * One mock serves the whole run, so its calls must be cleared before each test.
 */
const report = vi.fn();

beforeEach(() => {
  setUpBasics();
  Manager_T.$_lang = new LangManager_T();
  Model_T.$_cvo = new CVOModel_T();
  store = new CVOManager();
  reads = [];
  report.mockClear();
  faults.report = report;
});

/** Creates a data file from the bytes of each section. */
function dataFile(content: Record<string, number[]>): Uint8Array {
  // Writes the layout that `CVOModel_T` reads: number of sections, then name, length and bytes of
  // each. The key order of `content` becomes the order of the file.
  const b = new ByteArrayExtend_T();
  b.writeByte(Object.keys(content).length);
  for (const [name, bytes] of Object.entries(content)) {
    b.writeUTF(name);
    b.writeInt(bytes.length);
    for (const byte of bytes) b.writeByte(byte);
  }
  return new Uint8Array(b.f_buffer);
}
/** Creates a table that reads one byte and adds an entry to `reads`. */
function recordingTable(name: string): never {
  const table: Table = { f_parse: (b) => void reads.push(name + b.readByte()) };
  return table as never;
}
/**
 * Keeps only the first argument of each report, the place. The error text is left out of the
 * comparison.
 */
const faultyPlaces = () => report.mock.calls.map(([where]) => where);

it('splits the data file into sections', () => {
  const cvo = new CVOModel_T();
  // With a count of 0 no name is stored, and `f_isLoaded` depends on the names alone.
  cvo.f_parse(dataFile({}));
  expect(cvo.f_isLoaded).toBe(false);

  cvo.f_parse(dataFile({ a_data: [1, 2], empty_data: [], B_data: [3] }));
  expect(cvo.f_cvoNameList).toEqual(['a_data', 'empty_data', 'B_data']);
  // The client looks for a section with the given name, then for one with this name in lower case.
  expect(cvo.f_getCVOData('A_data')?.readShort()).toBe(258);
  // A section without bytes still exists, unlike a missing one, which gives undefined.
  expect(cvo.f_getCVOData('empty_data')?.length).toBe(0);
  // Only the requested name is converted to lower case, so "b_data" cannot find "B_data".
  expect(cvo.f_getCVOData('b_data')).toBeUndefined();

  cvo.f_parse(dataFile({ a_data: [4] }));
  cvo.f_clearCVOData('B_data');
  expect([cvo.f_getCVOData('a_data')?.readByte(), cvo.f_getCVOData('B_data')]).toEqual([4, undefined]);
  // Parsing again replaces the bytes of "a_data" but appends its name a second time, and releasing
  // "B_data" leaves its name in the list.
  expect(cvo.f_cvoNameList).toEqual(['a_data', 'empty_data', 'B_data', 'a_data']);
  expect(report).not.toHaveBeenCalled();
});

it('keeps the sections before a truncated one', () => {
  const whole = dataFile({ a_data: [1], b_data: [1, 2, 3] });
  // Without the last byte, "b_data" announces 3 bytes but has only 2. Its name has been read by
  // then, so the report can mention it.
  Model_T.$_cvo.f_parse(whole.subarray(0, whole.length - 1));
  expect(Model_T.$_cvo.f_cvoNameList).toEqual(['a_data']);
  expect(faultyPlaces()).toEqual(['data.txt at section b_data']);
});

it('reads all tables of a section when one of them is used for the first time', () => {
  tables.register('f_getCrossPvpConst', () => recordingTable('const'));
  tables.register('f_getCrossPvpCountAward', () => recordingTable('count'));
  tables.register('f_getCrossPvpRankAward', () => recordingTable('rank'));
  // The first byte, 3, is the number of blocks, which the manager reads itself. The tables get 1,
  // 2 and 3 in the order in which `sections` lists them, although the last one is requested.
  Model_T.$_cvo.f_parse(dataFile({ kuafu1v1_data: [3, 1, 2, 3] }));
  const table = store.f_getCrossPvpRankAward();
  expect(reads).toEqual(['const1', 'count2', 'rank3']);
  expect(Model_T.$_cvo.f_getCVOData('kuafu1v1_data')).toBeUndefined();

  // The loader only gets the first table of the section, which is stored already, so the released
  // bytes are not needed again.
  store.f_loadCrossPvp();
  expect(store.f_getCrossPvpRankAward()).toBe(table);
  expect(reads).toHaveLength(3);
});

it('returns tables without rows if their section is missing or truncated', () => {
  tables.register('f_getEqm', () => recordingTable('eqm'));
  tables.register('f_getEqmCompose', () => recordingTable('compose'));
  tables.register('f_getBuff', () => recordingTable('buff'));
  // 4 is the number of blocks and 1 goes to the first table, so the second one finds no byte left.
  Model_T.$_cvo.f_parse(dataFile({ eqm_data: [4, 1] }));
  expect([store.f_getEqm(), store.f_getEqmCompose(), store.f_getBuff(), store.f_getBuff()]).not.toContain(undefined);
  expect(reads).toEqual(['eqm1']);
  // Each section is reported once. The second call of `f_getBuff` finds the stored table and does
  // not read again.
  expect(faultyPlaces()).toEqual(['data.txt, eqm_data', 'data.txt, buff_data']);
});

it('reads the sections of items, monsters and daily tasks, which have a special layout', () => {
  const recorder = (name: string) => (b: ByteArrayExtend_T) => reads.push(name + b.readByte());
  const items = { f_parseGift: recorder('gift'), f_parseUtil: recorder('util'), f_parseItem: recorder('item') };
  tables.register('f_getItem', () => items as never);
  tables.register(
    'f_getCardConfigDicCVO',
    () => ({ f_parse: recorder('card'), f_parse2: recorder('monster') }) as never,
  );
  // `f_parse` reads the start of the section and `f_parseLast` its end, after the other tables.
  tables.register('f_getDailyTask', () => ({ f_parse: recorder('daily'), f_parseLast: recorder('last') }) as never);
  for (const name of ['f_getBraveCVO', 'f_getKnightAct', 'f_getKnightActTask'] as const) {
    tables.register(name, () => recordingTable('other'));
  }
  tables.register('f_getSevenEvent', () => recordingTable('event'));
  const content = {
    monster1_data: [1, 1],
    item_b_data: [1, 2],
    item_util_data: [1, 3],
    item_gift_data: [1, 4],
    hero_data: [1, 5],
    item_a_data: [1, 6],
    vivo_monster_x_data: [1, 7],
    daily_task_data: [1, 1, 2, 3, 4, 5],
    mubiao_data: [1, 8],
  };
  store.f_loadDataComplete(dataFile(content));
  // Gifts and utilities are read by name and released, so the search for "item" finds only the
  // other two, in file order: "item_b_data" before "item_a_data". The monsters follow the heroes
  // because they share a table.
  expect(reads).toEqual(['gift4', 'util3', 'item2', 'item6', 'card5', 'monster1', 'monster7']);
  reads = [];
  store.f_getDailyTask();
  store.f_getSevenEvent();
  expect(reads).toEqual(['daily1', 'other2', 'other3', 'other4', 'last5', 'event8']);
});

it('continues the start-up if the table of portraits has an error', () => {
  const f_checkData = () => {
    throw new Error('id 5 twice');
  };
  // `f_parse` does nothing here, so that only the check fails.
  tables.register('f_getIcon', () => ({ f_parse: vi.fn(), f_checkData }) as never);
  store.f_loadDataComplete(dataFile({ icon_data: [0] }));
  // `String` joins place and error with a comma. The file has no language section, which is
  // reported too, so the test looks for one entry instead of comparing the whole list.
  expect(report.mock.calls.map(String)).toContain('data.txt, icon_data,Error: id 5 twice');
});

it('takes the names of the time units from the language table', () => {
  const words = { 122: '年', 123: '月', 124: '日', 125: '天', 126: '时', 127: '分', 128: '秒' };
  store.f_loadDataComplete(dataFile({ language_data: [...new Uint8Array(writeLang({ commonIV: words }).f_buffer)] }));
  // `f_initialize` assigns these fields, so they must be read after loading.
  const { $_LANG_YEAR, $_LANG_MONTH, $_LANG_DAY, $_LANG_TIAN, $_LANG_HOUR, $_LANG_MINUTE, $_LANG_SECOND } = DateUtil_T;
  // `Object.values` returns integer keys in ascending order, 122 to 128, which matches the order
  // from year to second.
  expect([$_LANG_YEAR, $_LANG_MONTH, $_LANG_DAY, $_LANG_TIAN, $_LANG_HOUR, $_LANG_MINUTE, $_LANG_SECOND]).toEqual(
    Object.values(words),
  );
});

// A count of 128 would be read as -128, and the loop in `CVOModel_T.f_parse`, which runs while the
// count is above 0, would read no section.
it('has at most 127 sections, because the data file stores their number in a signed byte', () => {
  // Besides `sections`, the data file contains `language_data`, `item_data`, `item_util_data` and `monster_data`.
  expect(Object.keys(sections).length + 4).toBeLessThanOrEqual(127);
});

it('only sections of items and monsters have "item" or "monster" in their names', () => {
  // The client finds the sections of items and monsters by these words.
  const similar = Object.keys(sections).filter((name) => /(item|monster).*_data/.test(name));
  // `readItems` reads this section by name before it searches for "item". Any other match would be
  // passed to the parser of items or monsters.
  expect(similar).toEqual(['item_gift_data']);
});
