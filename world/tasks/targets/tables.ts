import { DAYS_PER_ACTIVITY, TargetKind } from '../../../src/tasks/targets/TargetConst';
import {
  SevenDayNewAwardCvo,
  SevenDayNewResCvo,
  SevenDayNewTaskCvo,
  SevenTargetEventCVO,
  SevenTargetProgressCVO,
  SevenTargetTaskCVO,
} from '../../../src/tasks/targets/tables';
import { type Deed, deeds } from '../../content/deeds';
import { goods } from '../../content/goods';
import { Owner, ownRule } from '../../content/ids';
import { targetGoods } from '../../items/shop/tables';
import { block } from '../../tables/write';

// Kinds of tasks

const names = Object.keys(deeds) as Deed[];
/** Kinds of tasks for which the client has special rules, by deed. */
const SPECIAL_KINDS: Partial<Record<Deed, number>> = { checkpoint: TargetKind.$_ZHENGZHAN };
const kindOf = (deed: Deed): number => SPECIAL_KINDS[deed] ?? ownRule(Owner.TASKS, names.indexOf(deed) + 1);
/** Returns the deed that a kind of task asks for, or undefined if it asks for something else. */
export const deedOf = (kind: number): Deed | undefined => names.find((deed) => kindOf(deed) === kind);
const events = block(SevenTargetEventCVO, [
  { id: TargetKind.$_ZHENGZHAN, des: '通关主线 {0}' },
  { id: TargetKind.$_AREAN, des: '竞技场排名达到{0}' },
  { id: TargetKind.$_QXDL, des: '通关地牢{0}-{1}' },
  { id: TargetKind.$_BUY_TYPE, des: '{1}，售价{0}钻石' },
  ...names.filter((deed) => !(deed in SPECIAL_KINDS)).map((deed) => ({ id: kindOf(deed), des: deeds[deed].text })),
]);

// There are two activities of one week each. The second one has higher targets.

export const activities = block(
  SevenDayNewResCvo,
  [1, 2].map(($_actid) => ({
    $_actid,
    $_time: `${DAYS_PER_ACTIVITY * ($_actid - 1) + 1}|${DAYS_PER_ACTIVITY * $_actid}`,
    $_mainicon: `sevendaytarget_icon${$_actid}`,
    $_bg: `sevendaytarget_bg${$_actid}`,
    $_iconresArr: Array.from({ length: DAYS_PER_ACTIVITY }, (_, i) => `sevendaytarget_day${i + 1}`).join('|'),
    $_titleresArr: 'sevendaytarget_head_1|sevendaytarget_head_2',
    $_btnresArr: 'sevendaytarget_tab_1|sevendaytarget_tab_2',
  })),
);

const PAGES = ['daily', 'hero', 'equipment', 'sale'] as const;
type Page = (typeof PAGES)[number];
/** `target` returns the target for a day, see `dayFor`. */
type TaskSpec = readonly [page: Page, deed: Deed, target: (day: number) => number, ...gains: (string | number)[]];
/** The tasks that every day has. */
const taskSpecs: readonly TaskSpec[] = [
  ['daily', 'login', (day) => day, 40_000_001],
  ['daily', 'gather', (day) => 3 * day, 40_000_021, 'coin'],
  ['daily', 'quickFight', (day) => 2 * day, 40_000_081],
  ['daily', 'checkpoint', (day) => [60, 90, 110, 125, 140, 150, 160][day - 1] ?? Math.min(300, 110 + 7 * day), 'gold'],
  ['hero', 'heroLevel', (day) => 20 * day, 40_000_022, 'coin'],
  ['hero', 'heroPhase', (day) => day, 40_000_021],
  ['hero', 'draw', (day) => 5 * day, 40_000_001],
  ['hero', 'level', (day) => [20, 30, 38, 43, 47, 50, 54][day - 1] ?? 48 + day, 'gold'],
  ['equipment', 'strengthen', (day) => 5 * day, 40_000_031],
  ['equipment', 'composeEquipment', (day) => 2 * day, 'coin'],
  ['equipment', 'power', (day) => 8000 * day, 'gold', 40_000_031],
];
/**
 * Returns the argument of `target` for a server day. Most deeds are counted from the beginning of the activity, so
 * their argument is the day of the activity (1 to 7). Others are present values, such as the level. Their argument is
 * the server day.
 */
const dayFor = (deed: Deed, day: number) => (deeds[deed].valueByDay ? day : ((day - 1) % DAYS_PER_ACTIVITY) + 1);
/** Value of each reward in diamonds. */
const REWARD_WORTH = 60;
const POINTS_PER_TASK = 10;
const openDays = Array.from({ length: 2 * DAYS_PER_ACTIVITY }, (_, i) => i + 1);
const commonColumns = (day: number, place: number, page: Page) => ({
  $_actid: Math.ceil(day / DAYS_PER_ACTIVITY),
  $_openday: day,
  $_onlyid: 100 * day + place + 1,
  $_groupid: PAGES.indexOf(page) + 1,
  $_groupres: `label_sevendaytarget_${page}`,
  $_scroe: POINTS_PER_TASK,
});

export const tasks = block(
  SevenDayNewTaskCvo,
  openDays.flatMap((day) => [
    ...taskSpecs.map(([page, deed, target, ...gains], i) => ({
      ...commonColumns(day, i, page),
      $_enumId: kindOf(deed),
      $_condition: target(dayFor(deed, day)),
      $_link: deeds[deed].link,
      $_award: goods(REWARD_WORTH, ...gains),
    })),
    ...targetGoods(day).map((row, i) => ({
      ...commonColumns(day, taskSpecs.length + i, 'sale'),
      $_enumId: TargetKind.$_BUY_TYPE,
      $_condition: row.id ?? 0,
    })),
  ]),
);
/** A player can reach the points for all boxes without buying goods for diamonds. */
export const boxes = block(
  SevenDayNewAwardCvo,
  [1, 2].flatMap(($_actid) =>
    [150, 300, 450, 600, 750].map(($_progress, i) => ({
      $_actid,
      $_progress,
      $_showres: `sevendaytarget_box${i + 1}`,
      $_award: goods(200 * (i + 1) * $_actid, ...[[40_000_001], [40_000_021, 'gold'], [40_000_002]][i % 3], 'coin'),
    })),
  ),
);

export const tables = {
  f_getSevenEvent: [events],
  SevenTargetTaskDictCVO: [block(SevenTargetTaskCVO, [])],
  SevenTargetProgressDictCVO: [block(SevenTargetProgressCVO, [])],
  f_getNewSevenTarget: [activities, tasks, boxes],
};
