/** Texts that are not in the language table. */
export const words = {
  idleDropExchange: '活动兑换',
  idleDropToExchange: '前往兑换',
};
