/** What is said here beyond the language table. */
export const words = {
  eqmNothingToWear: '背包里没有可以穿戴的装备',
  eqmTakeAllOff: '卸下这个位置的全部装备？',
};
