/** What is said here beyond the language table. */
export const words = {
  escortNextStretch: '下段路程 {0}',
  escortCannotStart: '车队还在休整，暂时不能出发',
  escortNobodyNear: '附近没有其他商队了',
  escortRobMissed: '商队走得太快，没能追上，不消耗抢夺次数',
  escortRevengeMissed: '仇敌行踪不明，没能找到，不消耗复仇次数',
  escortNoHelp: '公会的伙伴们都在忙，暂时无法支援',
  escortHelpMissed: '对方已经走远，没能追上，不消耗协助次数',
  escortNoGuards: '护卫都已派出，暂时雇不到人',
};
