import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { VivoCVO, VivoItemBuyCVO, VivoPosCVO, VivoRankGainCVO, VivoTaskCVO } from '../../../src/pve/worldboss/tables';
import { VivoConst, WorldBossConstant } from '../../../src/pve/worldboss/VivoConst';
import { openings } from '../../content/calendar';
import { card } from '../../content/cast';
import { goods } from '../../content/goods';
import { Scene } from '../../content/ids';
import { block } from '../../tables/write';
import { FIGHT_SECONDS } from './bosses';
import { EXTRA_FIGHT_ITEM, SCORE_ITEM, TICKET } from './goods';

const { $_TYPE_NORMAL, $_TYPE_VIP } = VivoConst;
export const FREE_FIGHTS = 3;
/** A role gets an additional fight every `TIMED_FIGHT_SECONDS`, until it has this many unused ones. */
export const MAX_TIMED_FIGHTS = 3;
export const TIMED_FIGHT_SECONDS = 2 * 3600;
const PLAYER_FIGHT_SECONDS = 60;

const [[, opens, length]] = openings('worldBoss');
const constantValues: Readonly<Record<number, number | string>> = {
  [WorldBossConstant.VIP_RULE]: OpenCVO.VIP_BOSS,
  [WorldBossConstant.FREE_FIGHTS]: FREE_FIGHTS,
  [WorldBossConstant.VIP_COST]: `item,${TICKET},1`,
  [WorldBossConstant.BOSS_TIME_LIMIT]: 1000 * FIGHT_SECONDS,
  [WorldBossConstant.PLAYER_TIME_LIMIT]: 1000 * PLAYER_FIGHT_SECONDS,
  [WorldBossConstant.SCORE_ITEM]: SCORE_ITEM,
  [WorldBossConstant.BOSS_SCENE]: Scene.BATTLE + 4,
  [WorldBossConstant.PLAYER_SCENE]: Scene.ARENA,
  [WorldBossConstant.OPENING_HOUR]: opens,
  [WorldBossConstant.CLOSING_HOUR]: opens + length,
  [WorldBossConstant.MAX_FOLLOWED]: 2,
  [WorldBossConstant.MAX_TIMED_FIGHTS]: MAX_TIMED_FIGHTS,
  [WorldBossConstant.EXTRA_FIGHT_ITEM]: `item,${EXTRA_FIGHT_ITEM},1`,
};
export const constants = block(
  LabelCVO,
  Object.entries(constantValues).map(([id, value]) => ({ id: Number(id), $_valueStr: `${value}` })),
);

interface BossData {
  /** Normal or VIP, see `VivoConst`. */
  type: number;
  card: number;
  /** Required role level. */
  level: number;
}
const normalBosses = [601, 602, 603, 604, 605, 606, 607, 610].map((boss, i) => ({
  type: $_TYPE_NORMAL,
  card: boss,
  level: [30, 40, 50, 58, 66, 74, 82, 90][i],
}));
const vipBosses = [608, 609, 601, 610].map((boss, i) => ({ type: $_TYPE_VIP, card: boss, level: [30, 50, 66, 82][i] }));
/** The id of a boss is its index in this list + 1. */
const allBosses: readonly BossData[] = [...normalBosses, ...vipBosses];

/** Returns the role level that a boss requires. */
export const requiredLevelOf = (id: number): number => allBosses[id - 1].level;
/** Returns the role level for which a boss is balanced, slightly above the required one. */
export const roleLevelOf = (id: number): number => requiredLevelOf(id) + 4;
/** Returns how many hours a boss survives. */
export const hoursAliveOf = (id: number): number =>
  [1, 1.5, 0.75][id % 3] * (allBosses[id - 1].type === $_TYPE_VIP ? 2 : 1);
/** Seconds after which a defeated boss returns. */
export const RESPAWN_SECONDS = 1800;

export const bosses = block(
  VivoCVO,
  allBosses.map(({ type, card: boss, level }, i) => {
    const isVip = type === $_TYPE_VIP;
    const rewards = isVip
      ? { $_gains: goods(level, 'gold', 40_000_021, 'coin') }
      : {
          $_gains1: goods(level / 8, 40_000_021, 'coin', 'hero_exp'),
          $_gains2: `item,${EXTRA_FIGHT_ITEM},1`,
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
      ...rewards,
    };
  }),
);
export const vipIds = allBosses.flatMap(({ type }, i) => (type === $_TYPE_VIP ? i + 1 : []));
export const isVip = (id: number): boolean => vipIds.includes(id);

/** Worth of the rewards for the first ten ranks, relative to the reward for the fourth one. */
const RANK_FACTORS = [2, 1.5, 1.2, 1, 1, 0.8, 0.8, 0.8, 0.8, 0.8];
export const rankGains = block(
  VivoRankGainCVO,
  vipIds.flatMap((id) =>
    RANK_FACTORS.map((share, i) => ({
      $_vivoId: id,
      $_rank: i + 1,
      $_gains: goods(allBosses[id - 1].level * share, 'gold', 40_000_031, 'coin'),
    })),
  ),
);

/** Numbers of fights that the tasks require. */
const FIGHT_COUNTS = [1, 10, 30, 100];
export const tasks = block(
  VivoTaskCVO,
  allBosses.flatMap(({ level }, i) =>
    FIGHT_COUNTS.map((count, n) => ({
      id: 10 * (i + 1) + n,
      $_vivoId: i + 1,
      $_count: count,
      $_gains: `item,${n % 2 ? TICKET : EXTRA_FIGHT_ITEM},1|${goods((level * (n + 1)) / 2, 'gold', 'coin')}`,
    })),
  ),
);

/** Returns a table with the prices of the first, second … purchase of a day in diamonds. */
const prices = (all: readonly number[]) =>
  block(
    VivoItemBuyCVO,
    all.map((price, i) => ({ $_count: i + 1, $_loss: `gold,${price}` })),
  );
export const ticketPrices = prices([30, 50, 80]);
export const fightPrices = prices([20, 20, 40, 40, 60]);
export const positions = block(VivoPosCVO, []);
