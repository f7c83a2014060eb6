import { events } from '../../framework/events';

/** Raised on its model: of the ladder, then of the weekly championship. */
export const CrossPvpEvent = events(
  ...(['$_TARGET_LIST', '$_ATTACK_INFO', '$_SELF_RANK', '$_CROSS_RANK', '$_REPORT_INFO'] as const),
  ...(['$_GOD_INFO', '$_GOD_ZAN', '$_GIFT_AWARD', '$_WEEKLY_AWARD', '$_INIT_INFO'] as const),
  ...(['$_WEEK_INFO', '$_WEEK_STATUS', '$_WEEK_RANK3_LIST', '$_WEEK_WHEEL_INFO', '$_WEEK_RANK3_ZAN'] as const),
  ...(['$_WEEK_RANK', '$_WEEK_BATTLE_INFO', '$_WEEK_GUESS_INFO', '$_WEEK_GROUP64_LIST'] as const),
  ...(['$_WEEK_GROUP8_LIST', '$_WEEK_GUESS', '$_WEEK_GUESS_LIST', '$_WEEK_REPORT_LIST', '$_WEEK_START'] as const),
  ...(['$_WEEK6_RANK64_LIST'] as const),
);

/** The constants of the ladder. */
export const CrossPvpLabel = {
  /** Free attacks a day. */
  FREE: 1,
  /** What one more costs: an item and how many. */
  TICKET: 5,
  /** Seconds until other opponents can be asked for again. */
  REFRESH: 16,
  /** The ticket's row in the shop. */
  SHOP: 18,
  /** Milliseconds. */
  TIME: 19,
  SCENE: 20,
  /** What has to be open for the championship to invite to its bets. */
  BETS_OPEN: 23,
  /** Buffs of the weaker attacker. */
  BUFFS: 25,
} as const;

/** How the reward of the last season stands. */
export const SeasonGain = { CLAIMED: 0, READY: 1, NONE: 2 } as const;

/** Extra values of a fight: the scores of both. */
export const ScoreExtra = { OWN: 2, OWN_BEFORE: 6, OTHER: 7, OTHER_BEFORE: 8 } as const;

/** The context in which the card of another player is asked for. */
export const LOOK_FROM = 5;
/** Along it stand the chests of the season. */
export const BAR = { x: 87, y: 1094, width: 546, height: 22 } as const;
