/** What is said here beyond the language table. */
export const words = {
  recycleNobodyInUse: '{0}（上阵和援助中的除外）',
};
