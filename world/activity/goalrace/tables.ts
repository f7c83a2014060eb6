import { QuanMingConst as Kind } from '../../../src/activity/goalrace/QuanMingConst';
import { QuanMingCond, QuanMingCVO, QuanMingRankAward, QuanMingRankCond } from '../../../src/activity/goalrace/tables';
import { type EventPeriod, periods } from '../../content/calendar';
import { block } from '../../tables/write';
import { awardsOf, condOf, extraPurchasesOf, goalsOf, kindOf, linkOf, minimumScore, raceKinds, textOf } from './kinds';
import { raceLink } from './links';
import type { Race } from './runRaces';

/** Maximum number of weeks of type A in a year. `content/calendar.ts` explains the types of weeks. */
const A_WEEKS = 18;
/** Kinds of races that take turns in the weeks of type A, beginning with the second of these weeks. */
const alternatingKinds = [[Kind.$_QUANMING_SHENWEN], [Kind.$_QUANMING_LONGYIN], [Kind.$_QUANMING]];
/**
 * Kinds of the races by type of week. The first week of a type uses the first entry, the second week the second entry,
 * and so on. In weeks of type B, there is a cross-server race instead.
 */
const kindsByWeek: Readonly<Record<string, readonly (readonly number[])[]>> = {
  first: [[Kind.$_QUANMING]],
  // The equipment race is in the second week of a server, when role levels and equipment levels rise fastest.
  A: [[Kind.$_QUANMING_ZHUANGBEI], ...Array.from({ length: A_WEEKS }, (_, i) => alternatingKinds[i % 3])],
  C: [
    [Kind.$_QUANMING_JINGLING, Kind.$_QUANMING_ZUOZHAN],
    [Kind.$_QUANMING_XIAOFEI, Kind.$_QUANMING_BOSS],
    [Kind.$_QUANMING_MAOXIAN, Kind.$_QUANMING_XUYUAN],
    [Kind.$_QUANMING_XUANSHANG, Kind.$_QUANMING_SHILIAN],
    [Kind.$_QUANMING_DAOSHI, Kind.$_QUANMING_ZUOZHAN],
  ],
};
interface ScheduledRace extends Race {
  period: EventPeriod;
}
/** The races of a year. */
export const races: readonly ScheduledRace[] = periods('race').flatMap((period, _, all) => {
  const earlier = all.filter(({ n, week }) => week === period.week && n < period.n).length;
  const kinds = kindsByWeek[period.week];
  return kinds[earlier % kinds.length].map((kind) => ({ id: 100 * period.n + kind, kind, n: period.n, period }));
});
/** In the client's table, the id of a goal is ten times the race id plus the 0-based number of the goal. */
const MAX_GOALS = 10;
export const taskId = ({ id }: Race, goal: number): number => id * MAX_GOALS + goal;
export const goalOf = (task: number): [race: number, goal: number] => [Math.floor(task / MAX_GOALS), task % MAX_GOALS];

export const tasks = block(
  QuanMingCVO,
  races.flatMap((race) =>
    goalsOf(race.kind).map(({ target, gains, effects }, i) => ({
      $_group: race.id,
      id: taskId(race, i),
      $_timeType: Kind.$_TIMETYPE_SERVER_ROUND,
      $_condId: race.kind,
      $_startTime: `${race.period.first}`,
      $_endTime: `${race.period.last}`,
      $_target: target,
      $_gain: gains,
      $_gainEff: effects,
      $_bannerImg: `race${race.kind}`,
      $_viewIndex: race.period.hub,
    })),
  ),
);
const conds = block(
  QuanMingCond,
  raceKinds.map(({ id: kind }) => ({ $_condId: kind, $_condDesc: textOf(kind), $_linkId: linkOf(kind) })),
);

/** Links to the tabs with the rankings, for the races in the race hub. */
const rankLinks: Readonly<Record<number, number>> = {
  [Kind.$_QUANMING]: 12_200,
  [Kind.$_QUANMING_ZHUANGBEI]: 12_201,
  [Kind.$_QUANMING_SHENWEN]: 12_202,
  [Kind.$_QUANMING_LONGYIN]: 12_203,
};
const rankConds = block(
  QuanMingRankCond,
  races.map(({ id, kind, period }) => ({
    $_group: id,
    $_type: kind,
    $_name: `${kindOf(kind).name}榜`,
    $_cond: condOf(kind),
    $_num: minimumScore(kind),
    $_count: extraPurchasesOf(kind),
    $_link: period.hub === Kind.$_viewIndex1 ? rankLinks[kind] : raceLink(kind),
  })),
);
const LAST_RANK = 100;
const awards = block(
  QuanMingRankAward,
  races.flatMap(({ id, kind }) =>
    awardsOf(kind).map(({ gains, effects }, i, { length }) => ({
      $_group: id,
      $_type: kind,
      $_rank0: i + 1,
      $_rank1: i + 1 < length ? i + 1 : LAST_RANK,
      $_gain: gains,
      $_gain_eff: effects,
    })),
  ),
);

export const tables = { f_getQuanMing: [tasks, conds, rankConds, awards] };
