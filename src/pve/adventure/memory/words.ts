/** Texts that the language table does not contain. */
export const words = {
  adventureRemember: '先记住每张牌的位置',
};
