import { expect, test } from 'vitest';
import { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { text } from '../../framework/layout';
import { waves } from './columns';

test('lists of enemies may be in braces and contain spaces, and waves without enemies are skipped', () => {
  const bytes = new ByteArrayExtend_T();
  for (const wave of ['{501001| 502001|}', '{0}', '601002']) text.write(bytes, wave);
  bytes.position = 0;
  expect(waves.read(bytes)).toEqual([[501001, 502001], [601002]]);
});
