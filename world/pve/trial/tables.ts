import { NShilianConst } from '../../../src/pve/trial/NShilianConst';
import { NShilianCVO, NShilianOtherCVO, NShilianRankRewardCVO } from '../../../src/pve/trial/tables';
import { bosses, monsters } from '../../content/cast';
import { enemiesOfWave, opensAt, stageLevel } from '../../content/curve';
import { goods } from '../../content/goods';
import { Scene } from '../../content/ids';
import { block } from '../../tables/write';

export const OPENS = opensAt(102);
const { $_TYPE_PUTONG, $_TYPE_CAMP1, $_TYPE_CAMP2, $_TYPE_CAMP3 } = NShilianConst;
export const TYPES = [$_TYPE_PUTONG, $_TYPE_CAMP1, $_TYPE_CAMP2, $_TYPE_CAMP3];
const LEVELS = 400;
/** Number of levels between two blessings. A new day's run also begins this far below the highest level. */
export const BLESSING_INTERVAL = 5;
/** Number of levels by which the next run begins lower after a defeat. */
export const LEVELS_LOST = 3;
const GUARDS = 3;
/** Number of levels that use the same monsters, so that their figures are loaded only once. */
const LEVELS_PER_LAND = 2 * BLESSING_INTERVAL;

/**
 * Returns the strength of the enemies relative to an average line-up. It is low, because a team must survive several
 * fights. The first levels are a warm-up.
 */
const strengthAt = (level: number): number => Math.min(0.36, 0.1 + level / 100);

function enemies(type: number, level: number): number[] {
  const land = Math.floor((level - 1) / LEVELS_PER_LAND) + 5 * type;
  const guards = Array.from({ length: GUARDS }, (_, i) => monsters[(4 * land + i) % monsters.length].id);
  const isBoss = level % LEVELS_PER_LAND === 0;
  const cards = isBoss ? [guards[0], bosses[land % bosses.length].id, guards[1]] : guards;
  return enemiesOfWave(stageLevel(OPENS, level), strengthAt(level) * (isBoss ? 1.2 : 1), cards);
}

export const levels = block(
  NShilianCVO,
  TYPES.flatMap((type) =>
    Array.from({ length: LEVELS }, (_, i) => {
      const id = i + 1;
      const worth = stageLevel(OPENS, id);
      return {
        id,
        $_type: type,
        $_canChooseBuff: i % BLESSING_INTERVAL === 0,
        $_bossIds: enemies(type, id).join('|'),
        $_rewardFirst:
          id % BLESSING_INTERVAL ? '' : goods(worth / 2, 'gold', id % LEVELS_PER_LAND ? 40_000_021 : 40_000_001),
        $_rewardAdd: goods(worth / 6, 'coin', 'hero_exp'),
        // All levels of a trial use the same battle map, so that nothing is loaded between them.
        $_timeLimit: 60,
        $_sceneId: Scene.BATTLE + type - 1,
        // Every fifty levels, the required role level rises.
        $_cond: id > 50 && id % 50 === 1 ? `lev,${Math.floor(stageLevel(OPENS, id) - 8)}` : '',
      };
    }),
  ),
);

const PLACES = [
  [1, 1, 300],
  [2, 2, 240],
  [3, 3, 200],
  [4, 10, 150],
  [11, 20, 100],
  [21, 50, 70],
  [51, 100, 40],
] as const;
export const rankRewards = block(
  NShilianRankRewardCVO,
  TYPES.flatMap((type) =>
    PLACES.map(([$_rank1, $_rank2, worth]) => ({
      $_typeId: type,
      $_rank1,
      $_rank2,
      $_reward: goods(worth, 'gold', 40_000_021, 'coin'),
    })),
  ),
);

export const HERO_LEVEL = 20;
const CAMPS_FROM = 20;
export const others = block(
  NShilianOtherCVO,
  Object.entries({
    1: CAMPS_FROM,
    2: 100,
    4: BLESSING_INTERVAL,
    5: HERO_LEVEL,
    6: 4,
    7: goods(10, 'coin'),
    8: goods(5, 'coin'),
    9: 12_000,
    14: 15,
    15: BLESSING_INTERVAL,
    16: LEVELS_LOST,
  }).map(([id, value]) => ({ id: Number(id), $_value: `${value}` })),
);
