import { events } from '../../framework/events';

/** Raised on the model of equipment, the last one on that of items. */
export const EqmEvent = events(
  /** With the ids of the pieces. */
  '$_QIANGHUA_SUCC',
  '$_JINGLIAN_SUCC',
  /** A position has a higher master level. */
  '$_ACTIVE_DASHI',
  /** Something was composed. */
  '$_UPDATE_COMPOSE',
  /** Another product was picked, whose row comes with it. */
  '$_COMPOSE_SELECT',
  /** The sockets of a treasure, or the skills for them, have changed. */
  '$_BAOWU_SKILL_RED',
  /** Another skill was picked for a socket, or another socket. */
  '$_BAOWU_SKILL_CLICK',
  '$_BAOWU_SKILL_CLICK2',
  /** A treasure covers the gained items, which are to come back after it. */
  '$_BAOWU_GXHD_DATA',
  /** Something was put on, moved or taken off. */
  '$_EQM_WEAR_CHANGE',
);

/** The constants of equipment. Pairs are texts: 5,2|6,3 */
export const EqmLabel = {
  /** Sockets of treasures by quality: open from the start, and those that can be opened. */
  FIRST_SOCKETS: 4,
  MORE_SOCKETS: 5,
  /** The item that opens one, and how many of it the first, second, … takes. */
  OPEN_ITEM: 6,
  OPEN_COUNTS: 7,
  /** The item that takes a skill out, how many of it by the skill's colour, and the price of a missing one. */
  DROP_ITEM: 8,
  DROP_COUNTS: 9,
  DROP_PRICE: 12,
} as const;

/** What wearing a piece does with the levels of the one that it replaces. */
export const WearType = { OFF: 0, ON: 1, ON_WITH_LEVELS: 2 } as const;

/** The tabs of the forge: what grows there, and how. */
export const EqmTab = { $_TAB_QH_EQM: 1, $_TAB_QH_BW: 2, $_TAB_JL_EQM: 3, $_TAB_JL_BW: 4 } as const;
export type EqmTab = (typeof EqmTab)[keyof typeof EqmTab];
