/** The occasions on which something is offered. */
export const TuisongTipConst = {
  /** The free gift of the growth fund waits. */
  TYPE_FUND: 1,
  /** The entries of the daily dungeons are used up. */
  TYPE_RCFUBEN: 2,
  /** The quick fights are. */
  TYPE_QUICK_FIGHT: 3,
  /** The player has got far in the tower. */
  TYPE_TOWER_FUND: 4,
  // A monthly card has paid out, which the funds of the VIPs do, too
  TYPE_ZUANSHI_FUND: 5,
  TYPE_ZUNXIANG_FUND: 6,
} as const;
