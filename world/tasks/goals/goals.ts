import { AimTaskConst } from '../../../src/tasks/goals/AimTaskConst';
import { averageProgress, checkpoint, power } from '../../content/curve';
import { type Deed, deeds } from '../../content/deeds';
import { good, goods, registerGoods, roundToTwoDigits } from '../../content/goods';
import { LAST_CHECKPOINT, Owner, ownItem, ownRule, RECRUITING_TICKET } from '../../content/ids';
import { partsOfGoals } from '../artifacts/parts';

/*
 * The goals: what they require and give. They come in sets of five and give medals, with which the player buys goal
 * stars. Ten stars form a grade. The goals of a grade give exactly the medals that its stars cost. The checkpoints of
 * the campaign require goal stars. So a goal may only require a checkpoint that the player can pass with the stars of
 * the previous grades. No goal may require payments.
 */

export const MEDAL = ownItem(Owner.TASKS, 1);
export const ESSENCE = ownItem(Owner.TASKS, 2);
registerGoods([
  good(MEDAL, '目标徽章', 0, 5, 'ribbon-medal', 'gold', '完成目标获得，用于点亮目标之星'),
  good(ESSENCE, '灵髓', 5, 5, 'rolling-energy', 'teal', '为神器注灵所需'),
]);

export const GRADES = 10;
export const STARS_PER_GRADE = 10;
export const GOALS_PER_SET = 5;

// Kinds of goals

export const DIAMOND_SHOP = 208;
/** Screens that a goal can ask the player to open, by the number that the client reports for them. */
const SCREENS = { [DIAMOND_SHOP]: { text: '逛一逛钻石商店', link: 21_401 } } as const;
type Screen = keyof typeof SCREENS;
/** Requirement of a goal: a deed, a number of goal stars, or a visit to a screen. */
export type Asked = Deed | 'star' | Screen;

const names = Object.keys(deeds) as Deed[];
export const kindOf = (asked: Asked): number => {
  if (asked === 'star') return AimTaskConst.$_TASK_TYPE_LINGJI;
  if (asked === 'checkpoint') return AimTaskConst.$_TASK_TYPE_CHECKPOINT;
  return typeof asked === 'number' ? ownRule(Owner.TASKS, asked) : ownRule(Owner.TASKS, 1 + names.indexOf(asked));
};
/** Returns the text for the remaining amount. Its unit is the part after {0} in the text of the goal: 次 in 招募英雄{0}次. */
const remainingText = (text: string) => `目标奖励<br/>还差{0}${text.split('{0}')[1] || '点'}`;
export const kinds = [
  { id: kindOf('star'), $_content: '目标星级达到{0}星', $_resId: remainingText('{0}星') },
  ...names.map((deed) => ({
    id: kindOf(deed),
    $_content: deed === 'checkpoint' ? '通关主线{0}' : deeds[deed].text,
    $_resId: remainingText(deeds[deed].text),
  })),
  ...Object.entries(SCREENS).map(([screen, { text }]) => ({
    id: kindOf(Number(screen) as Screen),
    $_content: text,
    $_resId: text,
  })),
];
export const linkOf = (asked: Asked): number => {
  if (asked === 'star') return 7000;
  return typeof asked === 'number' ? SCREENS[asked].link : deeds[asked].link;
};

// Requirements of each set

type Goal = readonly [asked: Asked, needed: number];

/**
 * Sets of the first grade. The player reaches most of these goals during the first hours anyway. The others introduce
 * functions when they open.
 */
const FIRST_GRADE: readonly (readonly Goal[])[] = [
  [
    ['checkpoint', 2],
    ['heroLevel', 5],
    ['level', 3],
    ['gather', 1],
    ['checkpoint', 5],
  ],
  [
    ['heroLevel', 20],
    ['strengthen', 1],
    ['draw', 1],
    [DIAMOND_SHOP, 1],
    ['checkpoint', 12],
  ],
  [
    ['quickFight', 1],
    ['level', 9],
    ['buy', 1],
    ['strengthen', 10],
    ['checkpoint', 24],
  ],
  [
    ['decompose', 1],
    ['draw', 5],
    ['heroPhase', 1],
    ['level', 20],
    ['checkpoint', 30],
  ],
];

