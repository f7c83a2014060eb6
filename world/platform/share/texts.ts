/** Invitations. */
export const shareWX: Record<number, string> = {
  1: '邀请好友进入游戏，好友达到{0}级即可领取奖励',
  2: '奖励',
  3: '快来和我一起冒险吧！',
  4: '领取',
  5: '未达成',
  6: '已领取',
  7: '好友{0}',
  8: '已领完',
  9: "加入第<font color='{0}'>{1}</font>/{2}天",
  10: '分享未完成，无法获得奖励',
  11: '等待好友加入',
  12: '好友须通过你的邀请进入游戏并创建新角色',
};

/**
 * Rewards of the channels. The texts from 101 are for the overseas channels, those from 201 for the channel Ostrale,
 * and those from 301 for the channel Varnex, which is called `Drevik` in the code.
 */
export const fxylIV: Record<number, string> = {
  1: '今日奖励已领取，明天再来吧',
  2: '奖励已领取',
  3: '勇者，喜欢这段冒险旅程吗？\n你的好评是我们前进的最大动力！',
  101: '每天将游戏分享给好友，即可领取奖励',
  102: '为我们的主页点赞，即可领取奖励',
  103: '前往粉丝主页，查看攻略与最新活动',
  201: '关注游戏，第一时间获取福利与活动消息',
  202: '每天邀请好友一起冒险，即可领取奖励',
  203: '完成实名认证，即可领取奖励',
  301: '关注游戏，第一时间获取福利与活动消息',
  302: '每天邀请好友一起冒险，即可领取奖励',
};
