/** Texts that the language table lacks. */
export const words = {
  battlePowers: '推荐战力 {0}，你的战力 {1}',
  battleVacancies: '阵容还有{0}个空位，让英雄上阵 ＞',
};
