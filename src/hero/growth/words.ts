/** Texts that are not in the language table. */
export const words = {
  heroAwakened: '觉醒成功',
  heroHoldToLevel: '长按按钮可以连续升级',
  heroNeedsGoals: '目标星级达到{0}星后可以突破，现在{1}星',
};
