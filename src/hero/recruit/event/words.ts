/** Texts that are not in the language table. */
export const words = {
  eventDrawOnce: '招募一次',
  eventDrawTen: '招募十次',
  eventDrawSureIn: '再招募{0}次必得图中英雄之一',
  eventDrawNextReward: '已招募{0}次，满{1}次可领奖励',
  eventDrawReward: '已招募{0}次，奖励可领取',
};
