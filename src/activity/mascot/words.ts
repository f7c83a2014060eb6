/** Texts that are not in the language table. */
export const words = {
  reminderTitle: '今日提醒',
};
