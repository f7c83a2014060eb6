/** What is said here beyond the language table. */
export const words = {
  heroNobodyToField: '没有可以上阵的英雄，去召唤神殿招募几位吧',
  heroAssists: '{0}（助战）',
  heroChange: '还没培养的英雄战力低；练到同级后，星级高的更强\n装备留在原位；重生开启后，换下的英雄可返还全部培养材料',
};
