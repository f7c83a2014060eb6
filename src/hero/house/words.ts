/** Texts that are not in the language table. */
export const words = {
  heroExchangeGives: '消耗{0}名{1}，{2}将变为{3}星{1}，等级与突破不变',
  heroExchangeHint: '放入目标英雄，查看置换结果',
};
