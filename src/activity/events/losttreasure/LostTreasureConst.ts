import { events } from '../../../framework/events';

/** What the second screen lists. */
export const LostTreasureConst = { VIEW_TYPE_GRADE: 1, VIEW_TYPE_CHARGE: 2 } as const;

/** Raised on the model. */
export const LostTreasureEvent = events(
  '$_CHARGE_INFO',
  '$_TASK_INFO',
  '$_GRADE_INFO',
  /** A task has been claimed, which comes with it. */
  '$_SINGLE_TASK',
  /** The tasks of another day. */
  '$_MID_NIGHT',
  /** The sign of a task has gone; with the task. */
  '$_MAIN_VIEW_EFF',
);
