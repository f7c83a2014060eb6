/** What is said here beyond the language table. */
export const words = {
  eqmNothingToWear: '背包里没有可以穿戴的装备',
  eqmOneKey: '一键：等级最低的几件各升一级；按住按钮可连续提升',
  heroBetter: '有更强英雄',
  heroOther: '换人',
  eqmTakeAllOff: '卸下这个位置的全部装备？',
};
