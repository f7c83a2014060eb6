import { expect, it } from 'vitest';
import { GameConst } from '../../core/config/GameConst';
import { play } from '../../testing/play';
import { runningOnDays } from './onDays';

it('runningOnDays only returns rows that are scheduled by server days or dates', async () => {
  await play({ openDay: 3, date: new Date(2024, 4, 8, 12) });
  const times = [
    [GameConst.$_SERVER_TIME, '1', '3'],
    [GameConst.$_NORMAL_TIME, '2024-5-1', '2024-5-8'],
    [GameConst.$_LOOP, '1', '7'],
    [GameConst.$_WEEKLY, '', ''],
    [GameConst.$_MONTH, '', ''],
  ] as const;
  const rows = times.map(([$_timeType, $_begin, $_end]) => ({ id: $_timeType, $_timeType, $_begin, $_end }));
  expect(runningOnDays(rows).map(({ id }) => id)).toEqual([GameConst.$_SERVER_TIME, GameConst.$_NORMAL_TIME]);
});
