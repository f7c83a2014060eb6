/** Texts that are not in the language table. */
export const words = {
  dailyTaskRenewed: '任务已刷新，暂时不能领取',
};
