import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { GTradeLabel } from '../../../src/guild/escort/GTradeConst';
import { GTradeBuyCountCVO, GTradeCarCVO } from '../../../src/guild/escort/tables';
import { GwardRankCVO, GwardTaskCVO } from '../../../src/guild/guard/tables';
import { goods } from '../../content/goods';
import { Scene } from '../../content/ids';
import { block } from '../../tables/write';

/** Settings by their id. */
const values: Readonly<Record<number, string>> = {
  [GTradeLabel.ON_MAP]: '3',
  [GTradeLabel.ATTACKS]: '5',
  [GTradeLabel.HELPS]: '3',
  [GTradeLabel.SCENE]: `${Scene.ESCORT}`,
  [GTradeLabel.RECOVERY]: '30分钟',
  [GTradeLabel.SHARES]: '500|1000',
  [GTradeLabel.LENGTH]: '3600',
  [GTradeLabel.RUNS]: '3',
};
const constants = block(
  LabelCVO,
  Object.entries(values).map(([id, $_valueStr]) => ({ id: Number(id), $_valueStr })),
);

/**
 * Returns the row of a cart. `worth` is the worth of the basic reward in diamonds. The extra reward is worth the same.
 */
const cart = (id: number, $_volum: number, worth: number) => {
  const $_baseGift = goods(worth, 'guild_coin', 'coin');
  const $_extraGift = goods(worth, 40_000_021);
  return {
    id,
    $_quality: 3 + id,
    $_cost: 'gold,0',
    $_volum,
    $_multi: 2,
    $_baseGift,
    $_extraGift,
    $_showGift: `${$_baseGift}|${$_extraGift}`,
  };
};
const carts = block(GTradeCarCVO, [cart(1, 25_000, 20), cart(2, 32_000, 35), cart(3, 40_000, 60)]);

export const escortTables = [
  constants,
  // The client takes the rewards for ranks and scores and the prices from the table of the guild guard.
  block(GwardRankCVO, []),
  block(GwardRankCVO, []),
  block(GwardTaskCVO, []),
  block(GwardTaskCVO, []),
  block(GTradeBuyCountCVO, []),
  carts,
];
