import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { DungeonDailyCVO, DungeonTowerCVO } from '../../../src/pve/dungeon/tables';
import { bosses, monsters } from '../../content/cast';
import { checkpointAt, Difficulty, enemiesOfWave, opensAt, power } from '../../content/curve';
import { goods, roundToTwoDigits } from '../../content/goods';
import { COUNTRIES, Scene } from '../../content/ids';
import { FRAGMENT_BOX } from '../../items/stores/gifts';
import { block } from '../../tables/write';

/** Time limit of a fight in milliseconds. */
const TIME_LIMIT = 90_000;
/** Returns the ids of some monsters. Successive seeds give different ones. */
const pickMonsters = (seed: number, count: number): number[] =>
  Array.from({ length: count }, (_, i) => monsters[(seed * 4 + i * 5) % monsters.length].id);
const bossOf = (n: number): number => bosses[n % bosses.length].id;
const toText = (waves: readonly (readonly number[])[]) => waves.map((wave) => wave.join(',')).join('|');

// Endless tower

const UNLOCK_LEVEL = opensAt(OpenCVO.TOWER);
export const FLOORS = 150;
/** Every tenth floor has a boss. */
const FLOORS_PER_BOSS = 10;
/** Floors after which the tower fund is offered. */
const FUND_FLOORS = [10, 20, 40, 60];
/** Every fifth floor has a special reward. */
const FLOORS_PER_AWARD = 5;

/**
 * Returns the enemies of each wave. They are slightly weaker than the average line-up of a player whose level is equal
 * to the number of the floor. So the player can pass about one more floor with each level.
 */
function floorWaves(floor: number): number[][] {
  const guards = pickMonsters(floor, floor < UNLOCK_LEVEL ? 4 : 5);
  if (floor % FLOORS_PER_BOSS) return [enemiesOfWave(floor, floor % FLOORS_PER_AWARD ? 0.85 : 0.9, guards)];
  const [left, right] = guards;
  return [enemiesOfWave(floor, 0.4, guards), enemiesOfWave(floor, 0.9, [left, bossOf(floor / FLOORS_PER_BOSS), right])];
}

export const floors = block(
  DungeonTowerCVO,
  Array.from({ length: FLOORS }, (_, i) => {
    const id = i + 1;
    const waves = floorWaves(id);
    const hasBoss = id % FLOORS_PER_BOSS === 0;
    return {
      id,
      $_name: `第${id}层`,
      $_showCombat: roundToTwoDigits(0.8 * power(id)),
      $_challengeTime: TIME_LIMIT,
      $_specAward: id % FLOORS_PER_AWARD ? '' : goods(2 * id, 'gold', hasBoss ? 40_000_001 : 40_000_021, 'coin'),
      $_condition: id > UNLOCK_LEVEL && id % FLOORS_PER_BOSS === 1 ? Math.round(0.8 * checkpointAt(id)) : 0,
      // Neighbouring floors show different monsters. The first wave has no boss, whose figure would cover the texts at the
      // top.
      $_monsterID: waves[0][id % 4],
      $_bossIDs: toText(waves),
      $_gain: goods(4 + id / 4, 'coin', 'hero_exp', 40_000_021),
      $_sceneId: Scene.BATTLE + (Math.floor(i / FLOORS_PER_BOSS) % COUNTRIES.length),
      $_canSkip: true,
      $_canExit: true,
      $_ishow: 1,
      $_des: '旁边的宝箱已经为你打开了，快去看看吧！',
      $_gain_eff: hasBoss ? 'diamond_orange1' : '',
      $_showTip: FUND_FLOORS.includes(id),
    };
  }),
);

// Daily dungeons

interface Dungeon {
  /** 1 to 6, see `tabs.ts` of the client. */
  type: number;
  name: string;
  /** Required role level. */
  opens: number;
  /** Returns rewards that are worth this many diamonds. */
  gains(worth: number, difficulty: number): string;
}
/**
 * Returns an item and a currency. Their amounts are calculated separately, so that a higher difficulty never gives less
 * of either.
 */
const itemAndMoney = (worth: number, item: number, money: string): string =>
  `${goods(0.6 * worth, item)}|${goods(0.4 * worth, money)}`;

export const dungeons: readonly Dungeon[] = [
  // These two are worth twice as much, because players always need more coins and hero exp.
  { type: 1, name: '金币', opens: 16, gains: (worth) => goods(2 * worth, 'coin') },
  { type: 3, name: '英雄经验', opens: 17, gains: (worth) => goods(2 * worth, 'hero_exp') },
  {
    type: 2,
    name: '进阶',
    opens: 19,
    gains: (worth, n) => itemAndMoney(worth, n > 9 ? 40_000_022 : 40_000_021, 'coin'),
  },
  { type: 6, name: '装备', opens: 22, gains: (worth) => itemAndMoney(worth, 40_000_031, 'iron') },
  {
    type: 4,
    name: '英雄碎片',
    opens: 26,
    // From this box, the player takes a fragment of a hero of his choice.
    gains: (worth) => itemAndMoney(worth, FRAGMENT_BOX, 'soul'),
  },
  {
    type: 5,
    name: '神纹',
    opens: opensAt(OpenCVO.$_SHENWEN_QIANGHUA),
    gains: (worth, n) => itemAndMoney(worth, n > 4 ? 40_000_042 : 40_000_041, 'stone'),
  },
];
const DIFFICULTIES = 12;
const LEVELS_PER_DIFFICULTY = 5;
const levelOf = ({ opens }: Dungeon, difficulty: number) => opens + LEVELS_PER_DIFFICULTY * (difficulty - 1);
// Sweeps a day
export const FREE = 2;
const PAID = 2;

export const difficulties = block(
  DungeonDailyCVO,
  dungeons.flatMap((dungeon, n) =>
    Array.from({ length: DIFFICULTIES }, (_, i) => {
      const $_diff = i + 1;
      const level = levelOf(dungeon, $_diff);
      const guards = pickMonsters(dungeon.type + i, 4);
      const waves = [
        enemiesOfWave(level, Difficulty.EASY, guards),
        enemiesOfWave(level, 0.85, [guards[0], bossOf(dungeon.type + i), guards[1]]),
      ];
      return {
        id: dungeon.type,
        $_diff,
        $_name: dungeon.name,
        $_icon: dungeon.type,
        $_nodepic: dungeon.type,
        $_nodeintro: `rcfb_banner_${dungeon.type}`,
        $_time: TIME_LIMIT,
        $_enterCond: `lev,${level}`,
        $_bossIDs: toText(waves),
        $_gain: dungeon.gains(level / 3, $_diff),
        $_count: FREE + PAID,
        $_loss: `gold,${Math.round(level / 6)}`,
        $_freeCount: FREE,
        $_sceneId: Scene.BATTLE + (n % COUNTRIES.length),
        fc: roundToTwoDigits(0.6 * power(level)),
        $_diffRes: `rcfb_diff_${$_diff}`,
        $_diffLabel: `难度${$_diff}`,
        $_canSkip: true,
        $_canExit: true,
      };
    }),
  ),
);
