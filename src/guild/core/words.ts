/** Texts that the language table does not have. */
export const words = {
  guildExpWhileAway: '你不在时，伙伴们为公会增加了{0}经验',
  guildNeeded: '加入公会后才能参加',
  guildNotFound: '没有找到这样的公会',
  guildDissolve: '解散公会后所有成员都要离开，确定吗？',
  guildSaySomething: '和伙伴们说点什么',
  guildQuiet: '公会里还很安静',
  guildMostActive: '活跃之星',
  guildLevelReached: '公会升到{0}级，可以容纳{1}名成员了',
};
