import type { WorldFeature } from '../../WorldFeature';
import { art, quickFightPictures } from './art';
import { quickFightTables } from './tables';
import { texts } from './texts';

export const quickFight: WorldFeature = {
  remote: [[/^kszd\/bg_(\d)$/, (_, n) => quickFightPictures[Number(n) - 1]]],
  art,
  tables: quickFightTables,
  texts,
  words: { btn_kszd: '快速战斗' },
  effects: {
    kszd_qwjh: { look: 'word', word: '前往激活特权', size: 26 },
    // Its tip is far to the left of and above the place that it is given.
    zzxy_zhidao: { look: 'finger', centre: [-4, 36] },
  },
};
