/** Texts that the language table does not have. */
export const words = {
  guildBossAttempts: '剩余次数 {0}/{1}',
  guildBossAbsent: '首领还没有出现',
  guildBossAttemptsUsed: '本场的讨伐次数已经用完',
  guildBossOwnScore: '我的积分 {0}\n{1}',
  guildBossGuildScore: '公会积分 {0}\n{1}',
  guildBossNobodyToRob: '暂时没有可以抢夺的玩家',
};
