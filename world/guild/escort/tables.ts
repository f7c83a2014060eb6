import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { GTradeLabel } from '../../../src/guild/escort/GTradeConst';
import { GTradeBuyCountCVO, GTradeCarCVO } from '../../../src/guild/escort/tables';
import { GwardRankCVO, GwardTaskCVO } from '../../../src/guild/guard/tables';
import { goods } from '../../content/goods';
import { Scene } from '../../content/ids';
import { block } from '../../tables/write';

// In seconds
const LENGTH = 3600;
export const RECOVERY = 1800;

export const RUNS = 3;
export const ATTACKS = 5;
const HELPS = 3;
/** Shares of the goods for a helper and for a robber. */
export const SHARE = { help: 0.05, rob: 0.1 };

const values: Readonly<Record<number, string>> = {
  [GTradeLabel.ON_MAP]: '3',
  [GTradeLabel.ATTACKS]: `${ATTACKS}`,
  [GTradeLabel.HELPS]: `${HELPS}`,
  [GTradeLabel.SCENE]: `${Scene.ESCORT}`,
  [GTradeLabel.RECOVERY]: `${RECOVERY / 60}分钟`,
  [GTradeLabel.SHARES]: `${10_000 * SHARE.help}|${10_000 * SHARE.rob}`,
  [GTradeLabel.LENGTH]: `${LENGTH}`,
  [GTradeLabel.RUNS]: `${RUNS}`,
};
const constants = block(
  LabelCVO,
  Object.entries(values).map(([id, $_valueStr]) => ({ id: Number(id), $_valueStr })),
);

const guildTasks = block(
  GwardTaskCVO,
  [200, 500, 1000].map(($_score, i) => ({ id: i + 1, $_score, $_gains: goods(15 * (i + 1), 'guild_coin', 'coin') })),
);
const roleTasks = block(
  GwardTaskCVO,
  [20, 50, 90].map(($_score, i) => ({ id: i + 1, $_score, $_gains: goods(10 * (i + 1), 'guild_coin', 'coin') })),
);

/**
 * Half of the value is in the basic reward, which counts twice, and half in the extra reward for caravans that were not
 * robbed.
 */
const cart = (id: number, price: number, $_volum: number, worth: number) => {
  const $_baseGift = goods(worth, 'guild_coin', 'coin');
  const $_extraGift = goods(worth, 40_000_021);
  return {
    id,
    $_quality: 3 + id,
    $_cost: `gold,${price}`,
    $_volum,
    $_multi: 2,
    $_baseGift,
    $_extraGift,
    $_showGift: `${$_baseGift}|${$_extraGift}`,
  };
};
/** All carts are free, because the escort gives no rewards. */
const carts = block(GTradeCarCVO, [cart(1, 0, 25_000, 20), cart(2, 0, 32_000, 35), cart(3, 0, 40_000, 60)]);

export const escortTables = [
  ...[constants, block(GwardRankCVO, []), block(GwardRankCVO, []), guildTasks, roleTasks],
  ...[block(GTradeBuyCountCVO, []), carts],
];
