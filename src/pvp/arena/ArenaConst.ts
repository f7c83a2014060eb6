import { events } from '../../framework/events';

/** Events of `ArenaModel`. */
export const ArenaEvent = events(
  '$_COMBAT_LIST',
  '$_ROLE_INFO1',
  '$_ROLE_INFO2',
  '$_BUY_CNT',
  '$_TASK_GAIN',
  '$_SEE_GAIN',
  '$_SEE_COUNT',
  '$_ZHANBAO0',
  '$_ZHANBAO1',
  '$_CLOSE_RANK_UP',
);

/** Kinds of fights that a daily task can count. */
export const ArenaTaskType = { CHALLENGES: 1, WINS: 2 } as const;

/** Ids of the arena's settings in `ArenaDicCVO.f_labelObj`. */
export const ArenaLabel = {
  /** Free attempts per day. */
  ATTEMPTS: 1,
  /** Maximum number of attempts that a quick fight uses. */
  MAX_QUICK_FIGHTS: 5,
  /** Number of fights between other players that the player must watch to get a reward. */
  WATCHES: 12,
  /** Reward for watching them. */
  WATCH_GAINS: 16,
  /** Id of the battle map. */
  SCENE: 14,
  /** Time limit of a fight in milliseconds. */
  TIME: 15,
  /** Delay in milliseconds between the rows of the quick fight result. */
  QUICK_DELAY: 17,
  /** Reward for each rank that the player reaches for the first time. */
  RANK_GAINS: 18,
  /** Last rank with which a player can use quick fights. They are only possible against players ranked below him. */
  QUICK_RANK: 20,
  /** Buffs for an attacker who is weaker than his opponent. */
  BUFFS: 21,
} as const;
