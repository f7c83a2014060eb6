/** Texts that are not in the language table. */
export const words = {
  decomposeHint: '点击上面的空格选择装备',
  decomposeExceptInUse: '{0}（上阵、助战和援助中的除外）',
  rebirthExceptFighting: '{0}（上阵的除外）',
};
