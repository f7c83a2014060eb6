/** Texts that are not in the language table. */
export const words = {
  spendDiamonds: '是否花费{0}{1}？',
};
