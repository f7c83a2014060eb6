/** Texts that the language table does not have. */
export const words = {
  miningBegins: '已占领{0}的矿坑，开始采矿',
  miningNoFights: '还没有战斗，去矿场挑战其他公会的矿工吧',
};
