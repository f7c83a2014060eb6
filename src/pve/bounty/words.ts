/** Texts that the language table does not contain. */
export const words = {
  bountyChooseHelper: '点击选择一名援助英雄',
  bountyAllDone: '今天的任务都完成了',
  bountyLevel: '悬赏{0}级',
  bountyLent: '援助',
};
