/** Texts that are not in the language table. */
export const words = {
  onlineBigEggLast: '小彩蛋全部砸开后\n可砸大彩蛋',
};
