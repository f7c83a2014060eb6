import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { ArenaLabel, ArenaTaskType } from '../../../src/pvp/arena/ArenaConst';
import { ArenaBuyCVO, ArenaRankCVO, ArenaRankGainCVO, ArenaTaskCVO } from '../../../src/pvp/arena/tables';
import { Buff } from '../../battle/skills/buffs';
import { Scene } from '../../content/ids';
import { SIMULATED_PLAYERS } from '../../content/simulatedPlayers';
import { block } from '../../tables/write';

export const ATTEMPTS = 5;
/** Maximum number of attempts that a quick fight uses. */
export const MAX_QUICK_FIGHTS = 5;
/** Only players with this rank or a better one can use quick fights. */
export const QUICK_RANK = 150;
/** Number of fights between other players that a player must watch to get `WATCH_GAINS`. */
export const WATCHES = 3;
export const WATCH_GAINS = 'gold,50|coin,50000';
/** Honor for each rank that a player reaches for the first time, in addition to the diamonds of `diamondsFor`. */
export const RANK_GAINS = 'honor,10';

export const labels = block(
  LabelCVO,
  Object.entries({
    [ArenaLabel.ATTEMPTS]: ATTEMPTS,
    [ArenaLabel.MAX_QUICK_FIGHTS]: MAX_QUICK_FIGHTS,
    [ArenaLabel.WATCHES]: WATCHES,
    [ArenaLabel.SCENE]: Scene.ARENA,
    [ArenaLabel.TIME]: 90_000,
    [ArenaLabel.WATCH_GAINS]: WATCH_GAINS,
    [ArenaLabel.QUICK_DELAY]: 300,
    [ArenaLabel.RANK_GAINS]: RANK_GAINS,
    [ArenaLabel.QUICK_RANK]: QUICK_RANK,
    [ArenaLabel.BUFFS]: Buff.WRATH,
  }).map(([id, value]) => ({ id: Number(id), $_valueStr: `${value}` })),
);

/** Returns the number of diamonds for reaching a rank for the first time. */
function diamondsFor(rank: number): number {
  if (rank <= 10) return 50;
  if (rank <= 50) return 20;
  return rank <= 100 ? 10 : 5;
}
/** Returns the worst rank that still lets a player attack the holder of `rank`; 0 if all players can attack him. */
function neededRankFor(rank: number): number {
  if (rank <= 3) return 20;
  return rank <= 10 ? 50 : 0;
}
export const ranks = block(
  ArenaRankCVO,
  Array.from({ length: SIMULATED_PLAYERS }, (_, i) => ({
    id: i + 1,
    $_gain: `gold,${diamondsFor(i + 1)}`,
    $_needRank: neededRankFor(i + 1),
  })),
);

const { CHALLENGES, WINS } = ArenaTaskType;
/** Role levels at which the rewards of the daily tasks rise. The last number is above the highest level. */
const STAGES = [1, 40, 60, 80, 151];
export const tasks = block(
  ArenaTaskCVO,
  STAGES.slice(0, -1).flatMap((level, stage) =>
    [
      [CHALLENGES, 1],
      [CHALLENGES, 3],
      [WINS, 1],
      [WINS, 3],
      [CHALLENGES, 5],
      [WINS, 5],
    ].map(([$_type, $_progress], i) => ({
      id: 10 * (stage + 1) + i,
      $_lev1: level,
      $_lev2: STAGES[stage + 1] - 1,
      $_type,
      $_progress,
      $_gain: `honor,${10 * $_progress * (stage + 1)}|coin,${5000 * $_progress * (stage + 1)}`,
    })),
  ),
);

/** Daily reward by rank, sent at midnight. */
export const bands = block(
  ArenaRankGainCVO,
  [
    [1, 800, 200],
    [2, 700, 150],
    [3, 650, 120],
    [10, 600, 100],
    [20, 500, 80],
    [50, 400, 60],
    [100, 300, 40],
    [150, 200, 30],
    [SIMULATED_PLAYERS, 150, 20],
  ].map(([$_rank, honor, gold]) => ({ $_rank, $_gains: `honor,${honor}|gold,${gold}` })),
);

export const purchases = block(
  ArenaBuyCVO,
  [20, 20, 40, 40, 60, 80, 100].map((price, i) => ({ id: i + 1, $_loss: `gold,${price}`, $_addCnt: 1 })),
);
/** Returns how often a player with this VIP level can buy attempts per day. */
export const purchasesAt = (vip: number): number => 2 + vip;
