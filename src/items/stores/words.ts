/** Texts that are not in the language table. */
export const words = {
  heroInLineup: '上阵中的英雄不能消耗',
  heroAway: '援助中的英雄不能消耗',
  itemUsedUpToday: '今日使用次数已用完',
  itemPrivilegeHeld: '你已拥有该特权，无需重复使用',
};
