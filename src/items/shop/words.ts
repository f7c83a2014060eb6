/** What is said here beyond the language table. */
export const words = {
  shopAllCamps: '全部',
};
