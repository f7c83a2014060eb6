import { COUNTED_TYPE } from '../../../src/activity/tasklist/SxylConst';
import { SxylEnumCVO, SxylInfoCVO, SxylResCVO } from '../../../src/activity/tasklist/tables';
import { GameConst } from '../../../src/core/config/GameConst';
import { periods } from '../../content/calendar';
import { type Deed, deeds } from '../../content/deeds';
import { goods } from '../../content/goods';
import { heroItem } from '../../content/ids';
import { block } from '../../tables/write';

/**
 * The tasks, with the required count and the rewards. Each period of the event has its own list with the same tasks.
 */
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
/** The deeds of the tasks. A task type in the client's tables is a position in this list, 1-based. */
const taskTypes = [...new Set(tasks.map(([deed]) => deed))];

interface Task {
  id: number;
  /** Number of the list that contains the task. It is the number of the period (see `EventPeriod`). */
  n: number;
  deed: Deed;
  count: number;
  gains: string;
}
/** The tasks of all lists in a year. */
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
/**
 * Texts of the task types. The client replaces a placeholder by the count: `{0}` in the text of `COUNTED_TYPE`, `{1}`
 * in all other texts.
 */
export const types = block(
  SxylEnumCVO,
  taskTypes.map((deed, i) => {
    const { text } = deeds[deed];
    return { $_task_type: i + 1, $_desc: i + 1 === COUNTED_TYPE ? text : text.replace('{0}', '{1}') };
  }),
);
export const rows = block(
  SxylInfoCVO,
  taskList.map(({ id, n, deed, count, gains }) => ({
    $_task_id: id,
    $_act_id: n,
    $_task_type: taskTypes.indexOf(deed) + 1,
    $_count: count,
    $_gain: gains,
    $_link: deeds[deed].link,
  })),
);
