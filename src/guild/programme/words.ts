/** Texts that the language table does not have. */
export const words = {
  guildOwnWeek: '个人周活跃',
  guildWholeWeek: '公会周活跃',
};
