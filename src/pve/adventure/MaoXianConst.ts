import { events } from '../../framework/events';
import type { MaoXianBoxInfo } from './records';

export const MaoXianConst = {
  // Events of cells. An event is the content of a cell, such as a box or a shop
  /** Closed cell beside an open, empty one. The player can open it for intelligence, which is a currency. */
  $_CAN_OPEN: -2,
  /** Closed cell that the player cannot open yet. */
  $_CAN_NOT_OPEN: -1,
  /** Open, empty cell. The explorer, who represents the player on the board, walks only on these cells. */
  $_WALK: 0,
  $_BUFF: 1,
  $_BOX_SMALL: 2,
  $_TALK: 3,
  /** Leads to the next board of the mission, or ends the mission on its last board. */
  $_PORTAL_OUT: 5,
  /** The key of the portal. */
  $_KEY: 6,
  /** A barrier, like `$_ANIM_1` and `$_ANIM_2`. An item, diamonds or a hero can remove it. */
  $_ROADBLOCK: 7,
  /** A gate. It opens if the player chooses a hero with enough stars. */
  $_CHECK: 8,
  $_ANIM_1: 9,
  $_ANIM_2: 10,
  /** An obstacle that cannot be removed. */
  $_FIRE_MONTAIN: 11,
  $_BOX_COPPER: 12,
  $_BOX_SILVER: 13,
  $_BOX_GOLD: 14,
  $_TALK_FIGHT: 15,
  $_FIGHT: 16,
  $_SHOP: 18,
  /** A box that opens after several taps. */
  $_A_NO_OPEN: 19,
  /** An item that the player can take. */
  $_A_HAVE: 20,
  /** An obstacle, like `$_FIRE_MONTAIN`. A tap on it does nothing. */
  $_A_SPOOF: 21,
  /** A spring that restores the HP of the whole team for diamonds. */
  $_A_MAGIC: 22,

  // Tabs of `MaoXianHelpPanel`: heroes that friends lend, and heroes that guild members lend
  $_TAB_FRIEND: 1,
  $_TAB_CLUB: 2,

  // Items for adventures
  /** Opens a portal. */
  $_ITEM_KEY: 60_000_200,
  /** Potion that restores HP of one hero. */
  $_ITEM_HP: 60_000_207,
  /** Removes the monsters of one cell. */
  $_ITEM_MAGIC: 60_000_208,
  /** Represents adventure exp in lists of rewards. */
  $_ITEM_EXP: 60_000_212,
  /** Row of the shop table that sells the potion. */
  $_SHOP_ID_HP: 6000,

  /** Players give sweets to heroes. This is the maximum value of the sweets that one player can give to one hero. */
  $_MAX_SWEET: 999,

  // Mission types
  $_TYPE_NORMAL: 1,
  $_TYPE_BOX: 2,
  $_TYPE_MONSTER: 3,
  $_TYPE_CARD: 4,
  $_TYPE_BOSS: 5,

  // States of the cards on the memory board, where the player looks for pairs
  /** Face down. */
  $_BOX_STATE_CLOSE: 0,
  /** Face up, until the player opens a second card. */
  $_BOX_STATE_OPEN: 1,
  /** The player has just found this pair. */
  $_BOX_STATE_HAVE_OPEN: 2,
  /** The player found this pair earlier. The card is half transparent. */
  $_BOX_STATE_ALPHA: 3,
  // Types of the two props, which are items that help on the memory board: more time, and all cards shown again
  $_BOX_ITEM_TYPE1: 1,
  $_BOX_ITEM_TYPE2: 2,
} as const;

/** Price of a magic spring in diamonds. It restores the HP of the whole team. */
export const SPRING_PRICE = 20;

/** Actions on a cell, as sent in `MaoXianSingleCMD`. */
export const CellAction = {
  /** The explorer has arrived at the cell. */
  ARRIVED: 0,
  /** The player opens a closed cell. */
  OPENED: 1,
  /** The player resolves the event of the cell, for example by opening a chest. */
  HANDLED: 2,
  /** The player removes the monsters with the magic item. */
  MAGIC: 3,
} as const;

/** Ids of rows in the constants table of the adventure. The rows contain the item ids of the two props. */
export const AdventureLabel = { PROP1: 20, PROP2: 21 } as const;

/** Size of the board in cells. The index of a cell is column + 4 × row. */
export const COLUMNS = 4;
export const ROWS = 5;
export const CELLS = COLUMNS * ROWS;
/** Size of a cell in pixels. */
export const CELL = { width: 156, height: 139 } as const;

export const MaoXianEvent = events<{
  $_MXWF_BOX_SINGLE_INFO: [cards: readonly MaoXianBoxInfo[]];
  $_MXWF_BOX_TIME: [[source: number, seconds: number]];
  $_MXWF_EVENT_SINGLE: [cell: number];
  $_MXWF_ITEM_GET: [[cell: number, item: number]];
  $_MXWF_SWEET_SINGLE: [card: number];
  $_MXWf_ITEM_USE: [type: number];
}>()(
  /** The goods of the adventure shop have arrived. Raised on the shop model. */
  '$_MXWF_SHOP_LIST',
  /** The hint on the intelligence gauge of the home screen may have changed. */
  '$_MXWF_QINGBAO_GUIDE',
  /** The values of the sweets for all heroes have arrived. */
  '$_MXWF_SWEET_INFO',
  /** The ranking of the players who gave sweets to a hero has arrived. */
  '$_MXWF_SWEET_RANK',
  /** The player has given a sweet. */
  '$_MXWF_SWEET_SINGLE',
  /** The whole board has arrived. Also raised when a mission begins or ends. */
  '$_MXWF_EVENT_LIST',
  /** The event of a cell has changed. */
  '$_MXWF_EVENT_SINGLE',
  /** The explored percentages of the completed missions have changed. */
  '$_MXWF_EVENT_MAX',
  '$_MXWF_LEVEL_UPDATE',
  /** The number of beaten groups of monsters has changed. */
  '$_MXWF_PROGRESS_UPDATE',
  /** Toggles the mode in which the player chooses the monsters that the magic item removes. */
  '$_MXWF_BOTTOM_SHOW',
  /** A window that asked the player to choose heroes in the bottom menu has closed. */
  '$_MXWF_BOTTOM_DISCONECT',
  '$_MXWF_TASK_UPDATE',
  /** The adventure team has changed. */
  '$_MXWF_HERO_UPDATE',
  '$_MXWF_HP_UPDATE',
  '$_MXWF_ENEMY_HP_UPDATE',
  /** The player has found an item. */
  '$_MXWF_ITEM_GET',
  /** The explored part of the running mission has changed. */
  '$_MXWF_SEARCH_UPDATE',
  /** All cards of the memory board have arrived. */
  '$_MXWF_BOX_ALL_INFO',
  '$_MXWF_BOX_SINGLE_INFO',
  /** The time limit of the memory board has changed. */
  '$_MXWF_BOX_TIME',
  /** The maximum number of heroes that can receive potions at once has changed. */
  '$_MXWF_LIMIT_CNT',
  /** All cards of the memory board are shown face up for a few seconds. */
  '$_MXWF_SHOW_TIME',
  /** The player has used a prop. */
  '$_MXWf_ITEM_USE',
);
