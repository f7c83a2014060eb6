/*
 * Checks that a small section does not keep the memory of a mostly released file in use. The test
 * overwrites the file before and after the release and looks at whether the section changes.
 */
import { expect, it } from 'vitest';
import { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { setUpBasics } from '../../framework/fixture';
import { CVOModel_T } from './CVOModel_T';

it('copies the remaining sections when half of the file is no longer needed, so that its memory can be freed', () => {
  setUpBasics();
  const b = new ByteArrayExtend_T();
  b.writeByte(2);
  for (const [name, size] of [['small', 3] as const, ['large', 50] as const]) {
    b.writeUTF(name);
    b.writeInt(size);
    for (let i = 0; i < size; i++) b.writeByte(i);
  }
  const file = new Uint8Array(b.f_buffer);
  const model = new CVOModel_T();
  model.f_parse(file);
  const small = model.f_getCVOData('small');
  // Changing the file shows which sections still share its memory.
  file.fill(7);
  // The section held 0, 1 and 2, so a 7 can only come from the shared file.
  expect(small?.readByte()).toBe(7);
  model.f_clearCVOData('large');
  file.fill(9);
  // The copy keeps the read position: one of 3 bytes was read before, the next is still 7 and not
  // 9, and one remains.
  expect([small?.position, small?.readByte(), small?.bytesAvailable]).toEqual([1, 7, 1]);
});
