import { good, type Hue, registerGoods } from '../../content/goods';
import { Owner, ownItem } from '../../content/ids';

export interface Artifact {
  id: number;
  /**
   * `name` and `thing` form the name of the artifact: 曦光 and 剑 become 曦光之剑. The names of its parts begin with `name`,
   * too.
   */
  name: string;
  thing: string;
  sign: string;
  hue: Hue;
  /** Role level at which a typical player awakens the artifact. */
  level: number;
}

const artifact = (id: number, name: string, thing: string, sign: string, hue: Hue, level: number): Artifact => ({
  id,
  name,
  thing,
  sign,
  hue,
  level,
});
export const artifacts: readonly Artifact[] = [
  artifact(1, '曦光', '剑', 'rune-sword', 'gold', 5),
  artifact(2, '圣泉', '杯', 'jeweled-chalice', 'blue', 15),
  artifact(3, '雷霆', '锤', 'thor-hammer', 'purple', 34),
  artifact(4, '映月', '镜', 'mirror-mirror', 'silver', 45),
  artifact(5, '不灭', '灯', 'lantern-flame', 'orange', 57),
  artifact(6, '溯时', '漏', 'hourglass', 'teal', 68),
  artifact(7, '万象', '书', 'book-aura', 'red', 79),
  artifact(8, '龙眠', '珠', 'dragon-orb', 'green', 90),
  // Artifacts whose parts come from activities
  artifact(1001, '欢宴', '琴', 'lyre', 'pink', 40),
  artifact(1002, '冬愿', '冠', 'jewel-crown', 'blue', 70),
];
/** Artifacts whose parts come from checkpoints and goals. */
export const ORDINARY = artifacts.filter(({ id }) => id < 1000);

const PARTS = [
  ['核', 'fire-gem'],
  ['印', 'wax-seal'],
  ['魂', 'fire-silhouette'],
] as const;
export const PARTS_PER_ARTIFACT = PARTS.length;
const indexOf = (id: number) => artifacts.findIndex((one) => one.id === id);
/** Returns the id of the item that fills a slot of an artifact. `slot` is 1 to 3. */
export const partOf = (id: number, slot: number): number => ownItem(Owner.TASKS, 10 * (indexOf(id) + 1) + slot);

registerGoods(
  artifacts.flatMap(({ id, name, thing, hue }) =>
    PARTS.map(([part, sign], i) =>
      good(
        partOf(id, i + 1),
        `${name}之${part}`,
        100,
        5,
        sign,
        hue,
        `神器“${name}之${thing}”的一部分，放入后唤醒它的力量`,
      ),
    ),
  ),
);

/** Checkpoints whose rewards contain the first two parts of each ordinary artifact. */
const PART_CHECKPOINTS = [
  [5, 10],
  [20, 30],
  [60, 75],
  [105, 120],
  [150, 165],
  [195, 210],
  [240, 255],
  [285, 300],
] as const;
/** Sets of goals (0-based) whose rewards contain the third part. */
const GOAL_SETS = [0, 2, 5, 7, 9, 11, 13, 15];

/** Ids of the parts by the checkpoint that gives them. */
export const partsOfAwards: Readonly<Record<number, number>> = Object.fromEntries(
  PART_CHECKPOINTS.flatMap((ids, i) => ids.map((checkpoint, slot) => [checkpoint, partOf(i + 1, slot + 1)])),
);
/** Ids of the parts by the set of goals that gives them. */
export const partsOfGoals: Readonly<Record<number, number>> = Object.fromEntries(
  GOAL_SETS.map((set, i) => [set, partOf(i + 1, PARTS_PER_ARTIFACT)]),
);
/** Returns the checkpoint that gives the part for a slot. Returns undefined if the part comes from somewhere else. */
export const checkpointWithPart = (id: number, slot: number): number | undefined =>
  PART_CHECKPOINTS[id - 1]?.[slot - 1];
