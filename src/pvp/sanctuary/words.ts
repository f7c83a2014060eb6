/** Texts that the language table does not have. */
export const words = {
  sanctuaryArenaRank: '我的竞技场排名：{0}',
  sanctuaryRests: '休整中 {0}',
  sanctuaryRules: [
    '1. 击败圣殿的首领，即可成为圣殿的主人，获得称号和属性加成。',
    '2. 竞技场排名越高，可以挑战的圣殿越高级。',
    '3. 挑战前可以强化首领：强化后更难击败，但也更难被他人夺走。',
    '4. 每位玩家只能占领一座圣殿，占领更高级的圣殿后，原来的圣殿将空出。',
    '5. 每次挑战后需要休息片刻，圣殿易主后也需要休整一段时间。',
  ].join('\n'),
  sanctuaryForRanks: '竞技场前{0}名可挑战',
  sanctuaryNotTaken: '首领已被击败，可惜没能占领圣殿',
  sanctuaryNobodyWon: '还没有人击败过这位首领',
};
