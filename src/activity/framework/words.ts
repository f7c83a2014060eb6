/** Texts that are not in the language table. */
export const words = {
  drawForDiamonds: '是否花费{0}{1}抽取{2}次？',
  drawTicketsShort: '<br/>{0}满{1}个才能代替钻石，现有{2}个',
};
