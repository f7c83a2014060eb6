import type { Texts } from '../../WorldFeature';

export const texts: Texts = {
  guildIV: {
    205: '等级',
    206: '突破',
    207: '公会{0}级可升级',
    208: '公会{0}级可突破',
    209: '已经研究到最高等级了',
    210: '挂机经验提升了！',
    211: '突破成功，挂机经验大幅提升！',
  },
};
