/** Texts that the language table does not have. */
export const words = {
  strongholdWon: '上一场争夺：胜利',
  strongholdLost: '上一场争夺：失败',
};
