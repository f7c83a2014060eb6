/** What is said here beyond the language table. */
export const words = {
  dreamBossClaimPast: '已达到的等级可以立即补领',
};
