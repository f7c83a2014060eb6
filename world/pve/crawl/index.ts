import type { WorldFeature } from '../../WorldFeature';
import { art, remote } from './art';
import { buffs } from './buffs';
import { crawlServer as server } from './server';
import { constants, difficulties, drops, stages } from './tables';
import { texts } from './texts';

export const crawl: WorldFeature = {
  server,
  tables: {
    drop_data: [drops],
    f_getDungeonDiLao: [stages],
    f_getDiLaoBuff: [buffs],
    f_getDilaoConst: [constants],
    f_getDilaoDiff: [difficulties],
  },
  texts,
  art,
  remote,
  effects: {
    qxdl_btn: { look: 'halo', width: 92, height: 92 },
    dilao_buff_select: { look: 'rays', width: 260, height: 420 },
  },
};
