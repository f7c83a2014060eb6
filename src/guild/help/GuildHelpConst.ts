import { events } from '../../framework/events';

export const GuildHelpConst = {
  /** Tab with the player's own requests. */
  $_TABVIEW_MY: 1,
  /** Tab with the requests of other members. */
  $_TABVIEW_OTHER: 2,
  /** Tab with the records. */
  $_TABVIEW_RECORD: 3,

  // Whether a new request is also posted in the guild's chat
  $_SEND_MSG_NONE: 0,
  $_SEND_MSG_SURE: 1,

  // States of a request: it needs more help, items can be claimed, or it is complete and everything has been claimed
  $_MY_ITEM_STATE_ING: 1,
  $_MY_ITEM_STATE_FINISH: 2,
  $_MY_ITEM_STATE_END: 3,
} as const;

/** Events of `GuildHelpModel`. */
export const GuildHelpEvent = events(
  '$_UPDATE_MY_ITEM',
  '$_UPDATE_MY_SCROLLER',
  '$_UPDATE_OTHER_ITEM',
  '$_UPDATE_OTHER_SCROLLER',
  '$_TAB_RED',
  '$_ITEM_SELECT',
);
