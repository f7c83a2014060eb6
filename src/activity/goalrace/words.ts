/** Texts that are not in the language table. */
export const words = {
  goalRaceFallen: '排名下降',
  goalRaceOthers: '其他',
  goalRaceRanks: '排行榜',
};
