/** Type of championship fights in `ArenaCombatCMD`. */
export const CHAMPIONSHIP = 6;

/** Stages of the championship: the score stage on Saturday and the knock-out on Sunday. */
export const Stage = { SCORE: 1, KNOCK_OUT: 2 } as const;

/** Rounds that are played within the eight groups. After them, the eight group winners meet. */
export const GROUP_ROUNDS = 3;
export const GROUPS = 8;

/** Phases of a round. The countdown shows the time until betting opens, the fights begin, or the next round begins. */
export const Phase = { PREPARING: 1, BETTING: 2, FIGHTING: 3 } as const;

/** Ids of the championship's settings in the table. */
export const WeekLabel = {
  /** Lowest rank in the ladder that qualifies. */
  TAKES_PART: 3,
  /** Number of victories in the score stage that qualifies for the knock-out. */
  WINS: 4,
  /** Maximum bet; 0 for no limit. */
  BET: 13,
  /** Duration of a fight in seconds. */
  TIME: 18,
  SHOP: 22,
  SCENE: 23,
} as const;

/** Tabs of the championship screen. */
export const WeekTab = { RANK3: 0, WAR: 1, JC: 2, RANK64: 3 } as const;

/** Fights of a group of eight: the round, then the number of the fight in it. */
export const BRACKET_FIGHTS = ['11', '12', '13', '14', '21', '22', '31'] as const;
