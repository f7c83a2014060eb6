import { expect, it } from 'vitest';
import { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import type { Row } from '../../framework/layout';
import { GameManager } from '../GameManager';
import type { Table } from '../registry/tables';
import type { CVOManager } from './CVOManager';
import { DropCVO, DropDictCVO } from './DropDictCVO';
import { ExpCVO, ExpDicCVO } from './ExpDicCVO';
import { GameConst, GlobalCVO, GlobalDicCVO } from './GameConst';

/** Writes blocks of rows as bytes and lets the table read them. A table can have several blocks in the data file. */
function fill<T extends Table>(table: T, ...blocks: Row[][]): T {
  const b = new ByteArrayExtend_T();
  for (const block of blocks) {
    b.writeShort(block.length);
    for (const row of block) row.f_write(b);
  }
  b.position = 0;
  table.f_parse(b, blocks.length);
  expect(b.bytesAvailable).toBe(0);
  return table;
}

it('collects the rewards of a drop from all blocks of the table', () => {
  const row = (id: number, $_gain: string, $_rate: number) =>
    Object.assign(new DropCVO(), { id, $_gain: $_gain as unknown, $_rate }) as DropCVO;
  const drops = fill(
    new DropDictCVO(),
    [row(1, 'item,5,1', 10000), row(2, 'item,6,1', 100)],
    [row(1, 'item,5,3', 2500)],
  );
  expect(drops.f_getCvo(1)?.map((gain) => [gain.$_baseId, gain.num])).toEqual([
    [5, 1],
    [5, 3],
  ]);
  expect(drops.f_getMax(1)).toEqual([10000, 2500]);
  expect(drops.f_getMax(2)).toEqual([100]);
  expect(drops.f_getCvo(3)).toBeUndefined();
  expect(drops.f_getMax(3)).toBeUndefined();
});

it('finds the highest level and the largest experience in the table of levels', () => {
  const level = ($_level: number, exp: number) => new ExpCVO({ $_level, exp });
  const table = new ExpDicCVO();
  expect([table.f_maxLv, table.f_maxExp]).toEqual([0, 0]);
  fill(table, [level(9, 10), level(10, 2 ** 32 + 5), level(3, 7), level(9, 11)]);
  expect(table.f_maxLv).toBe(10);
  expect(table.f_maxExp).toBe(2 ** 32 + 5);
  expect(table.f_getInfo(9)?.exp).toBe(11);
  expect(table.f_getInfo(4)).toBeUndefined();
});

it('converts the global settings to their types', () => {
  const values = { 8: '1|2|3', 10: '2', 13: '￥', 16: '90|190', 20: '60|460', 25: '{1, 2}||{3}', 26: '0.6' };
  const rows = Object.entries(values).map(([id, $_value]) => new GlobalCVO({ id: +id, $_value }));
  const table = fill(new GlobalDicCVO(), rows);
  GameManager.cvo = { f_getGlobal: () => table } as unknown as CVOManager;
  expect(GameConst.f_ON_HOOK_FAST_COUNT.split('|')).toHaveLength(3);
  expect(GameConst.f_AUTO_SHADOW).toBe(false);
  expect(GameConst.f_CHONG_ZHI_TYPE).toBe('￥');
  expect(GameConst.f_skillModelAlpha).toBe(0.6);
  expect(GameConst.f_BATTLE_LEFT_CELL_X).toEqual([90, 190]);
  expect(GameConst.f_BATTLE_PET_POS).toMatchObject({ x: 60, y: 460 });
  expect(GameConst.f_checkPointBigCard).toEqual([[1, 2], [], [3]]);
});
