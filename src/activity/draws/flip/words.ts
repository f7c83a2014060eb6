/** Texts that are not in the language table. */
export const words = {
  flipRoundOver: '本轮已完成，选择新的大奖',
};
