import { events } from '../../framework/events';

export const JingLingConst = {
  // Tabs of the spirit screen
  $_TAB_UPGRADE: 1,
  $_TAB_PEIYANG: 2,
  $_TAB_JUEXING: 3,
  $_TAB_EQUIP: 4,

  // The next possible upgrade
  $_UPGRADE_LV: 1,
  $_UPGRADE_STEP: 2,
  $_UPGRADE_NONE: 3,

  // States of the five places for heroes who help a spirit. The places belong to cultivation (`PeiYang`), which is not
  // part of this version of the game
  $_POS_NONE: 0,
  $_POS_NOT_OPEN: 1,
  $_POS_OPEN: 2,

  /** The slot (`pos`) of a spirit that the player does not own. */
  $_NOT_HAVE_POS: -1,

  // Upgrades that a spirit can get now. If there are several, the values are added up. `&` finds each value in the sum,
  // because 1, 10 and 100 have no bit in common
  $_RED_NONE: 0,
  $_RED_UPGRADE: 1,
  $_RED_PEIYANG: 10,
  $_RED_JUEXING: 100,

  // Ids of the two spirits in a battle, the player's and the enemy's. They are negative, so that no table contains them
  $_JINGLING_MY_CARD_ID: -111,
  $_JINGLING_MY_ITEM_ID: -11,
  $_JINGLING_OTHER_CARD_ID: -222,
  $_JINGLING_OTHER_ITEM_ID: -22,

  // States of a pair of spirits in the book: activated, both collected, none collected, one collected
  $_JINGLING_BOOK_ACTIVED: 1,
  $_JINGLING_BOOK_CAN_ACTIVE: 2,
  $_JINGLING_BOOK_CANT_ACTIVE: 3,
  $_JINGLING_BOOK_CAN_ACTIVE_ONE: 4,

  /** Number of spirit equipment slots of a battle position. */
  $_JINGLING_EQUIP_COUNT: 4,
} as const;

/** Events of the spirit model. */
export const JingLingEvent = events(
  '$_DATA_UPDATE',
  '$_FLUSH_BOOK',
  /** The spirit screen shows another spirit. */
  '$_CHANGE_ID',
  '$_CHANGE_RED',
);
