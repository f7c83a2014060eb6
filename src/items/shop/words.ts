/** Texts that are not in the language table. */
export const words = {
  shopAllCamps: '全部',
  shopIsEmpty: '这里暂时没有商品',
};
