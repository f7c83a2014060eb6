/** Texts that the language table lacks. */
export const words = {
  rankNobodyListed: '还没有人上榜，快去争取第一名吧',
  rankNothingReady: '还没有可以领取的奖励',
  rankNobodyYet: '还没有玩家达到，快去争取第一名吧',
};
