/** Texts that the language table does not contain. */
export const words = {
  bountyChooseHelper: '点击选择一名援助英雄',
  bountyAllDone: '今天的任务都完成了，刷新后可以接取新的任务',
  bountyNothingDone: '还没有可以领取的奖励',
  bountyLevel: '悬赏{0}级',
  bountyFree: '免费{0}次',
  bountyCampHeroes: '{0}英雄 ×{1}',
  bountyStarHeroes: '{0}星英雄 ×{1}',
  bountyNamedHero: '指定：{0}',
  bountyLent: '援助',
  bountyTime: '所需时间：{0}',
  bountyCoins: '悬赏币：{0}/{1}',
  bountyHeroReserved: '合适的英雄被【{0}】点名了，可以手动选择',
};
