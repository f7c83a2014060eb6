/** Texts that are not in the language table. */
export const words = {
  decomposeHint: '点击上面的空格选择装备',
};
