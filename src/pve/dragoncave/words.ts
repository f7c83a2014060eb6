/** Texts that the language table does not contain. */
export const words = {
  caveHeldFor: '占领剩余：{0}',
  caveNoFights: '还没有战斗记录，快去挑战一个洞窟吧',
  caveChallenge: '挑战',
  caveOccupy: '占领',
  caveProlong: '延长',
};
