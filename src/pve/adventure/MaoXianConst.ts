import { events } from '../../framework/events';

export const MaoXianConst = {
  // What is on a cell of the board
  /** Closed; can be opened now, which costs intelligence. */
  $_CAN_OPEN: -2,
  $_CAN_NOT_OPEN: -1,
  /** Open and empty: the only cells that can be walked on. */
  $_WALK: 0,
  $_BUFF: 1,
  $_BOX_SMALL: 2,
  $_TALK: 3,
  /** Leads to the next page of the mission, or out of it. */
  $_PORTAL_OUT: 5,
  $_KEY: 6,
  $_ROADBLOCK: 7,
  /** Asks for a hero with so many stars. */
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
  /** Opens after some taps. */
  $_A_NO_OPEN: 19,
  $_A_HAVE: 20,
  /** A decoy. */
  $_A_SPOOF: 21,
  $_A_MAGIC: 22,

  // The tabs of the help panel
  $_TAB_FRIEND: 1,
  $_TAB_CLUB: 2,

  // Items of the adventure store, and the goods that sell the potion
  $_ITEM_KEY: 60_000_200,
  $_ITEM_HP: 60_000_207,
  $_ITEM_MAGIC: 60_000_208,
  /** What the adventure exp looks like among rewards. */
  $_ITEM_EXP: 60_000_212,
  $_SHOP_ID_HP: 6000,

  /** Of a hero's sweet value. */
  $_MAX_SWEET: 999,

  // The kinds of missions
  $_TYPE_NORMAL: 1,
  $_TYPE_BOX: 2,
  $_TYPE_MONSTER: 3,
  $_TYPE_CARD: 4,
  $_TYPE_BOSS: 5,

  // The cards of the memory board, and the two props that help there
  $_BOX_STATE_CLOSE: 0,
  $_BOX_STATE_OPEN: 1,
  $_BOX_STATE_HAVE_OPEN: 2,
  $_BOX_STATE_ALPHA: 3,
  $_BOX_ITEM_TYPE1: 1,
  $_BOX_ITEM_TYPE2: 2,
} as const;

/** What a magic spring costs, in diamonds. It makes the whole team well again. */
export const SPRING_PRICE = 20;

/** What the player has done on a cell, as `MaoXianSingleCMD` tells it. */
export const CellAction = { ARRIVED: 0, OPENED: 1, HANDLED: 2, MAGIC: 3 } as const;

/** The ids of the constants table: the items of the two props. */
export const AdventureLabel = { PROP1: 20, PROP2: 21 } as const;

/** The board has so many columns and rows; a cell is column + 4 × row. */
export const COLUMNS = 4;
export const ROWS = 5;
export const CELLS = COLUMNS * ROWS;
/** How large one is. */
export const CELL = { width: 156, height: 139 } as const;

export const MaoXianEvent = events(
  /** The goods of the adventure shop have come; raised on the shop model. */
  '$_MXWF_SHOP_LIST',
  '$_MXWF_QINGBAO_GUIDE',
  '$_MXWF_SWEET_INFO',
  '$_MXWF_SWEET_RANK',
  /** With the card of the hero. */
  '$_MXWF_SWEET_SINGLE',
  /** The whole board, also when a mission begins or ends. */
  '$_MXWF_EVENT_LIST',
  /** With the cell. */
  '$_MXWF_EVENT_SINGLE',
  '$_MXWF_EVENT_MAX',
  '$_MXWF_LEVEL_UPDATE',
  '$_MXWF_PROGRESS_UPDATE',
  /** The board's magic mode goes on or off. */
  '$_MXWF_BOTTOM_SHOW',
  /** The bottom menu takes back the heroes that it has lent to a screen. */
  '$_MXWF_BOTTOM_DISCONECT',
  '$_MXWF_TASK_UPDATE',
  /** The team of the adventure is another. */
  '$_MXWF_HERO_UPDATE',
  '$_MXWF_HP_UPDATE',
  '$_MXWF_ENEMY_HP_UPDATE',
  /** With the cell and the item. */
  '$_MXWF_ITEM_GET',
  '$_MXWF_SEARCH_UPDATE',
  '$_MXWF_BOX_ALL_INFO',
  /** With the cards that have changed. */
  '$_MXWF_BOX_SINGLE_INFO',
  /** With where the change comes from, and the seconds. */
  '$_MXWF_BOX_TIME',
  '$_MXWF_LIMIT_CNT',
  /** The player may look at the cards for a while. */
  '$_MXWF_SHOW_TIME',
  /** With the kind of the prop. */
  '$_MXWf_ITEM_USE',
);
