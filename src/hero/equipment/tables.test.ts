import { expect, it } from 'vitest';
import { play } from '../../testing/play';
import { EqmBwJlLossRowCVO, EqmLossCVO } from './tables';

it("EqmLossCVO returns each level's cost and required role level, and the highest level for a quality", async () => {
  await play({ login: false });
  const row = ($_level: number, $_roleLev: number, $_cost2: string, $_cost3: string, $_extra = '', $_selfCnt = 0) =>
    new EqmBwJlLossRowCVO({ $_level, $_roleLev, $_cost2, $_cost3, $_extra, $_selfCnt, $_attrRate: 100 * $_level });
  const table = new EqmLossCVO([
    row(1, 5, 'coin,10', 'coin,20'),
    row(2, 5, '0', 'coin,30', 'coin,7'),
    row(3, 12, '', '0', 'coin,7', 2),
    row(4, 12, 'coin,50', '0'),
  ]);
  expect([2, 3, 4, 8].map((quality) => table.f_getMaxLev(quality))).toEqual([2, 3, 1, 1]);
  const price = (quality: number, level: number) => table.f_getLoss(quality, level)?.join('|');
  expect([price(2, 2), price(3, 2), price(2, 3), price(3, 3), price(3, 9)]).toEqual([
    'coin,7',
    'coin,30|coin,7',
    undefined,
    'coin,7',
    undefined,
  ]);
  expect([4, 5, 11, 12, 90].map((level) => table.f_getLevLimit(level))).toEqual([1, 2, 2, 4, 4]);
  expect([2, 3, 9].map((level) => table.f_getRoleLev(level))).toEqual([5, 12, 1000]);
  expect([2, 3].map((level) => `${table.f_getSelfCnt(level, 77)}`)).toEqual(['undefined', 'item,77,2']);
});
