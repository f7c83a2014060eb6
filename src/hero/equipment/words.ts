/** Texts that are not in the language table. */
export const words = {
  heroOther: '换人',
  heroRebirth: '重生',
  heroRune: '神纹',
  heroTitle: '称号',
  heroShare: '分享',
  heroPicture: '立绘',
  heroCostumes: '时装',
  heroCamps: '羁绊',
};
