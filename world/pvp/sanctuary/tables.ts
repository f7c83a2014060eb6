import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { ShengDianLabel } from '../../../src/pvp/sanctuary/ShengDianConst';
import { ShengDianCvo } from '../../../src/pvp/sanctuary/tables';
import { bosses, monsters } from '../../content/cast';
import { Difficulty, enemiesOfWave } from '../../content/curve';
import { COUNTRIES, Scene } from '../../content/ids';
import { block } from '../../tables/write';

/**
 * Maximum number of steps by which a boss can be strengthened. Before each fight, the player selects how many steps to
 * add. If he wins, the boss keeps these steps, but becomes one step weaker each hour.
 */
export const MAX_STEPS = 100;
/** Increase of a boss's HP and attack with each step, per 10,000. */
const GROWTH = 100;

/** Title, required arena rank, and the role level at which an average player can beat the boss. */
const titleRows = [
  ['圣殿之王', 3, 105],
  ['圣殿亲王', 10, 92],
  ['圣殿领主', 20, 80],
  ['圣殿骑士', 50, 68],
  ['圣殿卫士', 100, 57],
  ['圣殿侍从', 150, 47],
] as const;
export const titles: readonly string[] = titleRows.map(([title]) => title);
/** Lowest arena rank with which a player can fight for at least one sanctuary. */
export const lowestRank = Math.max(...titleRows.map(([, rank]) => rank));

/** Bonus of a title to each of four attributes, per 10,000. Level 1 is the highest title. */
const bonus = (level: number) => 100 * (titleRows.length + 1 - level);

export const sanctuaries = block(
  ShengDianCvo,
  titleRows.map(([, $_enterRank, roleLevel], i) => {
    const guards = [monsters[2 * i].id, monsters[2 * i + 1].id];
    const team = enemiesOfWave(roleLevel, Difficulty.HARD, [guards[0], bosses[bosses.length - 1 - i].id, guards[1]]);
    return {
      id: i + 1,
      $_level: i + 1,
      $_enterRank,
      $_monsterId: team[1],
      $_bossIdLiist: team.join('|'),
      $_time: 90_000,
      $_sceneId: Scene.BATTLE + (i % COUNTRIES.length),
      $_attr: ['atkPer', 'hpPer', 'pdefPer', 'mdefPer'].map((key) => `${key},${bonus(i + 1)}`).join('|'),
    };
  }),
);

export const labels = block(LabelCVO, [
  { id: ShengDianLabel.MAX_STEPS, $_valueStr: `${MAX_STEPS}` },
  { id: ShengDianLabel.GROWTH, $_valueStr: `${GROWTH}` },
]);
