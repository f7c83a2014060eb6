/** Texts that the language table does not have. */
export const words = {
  guildWarNoFights: '还没有人挑战过这里',
};
