/** What is said here beyond the language table. */
export const words = {
  onlineBigEggLast: '小彩蛋全部砸开后\n可砸大彩蛋',
};
