/** Texts that are not in the language table. */
export const words = {
  contactCopied: '已复制',
  contactNotCopied: '复制失败，请手动记下联系方式',
};
