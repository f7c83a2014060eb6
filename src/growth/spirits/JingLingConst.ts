import { events } from '../../framework/events';

export const JingLingConst = {
  // The tabs of the spirit screen
  $_TAB_UPGRADE: 1,
  $_TAB_PEIYANG: 2,
  $_TAB_JUEXING: 3,
  $_TAB_EQUIP: 4,

  // What its button raises next
  $_UPGRADE_LV: 1,
  $_UPGRADE_STEP: 2,
  $_UPGRADE_NONE: 3,

  // Places of helpers
  $_POS_NONE: 0,
  $_POS_NOT_OPEN: 1,
  $_POS_OPEN: 2,

  /** The place of a spirit that nobody owns. */
  $_NOT_HAVE_POS: -1,

  // What can be raised in a spirit; they add up
  $_RED_NONE: 0,
  $_RED_UPGRADE: 1,
  $_RED_PEIYANG: 10,
  $_RED_JUEXING: 100,

  /** The cards of the two sides' spirits in a battle, which no table has, and the things that stand for them. */
  $_JINGLING_MY_CARD_ID: -111,
  $_JINGLING_MY_ITEM_ID: -11,
  $_JINGLING_OTHER_CARD_ID: -222,
  $_JINGLING_OTHER_ITEM_ID: -22,

  // How far a pair of the book is: done, both collected, none, one of them
  $_JINGLING_BOOK_ACTIVED: 1,
  $_JINGLING_BOOK_CAN_ACTIVE: 2,
  $_JINGLING_BOOK_CANT_ACTIVE: 3,
  $_JINGLING_BOOK_CAN_ACTIVE_ONE: 4,

  /** So many pieces of spirit equipment a battle position wears. */
  $_JINGLING_EQUIP_COUNT: 4,
} as const;

/** Raised on the spirit model. */
export const JingLingEvent = events('$_DATA_UPDATE', '$_FLUSH_BOOK', '$_CHANGE_ID', '$_CHANGE_RED');
