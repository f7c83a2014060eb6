/** Texts that are not in the language table. */
export const words = {
  targetNoHeroes: '没有可以转化的英雄，去召唤神殿招募几位吧',
};
