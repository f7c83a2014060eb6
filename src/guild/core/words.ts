/** Texts that the language table does not have. */
export const words = {
  guildExpWhileAway: '你不在时，伙伴们为公会增加了{0}经验',
  guildNeeded: '加入公会后才能参加',
  guildNotFound: '没有找到这样的公会',
  guildSaySomething: '和伙伴们说点什么',
  guildQuiet: '公会里还很安静',
  guildMostActive: '活跃之星',
};
