import {
  QuanMingCrossCVO,
  QuanMingCrossEnumCVO,
  QuanMingCrossRankCVO,
  QuanMingCrossResCVO,
  QuanMingCrossRnakEnumCVO,
  QuanMingCrossTaskCVO,
} from '../../../src/activity/crossgoalrace/tables';
import { QuanMingConst as Theme } from '../../../src/activity/goalrace/QuanMingConst';
import { periods } from '../../content/calendar';
import { block } from '../../tables/write';
import type { Contest } from '../goalrace/contests';
import { awardsOf, condOf, extraPurchasesOf, goalsOf, kinds, linkOf, minimumScore, textOf } from '../goalrace/themes';

/** Three races are held at a time. */
const turns = [
  [Theme.$_QUANMING_CROSS_ZHAOMU, Theme.$_QUANMING_CROSS_ZUOZHAN, Theme.$_QUANMING_CROSS_CHONGZHI],
  [Theme.$_QUANMING_CROSS_ZHUANGBEI, Theme.$_QUANMING_CROSS_XUANSHANG, Theme.$_QUANMING_CROSS_XIAOFEI],
  [Theme.$_QUANMING_CROSS_VIVO, Theme.$_QUANMING_CROSS_MAOXIAN, Theme.$_QUANMING_CROSS_BAOZANG],
  [Theme.$_QUANMING_CROSS_XUYUAN, Theme.$_QUANMING_CROSS_DAOSHI, Theme.$_QUANMING_CROSS_XINYUAN],
  [Theme.$_QUANMING_CROSS_SHILIAN, Theme.$_QUANMING_CROSS_SHENWEN, Theme.$_QUANMING_CROSS_CHONGZHI],
  [Theme.$_QUANMING_CROSS_LONGYIN, Theme.$_QUANMING_CROSS_JINGLING, Theme.$_QUANMING_CROSS_XIAOFEI],
];
export const races: readonly Contest[] = periods('crossRace').flatMap(({ n }, i) =>
  turns[i % turns.length].map((theme) => ({ id: 100 * n + theme, theme, n })),
);

// Goals, rankings and pictures use the theme as their id, because they are the same for all races of a theme.
export const tables = {
  f_getQuanMingCross: [
    block(
      QuanMingCrossCVO,
      races.map(({ id, theme }) => ({
        $_actid: id,
        $_groupid: theme,
        $_condtype: theme,
        $_rankgroupid: theme,
        $_actresid: theme,
      })),
    ),
    block(
      QuanMingCrossTaskCVO,
      kinds.flatMap(({ theme }) =>
        goalsOf(theme).map(({ target, gains, effects }, i) => ({
          $_groupid: theme,
          $_taskid: i,
          $_target: target,
          $_gain: gains,
          $_gain_eff: effects,
        })),
      ),
    ),
    block(
      QuanMingCrossEnumCVO,
      kinds.map(({ theme }) => ({ id: theme, $_des: textOf(theme), $_linkid: linkOf(theme) })),
    ),
    block(
      QuanMingCrossRnakEnumCVO,
      kinds.map(({ theme }) => ({
        id: theme,
        $_cond: condOf(theme),
        $_num: minimumScore(theme),
        $_count: extraPurchasesOf(theme),
      })),
    ),
    block(
      QuanMingCrossRankCVO,
      kinds.flatMap(({ theme }) =>
        awardsOf(theme).map(({ gains, effects }) => ({ id: theme, $_gain: gains, $_gain_eff: effects })),
      ),
    ),
    block(
      QuanMingCrossResCVO,
      kinds.map(({ theme }) => ({
        id: theme,
        $_banner: `cross${theme}`,
        $_mainicon: 'cross_race_icon',
        $_icon: 'cross_race_icon',
      })),
    ),
  ],
};
