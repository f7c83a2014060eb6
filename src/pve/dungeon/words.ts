/** Texts that the language table does not contain. */
export const words = {
  dungeonFreeLeft: '剩余免费{0}次',
};
