/** Texts of the spirit screens that the language table lacks. */
export const words = {
  spiritLevelCap: '等级上限',
  spiritUsualSkill: '普攻',
  spiritGreatSkill: '绝技',
  spiritNotHeld: '拥有这只精灵后才能培养',
  spiritNoHero: '该阵位还没有英雄',
  spiritFirst: '请先为这位英雄佩戴精灵',
};
