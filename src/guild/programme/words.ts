/** What is said here beyond the language table. */
export const words = {
  guildOwnWeek: '个人周活跃',
  guildWholeWeek: '公会周活跃',
  guildShared: '{0}（全体分享）',
  guildDonated: '今天已经捐献过了，明天再来吧',
};
