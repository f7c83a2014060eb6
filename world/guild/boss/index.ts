import type { WorldFeature } from '../../WorldFeature';
import { remote } from './art';
import { guildBossServer as server } from './server';
import { constants, guildPrizes, rolePrizes } from './tables';
import { texts } from './texts';

export const boss: WorldFeature = {
  server,
  tables: { f_getGboss: [constants, guildPrizes, rolePrizes] },
  texts,
  words: { jtsl_jfqd: '积分抢夺', zdjl: '战斗记录', geren: '个人' },
  remote,
};
