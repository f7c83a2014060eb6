/** Texts that are not in the language table. */
export const words = {
  vipRecharged: '累计充值{0}',
};
