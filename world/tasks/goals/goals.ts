import { AimTaskConst } from '../../../src/tasks/goals/AimTaskConst';
import { checkpoint, power, usualProgress } from '../../content/curve';
import { type Deed, deeds } from '../../content/deeds';
import { good, goods, registerGoods, roundToTwoDigits } from '../../content/goods';
import { LAST_CHECKPOINT, Owner, ownItem, ownRule } from '../../content/ids';
import { partsOfGoals } from '../artifacts/parts';

/*
 * Requirements of the goals. The goals of a grade pay for its ten stars, and the main line requires stars. So no goal
 * may require more than a player can reach with the stars of the previous grades.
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

// Kinds of goals: player actions, and screens to look at

/** By the number that the client reports for a screen. */
const SCREENS = { 208: { text: '逛一逛钻石商店', link: 21_401 } } as const;
type Screen = keyof typeof SCREENS;
export type Asked = Deed | 'star' | Screen;

const names = Object.keys(deeds) as Deed[];
export const kindOf = (asked: Asked): number => {
  if (asked === 'star') return AimTaskConst.$_TASK_TYPE_LINGJI;
  if (asked === 'checkpoint') return AimTaskConst.$_TASK_TYPE_CHECKPOINT;
  return typeof asked === 'number' ? ownRule(Owner.TASKS, asked) : ownRule(Owner.TASKS, 1 + names.indexOf(asked));
};
/** Text for the remaining amount, with the unit from the goal's own text, such as 招募英雄{0}次. */
const left = (text: string) => `目标奖励<br/>还差{0}${text.split('{0}')[1] || '点'}`;
export const kinds = [
  { id: kindOf('star'), $_content: '目标星级达到{0}星', $_resId: left('{0}星') },
  ...names.map((deed) => ({
    id: kindOf(deed),
    $_content: deed === 'checkpoint' ? '通关主线{0}' : deeds[deed].text,
    $_resId: left(deeds[deed].text),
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

/** Progress that the first hours bring anyway, and a first look at each function as it opens. */
const FIRST: readonly (readonly Goal[])[] = [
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
    [208, 1],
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

/** Counted actions. Two or three of them are in every set. */
const COUNTED: readonly (readonly [Deed, Deed, Deed])[] = [
  ['heroStar', 'composeEquipment', 'gather'],
  ['draw', 'quickFight', 'decompose'],
  ['strengthen', 'heroPhase', 'buy'],
];
/** Returns the last checkpoint that is open with the stars of this many grades. */
function lastOpen(grades: number): number {
  let n = 1;
  while (n < LAST_CHECKPOINT && checkpoint(n + 1).stars <= grades * STARS_PER_GRADE) n++;
  return n;
}
/** Returns the day on which a typical player passes a checkpoint. */
function dayAt(id: number): number {
  let day = 1;
  while (day < 100 && usualProgress(day).checkpoint < id) day++;
  return day;
}

/** The last number that a goal has required, by kind. */
const lastNeeded = new Map<Asked, number>(FIRST.flat());

function laterGoals(grade: number, half: 1 | 2): Goal[] {
  const counted = COUNTED[(2 * grade + half) % COUNTED.length];
  const [from, to] = [lastOpen(grade - 2), lastOpen(grade - 1)];
  // Require less than a typical player does, so that nobody has to make a special effort.
  const count = (deed: Deed, day: number): Goal => {
    const needed = Math.max(
      Math.ceil((lastNeeded.get(deed) ?? 1) * 1.3),
      roundToTwoDigits((deeds[deed].daily ?? 0) * day * 0.5),
    );
    lastNeeded.set(deed, needed);
    return [deed, needed];
  };
  if (to > from) {
    const at = from + Math.floor(((to - from) * half) / 2);
    const { level } = checkpoint(at);
    const [one, other] = counted;
    return [
      ...[count(one, dayAt(at)), count(other, dayAt(at))],
      ...[
        ['level', Math.ceil(0.8 * level)] as const,
        ['power', roundToTwoDigits(0.7 * power(level))] as const,
        ['checkpoint', at] as const,
      ],
    ];
  }
  // From here on the main line is complete.
  const beyond = 2 * (grade - 8) + half;
  const level = 90 + 2 * beyond;
  return [
    ...counted.map((deed) => count(deed, 100 + 10 * beyond)),
    ...[['level', level] as const, ['power', roundToTwoDigits(0.7 * power(level))] as const],
  ];
}

interface Set {
  grade: number;
  goals: readonly Goal[];
}
const sets: readonly Set[] = [
  ...FIRST.map((goals) => ({ grade: 1, goals })),
  ...Array.from({ length: GRADES - 1 }, (_, i) => i + 2).flatMap((grade) =>
    ([1, 2] as const).map((half) => ({ grade, goals: laterGoals(grade, half) })),
  ),
];

/** Price of a star of a grade in medals. */
export const starCost = (grade: number): number => 2 * grade;
function medalsOf(grade: number): number {
  const goals = sets.filter((set) => set.grade === grade).length * GOALS_PER_SET;
  return (STARS_PER_GRADE * starCost(grade)) / goals;
}

const TICKET = 40_000_001;
/** Additional rewards of the first goals in a set. The stones are the ones that heroes need for the next phase. */
const EXTRAS = ['coin', 40_000_021, 'hero_exp', 40_000_021] as const;

export interface GoalRow {
  id: number;
  grade: number;
  /** 0-based. */
  set: number;
  asked: Asked;
  needed: number;
  gains: string;
}
export const goalRows: readonly GoalRow[] = sets.flatMap(({ grade, goals: all }, set) =>
  all.map(([asked, needed], i) => {
    const own = `item,${MEDAL},${medalsOf(grade)}|item,${ESSENCE},${2 * grade}`;
    const isLast = i === GOALS_PER_SET - 1;
    const part = isLast && partsOfGoals[set];
    const extra = part ? `item,${part},1` : goods(isLast ? 100 : 10 * grade, isLast ? TICKET : EXTRAS[i]);
    return { id: GOALS_PER_SET * set + i + 1, grade, set, asked, needed, gains: `${own}|${extra}` };
  }),
);
