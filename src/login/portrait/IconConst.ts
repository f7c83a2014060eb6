import { events } from '../../framework/events';

export const IconConst = {
  // Tabs of the list
  $_ICON_INDEX: 0,
  $_ICON_BACK_INDEX: 1,
  // How an entry is unlocked: by its conditions, by paying its cost, or by the server as a reward of other features
  $_ICON_TYPE_LIMIT: 1,
  $_ICON_TYPE_LOSS: 2,
  $_ICON_TYPE_ITEM: 3,
} as const;

/** Events of the portrait model. */
export const IconEvent = events(
  /** The current portrait or frame has been set. */
  '$_ICON_UPD',
  /** The red dots of new portraits may have changed. */
  '$_ICON_RED',
  '$_ICON_ACTIVE',
  '$_ICON_BACK_ACTIVE',
  '$_ICON_SWITCH',
  '$_ICON_BACK_SWITCH',
  /** An entry was tapped in the list. The argument is its id. */
  '$_ICON_SELECT',
  '$_ICON_BACK_SELECT',
  /** The red dot of a new portrait was cleared. */
  '$_VIEW_OPEN',
  /** The lists of owned portraits and frames were replaced. */
  '$_ICON_LIST',
);
