import { events } from '../../framework/events';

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
export const IconEvent = events(
  /** The current portrait or frame was set. */
  '$_ICON_UPD',
  /** The marks of new portraits may have changed. */
  '$_ICON_RED',
  '$_ICON_ACTIVE',
  '$_ICON_BACK_ACTIVE',
  '$_ICON_SWITCH',
  '$_ICON_BACK_SWITCH',
  /** An entry was tapped in the picker; with its id. */
  '$_ICON_SELECT',
  '$_ICON_BACK_SELECT',
  /** The mark of a new portrait was cleared. */
  '$_VIEW_OPEN',
  /** The owned lists were replaced. */
  '$_ICON_LIST',
);
