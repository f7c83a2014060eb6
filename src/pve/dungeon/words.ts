/** What is said here beyond the language table. */
export const words = {
  dungeonFreeLeft: '剩余免费{0}次',
};
