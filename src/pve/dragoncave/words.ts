/** Texts that the language table does not contain. */
export const words = {
  caveHeldFor: '占领剩余：{0}',
  caveKept: '此洞窟为你保留{0}，点击它即可占领',
  caveFree: '空闲',
  caveWaits: '待你占领',
  caveUnguarded: '无人守卫，可以直接占领',
  caveReserved: '已被他人赢得，暂时不能占领',
  caveNoFights: '还没有战斗记录，快去挑战一个洞窟吧',
  caveChallenge: '挑战',
  caveOccupy: '占领',
  caveProlong: '延长',
};
