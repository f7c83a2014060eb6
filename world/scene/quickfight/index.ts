import { SaveDataUtil } from '../../../src/core/save/SaveDataUtil';
import type { WorldFeature } from '../../WorldFeature';
import { art, quickFightPictures } from './art';
import { quickFightTables } from './tables';
import { texts } from './texts';

export const quickFight: WorldFeature = {
  // Who has come so far needs no hint of the first visit.
  server: ({ grown }) =>
    grown((role) => {
      role.config.text += `${SaveDataUtil.$_QUICK_GUIDE},1;`;
    }),
  remote: [[/^kszd\/bg_(\d)$/, (_, n) => quickFightPictures[Number(n) - 1]]],
  art,
  tables: quickFightTables,
  texts,
  words: { btn_kszd: '快速战斗' },
  effects: {
    // Level with the caption beside it.
    kszd_qwjh: { look: 'word', word: '前往激活特权', size: 26, centre: [256, 270] },
    // Its tip is far to the left of and above the place that it is given, and below the words of a button.
    zzxy_zhidao: { look: 'finger', centre: [4, 60] },
  },
};
