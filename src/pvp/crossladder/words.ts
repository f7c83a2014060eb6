/** Texts that the language table does not have. */
export const words = {
  ladderOver: '本赛季已结束，新赛季即将开启',
};
