/** Texts that are not in the language table. */
export const words = {
  titleExpired: '称号“{0}”已到期，属性加成已失效',
};
