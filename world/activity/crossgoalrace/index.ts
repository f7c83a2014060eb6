import {
  QuanMingCrossAwardCMD,
  QuanMingCrossInfo,
  QuanMingCrossInfoCMD,
  QuanMingCrossRankInfoCMD,
  QuanMingCrossRankInfoDeleteCMD,
} from '../../../src/activity/crossgoalrace/messages';
import {
  QuanMingCrossCVO,
  QuanMingCrossEnumCVO,
  QuanMingCrossRankCVO,
  QuanMingCrossResCVO,
  QuanMingCrossRnakEnumCVO,
  QuanMingCrossTaskCVO,
} from '../../../src/activity/crossgoalrace/tables';
import { QuanMingConst as Theme } from '../../../src/activity/goalrace/QuanMingConst';
import { runOf, runs } from '../../content/calendar';
import { everywhere } from '../../core/players';
import { homeIcon } from '../../home/icons/art';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { block } from '../../tables/write';
import type { WorldFeature } from '../../WorldFeature';
import { type Contest, hold, told } from '../goalrace/contests';
import { MORE_QUICK_FIGHTS } from '../goalrace/tables';
import { awardsOf, COND, goalsOf, kinds, linkOf, neededOf, textOf } from '../goalrace/themes';

/** Three at a time. */
const turns = [
  [Theme.$_QUANMING_CROSS_ZHAOMU, Theme.$_QUANMING_CROSS_ZUOZHAN, Theme.$_QUANMING_CROSS_CHONGZHI],
  [Theme.$_QUANMING_CROSS_ZHUANGBEI, Theme.$_QUANMING_CROSS_XUANSHANG, Theme.$_QUANMING_CROSS_XIAOFEI],
  [Theme.$_QUANMING_CROSS_VIVO, Theme.$_QUANMING_CROSS_MAOXIAN, Theme.$_QUANMING_CROSS_BAOZANG],
  [Theme.$_QUANMING_CROSS_XUYUAN, Theme.$_QUANMING_CROSS_DAOSHI, Theme.$_QUANMING_CROSS_XINYUAN],
  [Theme.$_QUANMING_CROSS_SHILIAN, Theme.$_QUANMING_CROSS_SHENWEN, Theme.$_QUANMING_CROSS_CHONGZHI],
  [Theme.$_QUANMING_CROSS_LONGYIN, Theme.$_QUANMING_CROSS_JINGLING, Theme.$_QUANMING_CROSS_XIAOFEI],
];
const races: readonly Contest[] = runs('crossRace').flatMap(({ n }, i) =>
  turns[i % turns.length].map((theme) => ({ id: 100 * n + theme, theme, n })),
);

// Rows of a theme have its number.
const tables = {
  f_getQuanMingCross: [
    block(
      QuanMingCrossCVO,
      races.map(({ id, theme }) => ({
        ...{ $_actid: id, $_groupid: theme, $_condtype: theme, $_rankgroupid: theme, $_actresid: theme },
      })),
    ),
    block(
      QuanMingCrossTaskCVO,
      kinds.flatMap(({ theme }) =>
        goalsOf(theme).map(({ target, gains, effects }, i) => ({
          ...{ $_groupid: theme, $_taskid: i, $_target: target, $_gain: gains, $_gain_eff: effects },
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
        ...{ id: theme, $_cond: COND, $_num: neededOf(theme) },
        $_count: theme === Theme.$_QUANMING_CROSS_ZUOZHAN ? MORE_QUICK_FIGHTS : 0,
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
        ...{ id: theme, $_banner: `cross${theme}`, $_mainicon: 'cross_race_icon', $_icon: 'cross_race_icon' },
      })),
    ),
  ],
};

const server: Feature = (server) => {
  const { answer, push } = server;
  const info = (role: Role) => {
    const { from = 0, until = 0 } = runOf(server, role, 'crossRace') ?? {};
    return {
      $_info: held.running(role).map((race) => {
        const $_award = [...held.claimed(role, race)];
        return new QuanMingCrossInfo({
          ...{ $_actid: race.id, $_progress: held.progress(role, race), $_statr: from, $_end: until, $_award },
        });
      }),
    };
  };
  const tell = (role: Role) => {
    push(QuanMingCrossInfoCMD, info(role), role);
    const { from = 0, until = 0 } = runOf(server, role, 'crossRace') ?? {};
    for (const race of held.running(role)) {
      const $_arr = told(race.theme, held.ranking(role, race));
      push(QuanMingCrossRankInfoCMD, { $_actid: race.id, $_start: from, $_end: until, $_arr }, role);
    }
  };
  const held = hold(server, {
    ...{ part: 'crossRaces', event: 'crossRace', contests: races, name: '跨服', among: everywhere, tell },
    ended: (role, { id }) => push(QuanMingCrossRankInfoDeleteCMD, { $_actids: [id] }, role),
  });

  answer(QuanMingCrossInfoCMD, info);
  answer(QuanMingCrossAwardCMD, (role, { $_actid, id }) => {
    const $_result = held.claim(role, $_actid, id);
    if (!$_result) push(QuanMingCrossInfoCMD, info(role), role);
    return { $_actid, id, $_result };
  });
};

export const crossGoalRaces: WorldFeature = {
  server,
  tables,
  art: [[/^cross_race_icon/, () => homeIcon(['globe', 'teal'], '跨服')]],
};
