/** Texts that are not in the language table. */
export const words = {
  shopAllCamps: '全部',
  shopGotFree: '免费获得{0}×{1}',
  shopIsEmpty: '这里暂时没有商品',
  shopCostumeOwned: '（已激活，可用于升星）',
};