/** Each later set asks for two or three deeds of one of these groups. */
const DEED_GROUPS: readonly (readonly [Deed, Deed, Deed])[] = [
  ['heroStar', 'composeEquipment', 'gather'],
  ['draw', 'quickFight', 'decompose'],
  ['strengthen', 'heroPhase', 'buy'],
];
/** Returns the last checkpoint that an average player reaches before he has completed grade `grades + 1`. */
function lastCheckpointOf(grades: number): number {
  let n = 1;
  while (n < LAST_CHECKPOINT && checkpoint(n + 1).averageStars <= grades * STARS_PER_GRADE) n++;
  return n;
}
/** Returns the day on which a typical player passes a checkpoint. */
function dayAt(id: number): number {
  let day = 1;
  while (day < 100 && averageProgress(day).checkpoint < id) day++;
  return day;
}

/**
 * Goals require only this fraction of an average player's deeds, so that players with fewer deeds do not have to wait.
 */
const DEED_SHARE = 0.3;
/** The amount that the last goal of each kind has required. The next one requires more. */
const lastNeeded = new Map<Asked, number>(FIRST_GRADE.flat());

/** Returns the goals of the first or second set of a grade. Not for grade 1, whose sets are in `FIRST_GRADE`. */
function laterGoals(grade: number, half: 1 | 2): Goal[] {
  const counted = DEED_GROUPS[(2 * grade + half) % DEED_GROUPS.length];
  // An average player works on this grade at the checkpoints after `from`, up to and including `to`.
  const [from, to] = [lastCheckpointOf(grade - 2), lastCheckpointOf(grade - 1)];
  const countedGoal = (deed: Deed, day: number): Goal => {
    const needed = Math.max(
      Math.ceil((lastNeeded.get(deed) ?? 1) * 1.3),
      roundToTwoDigits((deeds[deed].daily ?? 0) * day * DEED_SHARE),
    );
    lastNeeded.set(deed, needed);
    return [deed, needed];
  };
  if (to > from) {
    const target = from + Math.floor(((to - from) * half) / 2);
    const { level } = checkpoint(target);
    return [
      countedGoal(counted[0], dayAt(target)),
      countedGoal(counted[1], dayAt(target)),
      ['level', Math.ceil(0.8 * level)],
      ['power', roundToTwoDigits(0.7 * power(level))],
      ['checkpoint', target],
    ];
  }
  // The player completes the campaign in grade 8, so later goals require no checkpoints.
  const setsSinceGrade8 = 2 * (grade - 8) + half;
  const level = 90 + 2 * setsSinceGrade8;
  return [
    ...counted.map((deed) => countedGoal(deed, 100 + 10 * setsSinceGrade8)),
    ['level', level],
    ['power', roundToTwoDigits(0.7 * power(level))],
  ];
}

interface GoalSet {
  grade: number;
  goals: readonly Goal[];
}
const sets: readonly GoalSet[] = [
  ...FIRST_GRADE.map((goals) => ({ grade: 1, goals })),
  ...Array.from({ length: GRADES - 1 }, (_, i) => i + 2).flatMap((grade) =>
    ([1, 2] as const).map((half) => ({ grade, goals: laterGoals(grade, half) })),
  ),
];

/** Price of each star of a grade, in medals. */
export const starCost = (grade: number): number => 2 * grade;
/** Returns the number of medals that each goal of a grade gives. Together they pay for the stars of the grade. */
function medalsOf(grade: number): number {
  const goals = sets.filter((set) => set.grade === grade).length * GOALS_PER_SET;
  return (STARS_PER_GRADE * starCost(grade)) / goals;
}

/** Heroes need these stones for their next phase. */
const PHASE_STONE = 40_000_021;
/** Additional rewards of the first four goals in a set. */
const EXTRAS = ['coin', PHASE_STONE, 'hero_exp', PHASE_STONE] as const;

export interface GoalRow {
  id: number;
  grade: number;
  /** 0-based index of its set, counted over all grades. */
  set: number;
  asked: Asked;
  needed: number;
  gains: string;
}
export const goalRows: readonly GoalRow[] = sets.flatMap(({ grade, goals }, set) =>
  goals.map(([asked, needed], i) => {
    const medals = `item,${MEDAL},${medalsOf(grade)}|item,${ESSENCE},${2 * grade}`;
    return { id: GOALS_PER_SET * set + i + 1, grade, set, asked, needed, gains: `${medals}|${extraOf(grade, set, i)}` };
  }),
);
/**
 * Returns the additional reward of a goal. The last goal of a set gives a part of an artifact or recruiting tickets.
 */
function extraOf(grade: number, set: number, indexInSet: number): string {
  if (indexInSet < GOALS_PER_SET - 1) return goods(10 * grade, EXTRAS[indexInSet]);
  return partsOfGoals[set] ? `item,${partsOfGoals[set]},1` : goods(100, RECRUITING_TICKET);
}
