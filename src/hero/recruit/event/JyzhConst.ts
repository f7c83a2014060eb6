/** Raised on the model of the event draws. */
export const JyzhEvent = {
  /** Which ones run. */
  $_INFO: 'A',
  /** The counts of one. */
  $_UPDATE_INFO: 'B',
  /** A reward for draws was claimed. */
  $_UPDATE_BOX_GAIN: 'C',
  /** The player has seen enough of a large card. */
  $_CLOSE_BIG_CARD: 'D',
} as const;

/** The tabs of the activity hubs that can show one, as the rows of events name them, each with its red dot. */
export const JyzhTabs = [
  { $_tab: 37, $_viewIndex: 0, $_red: 174 },
  { $_tab: 44, $_viewIndex: 1, $_red: 175 },
] as const;
