/*
 * Checks how the effect table is read from bytes and what a lookup returns. The first test writes
 * two lists of rows by hand, rewinds the buffer and parses it. The second looks up an id in an
 * empty table.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { ByteArrayExtend_T } from '../ByteArrayExtend_T';
import { setUpBasics } from '../fixture';
import { LogType_T } from '../LogType_T';
import { Manager_T } from '../Manager_T';
import { AnimationDicCVO } from './AnimationDicCVO';

beforeEach(setUpBasics);

test('if two rows of the effect table have the same id, the later one counts', () => {
  const b = new ByteArrayExtend_T();
  // The order and width of these writes must match the fields of `AnimationCVO`, because the bytes
  // carry no field names. The scale is stored in percent, so 150 is read as 1.5.
  const put = (id: string, keys: string) => {
    b.f_writeUTF(id);
    b.f_writeUTF(keys);
    b.writeShort(12);
    b.writeByte(-1);
    b.writeByte(2);
    b.writeShort(150);
    b.writeBoolean(true);
    b.writeByte(3);
  };
  b.writeShort(2);
  put('glow', '1,2');
  put('burst', '1');
  b.writeShort(1);
  put('glow', '{1, 4, 9}');
  b.position = 0;
  const table = new AnimationDicCVO();
  table.f_parse(b, 2);
  const glow = table.f_getCVO('glow');
  expect(glow).toMatchObject({
    $_id: 'glow',
    $_totalFrame: 12,
    $_wrapMode: -1,
    $_type: 2,
    $_scale: 1.5,
    $_isInFeet: true,
    $_stayMemory: 3,
    $_offsetX: 0,
  });
  expect(glow.$_frames).toEqual([1, 4, 9]);
  expect(glow.f_frames2).toEqual([9, 4, 1]);
  expect(glow.f_lastFrame).toBe(9);
  expect(table.f_getCVO('glow')).toEqual(glow);
  // Nothing is left over, so both lists were read completely, including the row that was
  // overwritten.
  expect(b.bytesAvailable).toBe(0);
});

test('an unknown effect is logged each time and has no frames', () => {
  const trace = vi.spyOn(Manager_T.$_log, 'f_trace').mockReturnValue();
  const table = new AnimationDicCVO();
  const row = table.f_getCVO('x');
  expect(row).toMatchObject({ $_id: 'x', $_frames: [], $_totalFrame: 0, $_wrapMode: 1, $_scale: 1, $_stayMemory: 0 });
  // The substitute row is not stored in the table. The second lookup therefore logs again and
  // creates another object.
  expect([row.f_lastFrame, table.f_getCVO('x') === row]).toEqual([undefined, false]);
  expect(trace.mock.calls).toEqual(Array(2).fill([LogType_T.$_ERROR, '重要报错：特效表没有[x]的对应数据！']));
});
