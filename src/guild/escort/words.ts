/** Texts that the language table does not have. */
export const words = {
  escortNextStretch: '下段路程 {0}',
  escortRunsLeft: '今日剩余护送次数：{0}/{1}',
  escortSent: '商队出发了，途中可以抢夺其他商队',
  escortRobbed: '抢夺成功，获得货物{0}',
  escortAvenged: '复仇成功，夺回货物{0}',
  escortHelpCame: '公会的伙伴们已替你讨回公道',
  escortHelped: '协助成功，分得货物{0}',
  escortNoGuards: '护卫都已派出，暂时雇不到人',
  escortDrill: '护送是一场演习：只记录积分，物品仅作展示，不会发放',
  escortScore: '护送积分：{0}/{1}',
  escortGuildScore: '公会护送积分：{0}/{1}',
  escortReached: '已达成',
  escortOpen: '未达成',
};
