/** Of the championship in the messages that start fights. */
export const CHAMPIONSHIP = 6;

/** A round of the score stage, on Saturday, or of the knock-out. */
export const Stage = { SCORE: 1, KNOCK_OUT: 2 } as const;

/** So many rounds are fought in eight groups; then the last eight meet. */
export const GROUP_ROUNDS = 3;
export const GROUPS = 8;

/** What the count-down of a round leads to: its bets, its fights, the next round. */
export const Phase = { PREPARING: 1, BETTING: 2, FIGHTING: 3 } as const;

/** The constants of the championship. */
export const WeekLabel = {
  /** The last place of the ladder that takes part. */
  TAKES_PART: 3,
  /** So many wins in the score stage are enough. */
  WINS: 4,
  /** The largest bet; 0 for none. */
  BET: 13,
  /** Seconds of a fight. */
  TIME: 18,
  SHOP: 22,
  SCENE: 23,
} as const;

/** The tabs of its screen. */
export const WeekTab = { RANK3: 0, WAR: 1, JC: 2, RANK64: 3 } as const;

/** The fights of eight players, by round and place. */
export const LOOKS = ['11', '12', '13', '14', '21', '22', '31'] as const;
