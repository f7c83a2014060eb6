import { inks, lettering } from '../../../art/looks';
import { wordOf } from '../../../art/words';
import type { WorldFeature } from '../../../WorldFeature';

export const trialRewards: WorldFeature = {
  texts: {
    nShilianIV: {
      25: '{0}后开启',
      64: '排行奖励每日0点通过邮件发放，首通奖励在试炼主界面领取',
    },
  },
  // Image 1 is for the selected tab, image 2 for the others.
  art: [
    [
      /^label_tab_(?:rcjl|phjl|zhjl)_0([12])_png/,
      (name, n) => lettering(100, 40, wordOf(name), n === '1' ? inks.chosenTab : inks.tab),
    ],
  ],
};
