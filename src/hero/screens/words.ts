/** Texts that are not in the language table. */
export const words = {
  heroNobodyToField: '没有可以上阵的英雄，去召唤神殿招募几位吧',
  heroOwnPower: '这里只算英雄自身的战力，上阵后另加这个位置的装备',
  heroOwnPowerOf: '这里只算英雄自身的战力（{0}为{1}），装备留在原位',
  heroChange: '{0}\n还没培养的英雄战力低；练到同级后，星级高的更强\n重生{1}可返还换下英雄的全部培养材料',
  heroRebirthLevel: '（{0}级开启）',
};
