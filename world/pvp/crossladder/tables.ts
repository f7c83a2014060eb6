import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { CrossPvpLabel } from '../../../src/pvp/crossladder/CrossPvpConst';
import { CrossPvpCountAwardCVO, CrossPvpRankAwardCVO } from '../../../src/pvp/crossladder/tables';
import { Buff } from '../../battle/skills/buffs';
import { Scene, titleItem } from '../../content/ids';
import { shopGoods } from '../../items/shop/tables';
import { block } from '../../tables/write';
import { TICKET } from './goods';

/** Free attacks per day. */
export const FREE = 5;
/** Price of each further attack. */
export const PRICE = `item,${TICKET.id},1`;

export const labels = block(
  LabelCVO,
  Object.entries({
    [CrossPvpLabel.FREE]: FREE,
    [CrossPvpLabel.TICKET]: PRICE,
    [CrossPvpLabel.REFRESH]: 5,
    [CrossPvpLabel.SHOP]: shopGoods.rows.find(({ $_base_id }) => $_base_id === TICKET.id)?.id ?? 0,
    [CrossPvpLabel.TIME]: 90_000,
    [CrossPvpLabel.SCENE]: Scene.ARENA,
    [CrossPvpLabel.BETS_OPEN]: OpenCVO.$_CROSS_PVP,
    [CrossPvpLabel.BUFFS]: Buff.WRATH,
  }).map(([id, value]) => ({ id: Number(id), $_valueStr: `${value}` })),
);

/** Groups of servers by age: maximum age in days, and the factor for the rewards. */
const AGES = [
  [30, 1],
  [99_999, 2],
] as const;

/** Number of attacks for each chest. A season lasts five days, and its free attacks are enough for all chests. */
const CHESTS = [3, 8, 14, 20, 25];
export const chests = block(
  CrossPvpCountAwardCVO,
  AGES.flatMap(([$_openDay, factor]) =>
    CHESTS.map(($_count, i) => ({
      id: i + 1,
      $_count,
      $_openDay,
      $_giftRes: `kfyvy_box_${i + 1}_png`,
      $_openGiftRes: `kfyvy_boxopen_${i + 1}_png`,
      $_ani: 'kfyvy_chest',
      $_gain: `kf1v1_coin,${factor * 2 * (i + 1)}|coin,${factor * 20_000 * (i + 1)}`,
    })),
  ),
);
/** Returns the chests for servers of this age in days. */
export const chestsAt = (day: number) => chests.rows.filter(({ $_openDay }) => $_openDay === ageAt(day));
/** Returns the maximum age of the group to which a server of this age belongs. */
const ageAt = (day: number): number => (AGES.find(([last]) => day <= last) ?? AGES[AGES.length - 1])[0];

/**
 * Rewards of the ladder by rank. Columns: last rank of the range, honor per day, diamonds per day, `kf1v1_coin` per
 * season, diamonds per season, number of the title (0 for none).
 */
const BANDS = [
  [1, 600, 80, 60, 600, 12],
  [2, 500, 70, 50, 500, 13],
  [3, 450, 60, 44, 400, 13],
  [10, 400, 50, 36, 300, 14],
  [20, 350, 40, 30, 240, 0],
  [50, 300, 35, 26, 200, 0],
  [100, 250, 30, 22, 160, 0],
  [200, 200, 25, 18, 120, 0],
  [500, 160, 20, 14, 90, 0],
  [1000, 130, 15, 10, 60, 0],
  [9999, 100, 10, 8, 40, 0],
];
export const bands = block(
  CrossPvpRankAwardCVO,
  AGES.flatMap(([$_openDay, factor]) =>
    BANDS.map(([$_rank, honor, gold, coins, diamonds, $_titleId], i) => {
      const first = i ? BANDS[i - 1][0] + 1 : 1;
      const title = $_titleId ? `|item,${titleItem($_titleId)},1` : '';
      return {
        $_rank,
        $_openDay,
        $_titleId,
        $_desc: i === BANDS.length - 1 ? `${first}名以后` : `${first}~${$_rank}名`,
        $_dailyGain: `honor,${factor * honor}|gold,${factor * gold}`,
        $_weekGain: `kf1v1_coin,${factor * coins}|gold,${factor * diamonds}${title}`,
      };
    }),
  ),
);
/** Returns the rewards for a rank on a server of this age in days. */
export function bandAt(rank: number, day: number) {
  const own = bands.rows.filter(({ $_openDay }) => $_openDay === ageAt(day));
  return own.find(({ $_rank }) => rank <= $_rank) ?? own[own.length - 1];
}
