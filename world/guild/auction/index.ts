import type { WorldFeature } from '../../WorldFeature';
import { auctionServer as server } from './server';
import { drops, itemPrices, labels } from './tables';
import { texts } from './texts';

export const auction: WorldFeature = {
  server,
  tables: { f_getPaimai: [labels, drops, itemPrices] },
  texts,
  words: { wdgz: '我的关注', jtpm_zgj: '我领先' },
  effects: { paimai_open: { look: 'halo', width: 98, height: 103, centre: [257, 260] } },
};
