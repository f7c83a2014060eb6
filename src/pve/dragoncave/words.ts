/** What is said here beyond the language table. */
export const words = {
  caveHeldFor: '占领剩余：{0}',
  caveFree: '空闲',
  caveNoFights: '还没有战斗记录，快去挑战一个洞窟吧',
};
