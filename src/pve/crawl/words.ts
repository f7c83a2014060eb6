/** Texts that the language table does not contain. */
export const words = {
  crawlNobodyHurt: '没有受伤的英雄',
};
