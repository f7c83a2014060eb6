import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { FULL_RATE } from '../../../src/core/config/rates';
import { GTradeLabel } from '../../../src/guild/escort/GTradeConst';
import { GTradeBuyCountCVO, GTradeCarCVO } from '../../../src/guild/escort/tables';
import { GwardRankCVO, GwardTaskCVO } from '../../../src/guild/guard/tables';
import { goods } from '../../content/goods';
import { Scene } from '../../content/ids';
import { block } from '../../tables/write';

/** Duration of a caravan's journey in seconds. */
const LENGTH = 3600;
/** Seconds until a player regains an attempt to rob. */
export const RECOVERY = 1800;
/** Number of caravans that a player can send per day. */
export const RUNS = 3;
/** Maximum number of attempts to rob. */
export const ATTACKS = 5;
/** Number of times per day that a player can help other members. */
const HELPS = 3;
/** Shares of the goods that a helper and a robber get (0 to 1). */
export const SHARE = { help: 0.05, rob: 0.1 };

/** Settings by their id. */
const values: Readonly<Record<number, string>> = {
  [GTradeLabel.ON_MAP]: '3',
  [GTradeLabel.ATTACKS]: `${ATTACKS}`,
  [GTradeLabel.HELPS]: `${HELPS}`,
  [GTradeLabel.SCENE]: `${Scene.ESCORT}`,
  [GTradeLabel.RECOVERY]: `${RECOVERY / 60}分钟`,
  [GTradeLabel.SHARES]: `${FULL_RATE * SHARE.help}|${FULL_RATE * SHARE.rob}`,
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
 * Returns the row of a cart. `worth` is the worth of the basic reward in diamonds. The extra reward for a caravan that
 * was not robbed is worth the same.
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
/**
 * The escort runs in the client, without the server. The client shows the rewards of a caravan, but the player does not
 * receive them. So all carts are free.
 */
const carts = block(GTradeCarCVO, [cart(1, 0, 25_000, 20), cart(2, 0, 32_000, 35), cart(3, 0, 40_000, 60)]);

export const escortTables = [
  ...[constants, block(GwardRankCVO, []), block(GwardRankCVO, []), guildTasks, roleTasks],
  ...[block(GTradeBuyCountCVO, []), carts],
];
