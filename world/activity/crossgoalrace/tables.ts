import {
  QuanMingCrossCVO,
  QuanMingCrossEnumCVO,
  QuanMingCrossRankCVO,
  QuanMingCrossResCVO,
  QuanMingCrossRnakEnumCVO,
  QuanMingCrossTaskCVO,
} from '../../../src/activity/crossgoalrace/tables';
import { QuanMingConst as Kind } from '../../../src/activity/goalrace/QuanMingConst';
import { periods } from '../../content/calendar';
import { block } from '../../tables/write';
import {
  awardsOf,
  condOf,
  extraPurchasesOf,
  goalsOf,
  linkOf,
  minimumScore,
  raceKinds,
  textOf,
} from '../goalrace/kinds';
import type { Race } from '../goalrace/runRaces';

/** Kinds of the three races that are held at the same time. Each period of the event uses the next entry. */
const kindsByPeriod = [
  [Kind.$_QUANMING_CROSS_ZHAOMU, Kind.$_QUANMING_CROSS_ZUOZHAN, Kind.$_QUANMING_CROSS_CHONGZHI],
  [Kind.$_QUANMING_CROSS_ZHUANGBEI, Kind.$_QUANMING_CROSS_XUANSHANG, Kind.$_QUANMING_CROSS_XIAOFEI],
  [Kind.$_QUANMING_CROSS_VIVO, Kind.$_QUANMING_CROSS_MAOXIAN, Kind.$_QUANMING_CROSS_BAOZANG],
  [Kind.$_QUANMING_CROSS_XUYUAN, Kind.$_QUANMING_CROSS_DAOSHI, Kind.$_QUANMING_CROSS_XINYUAN],
  [Kind.$_QUANMING_CROSS_SHILIAN, Kind.$_QUANMING_CROSS_SHENWEN, Kind.$_QUANMING_CROSS_CHONGZHI],
  [Kind.$_QUANMING_CROSS_LONGYIN, Kind.$_QUANMING_CROSS_JINGLING, Kind.$_QUANMING_CROSS_XIAOFEI],
];
export const races: readonly Race[] = periods('crossRace').flatMap(({ n }, i) =>
  kindsByPeriod[i % kindsByPeriod.length].map((kind) => ({ id: 100 * n + kind, kind, n })),
);

// Races of the same kind have the same goals, rankings and pictures, so the kind is the id of these rows.
export const tables = {
  f_getQuanMingCross: [
    block(
      QuanMingCrossCVO,
      races.map(({ id, kind }) => ({
        $_actid: id,
        $_groupid: kind,
        $_condtype: kind,
        $_rankgroupid: kind,
        $_actresid: kind,
      })),
    ),
    block(
      QuanMingCrossTaskCVO,
      raceKinds.flatMap(({ id: kind }) =>
        goalsOf(kind).map(({ target, gains, effects }, i) => ({
          $_groupid: kind,
          $_taskid: i,
          $_target: target,
          $_gain: gains,
          $_gain_eff: effects,
        })),
      ),
    ),
    block(
      QuanMingCrossEnumCVO,
      raceKinds.map(({ id: kind }) => ({ id: kind, $_des: textOf(kind), $_linkid: linkOf(kind) })),
    ),
    block(
      QuanMingCrossRnakEnumCVO,
      raceKinds.map(({ id: kind }) => ({
        id: kind,
        $_cond: condOf(kind),
        $_num: minimumScore(kind),
        $_count: extraPurchasesOf(kind),
      })),
    ),
    block(
      QuanMingCrossRankCVO,
      raceKinds.flatMap(({ id: kind }) =>
        awardsOf(kind).map(({ gains, effects }) => ({ id: kind, $_gain: gains, $_gain_eff: effects })),
      ),
    ),
    block(
      QuanMingCrossResCVO,
      raceKinds.map(({ id: kind }) => ({
        id: kind,
        $_banner: `cross${kind}`,
        $_mainicon: 'cross_race_icon',
        $_icon: 'cross_race_icon',
      })),
    ),
  ],
};
