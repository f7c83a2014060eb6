/** Texts that the language table does not have. */
export const words = {
  playerAsked: '好友申请已发出，等待对方通过',
};
