import { events } from '../../framework/events';

/** Raised on the model. */
export const ArenaEvent = events(
  ...(['$_COMBAT_LIST', '$_ROLE_INFO1', '$_ROLE_INFO2', '$_BUY_CNT', '$_TASK_GAIN'] as const),
  ...(['$_SEE_GAIN', '$_SEE_COUNT', '$_ZHANBAO0', '$_ZHANBAO1', '$_CLOSE_RANK_UP'] as const),
);

/** The constants of the arena. */
export const ArenaLabel = {
  /** Free attempts a day. */
  ATTEMPTS: 1,
  /** The most that one quick fight takes. */
  MOST_QUICK: 5,
  /** Replays to watch for a reward, and that. */
  WATCHES: 12,
  WATCH_GAINS: 16,
  SCENE: 14,
  /** Milliseconds. */
  TIME: 15,
  /** Milliseconds between the rows of a quick fight's result. */
  QUICK_DELAY: 17,
  /** What each rank brings that has been reached for the first time. */
  RANK_GAINS: 18,
  /** Down to this rank there are quick fights. */
  QUICK_RANK: 20,
  /** Buffs of the weaker attacker. */
  BUFFS: 21,
} as const;
