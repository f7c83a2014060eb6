/** Texts that the language table does not contain. */
export const words = {
  dreamBossClaimPast: '已达到的等级可以立即补领',
  dreamBossTooLow: '今日的最好成绩还没有达到领奖要求',
};
