/** `$_type` of the championship's fights in `ArenaCombatCMD`. */
export const CHAMPIONSHIP = 6;

/** Stages of the championship: the score stage on Saturday, and the knock-out on Sunday. */
export const Stage = { SCORE: 1, KNOCK_OUT: 2 } as const;

/** Number of knock-out rounds within the groups. In the rounds after them, the group winners meet. */
export const GROUP_ROUNDS = 3;
/** Number of groups in the knock-out. Each has eight players. */
export const GROUPS = 8;

/** Phases of a round: until betting opens, until the fights begin, and until the next round begins. */
export const Phase = { PREPARING: 1, BETTING: 2, FIGHTING: 3 } as const;

/** Ids of the championship's settings in `Kf1v1WeekDicCVO.f_labelObj`. */
export const WeekLabel = {
  /** Lowest rank in the ladder with which a player takes part in the championship, such as 256. */
  TAKES_PART: 3,
  /** Number of victories in the score stage with which a player usually reaches the knock-out. */
  WINS: 4,
  /** Maximum bet; 0 for no limit. */
  BET: 13,
  /** Time limit of a fight in seconds. */
  TIME: 18,
  /** Id of the shop that the screen links to. */
  SHOP: 22,
  /** Id of the battle map. */
  SCENE: 23,
} as const;

/** Tabs of the championship screen: last week's top three, the live fight, bets, and the knock-out. */
export const WeekTab = { RANK3: 0, WAR: 1, JC: 2, RANK64: 3 } as const;

/**
 * Ids of the fights in a bracket of eight players. First digit: round; second digit: number of the fight in the round.
 */
export const BRACKET_FIGHTS = ['11', '12', '13', '14', '21', '22', '31'] as const;
