import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { TopTeamLabel } from '../../../src/pvp/teamcontest/TopTeamConst';
import {
  TopTeamLikeCVO,
  TopTeamOpenCVO,
  TopTeamPhaseAwardCVO,
  TopTeamRankAwardCVO,
} from '../../../src/pvp/teamcontest/tables';
import { Scene } from '../../content/ids';
import { block } from '../../tables/write';

/** Maximum number of attempts. */
export const ATTEMPTS = 5;
/** Number of seconds after which a used attempt is restored. */
export const RESTORE_SECONDS = 2 * 3600;
/** Maximum duration of each of the three bouts of a fight, in milliseconds. */
const BOUT_TIME = 60_000;

export const labels = block(LabelCVO, [
  { id: TopTeamLabel.ATTEMPTS, $_valueStr: `${ATTEMPTS}` },
  { id: TopTeamLabel.SCENE, $_valueStr: `${Scene.ARENA}` },
  { id: TopTeamLabel.TIME, $_valueStr: `${BOUT_TIME}` },
]);

/** The contest runs from Tuesday to Thursday. */
export const open = block(TopTeamOpenCVO, [{ $_type: 1, $_name: '组队赛', $_startDay: 2, $_endDay: 4 }]);

/**
 * Tiers: name, total score of a team at which the next tier begins, and change of score after a victory and a defeat.
 */
const TIERS = [
  ['青铜', 100, 20, 5],
  ['白银', 250, 20, 5],
  ['黄金', 450, 18, 2],
  ['铂金', 700, 16, 0],
  ['钻石', 1000, 15, -5],
  ['王者', 0, 12, -10],
] as const;
export const tiers = block(
  TopTeamPhaseAwardCVO,
  TIERS.map(([$_name, $_nextScore, $_winScore, $_failScore], i) => ({
    $_rank: i + 1,
    $_name,
    $_nextScore,
    $_winScore,
    $_failScore,
    $_iconRes: `zqxd_tier_${i + 1}`,
    $_gain: `gold,${50 * (i + 1)}|honor,${100 * (i + 1)}|coin,${50_000 * (i + 1)}`,
    $_challAward: `honor,${20 + 5 * i}|coin,${10_000 + 2000 * i}`,
    $_challFailAward: `honor,${10 + 2 * i}|coin,${5000 + 1000 * i}`,
  })),
);

export const ranks = block(
  TopTeamRankAwardCVO,
  [
    [1, 800, 1000],
    [2, 600, 800],
    [3, 500, 700],
    [10, 400, 500],
    [20, 300, 400],
    [50, 200, 300],
    [100, 100, 200],
  ].map(([$_rank, gold, honor]) => ({ $_rank, $_gain: `gold,${gold}|honor,${honor}` })),
);

export const likes = block(TopTeamLikeCVO, [{ id: 1, $_gain: 'coin,5000' }]);
