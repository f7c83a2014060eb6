/** Texts that the language table does not have. */
export const words = {
  arenaNoFights: '还没有战报，快去竞技场挑战对手吧',
  playerAsked: '好友申请已发出，等待对方通过',
};
