/** What is said here beyond the language table. */
export const words = {
  ladderNoFights: '还没有战斗记录，去挑战一位对手吧',
  ladderSeasonOver: '赛季已结束，下周一开启新的赛季',
  ladderUndecided: '本赛季的三强正在角逐，结束后揭晓',
  ladderSeasonEnds: '赛季结束：{0}',
};
