/** Texts that are not in the language table. */
export const words = {
  goalRaceConsolation: '入围奖',
  goalRaceFallen: '排名下降',
  goalRaceRanks: '排行榜',
};
