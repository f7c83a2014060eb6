import { events } from '../../framework/events';

/** Events of `CrossPvpModel`: those of the ladder, then those of the weekly championship. */
export const CrossPvpEvent = events(
  ...(['$_TARGET_LIST', '$_ATTACK_INFO', '$_SELF_RANK', '$_CROSS_RANK', '$_REPORT_INFO'] as const),
  ...(['$_GOD_INFO', '$_GOD_ZAN', '$_GIFT_AWARD', '$_WEEKLY_AWARD', '$_INIT_INFO'] as const),
  ...(['$_WEEK_INFO', '$_WEEK_STATUS', '$_WEEK_RANK3_LIST', '$_WEEK_WHEEL_INFO', '$_WEEK_RANK3_ZAN'] as const),
  ...(['$_WEEK_RANK', '$_WEEK_BATTLE_INFO', '$_WEEK_GUESS_INFO', '$_WEEK_GROUP64_LIST'] as const),
  ...(['$_WEEK_GROUP8_LIST', '$_WEEK_GUESS', '$_WEEK_GUESS_LIST', '$_WEEK_REPORT_LIST', '$_WEEK_START'] as const),
  ...(['$_WEEK6_RANK64_LIST'] as const),
);

/** Ids of the ladder's settings in the table. */
export const CrossPvpLabel = {
  /** Free attacks per day. */
  FREE: 1,
  /** Price of each further attack: an item and its number. */
  TICKET: 5,
  /** Seconds until the player can request new opponents again. */
  REFRESH: 16,
  /** Row of the ticket in the shop. */
  SHOP: 18,
  /** Duration of a fight in milliseconds. */
  TIME: 19,
  SCENE: 20,
  /** Unlock rule for invitations to bet on the championship. */
  BETS_OPEN: 23,
  /** Buffs for an attacker who is weaker than his opponent. */
  BUFFS: 25,
} as const;

/** State of the reward for last season. */
export const SeasonGain = { CLAIMED: 0, READY: 1, NONE: 2 } as const;

/** Keys of the extra values of a fight: scores of both players, before and after. */
export const ScoreExtra = { OWN: 2, OWN_BEFORE: 6, OTHER: 7, OTHER_BEFORE: 8 } as const;

/** Tells a player card that this feature has opened it, which decides the buttons on the card. See `LookContext`. */
export const LOOK_FROM = 5;
/** Progress bar of the season, on which the chests are placed. */
export const BAR = { x: 87, y: 1094, width: 546, height: 22 } as const;
