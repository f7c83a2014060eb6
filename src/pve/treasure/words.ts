/** Texts that the language table does not contain. */
export const words = {
  treasureMapsHeld: '藏宝图：{0}',
  treasureMapsFrom: '每天获得一张藏宝图，也可在商店购买',
  treasureScore: '当前积分：{0}',
  treasureRicher: '地图中的宝物更丰厚了',
};
