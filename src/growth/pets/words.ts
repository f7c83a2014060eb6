/** Texts that are not in the language table. */
export const words = {
  petPerMinute: '{0}/分',
  petLeft: '宠物“{0}”的同行时间已到，已经离开',
  petFull: '（上限{0}）',
};
