import { events } from '../../framework/events';
import type { ItemsCVO } from '../../items/stores/tables';

/** Events of the equipment. `$_EQM_WEAR_CHANGE` is raised on the items model, all others on `EqmModel`. */
export const EqmEvent = events<{
  $_COMPOSE_SELECT: [item: ItemsCVO];
  $_JINGLIAN_SUCC: [pieces: readonly number[]];
  $_QIANGHUA_SUCC: [pieces: readonly number[]];
}>()(
  /** Pieces have been strengthened or refined. The argument contains their ids. */
  '$_QIANGHUA_SUCC',
  '$_JINGLIAN_SUCC',
  /**
   * A position has reached a higher master level: a bonus for raising all its equipment, or both its treasures, to a
   * certain level.
   */
  '$_ACTIVE_DASHI',
  /** A piece has been composed. */
  '$_UPDATE_COMPOSE',
  /** The player has selected another piece to compose. */
  '$_COMPOSE_SELECT',
  /** The sockets of a treasure, or the available skills for them, have changed. */
  '$_BAOWU_SKILL_RED',
  /** The player has selected another skill for a socket. */
  '$_BAOWU_SKILL_CLICK',
  /** The player has selected another socket. */
  '$_BAOWU_SKILL_CLICK2',
  /**
   * The player has tapped a treasure in the window of gained items. The window closes now, and reopens when he closes
   * the tip of the treasure.
   */
  '$_BAOWU_GXHD_DATA',
  /** A piece has been put on, moved or taken off. */
  '$_EQM_WEAR_CHANGE',
);

/**
 * Ids of the constants in `f_labelObj` of `EqmDicCVO`. Constants with several numbers are lists of pairs: `5,2|6,3` is
 * 2 for quality 5, and 3 for quality 6.
 */
export const EqmLabel = {
  /** Number of sockets that are open from the start, by the quality of the treasure. */
  FIRST_SOCKETS: 4,
  /** Number of further sockets that the player can open, by the quality of the treasure. */
  MORE_SOCKETS: 5,
  /** Item that opens a socket. */
  OPEN_ITEM: 6,
  /** Number of these items for the first, second, … socket that the player opens. */
  OPEN_COUNTS: 7,
  /** Item that removes a skill from a socket. */
  DROP_ITEM: 8,
  /** Number of these items, by the colour of the skill. */
  DROP_COUNTS: 9,
  /** Price in diamonds for each `DROP_ITEM` that the player lacks. */
  DROP_PRICE: 12,
} as const;

/** Whether a piece is taken off, put on, or put on with the levels of the piece that it replaces. */
export const WearType = { OFF: 0, ON: 1, ON_WITH_LEVELS: 2 } as const;

/** Tabs of the forge: strengthening and refining, of equipment and of treasures. */
export const EqmTab = { $_TAB_QH_EQM: 1, $_TAB_QH_BW: 2, $_TAB_JL_EQM: 3, $_TAB_JL_BW: 4 } as const;
export type EqmTab = (typeof EqmTab)[keyof typeof EqmTab];
