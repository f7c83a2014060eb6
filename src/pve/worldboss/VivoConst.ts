import { events } from '../../framework/events';

/** The kinds of world bosses, as their rows and the tabs number them. */
export const VivoConst = { $_TYPE_NORMAL: 1, $_TYPE_VIP: 2 } as const;

/** Raised on the model. */
export const VivoEvent = events(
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

/** The constants of the world bosses. */
export const VivoLabel = {
  /** The unlock rule of those for VIPs. */
  VIP_RULE: 2,
  /** Normal fights a day. */
  FREE: 8,
  /** What the first attack on a VIP boss takes. */
  TICKET: 13,
  // Milliseconds that a fight against a boss and one against a player last
  BOSS_TIME: 16,
  PLAYER_TIME: 17,
  /** The item that stands for points of the damage list. */
  SCORE: 18,
  BOSS_SCENE: 19,
  PLAYER_SCENE: 20,
  // Hours of the day
  OPENS: 22,
  CLOSES: 23,
  /** So many bosses of a kind can be followed. */
  FOLLOWED: 29,
  /** So many normal fights come by themselves at most. */
  TIMED: 31,
  /** The item that gives more normal fights. */
  MORE: 32,
} as const;

/** What can be bought: a ticket for a VIP boss, or a normal fight. */
export const VivoPurchase = { TICKET: 1, FIGHT: 2 } as const;

/** The card of the boss who is selected. */
export const CARD = { width: 216, height: 192 } as const;
