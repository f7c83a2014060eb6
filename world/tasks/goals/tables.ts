import { GoalSetting } from '../../../src/tasks/goals/AimTaskConst';
import {
  AimTaskConstCVO,
  AimTaskEnumCVO,
  AimTaskModelCVO,
  AimTaskStarCVO,
  MainlineTaskCVO,
} from '../../../src/tasks/goals/tables';
import { attributes, checkpoint } from '../../content/curve';
import { goods } from '../../content/goods';
import { LAST_CHECKPOINT } from '../../content/ids';
import { block, type TableRows } from '../../tables/write';
import { type Asked, GRADES, goalRows, kindOf, kinds, linkOf, MEDAL, STARS_PER_GRADE, starCost } from './goals';

/**
 * A goal can open a screen and mark a place on it. This object contains the x and y position of the place, by the id of
 * the link that opens the screen. `PLACES_BY_KIND` has other places for some kinds of goals.
 */
const PLACES_BY_LINK: Readonly<Record<number, string>> = { 400: '360,976', 3700: '360,1107' };
const PLACES_BY_KIND: Partial<Record<Asked, string>> = { quickFight: '275,842' };
const placeOf = (asked: Asked) => PLACES_BY_KIND[asked] ?? PLACES_BY_LINK[linkOf(asked)] ?? '';

// Stars

const starId = (grade: number, step: number) => 1000 * grade + step;
const idOf = (level: number) => {
  const grade = Math.ceil(level / STARS_PER_GRADE);
  return grade > GRADES ? 0 : starId(grade, level - STARS_PER_GRADE * (grade - 1));
};
/** Power that a star of a grade adds to a hero. All stars together give about 3 % of a typical hero's power. */
const strengthOf = (grade: number) => 4 + 2 * grade;
/** Each star adds one of these attributes, in turn. */
const STAR_ATTRIBUTES = ['atk', 'hp', 'pdef', 'mdef'] as const;
/** With the first star of these grades, the main role gets one of two new cards: one for men, one for women. */
const CHANGES: Readonly<Record<number, string>> = { 4: '3,4', 8: '5,6' };

export const stars = block(
  AimTaskStarCVO,
  Array.from({ length: GRADES * STARS_PER_GRADE }, (_, i) => {
    const level = i + 1;
    const grade = Math.ceil(level / STARS_PER_GRADE);
    return {
      $_grade: grade,
      $_maxGrade: GRADES,
      id: idOf(level),
      $_nextId: idOf(level + 1),
      $_addAttr: attributes(strengthOf(grade), STAR_ATTRIBUTES[i % STAR_ATTRIBUTES.length]),
      $_loss: `item,${MEDAL},${starCost(grade)}`,
      $_idChange: (i % STARS_PER_GRADE === 0 && CHANGES[grade]) || '',
    };
  }),
);

// Goals

const iconOf = (asked: Asked) => `mbxt_goal_${typeof asked === 'number' ? 'buy' : asked}_png`;
const goals = block(
  AimTaskModelCVO,
  goalRows.map(({ id, asked, needed, gains }) => ({
    $_taskId: id,
    $_enumId: kindOf(asked),
    $_param: `${needed}`,
    $_isOpen: true,
    $_point: gains,
    $_viewLink: linkOf(asked),
    pos: placeOf(asked),
    $_icon: iconOf(asked),
  })),
);

const settings = block(AimTaskConstCVO, [
  { id: GoalSetting.PERCENT, $_value: '1,10|30,20|60,50' },
  { id: GoalSetting.BANNER, $_value: '3' },
  { id: GoalSetting.HOME, $_value: '3' },
  { id: GoalSetting.POINTER_LEVELS, $_value: '1,30' },
  // On the goal screen, the pointer appears later than on the home screen, so that the player can claim rewards first.
  { id: GoalSetting.POINTER_IDLE, $_value: '15' },
  { id: GoalSetting.HOME_POINTER_IDLE, $_value: '3' },
  { id: GoalSetting.HOME_POINTER_TIME, $_value: '3' },
  { id: GoalSetting.HOME_POINTER_LEVELS, $_value: '5,50' },
]);

// Main-line tasks: the player passes checkpoints, and buys the stars that an average player has there

interface MainLineStep {
  asked: Asked;
  needed: number;
  /** Value of the reward in diamonds. */
  worth: number;
  forced?: object;
}
const CHECKPOINTS_PER_TASK = 5;
/** Guide that marks the button for the next hero level and blocks taps elsewhere. */
const forced = {
  $_forceGuide: true,
  $_guideWidth: 200,
  $_guideHeight: 66,
  $_guideIcon: 0,
  $_chatPos: '-330,-60',
  $_chat: '点这里提升英雄等级，战斗会更轻松！',
};
const steps: MainLineStep[] = [
  { asked: 'checkpoint', needed: 3, worth: 10 },
  { asked: 'heroLevel', needed: 10, worth: 10, forced },
  { asked: 'checkpoint', needed: 8, worth: 20 },
  { asked: 'star', needed: idOf(3), worth: 20 },
  ...Array.from({ length: 58 }, (_, i): MainLineStep[] => {
    const id = CHECKPOINTS_PER_TASK * (i + 3);
    const needed = checkpoint(Math.min(LAST_CHECKPOINT, id + CHECKPOINTS_PER_TASK)).averageStars;
    const isNew = needed > checkpoint(id).averageStars;
    const pass: MainLineStep = { asked: 'checkpoint', needed: id, worth: 20 + i };
    return isNew ? [pass, { asked: 'star', needed: idOf(needed), worth: 50 + i }] : [pass];
  }).flat(),
];
export const mainLine = block(
  MainlineTaskCVO,
  steps.map(({ asked, needed, worth, forced }, i) => ({
    $_taskId: i + 1,
    $_enumId: kindOf(asked),
    $_param: needed,
    $_gain: goods(worth, 'gold'),
    $_viewLink: linkOf(asked),
    $_pos: placeOf(asked),
    ...forced,
  })),
);
/** The action that each main-line task requires, in order. */
export const mainLineAsks = steps.map(({ asked }) => asked);

export const goalTables: TableRows = {
  f_getAimTaskEnum: [block(AimTaskEnumCVO, kinds)],
  f_getAimTaskModel: [goals],
  f_getAimTaskStar: [stars],
  f_getAimTaskConst: [settings],
  f_getMainlineTask: [mainLine],
};
