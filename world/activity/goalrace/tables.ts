import { QuanMingConst as Theme } from '../../../src/activity/goalrace/QuanMingConst';
import { QuanMingCond, QuanMingCVO, QuanMingRankAward, QuanMingRankCond } from '../../../src/activity/goalrace/tables';
import { type EventPeriod, periods } from '../../content/calendar';
import { block } from '../../tables/write';
import type { Contest } from './contests';
import { awardsOf, condOf, extraPurchasesOf, goalsOf, kindOf, kinds, linkOf, minimumScore, textOf } from './themes';

/** Maximum number of weeks per year with the same kind of race. */
const MAX_WEEKS = 18;
const runesStampsHeroes = [[Theme.$_QUANMING_SHENWEN], [Theme.$_QUANMING_LONGYIN], [Theme.$_QUANMING]];
/** Themes of the races by kind of week (see `content/calendar.ts`). Each week of a kind uses the next entry. */
const turns: Readonly<Record<string, readonly (readonly number[])[]>> = {
  first: [[Theme.$_QUANMING]],
  // The first entry is used in the second week of a server, when role levels and equipment levels rise fastest.
  A: [[Theme.$_QUANMING_ZHUANGBEI], ...Array.from({ length: MAX_WEEKS }, (_, i) => runesStampsHeroes[i % 3])],
  C: [
    [Theme.$_QUANMING_JINGLING, Theme.$_QUANMING_ZUOZHAN],
    [Theme.$_QUANMING_XIAOFEI, Theme.$_QUANMING_BOSS],
    [Theme.$_QUANMING_MAOXIAN, Theme.$_QUANMING_XUYUAN],
    [Theme.$_QUANMING_XUANSHANG, Theme.$_QUANMING_SHILIAN],
    [Theme.$_QUANMING_DAOSHI, Theme.$_QUANMING_ZUOZHAN],
  ],
};
interface Race extends Contest {
  run: EventPeriod;
}
/** The races of a year. */
export const races: readonly Race[] = periods('race').flatMap((run, _, all) => {
  const turn = all.filter(({ n, week }) => week === run.week && n < run.n).length;
  const themes = turns[run.week];
  return themes[turn % themes.length].map((theme) => ({ id: 100 * run.n + theme, theme, n: run.n, run }));
});
/** A task id combines the race id and the 0-based number of the goal. */
const GOALS = 10;
export const taskId = ({ id }: Contest, goal: number): number => id * GOALS + goal;
export const goalOf = (task: number): [race: number, goal: number] => [Math.floor(task / GOALS), task % GOALS];

export const tasks = block(
  QuanMingCVO,
  races.flatMap((race) =>
    goalsOf(race.theme).map(({ target, gains, effects }, i) => ({
      $_group: race.id,
      id: taskId(race, i),
      $_timeType: Theme.$_TIMETYPE_SERVER_ROUND,
      $_condId: race.theme,
      $_startTime: `${race.run.first}`,
      $_endTime: `${race.run.last}`,
      $_target: target,
      $_gain: gains,
      $_gainEff: effects,
      $_bannerImg: `race${race.theme}`,
      $_viewIndex: race.run.hub,
    })),
  ),
);
const conds = block(
  QuanMingCond,
  kinds.map(({ theme }) => ({ $_condId: theme, $_condDesc: textOf(theme), $_linkId: linkOf(theme) })),
);

/** Links to the rankings of some themes. They are tabs next to the races. */
const rankLinks: Readonly<Record<number, number>> = {
  [Theme.$_QUANMING]: 12_200,
  [Theme.$_QUANMING_ZHUANGBEI]: 12_201,
  [Theme.$_QUANMING_SHENWEN]: 12_202,
  [Theme.$_QUANMING_LONGYIN]: 12_203,
};
const rankConds = block(
  QuanMingRankCond,
  races.map(({ id, theme, run }) => ({
    $_group: id,
    $_type: theme,
    $_name: `${kindOf(theme).name}榜`,
    $_cond: condOf(theme),
    $_num: minimumScore(theme),
    $_count: extraPurchasesOf(theme),
    $_link: run.hub === Theme.$_viewIndex1 ? rankLinks[theme] : 0,
  })),
);
const LAST = 100;
const awards = block(
  QuanMingRankAward,
  races.flatMap(({ id, theme }) =>
    awardsOf(theme).map(({ gains, effects }, i, { length }) => ({
      $_group: id,
      $_type: theme,
      $_rank0: i + 1,
      $_rank1: i + 1 < length ? i + 1 : LAST,
      $_gain: gains,
      $_gain_eff: effects,
    })),
  ),
);

export const tables = { f_getQuanMing: [tasks, conds, rankConds, awards] };
