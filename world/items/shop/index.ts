import type { WorldFeature } from '../../WorldFeature';
import { art, remote, words } from './art';
import { shops as server } from './server';
import { shopGoods, shopTabs, shopTypes } from './tables';
import { shopTexts as texts } from './texts';

export const shop: WorldFeature = {
  server,
  tables: { f_getShopType: [shopTypes], f_getShopItem: [shopGoods], f_getShopIndex: [shopTabs] },
  texts,
  art,
  remote,
  words,
};
