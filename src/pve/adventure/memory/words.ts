/** What is said here beyond the language table. */
export const words = {
  adventureRemember: '先记住每张牌的位置',
};
