/** Texts that the language table does not have. */
export const words = {
  guildOwnWeek: '个人周活跃',
  guildWholeWeek: '公会周活跃',
  guildShared: '{0}（全体分享）',
  guildWeekReady: '可领取',
  guildWeekClaimed: '已领取',
  guildWeekNotOver: '周一可领',
  guildDonated: '今天已经捐献过了，明天再来吧',
};
