/** Texts that the language table does not contain. */
export const words = {
  adventureNoHelpers: '暂时没有人能派英雄来援助',
  adventureNothing: '这次没有找到宝物，下次再来碰碰运气',
  adventureNoTraders: '还没有遇到旅行商人，继续探索吧',
};
