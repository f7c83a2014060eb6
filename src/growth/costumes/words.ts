/** Texts that are not in the language table. */
export const words = {
  costumesNone: '招募更多英雄，就能看到他们的时装',
  costumeExpired: '时装“{0}”已到期，外观与属性已失效',
  costumeNoItems: '没有可以使用的道具',
};
