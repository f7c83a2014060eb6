/** What is said here beyond the language table. */
export const words = {
  eventDrawOnce: '招募一次',
  eventDrawTen: '招募十次',
  eventDrawSureIn: '再招募{0}次必得限时英雄',
  eventDrawNextReward: '已招募{0}次，满{1}次可领奖励',
};
