import type { WorldFeature } from '../../WorldFeature';
import { art, remote } from './art';
import { championshipServer as server } from './server';
import { bands, labels } from './tables';
import { texts } from './texts';

export const championship: WorldFeature = {
  server,
  tables: { f_getKf1v1Week: [labels, bands] },
  texts,
  words: {
    kfbest: '三强',
    kflive: '直播',
    kfbets: '竞猜',
    kfround: '对阵',
    kfmybets: '我的竞猜',
    kfteam: '调整阵容',
    kfyvyzs_mybets: '我的竞猜',
    kfyvy_tzjl: '战斗记录',
    kfyvyzs_64jjmd: '64强名单',
    kfyvyzs_zjfb: '积分排行榜',
    vivo_jiangli: '奖励',
  },
  art,
  remote,
  effects: {
    // Lights that circle on top of the pedestals. The client places the effects 19, 8 and 3 px too low.
    kf1v1_eff_rank_1: { look: 'orbit', width: 200, height: 40, centre: [256, 237] },
    kf1v1_eff_rank_2: { look: 'orbit', width: 200, height: 40, centre: [256, 248] },
    kf1v1_eff_rank_3: { look: 'orbit', width: 200, height: 40, centre: [256, 253] },
  },
};
