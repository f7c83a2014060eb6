/** Texts that the language table lacks. */
export const words = {
  /** Stands beside the timer that counts down to the boss fight. */
  timeUntilBoss: '距离挑战首领',
};
