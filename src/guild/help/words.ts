/** Texts that the language table does not have. */
export const words = {
  guildHelpNobody: '现在没有伙伴需要帮助',
  guildHelpNoRecords: '还没有互助记录',
  guildHelpWaiting: '等待帮助',
  guildHelpAsk: '向伙伴们求助',
  guildHelpNoRequestsLeft: '今天的求助次数已用完',
};
