/** What is said here beyond the language table. */
export const words = {
  idleDropExchange: '活动兑换',
  idleDropToExchange: '前往兑换',
};
