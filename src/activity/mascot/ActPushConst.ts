import { events } from '../../framework/events';

export const ActPushConst = {
  // A reminder says nothing, rests for a while after a tap, or is due.
  $_TIP_STATE_CLOSE: 1,
  $_TIP_STATE_WAIT: 2,
  $_TIP_STATE_OPEN: 3,
  // A mode in the list is locked, not open now, or open.
  $_STATE_NO_OPEN_COND: 1,
  $_STATE_NO_OPEN_TIME: 2,
  $_STATE_OPEN: 3,

  // What the figure does
  $_DRAGON_STAND: 'stand1',
  $_DRAGON_RANDOM1: 'stand3',
  $_DRAGON_RANDOM2: 'stand5',
  $_DRAGON_RANDOM3: 'stand7',
  $_DRAGON_NEW_TIP1: 'stand4',
} as const;

/** Raised on the model. */
export const ActPushEvent = events(
  /** There is something else to say, and the figure asks for attention. */
  '$_UPDATE_TIP',
  '$_UPDATE_DRAGON',
  /** The figure has stood for long enough. */
  '$_UPDATE_DRAGON_STAND',
);
