/** What is said here beyond the language table. */
export const words = {
  spendDiamonds: '是否花费{0}{1}？',
};
