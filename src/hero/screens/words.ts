/** Texts that are not in the language table. */
export const words = {
  heroNobodyToField: '没有可以上阵的英雄，去召唤神殿招募几位吧',
};
