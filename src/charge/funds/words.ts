/** Texts that are not in the language table. */
export const words = {
  fundBrings: '购买立即获得 <font color="#ffd75e">{0}</font>，\n此后30天每天登录领取奖励！',
  fundThirtyDays: '购买后连续30天可领取',
  fundDay: '第{0}/30天',
};
