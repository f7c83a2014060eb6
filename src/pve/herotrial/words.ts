/** Texts that the language table does not contain. */
export const words = {
  heroTrialRules: [
    '1. 活动期间挑战试炼首领，对首领造成的伤害越高，奖励等级越高。',
    '2. 可免费挑战{0}次，还可用钻石购买{1}次。',
    '3. 战斗在全队倒下或时间用尽后结束，奖励立即发放。',
  ].join('\n'),
  heroTrialDates: '{0} ~ {1}',
  heroTrialAttempts: '剩余次数：{0}/{1}',
  heroTrialHint: '伤害越高，奖励越好',
  heroTrialLevel: '{0}级 伤害{1}',
  heroTrialMost: '最高可得',
};
