/** What is said here beyond the language table. */
export const words = {
  strongholdWon: '上一场争夺：胜利',
  strongholdLost: '上一场争夺：失败',
};
