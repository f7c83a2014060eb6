import { events } from '../../framework/events';

export const IconConst = {
  // Tabs of the list. Messages use the same numbers for portraits (0) and frames (1)
  $_ICON_INDEX: 0,
  $_ICON_BACK_INDEX: 1,
  // How a portrait or frame is unlocked: by its conditions, for a price, or as a reward of other features
  $_ICON_TYPE_LIMIT: 1,
  $_ICON_TYPE_LOSS: 2,
  $_ICON_TYPE_ITEM: 3,
} as const;

/** Events of the portrait model. */
export const IconEvent = events<{
  $_ICON_BACK_SELECT: [frame: number];
  $_ICON_SELECT: [portrait: number];
}>()(
  /** The server has sent the current portrait and frame, at login or after the player has chosen another one. */
  '$_ICON_UPD',
  /** The red dots of new portraits may have changed. */
  '$_ICON_RED',
  /** A portrait was unlocked. */
  '$_ICON_ACTIVE',
  /** A frame was unlocked. */
  '$_ICON_BACK_ACTIVE',
  /** The player has chosen another portrait. */
  '$_ICON_SWITCH',
  /** The player has chosen another frame. */
  '$_ICON_BACK_SWITCH',
  /** A portrait was tapped in the list. */
  '$_ICON_SELECT',
  /** A frame was tapped in the list. */
  '$_ICON_BACK_SELECT',
  /** The red dot of a new portrait was cleared. */
  '$_VIEW_OPEN',
  /** The lists of owned portraits and frames were replaced. */
  '$_ICON_LIST',
);
