/** Texts that are not in the language table. */
export const words = {
  beyondUnlocks: '解锁一览',
  beyondLearn: '领悟',
  beyondForge: '锤炼',
  beyondWeaponSkills: '神兵技能',
  beyondLock: '指定孔位',
  beyondInsert: '镶嵌',
  beyondMapHint: '点亮星孔并镶嵌星石，可为英雄增添属性；<br/>同类星石越多，共鸣越强。',
  beyondCompose: '合成',
  beyondNoStones: '背包中没有可合成的星石',
  beyondStars: '星阶',
  beyondWeapon: '神兵',
  beyondMap: '星图',
};
