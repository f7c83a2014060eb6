/** Texts that are not in the language table. */
export const words = {
  heroAwakened: '觉醒成功',
  heroNeedsGoals: '目标星级达到{0}星后可以突破，现在{1}星',
};
