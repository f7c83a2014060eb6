/*
 * Checks the tables of the sample world from both sides. The first test writes data.txt and lets
 * the client's own classes read it, so a difference between writer and reader shows up as unread
 * bytes or a reported fault. The next ones pass small invalid tables to `writeTables` and expect
 * an error that names the place. The last one draws every character of the texts to find gaps in
 * the font.
 */
import { expect, it, vi } from 'vitest';
import { CVOManager } from '../../src/core/config/CVOManager';
import { CVOModel_T } from '../../src/core/config/CVOModel_T';
import { DropCVO } from '../../src/core/config/DropDictCVO';
import { GlobalCVO } from '../../src/core/config/GameConst';
import { OpenCVO } from '../../src/core/config/OpenCVO';
import { GameManager } from '../../src/core/GameManager';
import { sections, type TableName, tables } from '../../src/core/registry/tables';
import { faults } from '../../src/engine';
import { setUpBasics } from '../../src/framework/fixture';
import { featureTexts, LangManager_T } from '../../src/framework/LangManager_T';
import { Manager_T } from '../../src/framework/Manager_T';
import { Model_T } from '../../src/framework/Model_T';
import '../../src/game';
import { newCanvas } from '../art/canvas';
import { cards } from '../content/cast';
import { allGoods } from '../content/goods';
import { features } from '../game';
import { dataFile, texts } from '.';
import { block, type TableRows, writeTables } from './write';

// Vitest moves this call above the imports, so the client modules already get the empty
// replacement when they load.
vi.mock('../../src/core/ui/FloatMsg', () => ({ FloatMsg: {} }));

it('the client can read every table of the sample world completely', () => {
  setUpBasics();
  // Records faults instead of reporting them, so that the end of the test can check that there
  // were none.
  faults.report = vi.fn();
  Manager_T.$_lang = new LangManager_T();
  Model_T.$_cvo = new CVOModel_T();
  GameManager.cvo = new CVOManager();
  /** Number of bytes that the client has not read, by section. */
  const unreadBytes: Record<string, number | undefined> = {};
  const { $_cvo } = Model_T;
  // Must be bound before the spy replaces the method. Otherwise the replacement would call itself
  // endlessly.
  const clear = $_cvo.f_clearCVOData.bind($_cvo);
  vi.spyOn($_cvo, 'f_clearCVOData').mockImplementation((section) => {
    // Has to be read before the section is cleared.
    unreadBytes[section] = $_cvo.f_getCVOData(section)?.bytesAvailable;
    clear(section);
  });
  GameManager.cvo.f_loadDataComplete(dataFile());
  for (const names of Object.values(sections)) {
    // Reading one table reads its whole section.
    const [first] = Object.keys(names) as TableName[];
    if (tables.has(first)) GameManager.cvo.f_getTable(first);
  }
  // A section that had no data when it was cleared counts as undefined, which also fails here.
  expect(Object.entries(unreadBytes).filter(([, bytes]) => bytes !== 0)).toEqual([]);
  // Without this line, the check above would pass even if no section had been read.
  expect(Object.keys(unreadBytes)).toContain('share_gift_data');
  expect(faults.report).not.toHaveBeenCalled();
  expect(Manager_T.$_lang.f_getContent('conditionIV1000', 5)).toContain('5');
  expect(GameManager.cvo.f_getOpen().f_getCVO(63)?.$_conds).toHaveLength(2);
});

it.each([
  [{ $_serverDay: 300 }, '$_serverDay cannot hold 300'],
  [{ $_serverDay: '3' }, '$_serverDay cannot hold "3"'],
  [{ $_sysNam: 'x' }, '$_sysNam is not a field of this row class'],
  [{ $_conds: 'lvl,3' }, '$_conds holds the unknown condition "lvl,3"'],
  [{ $_conds: 'lev' }, '$_conds lacks a number in "lev"'],
  [{ $_conds: 3 }, '$_conds is not a text'],
  [{ $_desc: 'x'.repeat(65536) }, '$_desc cannot hold its value'],
])('writing the tables throws an error for an invalid row: %o', (values, fault) => {
  // The first row is valid, so the error must count to row 2. The number in brackets is the first
  // value of the row, here the id 20.
  const world = { f_getOpen: [block(OpenCVO, [{ id: 1 }, { id: 20, ...values } as object])] };
  expect(() => writeTables([world], {})).toThrow(`open_data, OpenCVO row 2 (20): ${fault}`);
});

it.each([
  ['$_gain names "item,1001,1"', block(DropCVO, [{ $_gain: 'item,1001,1' }])],
  ['$_gain names "gld,5"', block(DropCVO, [{ $_gain: 'gld,5' }])],
  ['$_value names "item,40000999,2"', block(GlobalCVO, [{ $_value: 'coin,5|item,40000999,2' }])],
])('writing the tables throws an error for unknown items and currencies: %s', (fault, rows) => {
  expect(() => writeTables([{ drop_data: [rows] }], {})).toThrow(fault);
});

it('two features can add rows to the same section, such as item_data', () => {
  // A name that ends in `_data` is a section, for which blocks accumulate. The name of a getter
  // may occur only once.
  const rows = { item_data: [block(GlobalCVO, [{ id: 1, $_value: 'x' }])] };
  expect(writeTables([rows, rows], {}).length).toBeGreaterThan(writeTables([rows], {}).length);
});

it('writing the tables throws an error if a table has rows but a table before it in its section has none', () => {
  // `f_getShareGiftNor` comes earlier in the section and has no rows here, so the client would
  // take these rows for its own.
  const params: TableRows = { f_shareParams: [block(GlobalCVO, [{ id: 1 }])] };
  expect(() => writeTables([params], {})).toThrow(
    'share_gift_data: f_shareParams has rows, but f_getShareGiftNor, which',
  );
});

it('writing the tables throws an error if two features add rows to the same table', () => {
  const params: TableRows = { f_shareParams: [block(GlobalCVO, [{ id: 1 }])] };
  // Duplicates are found before the order within a section is checked. That is why these rows,
  // which fail alone in the test above, cause a different error here.
  expect(() => writeTables([params, params], {})).toThrow('Two features supply the rows of f_shareParams');
});

it('the font contains every character that players read', () => {
  const pen = newCanvas(24, 24).getContext('2d');
  pen.font = '20px World';
  /** Returns the pixels of a character. */
  const pixelsOf = (character: string) => {
    // Removes the previous character, whose pixels would otherwise mix with this one and hide a
    // box.
    pen.clearRect(0, 0, 24, 24);
    pen.fillText(character, 2, 20);
    return Buffer.from(pen.getImageData(0, 0, 24, 24).data).toString('base64');
  };
  // The font draws a box for characters that it does not contain.
  const box = pixelsOf('\u{10fffe}');
  const textsOfClient = [...featureTexts.values()];
  const tableRows = features.map(({ tables }) => tables);
  // A set splits a string by code points, so characters outside the basic plane stay whole.
  const characters = new Set(JSON.stringify([tableRows, texts, textsOfClient, allGoods(), cards]));
  expect([...characters].filter((character) => pixelsOf(character) === box)).toEqual([]);
});
