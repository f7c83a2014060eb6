/** What is said here beyond the language table. */
export const words = {
  reminderTitle: '今日提醒',
  reminderUsedUp: '已用完',
};
