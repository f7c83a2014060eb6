/** Texts that the language table does not have. */
export const words = {
  championshipSemiFinal: '半决赛',
  championshipFinal: '决赛',
  championshipQuarterFinal: '8进4',
  championshipStaked: '已投入',
  championshipScoreRound: '积分赛第{0}轮',
  championshipRound: '{0}进{1}',
  championshipNotBegun: '战斗还没有开始，请稍后再来观看',
  championshipNotOver: '战斗还没有结束，请稍后再来观看',
  championshipNoBets: '还没有竞猜，等竞猜开放后支持一位选手吧',
  championshipNoFights: '还没有战斗记录',
};
