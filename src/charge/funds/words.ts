/** What is said here beyond the language table. */
export const words = {
  fundThirtyDays: '购买后连续30天可领取',
  fundDay: '第{0}/30天',
};
