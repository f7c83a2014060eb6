import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { NShilianConst } from '../../../src/pve/trial/NShilianConst';
import { NShilianCVO, NShilianOtherCVO, NShilianRankRewardCVO, TrialConstant } from '../../../src/pve/trial/tables';
import { bosses, monsters } from '../../content/cast';
import { enemiesOfWave, opensAt, stageLevel } from '../../content/curve';
import { goods } from '../../content/goods';
import { Scene } from '../../content/ids';
import { block } from '../../tables/write';

export const UNLOCK_LEVEL = opensAt(OpenCVO.$_WUJIN_SHILIAN);
const { $_TYPE_PUTONG, $_TYPE_CAMP1, $_TYPE_CAMP2, $_TYPE_CAMP3 } = NShilianConst;
export const TYPES = [$_TYPE_PUTONG, $_TYPE_CAMP1, $_TYPE_CAMP2, $_TYPE_CAMP3];
const LEVELS = 400;
/**
 * Number of levels after which the player chooses a new blessing. The first run of a day also begins this many levels
 * below the highest cleared one.
 */
export const BLESSING_INTERVAL = 5;
/** After a defeat, the next run on the same day begins this many levels below the one that the player lost. */
export const LEVELS_LOST = 3;
const MONSTERS = 3;
/** Number of consecutive levels with the same monsters, so that the client loads their figures only once. */
const LEVELS_PER_GROUP = 2 * BLESSING_INTERVAL;

/**
 * Returns the strength of the enemies relative to an average line-up. It is low, because a team must survive several
 * fights. The first levels are a warm-up.
 */
const strengthAt = (level: number): number => Math.min(0.36, 0.1 + level / 100);

function enemies(type: number, level: number): number[] {
  const group = Math.floor((level - 1) / LEVELS_PER_GROUP) + 5 * type;
  const guards = Array.from({ length: MONSTERS }, (_, i) => monsters[(4 * group + i) % monsters.length].id);
  const isBoss = level % LEVELS_PER_GROUP === 0;
  const cards = isBoss ? [guards[0], bosses[group % bosses.length].id, guards[1]] : guards;
  return enemiesOfWave(stageLevel(UNLOCK_LEVEL, level), strengthAt(level) * (isBoss ? 1.2 : 1), cards);
}

export const levels = block(
  NShilianCVO,
  TYPES.flatMap((type) =>
    Array.from({ length: LEVELS }, (_, i) => {
      const id = i + 1;
      const roleLevel = stageLevel(UNLOCK_LEVEL, id);
      return {
        id,
        $_type: type,
        $_canChooseBuff: i % BLESSING_INTERVAL === 0,
        $_bossIds: enemies(type, id).join('|'),
        $_rewardFirst:
          id % BLESSING_INTERVAL ? '' : goods(roleLevel / 2, 'gold', id % LEVELS_PER_GROUP ? 40_000_021 : 40_000_001),
        $_rewardAdd: goods(roleLevel / 6, 'coin', 'hero_exp'),
        $_timeLimit: 60,
        // All levels of a trial use the same battle map, so that nothing is loaded between them.
        $_sceneId: Scene.BATTLE + type - 1,
        // Every fifty levels, the required role level rises.
        $_cond: id > 50 && id % 50 === 1 ? `lev,${Math.floor(stageLevel(UNLOCK_LEVEL, id) - 8)}` : '',
      };
    }),
  ),
);

/** Worth of the rewards in diamonds for each range of ranks. */
const RANK_REWARDS = [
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
    RANK_REWARDS.map(([$_rank1, $_rank2, worth]) => ({
      $_typeId: type,
      $_rank1,
      $_rank2,
      $_reward: goods(worth, 'gold', 40_000_021, 'coin'),
    })),
  ),
);

export const MIN_HERO_LEVEL = 20;
const CAMP_TRIALS_LEVEL = 20;
export const constants = block(
  NShilianOtherCVO,
  Object.entries({
    [TrialConstant.CAMP_TRIALS_LEVEL]: CAMP_TRIALS_LEVEL,
    [TrialConstant.MAX_CAMP_LEVELS]: 100,
    [TrialConstant.BLESSING_INTERVAL]: BLESSING_INTERVAL,
    [TrialConstant.MIN_HERO_LEVEL]: MIN_HERO_LEVEL,
    [TrialConstant.RESULT_SECONDS]: 4,
    [TrialConstant.LENDING_REWARD]: goods(10, 'coin'),
    [TrialConstant.HELP_REWARD]: goods(5, 'coin'),
    [TrialConstant.MAX_HELPER_POWER]: 12_000,
    [TrialConstant.BLESSING_SECONDS]: 15,
    [TrialConstant.BLESSING_SPACING]: BLESSING_INTERVAL,
    [TrialConstant.LEVELS_LOST]: LEVELS_LOST,
  }).map(([id, value]) => ({ id: Number(id), $_value: `${value}` })),
);
