/** Texts that are not in the language table. */
export const words = {
  costumesNone: '没有时装',
  costumeNoItems: '没有可以使用的道具',
};
