/** Texts that the language table does not contain. */
export const words = {
  worldBossRules: [
    '1. 世界首领{0}开放，全服玩家共同挑战，首领的生命由所有人一起削减。',
    '2. 每次挑战都有奖励；首领倒下时，所有参与者都可以领取击败奖励。',
    '3. VIP首领需要{1}才能开始挑战，之后可以反复进攻。首领倒下后按伤害排名领取奖励。',
    '4. 在VIP首领的伤害排名中，击败前面的玩家可以夺取他的积分。',
  ].join('\n'),
  worldBossHours: '每天{0}点至{1}点',
  worldBossAlways: '全天',
};
