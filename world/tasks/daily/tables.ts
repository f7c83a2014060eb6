import {
  DailyCJCVO,
  DailyCJStageCVO,
  DailyTaskCVO,
  DailyTaskEffectCVO,
  DailyTaskEnumCVO,
  DailyTaskStageCVO,
} from '../../../src/tasks/daily/tables';
import { checkpointAt, idle, LAST_LEVEL } from '../../content/curve';
import { type Deed, deeds } from '../../content/deeds';
import { goods } from '../../content/goods';
import { RECRUITING_TICKET } from '../../content/ids';
import { block } from '../../tables/write';

// Texts of all kinds of tasks. Knight tasks and the battle pass use them, too.

const kinds = Object.keys(deeds) as Deed[];
/** Returns the id of the text for tasks that ask for this deed. */
export const textOf = (deed: Deed): number => kinds.indexOf(deed) + 1;
/** Returns the deed that tasks with this text ask for. */
export const deedOf = (text: number): Deed => kinds[text - 1];
const texts = block(
  DailyTaskEnumCVO,
  kinds.map((deed) => ({ $_enumId: textOf(deed), $_content: deeds[deed].text, $_resId: deed })),
);

// Tasks

type TaskSpec = readonly [id: number, deed: Deed, target: number, points: number, gains: string, fromLevel?: number];
/** `exp` is the role experience for each task, as a multiple of the base value in `effects`. */
const tasks = (exp: number, rows: readonly TaskSpec[]) =>
  block(
    DailyTaskCVO,
    rows.map(([id, deed, target, $_point, $_exAward, $_openLevel = 1]) => ({
      id,
      $_enumId: textOf(deed),
      $_param: `${target}`,
      $_isOpen: 1,
      $_point,
      $_openLevel,
      $_exp: exp,
      $_exAward,
      $_viewLink: deeds[deed].link,
    })),
  );

const PHASE_STONE = 40_000_021;
const REFINING_STONE = 40_000_031;
// All daily tasks must be possible every day. So there is none for strengthening equipment, because the player's
// equipment is usually at its highest level.
export const dailyTasks = tasks(2, [
  [1, 'login', 1, 10, `item,${REFINING_STONE},2`],
  [2, 'gather', 1, 10, `item,${PHASE_STONE},2`],
  [3, 'quickFight', 1, 10, `item,${REFINING_STONE},2`],
  [4, 'boss', 1, 10, `item,${PHASE_STONE},2`],
  [5, 'heroLevel', 5, 10, `item,${REFINING_STONE},2`],
  [6, 'arena', 3, 10, `item,${REFINING_STONE},2`, 15],
  [7, 'buy', 1, 10, `item,${PHASE_STONE},2`],
  [8, 'decompose', 1, 10, `item,${REFINING_STONE},2`, 14],
  [9, 'spend', 50, 10, 'gold,10'],
  [10, 'gather', 3, 20, `item,${PHASE_STONE},2`],
  [11, 'composeEquipment', 1, 10, `item,${REFINING_STONE},2`, 14],
  [12, 'awaken', 1, 10, `item,${PHASE_STONE},2`, 60],
  [13, 'draw', 1, 10, 'gold,10'],
]);
export const weeklyTasks = tasks(6, [
  [1, 'login', 5, 20, 'gold,10'],
  [2, 'gather', 15, 10, 'hero_exp,1000'],
  [3, 'quickFight', 7, 10, 'coin,10000'],
  [4, 'boss', 5, 10, 'hero_exp,1000'],
  [5, 'heroLevel', 50, 10, 'coin,10000'],
  [6, 'arena', 15, 10, 'coin,10000'],
  [7, 'buy', 10, 10, 'gold,10'],
  [8, 'decompose', 3, 10, 'coin,10000'],
  [9, 'spend', 500, 20, 'gold,20'],
  [10, 'heroPhase', 2, 10, 'hero_exp,1000'],
  [11, 'draw', 10, 10, 'gold,10'],
]);

// Boxes

