/** Texts that the language table lacks. */
export const words = {
  /** Stands beside the timer that counts down to the boss fight. */
  bossAfter: '距离挑战首领',
  bossCalled: '强敌现身',
  checkpointGives: '通关{0}即可获得',
};
