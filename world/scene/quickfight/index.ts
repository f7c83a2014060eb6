import { SaveDataUtil } from '../../../src/core/save/SaveDataUtil';
import type { WorldFeature } from '../../WorldFeature';
import { art, quickFightPictures } from './art';
import { quickFightTables } from './tables';
import { texts } from './texts';

export const quickFight: WorldFeature = {
  // Test roles have visited the window before, so it shows them no hint.
  server: ({ onGrowTo }) =>
    onGrowTo((role) => {
      role.config.text += `${SaveDataUtil.$_QUICK_GUIDE},1;`;
    }),
  remote: [[/^kszd\/bg_(\d)$/, (_, n) => quickFightPictures[Number(n) - 1]]],
  art,
  tables: quickFightTables,
  texts,
  words: { btn_kszd: '快速战斗' },
  effects: {
    // The default centre is [256, 256]. These words are 14 pixels lower, at the height of the text beside them.
    kszd_qwjh: { look: 'word', word: '前往激活特权', size: 26, centre: [256, 270] },
    // The client places the finger 252 pixels too far to the right and 196 pixels too low.
    zzxy_zhidao: { look: 'finger', centre: [4, 60] },
  },
};
