/** Texts that the language table lacks. */
export const words = {
  /** Label of the timer. */
  bossAfter: '距离挑战首领',
  bossCalled: '强敌现身',
  checkpointGives: '通关{0}即可获得',
};
