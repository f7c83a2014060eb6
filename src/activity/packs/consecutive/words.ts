/** Texts that are not in the language table. */
export const words = {
  consecutiveClaim: '点击领取',
};
