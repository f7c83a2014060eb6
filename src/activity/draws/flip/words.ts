/** What is said here beyond the language table. */
export const words = {
  flipRoundOver: '本轮已完成，选择新的大奖',
};
