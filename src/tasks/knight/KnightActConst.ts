/** Raised on the model. */
export const KnightActEvent = {
  $_ENTER_VIEW: 'A',
  $_UPDATE_INFO: 'B',
  $_UPDATE_TASK: 'C',
  $_UPDATE_AWARD: 'D',
} as const;

export const KNIGHT_RED = 117;
/** The row of the activity icons that shows the round. */
export const KNIGHT_ICON = 29;
