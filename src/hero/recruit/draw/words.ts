/** Texts that are not in the language table. */
export const words = {
  recruitFreeIn: '{0}后免费',
  recruitDearer: '接下来的招募将花费钻石',
};
