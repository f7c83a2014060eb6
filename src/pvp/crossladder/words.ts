/** Texts that the language table does not have. */
export const words = {
  ladderNoFights: '还没有战斗记录，去挑战一位对手吧',
  ladderOver: '本赛季已结束，新赛季即将开启',
  ladderUndecided: '本赛季的三强正在角逐，结束后揭晓',
};
