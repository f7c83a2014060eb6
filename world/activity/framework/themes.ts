import { GameConst } from '../../../src/core/config/GameConst';
import { DailyTitleCVO, DailyTitleRankCVO } from '../../../src/home/icons/tables';
import type { Thing } from '../../art/things';
import { type EventName, periods } from '../../content/calendar';
import { block } from '../../tables/write';

/** Numbers of the two theme hubs and of the hub for goal races, which has a theme as well. */
const [FIRST, SECOND, RACES] = [5, 8, 7];
/** All themes. Each one runs at the same time as the event that it names. */
const all: readonly { name: string; thing: Thing; hub: number; event: EventName }[] = [
  { name: '庆典', thing: ['jewel-crown', 'gold'], hub: FIRST, event: 'flip' },
  { name: '英雄节', thing: ['gladius', 'red'], hub: FIRST, event: 'heroTrial' },
  { name: '心愿节', thing: ['lotus-flower', 'pink'], hub: SECOND, event: 'wish' },
  { name: '新春', thing: ['firework-rocket', 'red'], hub: SECOND, event: 'holiday' },
  { name: '冲榜', thing: ['podium', 'blue'], hub: RACES, event: 'race' },
];
const iconOf = (event: EventName) => `theme_icon_${event}`;
export const themeOf = (event: string) => all.find((theme) => theme.event === event);

const rowsOf = (...hubs: number[]) =>
  all
    .filter(({ hub }) => hubs.includes(hub))
    .flatMap(({ hub, event }) =>
      periods(event)
        .filter((run) => run.hub === hub)
        .map(({ first, last }) => ({
          $_icon: iconOf(event),
          $_timeType: GameConst.$_SERVER_TIME,
          $_begin: `${first}`,
          $_end: `${last}`,
          $_index: hub === SECOND ? 0 : 1,
        })),
    )
    .map((row, i) => ({ id: i + 1, ...row }));

export const themes = block(DailyTitleCVO, rowsOf(FIRST, SECOND));
export const raceThemes = block(
  DailyTitleRankCVO,
  rowsOf(RACES).map(({ $_index, ...row }) => row),
);
