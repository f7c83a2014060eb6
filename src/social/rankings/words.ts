/** Texts that the language table lacks. */
export const words = {
  rankNobodyListed: '还没有人上榜，快去争取第一名吧',
  rankNobodyYet: '还没有玩家达到，快去争取第一名吧',
};
