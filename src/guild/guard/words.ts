/** Texts that the language table does not have. */
export const words = {
  guardNobodyNeedsHelp: '公会的伙伴们都守住了防线，暂时没有人需要支援',
  guardNoReports: '还没有战报，去劫一辆粮车吧',
  guardNoScores: '还没有人获得积分',
};
