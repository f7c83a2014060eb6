import { events } from '../../framework/events';

export const ActPushConst = {
  // States of a reminder: not due, paused, or due
  $_TIP_STATE_CLOSE: 1,
  $_TIP_STATE_WAIT: 2,
  $_TIP_STATE_OPEN: 3,
  // States of a mode in the list: locked, closed at the moment, or open
  $_STATE_NO_OPEN_COND: 1,
  $_STATE_NO_OPEN_TIME: 2,
  $_STATE_OPEN: 3,

  // Animations of the mascot: standing, three idle movements, and the one that draws attention to a new reminder
  $_DRAGON_STAND: 'stand1',
  $_DRAGON_RANDOM1: 'stand3',
  $_DRAGON_RANDOM2: 'stand5',
  $_DRAGON_RANDOM3: 'stand7',
  $_DRAGON_NEW_TIP1: 'stand4',
} as const;

/** Raised on the model. */
export const ActPushEvent = events(
  /** The mascot must show a different reminder, or none. */
  '$_UPDATE_TIP',
  /** It is time for the animation that draws attention to a new reminder. */
  '$_UPDATE_DRAGON',
  /** It is time for a random idle animation. */
  '$_UPDATE_DRAGON_STAND',
);
