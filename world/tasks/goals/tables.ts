import { GoalLabel } from '../../../src/tasks/goals/AimTaskConst';
import {
  AimTaskConstCVO,
  AimTaskEnumCVO,
  AimTaskModelCVO,
  AimTaskStarCVO,
  MainlineTaskCVO,
} from '../../../src/tasks/goals/tables';
import { attributes, checkpoint } from '../../content/curve';
import { goods } from '../../content/goods';
import { block, type TableRows } from '../../tables/write';
import { type Asked, GRADES, goalRows, kindOf, kinds, linkOf, MEDAL, STARS_PER_GRADE, starCost } from './goals';

/** What is to be tapped on the screen of a link, or for what is asked there. */
const PLACES: Readonly<Record<number, string>> = { 400: '360,976', 3700: '360,1107' };
const OWN_PLACES: Partial<Record<Asked, string>> = { quickFight: '275,842' };
const placeOf = (asked: Asked) => OWN_PLACES[asked] ?? PLACES[linkOf(asked)] ?? '';

// Stars

const starId = (grade: number, step: number) => 1000 * grade + step;
const idOf = (level: number) => {
  const grade = Math.ceil(level / STARS_PER_GRADE);
  return grade > GRADES ? 0 : starId(grade, level - STARS_PER_GRADE * (grade - 1));
};
/** What a star of a grade adds to a hero's power: all stars so far make up some 3 % of what is usual. */
const strengthOf = (grade: number) => 4 + 2 * grade;
const ADDED = ['atk', 'hp', 'pdef', 'mdef'] as const;
/** The cards of both careers that the main role becomes with a grade. */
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
      $_addAttr: attributes(strengthOf(grade), ADDED[i % ADDED.length]),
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

const labels = block(AimTaskConstCVO, [
  { id: GoalLabel.PERCENT, $_value: '1,10|30,20|60,50' },
  { id: GoalLabel.BANNER, $_value: '3' },
  { id: GoalLabel.HOME, $_value: '3' },
  { id: GoalLabel.POINTER_LEVELS, $_value: '1,30' },
  // Who has rewards to claim does that first.
  { id: GoalLabel.POINTER_IDLE, $_value: '15' },
  { id: GoalLabel.HOME_POINTER_IDLE, $_value: '3' },
  { id: GoalLabel.HOME_POINTER_TIME, $_value: '3' },
  { id: GoalLabel.HOME_POINTER_LEVELS, $_value: '5,50' },
]);

// The main line: from checkpoint to checkpoint, with what is needed for the next ones between them

interface Step {
  asked: Asked;
  needed: number;
  /** Of the reward, in diamonds. */
  worth: number;
  forced?: object;
}
const STEP = 5;
/** The first time a player is led to his heroes, only the button there can be tapped. */
const forced = {
  $_forceGuide: true,
  $_guideWidth: 200,
  $_guideHeight: 66,
  $_guideIcon: 0,
  $_chatPos: '-330,-60',
  $_chat: '点这里提升英雄等级，战斗会更轻松！',
};
const steps: Step[] = [
  { asked: 'checkpoint', needed: 3, worth: 10 },
  { asked: 'heroLevel', needed: 10, worth: 10, forced },
  { asked: 'checkpoint', needed: 8, worth: 20 },
  { asked: 'star', needed: idOf(3), worth: 20 },
  ...Array.from({ length: 58 }, (_, i): Step[] => {
    const id = STEP * (i + 3);
    const needed = checkpoint(Math.min(300, id + STEP)).stars;
    const isNew = needed > checkpoint(id).stars;
    const pass: Step = { asked: 'checkpoint', needed: id, worth: 20 + i };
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
/** What each of its tasks asks for, in their order. */
export const mainLineAsks = steps.map(({ asked }) => asked);

export const goalTables: TableRows = {
  f_getAimTaskEnum: [block(AimTaskEnumCVO, kinds)],
  f_getAimTaskModel: [goals],
  f_getAimTaskStar: [stars],
  f_getAimTaskConst: [labels],
  f_getMainlineTask: [mainLine],
};
