/** What is said here beyond the language table. */
export const words = {
  /** Before the time. */
  bossAfter: '距离挑战首领',
  bossCalled: '强敌现身',
  checkpointGives: '通关{0}即可获得',
};
