/** Texts of the spirit screens that the language table lacks. */
export const words = {
  spiritLevelCap: '等级上限',
  spiritUsualSkill: '普攻',
  spiritGreatSkill: '绝技',
};
