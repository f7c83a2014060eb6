import { expect, it } from 'vitest';
import { running, windowOf } from '../../activity/framework/running';
import { serverClock } from '../../core/net/serverTime';
import { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { play } from '../../testing/play';
import {
  DailyActivityCVO,
  DailyActivityDicCVO,
  DailyActivityTimeCVO,
  DailyTitleCVO,
  DailyTitleRankCVO,
} from './tables';

const at = (hour: number, minute: number, second = 0) => new Date(2024, 4, 8, hour, minute, second);

it('an activity at 20:00 with a duration of 30 minutes is open until 20:30', () => {
  const window = new DailyActivityTimeCVO({ $_hour: 20, $_openMin: 30 });
  const moments = [at(19, 59, 59), at(20, 0), at(20, 29, 59), at(20, 30)];
  expect(moments.map((moment) => window.f_getOpenStatus(1, moment))).toEqual([2, 1, 1, 3]);
  // The countdown ends two seconds late, so that the server has really opened the activity by then.
  expect([at(19, 59, 50), at(21, 0)].map((moment) => window.f_getCountdown(moment))).toEqual([12, 2]);
  // At 00:10, yesterday's opening time is over.
  expect(window.f_getOpenStatus(1, at(0, 10), new Date(2024, 4, 7))).toBe(3);
  const noon = new DailyActivityTimeCVO({ $_hour: 12, $_openMin: 30 });
  const next = [at(8, 0), at(13, 0), at(20, 0)].map((now) =>
    DailyActivityTimeCVO.f_nextStartCvo([noon, window], 1, now),
  );
  expect(next).toEqual([noon, window, undefined]);
});

it('icons, opening times and themes can be read from the table of activities', async () => {
  await play({ login: false });
  const b = new ByteArrayExtend_T();
  const write = (...rows: { f_write(b: ByteArrayExtend_T): void }[]) => {
    b.writeShort(rows.length);
    for (const row of rows) row.f_write(b);
  };
  const icon = { $_showType: 2, $_showPos: 5, $_showGains: '0' as never };
  write(new DailyActivityCVO({ ...icon, id: 3, $_actType: 3 }), new DailyActivityCVO({ ...icon, id: 4 }));
  const window = { id: 3, $_hour: 20, $_dateArr: '' as never, $_dayArr: '[1,7]' as never, $_openEqArr: '[]' as never };
  write(new DailyActivityTimeCVO({ ...window, $_enabled: 1 }), new DailyActivityTimeCVO({ ...window, $_enabled: 0 }));
  const theme = { $_timeType: 2, $_begin: '2020-1-5', $_end: '2020-1-9' };
  write(new DailyTitleCVO({ id: 2, $_timeType: 3, $_begin: '4', $_end: '7' }), new DailyTitleCVO({ ...theme, id: 1 }));
  write(new DailyTitleRankCVO({ id: 1, $_timeType: 1, $_begin: '2', $_end: '5', $_open_day: '2020-1-1' }));
  b.position = 0;
  const table = new DailyActivityDicCVO();
  table.f_parse(b);

  expect(table.f_getTypeIds(2)).toEqual([3, 4]);
  expect(table.f_getShowPosIds(5)).toEqual([3, 4]);
  expect(table.f_getActTypeIds(3)).toEqual([3]);
  expect(table.f_getTypeIds(9)).toEqual([]);
  expect(table.f_getTimeCvos(9)).toEqual([]);
  expect(table.f_getCvo(9)).toBeUndefined();
  expect(table.f_getTimeCvos(3).map(({ $_dayArr, $_dateArr }) => [$_dayArr, $_dateArr])).toEqual([[[1, 7], []]]);
  const [dates, rounds] = table.f_getTitleActivityAllInfo().f_values;
  const midnight = (day: number) => new Date(2020, 0, day).getTime() / 1000;
  expect(windowOf(dates)).toEqual([Math.max(midnight(5), serverClock().f_svrOpenTime), midnight(10)]);
  // The table has no column `$_round`, so a row that is scheduled by rounds never runs.
  expect(rounds.$_begin).toBe('4');
  expect(rounds.$_end).toBe('7');
  expect(running([rounds])).toEqual([]);
  expect(table.f_getTitleRankActivityInfo(1)).toMatchObject({ $_begin: '2', $_end: '5', $_open_day: '2020-1-1' });
});
