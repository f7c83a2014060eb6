/** What is said here beyond the language table. */
export const words = {
  crawlNobodyHurt: '没有受伤的英雄',
};
