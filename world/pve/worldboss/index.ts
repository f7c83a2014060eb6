import type { WorldFeature } from '../../WorldFeature';
import { art, remote } from './art';
import { worldBossServer as server } from './server';
import { bosses, constants, fightPrices, positions, rankGains, tasks, ticketPrices } from './tables';
import { texts } from './texts';

const cards = [...new Set(bosses.rows.map(({ $_iconId }) => `${$_iconId}`))];

export const worldBoss: WorldFeature = {
  server,
  tables: { f_getVivo: [constants, bosses, rankGains, tasks, positions, ticketPrices, fightPrices] },
  texts,
  words: { qiangduo: '抢夺' },
  art,
  remote,
  parts: { vivo_boss_: cards },
  effects: { vivo_chongbang_eff: { look: 'orbit', width: 78, height: 78 } },
};
