/** Texts that are not in the language table. */
export const words = {
  recycleNobodyInUse: '{0}（上阵、助战和援助中的除外）',
  rebirthNobodyFighting: '{0}（上阵的除外）',
};
