import type { WorldFeature } from '../../WorldFeature';
import { art, remote } from './art';
import { miningServer as server } from './server';
import { mineTables } from './tables';
import { texts } from './texts';

export const mining: WorldFeature = {
  server,
  tables: { f_getGMing: mineTables },
  texts,
  words: { jtwk_jgcg: '进攻成功', jtwk_jgsb: '进攻失败', jtwk_fscg1: '防守成功', jtwk_fscg2: '防守失败' },
  art,
  remote,
  // On the map, the swords stand to the right of the flag, so that they do not cover the name of the guild.
  effects: { jtwk_zhanling: { look: 'thing', thing: ['crossed-swords', 'gold'], width: 110, centre: [284, 246] } },
};
