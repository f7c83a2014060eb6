/** Texts that the language table does not have. */
export const words = {
  miningNoFights: '还没有战斗，去矿场挑战其他公会的矿工吧',
};
