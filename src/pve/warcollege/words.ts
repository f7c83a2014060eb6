/** Texts that the language table does not contain. */
export const words = {
  collegeInvited: '邀请已经发出，伙伴们正在赶来',
  collegeBought: '购买成功',
  collegeFight: '挑战',
  collegeDouble: '双倍',
};
