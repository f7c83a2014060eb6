import { SaveDataUtil } from '../../../src/core/save/SaveDataUtil';
import type { WorldFeature } from '../../WorldFeature';
import { art, quickFightPictures } from './art';
import { quickFightTables } from './tables';
import { texts } from './texts';

export const quickFight: WorldFeature = {
  // Advanced test roles need no hint on the first visit.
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
    // At the height of the caption beside it.
    kszd_qwjh: { look: 'word', word: '前往激活特权', size: 26, centre: [256, 270] },
    // The client positions this effect relative to a point far from its fingertip.
    zzxy_zhidao: { look: 'finger', centre: [4, 60] },
  },
};
