import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { VivoCVO, VivoItemBuyCVO, VivoPosCVO, VivoRankGainCVO, VivoTaskCVO } from '../../../src/pve/worldboss/tables';
import { VivoConst, VivoLabel } from '../../../src/pve/worldboss/VivoConst';
import { openings } from '../../content/calendar';
import { card } from '../../content/cast';
import { goods } from '../../content/goods';
import { Scene } from '../../content/ids';
import { block } from '../../tables/write';
import { FIGHT_SECONDS } from './bosses';
import { CHALLENGE, SCORE, TICKET } from './goods';

const { $_TYPE_NORMAL, $_TYPE_VIP } = VivoConst;
export const FREE = 3;
/** Maximum number of additional fights that accumulate over time, and the seconds between them. */
export const TIMED = 3;
export const TIMED_AFTER = 2 * 3600;
const VIP_RULE = 7;
const PLAYER_SECONDS = 60;

const [[, opens, length]] = openings('worldBoss');
const labels: Readonly<Record<number, number | string>> = {
  [VivoLabel.VIP_RULE]: VIP_RULE,
  [VivoLabel.FREE]: FREE,
  [VivoLabel.TICKET]: `item,${TICKET},1`,
  [VivoLabel.BOSS_TIME]: 1000 * FIGHT_SECONDS,
  [VivoLabel.PLAYER_TIME]: 1000 * PLAYER_SECONDS,
  [VivoLabel.SCORE]: SCORE,
  [VivoLabel.BOSS_SCENE]: Scene.BATTLE + 4,
  [VivoLabel.PLAYER_SCENE]: Scene.ARENA,
  [VivoLabel.OPENS]: opens,
  [VivoLabel.CLOSES]: opens + length,
  [VivoLabel.FOLLOWED]: 2,
  [VivoLabel.TIMED]: TIMED,
  [VivoLabel.MORE]: `item,${CHALLENGE},1`,
};
export const constants = block(
  LabelCVO,
  Object.entries(labels).map(([id, value]) => ({ id: Number(id), $_valueStr: `${value}` })),
);

interface Line {
  type: number;
  card: number;
  /** Required role level. */
  level: number;
}
const normal = [601, 602, 603, 604, 605, 606, 607, 610].map((boss, i) => ({
  type: $_TYPE_NORMAL,
  card: boss,
  level: [30, 40, 50, 58, 66, 74, 82, 90][i],
}));
const vip = [608, 609, 601, 610].map((boss, i) => ({ type: $_TYPE_VIP, card: boss, level: [30, 50, 66, 82][i] }));
const lines: readonly Line[] = [...normal, ...vip];

/** Returns the role level for which a boss is balanced, slightly above the required one. */
export const strengthOf = (id: number): number => lines[id - 1].level + 4;
/** Hours that a boss survives, and the seconds until it returns. */
export const hoursAliveOf = (id: number): number =>
  [1, 1.5, 0.75][id % 3] * (lines[id - 1].type === $_TYPE_VIP ? 2 : 1);
export const RESPAWN_SECONDS = 1800;

export const bosses = block(
  VivoCVO,
  lines.map(({ type, card: boss, level }, i) => {
    const isVip = type === $_TYPE_VIP;
    const own = isVip
      ? { $_gains: goods(level, 'gold', 40_000_021, 'coin') }
      : {
          $_gains1: goods(level / 8, 40_000_021, 'coin', 'hero_exp'),
          $_gains2: `item,${CHALLENGE},1`,
          $_killGains1: goods(level / 5, 40_000_031, 40_000_021, 'coin'),
          $_killGains2: `item,${TICKET},1`,
        };
    return {
      id: i + 1,
      $_type: type,
      $_conds: `lev,${level}`,
      $_name: (isVip ? 'VIP·' : '') + card(boss).name,
      $_iconId: boss,
      $_bossId: boss,
      ...own,
    };
  }),
);
export type BossRow = (typeof bosses.rows)[number];
export const vipIds = lines.flatMap(({ type }, i) => (type === $_TYPE_VIP ? i + 1 : []));

/** Rewards of the first ten ranks, relative to each other. */
const SHARES = [2, 1.5, 1.2, 1, 1, 0.8, 0.8, 0.8, 0.8, 0.8];
export const rankGains = block(
  VivoRankGainCVO,
  vipIds.flatMap((id) =>
    SHARES.map((share, i) => ({
      $_vivoId: id,
      $_rank: i + 1,
      $_gains: goods(lines[id - 1].level * share, 'gold', 40_000_031, 'coin'),
    })),
  ),
);

const COUNTS = [1, 10, 30, 100];
export const tasks = block(
  VivoTaskCVO,
  lines.flatMap(({ level }, i) =>
    COUNTS.map((count, n) => ({
      id: 10 * (i + 1) + n,
      $_vivoId: i + 1,
      $_count: count,
      $_gains: `item,${n % 2 ? TICKET : CHALLENGE},1|${goods((level * (n + 1)) / 2, 'gold', 'coin')}`,
    })),
  ),
);

const prices = (all: readonly number[]) =>
  block(
    VivoItemBuyCVO,
    all.map((price, i) => ({ $_count: i + 1, $_loss: `gold,${price}` })),
  );
export const tickets = prices([30, 50, 80]);
export const fights = prices([20, 20, 40, 40, 60]);
export const positions = block(VivoPosCVO, []);