/** Minimum role level for each group of boxes. Boxes for higher levels are worth more. */
const GROUP_LEVELS = [1, 20, 40, 60, 80];
/** All boxes of a group together are worth `perLevel` diamonds × (level + 10). A box contains its `share` of that. */
const boxes = (
  perLevel: number,
  rows: readonly (readonly [points: number, share: number, ...kinds: (number | string)[]])[],
) =>
  block(
    DailyTaskStageCVO,
    GROUP_LEVELS.flatMap(($_level) =>
      rows.map(([$_needPoint, share, ...contents]) => ({
        $_level,
        $_needPoint,
        $_award: goods((10 + $_level) * perLevel * share, ...contents),
      })),
    ),
  );
export const dailyBoxes = boxes(3, [
  [20, 0.1, 'coin'],
  [40, 0.15, PHASE_STONE, 'coin'],
  [60, 0.2, 'hero_exp', 'coin'],
  [80, 0.25, REFINING_STONE, 'coin'],
  [100, 0.3, 'gold', 'hero_exp'],
]);
export const weeklyBoxes = boxes(10, [
  [25, 0.15, 'hero_exp', 'coin'],
  [50, 0.2, PHASE_STONE, 'hero_exp', 'coin'],
  [75, 0.25, REFINING_STONE, 'hero_exp', 'coin'],
  [100, 0.4, RECRUITING_TICKET, 'gold'],
]);

/** Base value of the role experience for a task, by role level: the experience of ten minutes of idle income. */
export const effects = block(
  DailyTaskEffectCVO,
  Array.from({ length: LAST_LEVEL }, (_, i) => ({ $_level: i + 1, $_baseExp: idle(checkpointAt(i + 1), 10).exp })),
);

// Achievements. Those for the same deed form a chain: the player sees the next one after claiming the previous one.

/** The first chain has the ids from 1 to 20, the second one those from 21 to 40, and so on. */
const IDS_PER_CHAIN = 20;
const chains: readonly (readonly [deed: Deed, ...targets: number[]])[] = [
  ['level', 10, 20, 30, 40, 50, 60, 70, 80, 90, 100],
  ['checkpoint', 10, 30, 60, 90, 120, 150, 180, 210, 240, 270, 300],
  ['power', 5000, 10_000, 20_000, 30_000, 50_000, 70_000, 90_000, 110_000, 130_000],
  ['login', 3, 7, 14, 21, 30, 60, 100],
  ['heroLevel', 20, 100, 300, 600, 1000, 2000],
  ['heroPhase', 1, 5, 10, 20, 50],
  ['heroStar', 1, 5, 10, 20, 50, 100],
  ['strengthen', 10, 50, 100, 200, 500],
  ['boss', 10, 50, 100, 200, 300],
  ['quickFight', 5, 20, 50, 100, 200],
  ['buy', 5, 20, 50, 100, 200],
  ['spend', 500, 2000, 5000, 10_000, 50_000],
  ['draw', 10, 50, 100, 200, 500],
];
const POINTS_PER_ACHIEVEMENT = 10;
export const achievements = block(
  DailyCJCVO,
  chains.flatMap(([deed, ...targets], chain) =>
    targets.map((target, i) => ({
      id: IDS_PER_CHAIN * chain + i + 1,
      $_enumId: textOf(deed),
      $_param: `${target}`,
      $_isOpen: 1,
      $_point: POINTS_PER_ACHIEVEMENT,
      $_exAward: goods(20 * (i + 1), i % 2 ? PHASE_STONE : REFINING_STONE, 'gold'),
    })),
  ),
);
/** Returns all achievements in the chain that contains this id, in order. */
export const chainOf = (id: number) =>
  achievements.rows.filter((row) => Math.ceil(row.id / IDS_PER_CHAIN) === Math.ceil(id / IDS_PER_CHAIN));
/** Id of the first achievement in each chain. */
export const chainStarts = chains.map((_, chain) => IDS_PER_CHAIN * chain + 1);

export const stages = block(
  DailyCJStageCVO,
  [30, 80, 150, 230, 320, 420, 530, 650, 760].map(($_allPoint, i) => ({
    $_allPoint,
    $_award: goods(100 + 50 * i, RECRUITING_TICKET, 'gold'),
  })),
);

export const blocks = [texts, dailyTasks, dailyBoxes, effects, achievements, stages];
/** In the configuration file, these rows come after the knight tasks, so `knight/index.ts` adds them. */
export const lastBlocks = [weeklyTasks, weeklyBoxes];
