import { events } from '../../../framework/events';

/** Content of the detail window: treasures or recharge rewards. */
export const LostTreasureConst = { VIEW_TYPE_GRADE: 1, VIEW_TYPE_CHARGE: 2 } as const;

/** Events that the model raises. */
export const LostTreasureEvent = events<{
  $_MAIN_VIEW_EFF: [task: number];
  $_SINGLE_TASK: [task: number];
}>()(
  '$_CHARGE_INFO',
  '$_TASK_INFO',
  '$_GRADE_INFO',
  /** The player has claimed the clue of a task. */
  '$_SINGLE_TASK',
  /** The tasks of a new day are available. */
  '$_MID_NIGHT',
  /** The claimed clue starts to fly from the task to the clue counter. */
  '$_MAIN_VIEW_EFF',
);
