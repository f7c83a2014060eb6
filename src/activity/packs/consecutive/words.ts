/** What is said here beyond the language table. */
export const words = {
  consecutiveClaim: '点击领取',
};
