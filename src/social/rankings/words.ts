/** What is said here beyond the language table. */
export const words = {
  rankNobodyYet: '还没有玩家达到，快去争取第一名吧',
};
