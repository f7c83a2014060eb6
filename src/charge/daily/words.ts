/** Texts that are not in the language table. */
export const words = {
  rechargedToday: '今日已充值 {0} 钻石',
  rechargeTodayFor: '今日充值满 {0} 钻石可领取（{1}/{0}）',
};
