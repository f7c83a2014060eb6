/** Occasions on which the player gets a recommendation. */
export const TuisongTipConst = {
  /** The player has spent diamonds and has only a few left. */
  TYPE_FUND: 1,
  /** The player wants to sweep a daily dungeon, but has no sweeps left there today. */
  TYPE_RCFUBEN: 2,
  /** All quick fights are used up. */
  TYPE_QUICK_FIGHT: 3,
  /** The player has reached a certain floor of the tower. */
  TYPE_TOWER_FUND: 4,
  // The player has claimed the daily reward of one of the two month cards.
  TYPE_ZUANSHI_FUND: 5,
  TYPE_ZUNXIANG_FUND: 6,
} as const;
