import { events } from '../../framework/events';

export const MaoXianConst = {
  // Contents of a cell of the board
  /** Closed, but can be opened now for intelligence. */
  $_CAN_OPEN: -2,
  $_CAN_NOT_OPEN: -1,
  /** Open and empty. The explorer walks only on these cells. */
  $_WALK: 0,
  $_BUFF: 1,
  $_BOX_SMALL: 2,
  $_TALK: 3,
  /** Leads to the next board of the mission, or ends the mission on its last board. */
  $_PORTAL_OUT: 5,
  $_KEY: 6,
  $_ROADBLOCK: 7,
  /** Lets only heroes with a minimum number of stars pass. */
  $_CHECK: 8,
  $_ANIM_1: 9,
  $_ANIM_2: 10,
  $_FIRE_MONTAIN: 11,
  $_BOX_COPPER: 12,
  $_BOX_SILVER: 13,
  $_BOX_GOLD: 14,
  $_TALK_FIGHT: 15,
  $_FIGHT: 16,
  $_SHOP: 18,
  /** Opens after several taps. */
  $_A_NO_OPEN: 19,
  $_A_HAVE: 20,
  /** Decoy: it cannot be opened. */
  $_A_SPOOF: 21,
  $_A_MAGIC: 22,

  // Tabs of the help panel
  $_TAB_FRIEND: 1,
  $_TAB_CLUB: 2,

  // Items of the adventure store, and the id of the goods that sell the potion
  $_ITEM_KEY: 60_000_200,
  $_ITEM_HP: 60_000_207,
  $_ITEM_MAGIC: 60_000_208,
  /** Item that stands for adventure exp in lists of rewards. */
  $_ITEM_EXP: 60_000_212,
  $_SHOP_ID_HP: 6000,

  /** Maximum sweet value of a hero. */
  $_MAX_SWEET: 999,

  // Mission types
  $_TYPE_NORMAL: 1,
  $_TYPE_BOX: 2,
  $_TYPE_MONSTER: 3,
  $_TYPE_CARD: 4,
  $_TYPE_BOSS: 5,

  // States of the cards on the memory board, and the types of its two props
  $_BOX_STATE_CLOSE: 0,
  $_BOX_STATE_OPEN: 1,
  $_BOX_STATE_HAVE_OPEN: 2,
  $_BOX_STATE_ALPHA: 3,
  $_BOX_ITEM_TYPE1: 1,
  $_BOX_ITEM_TYPE2: 2,
} as const;

/** Price of a magic spring in diamonds. It restores the HP of the whole team. */
export const SPRING_PRICE = 20;

/** Actions on a cell, as sent in `MaoXianSingleCMD`. */
export const CellAction = { ARRIVED: 0, OPENED: 1, HANDLED: 2, MAGIC: 3 } as const;

/** Ids in the constants table. Their values are the item ids of the two props. */
export const AdventureLabel = { PROP1: 20, PROP2: 21 } as const;

/** Size of the board. The index of a cell is column + 4 × row. */
export const COLUMNS = 4;
export const ROWS = 5;
export const CELLS = COLUMNS * ROWS;
export const CELL = { width: 156, height: 139 } as const;

export const MaoXianEvent = events(
  /** The goods of the adventure shop have arrived. Raised on the shop model. */
  '$_MXWF_SHOP_LIST',
  '$_MXWF_QINGBAO_GUIDE',
  '$_MXWF_SWEET_INFO',
  '$_MXWF_SWEET_RANK',
  /** The argument is the hero's card. */
  '$_MXWF_SWEET_SINGLE',
  /** The whole board has arrived. Also raised when a mission begins or ends. */
  '$_MXWF_EVENT_LIST',
  /** The argument is the cell. */
  '$_MXWF_EVENT_SINGLE',
  '$_MXWF_EVENT_MAX',
  '$_MXWF_LEVEL_UPDATE',
  '$_MXWF_PROGRESS_UPDATE',
  /** Toggles the mode in which the player chooses a monster for the magic item. */
  '$_MXWF_BOTTOM_SHOW',
  /** The bottom menu takes back the heroes that it has lent to a view. */
  '$_MXWF_BOTTOM_DISCONECT',
  '$_MXWF_TASK_UPDATE',
  /** The adventure team has changed. */
  '$_MXWF_HERO_UPDATE',
  '$_MXWF_HP_UPDATE',
  '$_MXWF_ENEMY_HP_UPDATE',
  /** The argument is [cell, item]. */
  '$_MXWF_ITEM_GET',
  '$_MXWF_SEARCH_UPDATE',
  '$_MXWF_BOX_ALL_INFO',
  /** The argument is the list of changed cards. */
  '$_MXWF_BOX_SINGLE_INFO',
  /** The argument is [source of the change, seconds]. */
  '$_MXWF_BOX_TIME',
  '$_MXWF_LIMIT_CNT',
  /** All cards are shown face up for a few seconds. */
  '$_MXWF_SHOW_TIME',
  /** The argument is the type of the prop. */
  '$_MXWf_ITEM_USE',
);
