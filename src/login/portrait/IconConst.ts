export const IconConst = {
  // The tabs of the picker
  $_ICON_INDEX: 0,
  $_ICON_BACK_INDEX: 1,
  // How an entry is unlocked: by its conditions alone, by paying its cost, or by the server through other features
  $_ICON_TYPE_LIMIT: 1,
  $_ICON_TYPE_LOSS: 2,
  $_ICON_TYPE_ITEM: 3,
} as const;

/** Raised on the portrait model. */
export const IconEvent = {
  /** The current portrait or frame was set. */
  $_ICON_UPD: 'A',
  /** The marks of new portraits may have changed. */
  $_ICON_RED: 'B',
  $_ICON_ACTIVE: 'C',
  $_ICON_BACK_ACTIVE: 'D',
  $_ICON_SWITCH: 'E',
  $_ICON_BACK_SWITCH: 'F',
  /** An entry was tapped in the picker; with its id. */
  $_ICON_SELECT: 'G',
  $_ICON_BACK_SELECT: 'H',
  /** The mark of a new portrait was cleared. */
  $_VIEW_OPEN: 'I',
  /** The owned lists were replaced. */
  $_ICON_LIST: 'J',
} as const;
