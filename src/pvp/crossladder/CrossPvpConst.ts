import { events } from '../../framework/events';

/** Events of `CrossPvpModel`: those of the ladder, then those of the weekly championship. */
export const CrossPvpEvent = events<{
  $_WEEK_START: [stage: number];
}>()(
  '$_TARGET_LIST',
  '$_ATTACK_INFO',
  '$_SELF_RANK',
  '$_CROSS_RANK',
  '$_REPORT_INFO',
  '$_GOD_INFO',
  '$_GOD_ZAN',
  '$_GIFT_AWARD',
  '$_WEEKLY_AWARD',
  '$_INIT_INFO',
  '$_WEEK_INFO',
  '$_WEEK_STATUS',
  '$_WEEK_RANK3_LIST',
  '$_WEEK_WHEEL_INFO',
  '$_WEEK_RANK3_ZAN',
  '$_WEEK_RANK',
  '$_WEEK_BATTLE_INFO',
  '$_WEEK_GUESS_INFO',
  '$_WEEK_GROUP64_LIST',
  '$_WEEK_GROUP8_LIST',
  '$_WEEK_GUESS',
  '$_WEEK_GUESS_LIST',
  '$_WEEK_REPORT_LIST',
  '$_WEEK_START',
  '$_WEEK6_RANK64_LIST',
);

/** Ids of the ladder's settings in `CrossPvpConstDicCVO.f_labels`. */
export const CrossPvpLabel = {
  /** Free attacks per day. */
  FREE: 1,
  /** Price of each further attack: a ticket, in the form `item,40000021,1`. */
  TICKET: 5,
  /** Seconds until the player can request new opponents again. */
  REFRESH: 16,
  /** Id of the ticket's row in the shop table. */
  SHOP: 18,
  /** Time limit of a fight in milliseconds. */
  TIME: 19,
  /** Id of the battle map. */
  SCENE: 20,
  /** Unlock rule for invitations to bet on the championship. */
  BETS_OPEN: 23,
  /** Ids of buffs for an attacker who has less power than his opponent. */
  BUFFS: 25,
} as const;

/** State of the reward for last season. NONE: the player did not take part. */
export const SeasonGain = { CLAIMED: 0, READY: 1, NONE: 2 } as const;

/** Keys of the extra values of a fight: the scores of both players after it and before it. */
export const ScoreExtra = { OWN: 2, OWN_BEFORE: 6, OTHER: 7, OTHER_BEFORE: 8 } as const;

/** Tells a player card that it was opened in the ladder. */
export const LOOK_CONTEXT = 5;
/** Position and size of the progress bar on which the chests of the season are placed, in pixels. */
export const BAR = { x: 87, y: 1094, width: 546, height: 22 } as const;
