import { COUNTED_TYPE } from '../../../src/activity/tasklist/SxylConst';
import { SxylEnumCVO, SxylInfoCVO, SxylResCVO } from '../../../src/activity/tasklist/tables';
import { GameConst } from '../../../src/core/config/GameConst';
import { periods } from '../../content/calendar';
import { type Deed, deeds } from '../../content/deeds';
import { goods } from '../../content/goods';
import { heroItem } from '../../content/ids';
import { block } from '../../tables/write';

/** Tasks of the week with their targets and rewards. */
const tasks: readonly (readonly [deed: Deed, count: number, gains: string])[] = [
  ['login', 5, `item,${heroItem(108)},1|${goods(100, 'gold')}`],
  ['quickFight', 10, `${goods(100, 40_000_081, 'coin')}|fanpai,2`],
  ['boss', 30, `${goods(100, 40_000_021, 'hero_exp')}|fanpai,2`],
  ['arena', 20, goods(150, 40_000_031, 'honor')],
  ['heroLevel', 100, goods(150, 'hero_exp', 'coin')],
  ['strengthen', 30, goods(150, 40_000_031, 'coin')],
  ['draw', 10, 'item,40000001,1'],
  ['draw', 30, 'item,40000001,3'],
  ['buy', 10, goods(100, 'gold')],
  ['spend', 100, goods(200, 40_000_022, 40_000_032)],
];
const kinds = [...new Set(tasks.map(([deed]) => deed))];

interface Task {
  id: number;
  n: number;
  deed: Deed;
  count: number;
  gains: string;
}
export const taskList: readonly Task[] = periods('taskList').flatMap(({ n }) =>
  tasks.map(([deed, count, gains], i) => ({ id: 100 * n + i + 1, n, deed, count, gains })),
);

export const acts = block(
  SxylResCVO,
  periods('taskList').map(({ n, first, last, hub }) => ({
    $_act_id: n,
    $_timeType: GameConst.$_SERVER_TIME,
    $_begin: `${first}`,
    $_end: `${last}`,
    $_banner: 'banner',
    $_viewIndex: hub,
  })),
);
/** All types except `COUNTED_TYPE` have the count as the second placeholder of their text. */
export const types = block(
  SxylEnumCVO,
  kinds.map((deed, i) => {
    const { text } = deeds[deed];
    return { $_task_type: i + 1, $_desc: i + 1 === COUNTED_TYPE ? text : text.replace('{0}', '{1}') };
  }),
);
export const rows = block(
  SxylInfoCVO,
  taskList.map(({ id, n, deed, count, gains }) => ({
    $_task_id: id,
    $_act_id: n,
    $_task_type: kinds.indexOf(deed) + 1,
    $_count: count,
    $_gain: gains,
    $_link: deeds[deed].link,
  })),
);
