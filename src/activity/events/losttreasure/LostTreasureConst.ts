import { events } from '../../../framework/events';

/** Content of the detail window: treasures or recharge rewards. */
export const LostTreasureConst = { VIEW_TYPE_GRADE: 1, VIEW_TYPE_CHARGE: 2 } as const;

/** Events that the model raises. */
export const LostTreasureEvent = events(
  '$_CHARGE_INFO',
  '$_TASK_INFO',
  '$_GRADE_INFO',
  /** A task has been claimed. Its id is passed along. */
  '$_SINGLE_TASK',
  /** The tasks of a new day are available. */
  '$_MID_NIGHT',
  /** The marker of a claimed task has disappeared. The id of the task is passed along. */
  '$_MAIN_VIEW_EFF',
);
