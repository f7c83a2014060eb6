/** Texts that are not in the language table. */
export const words = {
  packGroupLimit: '限购{0}次',
  packGroupGivenIn: '{0}天后送',
  packGroupDaysLeft: '还有{0}天',
  packGroupClaim: '点击领取',
};
