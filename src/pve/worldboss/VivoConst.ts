import { events } from '../../framework/events';

/** Types of world bosses, which are also the numbers of the tabs. */
export const VivoConst = { $_TYPE_NORMAL: 1, $_TYPE_VIP: 2 } as const;

export const VivoEvent = events<{
  $_UPD_PASS: [[boss: number]];
}>()(
  '$_UPD_ROLE_INFOS',
  '$_TIME_OPEN_CHANGE',
  '$_UPD_COUNT',
  '$_VIVO_INFO_list',
  '$_ENTER',
  '$_DMG_LIST',
  '$_UPD_SCORE',
  '$_UPD_ATK_BOSS_CD',
  '$_UPD_ATK_ROLE_CD',
  '$_UPD_GUWU',
  '$_BOSS_GAIN',
  '$_TASK_GAIN',
  '$_UPD_TIPS',
  '$_UPD_PASS',
  '$_COMBAT_VIVO_ID',
  '$_VIP_ITEM_BUY',
  '$_TIME_CNT',
  '$_NORMAL_BUY',
);

/** Ids of the rows in the table of constants. */
export const WorldBossConstant = {
  /** Unlock rule of the VIP bosses. */
  VIP_RULE: 2,
  /** Number of free fights against normal bosses each day. */
  FREE_FIGHTS: 8,
  /** Cost of a fight against a VIP boss, unless the player is already fighting one: `VivoModel.$_combatVipId`. */
  VIP_COST: 13,
  // Time limits of fights against bosses and against players, in milliseconds
  BOSS_TIME_LIMIT: 16,
  PLAYER_TIME_LIMIT: 17,
  /** Item that represents the points of the ranking on result screens. */
  SCORE_ITEM: 18,
  BOSS_SCENE: 19,
  PLAYER_SCENE: 20,
  // Hours at which the world bosses open and close
  OPENING_HOUR: 22,
  CLOSING_HOUR: 23,
  /** Maximum number of bosses of each type that a player can follow. */
  MAX_FOLLOWED: 29,
  /** A player gets an additional fight every few hours, until he has this many unused ones. */
  MAX_TIMED_FIGHTS: 31,
  /** Item that gives an additional fight against a normal boss. */
  EXTRA_FIGHT_ITEM: 32,
} as const;

/** Possible purchases: a ticket for a VIP boss, or a fight against a normal one. */
export const VivoPurchase = { TICKET: 1, FIGHT: 2 } as const;

/** Size of the selected boss in the list. */
export const SELECTED_ITEM = { width: 216, height: 192 } as const;
