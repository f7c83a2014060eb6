import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { GwardLabel } from '../../../src/guild/guard/GwardConst';
import { GwardBuyCVO, GwardRankCVO, GwardTaskCVO } from '../../../src/guild/guard/tables';
import { goods } from '../../content/goods';
import { Scene } from '../../content/ids';
import { block } from '../../tables/write';
import { SCORE } from './goods';

/** Maximum number of attacks, revenges and fights for other members. */
export const MAX_FIGHTS = [5, 5, 5] as const;
/** Interval in seconds at which each player earns score without a fight (guard duty). */
export const DUTY_SECONDS = 30 * 60;
const BATTLE_SECONDS = 60;
/** Seconds until a player can request new opponents again. */
export const REFRESH_SECONDS = 10;

const labels: Readonly<Record<number, number | string>> = {
  [GwardLabel.PERIOD]: DUTY_SECONDS / 60,
  [GwardLabel.ATTACKS]: MAX_FIGHTS[0],
  [GwardLabel.REVENGES]: MAX_FIGHTS[1],
  [GwardLabel.ASSISTS]: MAX_FIGHTS[2],
  [GwardLabel.SCORE]: SCORE,
  [GwardLabel.REFRESH]: REFRESH_SECONDS,
  [GwardLabel.COMPANIONS]: '513,513',
  [GwardLabel.COMPANION_SIZE]: 3800,
  [GwardLabel.COMPANION_DISTANCE]: 66,
  [GwardLabel.MAP]: Scene.GUARD,
  [GwardLabel.BATTLE_SCENE]: Scene.BATTLE,
  [GwardLabel.BATTLE_TIME]: 1000 * BATTLE_SECONDS,
};
const settings = block(
  LabelCVO,
  Object.entries(labels).map(([id, value]) => ({ id: Number(id), $_valueStr: `${value}` })),
);

/** Creates the rewards for ranges of ranks. `worth` is in diamonds. */
const rankRewards = (ranges: readonly (readonly [from: number, to: number, worth: number])[]) =>
  block(
    GwardRankCVO,
    ranges.map(([$_rank1, $_rank2, worth]) => ({ $_rank1, $_rank2, $_gains: goods(worth, 40_000_021, 'guild_coin') })),
  );
/** Rewards by rank of the guild. Each member who has scored gets them. */
export const guildRankRewards = rankRewards([
  [1, 1, 120],
  [2, 2, 100],
  [3, 3, 80],
  [4, 10, 60],
  [11, 100, 30],
]);
export const roleRankRewards = rankRewards([
  [1, 1, 200],
  [2, 2, 160],
  [3, 3, 130],
  [4, 10, 100],
  [11, 50, 60],
  [51, 100, 40],
]);

/** Creates the rewards for reaching a score. `worth` is in diamonds. */
const scoreRewards = (rewards: readonly (readonly [score: number, worth: number])[]) =>
  block(
    GwardTaskCVO,
    rewards.map(([$_score, worth], i) => ({
      id: i + 1,
      $_score,
      $_gains: goods(worth, 40_000_021, 'guild_coin', 'coin'),
    })),
  );
/** Rewards for the score of the whole guild. Twenty average members together reach about 5000. */
export const guildTasks = scoreRewards([
  [500, 30],
  [1500, 45],
  [2500, 60],
  [3500, 75],
  [4500, 90],
]);
export const roleTasks = scoreRewards([
  [20, 30],
  [50, 30],
  [100, 45],
  [160, 60],
  [230, 75],
  [320, 90],
]);

/** Prices of the first, second … purchase of a fight. Fights for other members can be bought only three times. */
export const prices = block(
  GwardBuyCVO,
  [20, 20, 40, 40, 60].map((price, i) => ({
    $_count: i + 1,
    $_atk: `gold,${price}`,
    $_she: `gold,${price}`,
    $_assist: i < 3 ? `gold,${price / 2}` : '0',
  })),
);
export const guardTables = [settings, guildRankRewards, roleRankRewards, guildTasks, roleTasks, prices];
