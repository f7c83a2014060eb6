import { DungeonDailyCVO, DungeonTowerCVO } from '../../../src/pve/dungeon/tables';
import { bosses, monsters } from '../../content/cast';
import { checkpointAt, Difficulty, enemiesOfWave, opensAt, power } from '../../content/curve';
import { goods, roundToTwoDigits } from '../../content/goods';
import { COUNTRIES, Scene } from '../../content/ids';
import { FRAGMENT_BOX } from '../../items/stores/gifts';
import { block } from '../../tables/write';

const LIMIT = 90_000;
/** Returns a different selection of monsters for each `from`. */
const crowd = (from: number, count: number): number[] =>
  Array.from({ length: count }, (_, i) => monsters[(from * 4 + i * 5) % monsters.length].id);
const bossOf = (n: number): number => bosses[n % bosses.length].id;
const text = (waves: readonly (readonly number[])[]) => waves.map((wave) => wave.join(',')).join('|');

// Endless tower

const TOWER = opensAt(18);
export const FLOORS = 150;
/** Each section of ten floors ends with a boss. The tower fund is offered after some of them. */
const SECTION = 10;
const FUND_FLOORS = [10, 20, 40, 60];
const FLOORS_PER_AWARD = 5;

/**
 * Returns the enemies by wave. They are slightly weaker than an average line-up at a role level equal to the floor, so
 * each level allows one more floor.
 */
function floorWaves(floor: number): number[][] {
  const guards = crowd(floor, floor < TOWER ? 4 : 5);
  if (floor % SECTION) return [enemiesOfWave(floor, floor % FLOORS_PER_AWARD ? 0.85 : 0.9, guards)];
  const [left, right] = guards;
  return [enemiesOfWave(floor, 0.4, guards), enemiesOfWave(floor, 0.9, [left, bossOf(floor / SECTION), right])];
}

export const floors = block(
  DungeonTowerCVO,
  Array.from({ length: FLOORS }, (_, i) => {
    const id = i + 1;
    const waves = floorWaves(id);
    const last = waves[waves.length - 1];
    const isLast = id % SECTION === 0;
    return {
      id,
      $_name: `第${id}层`,
      $_showCombat: roundToTwoDigits(0.8 * power(id)),
      $_challengeTime: LIMIT,
      $_specAward: id % FLOORS_PER_AWARD ? '' : goods(2 * id, 'gold', isLast ? 40_000_001 : 40_000_021, 'coin'),
      $_condition: id > TOWER && id % SECTION === 1 ? Math.round(0.8 * checkpointAt(id)) : 0,
      $_monsterID: last[isLast ? 1 : 0],
      $_bossIDs: text(waves),
      $_gain: goods(4 + id / 4, 'coin', 'hero_exp', 40_000_021),
      $_sceneId: Scene.BATTLE + (Math.floor(i / SECTION) % COUNTRIES.length),
      $_canSkip: true,
      $_canExit: true,
      $_ishow: 1,
      $_des: '旁边的宝箱已经为你打开了，快去看看吧！',
      $_gain_eff: isLast ? 'diamond_orange1' : '',
      $_showTip: FUND_FLOORS.includes(id),
    };
  }),
);

// Daily dungeons

interface Dungeon {
  /** Dungeon type in the client. */
  type: number;
  name: string;
  opens: number;
  /** Returns the rewards for a value in diamonds. */
  gains(worth: number, difficulty: number): string;
}
/**
 * Returns an item and a currency. Their amounts are calculated separately, so that a higher difficulty never gives less
 * of either.
 */
const itemAndMoney = (worth: number, thing: number, money: string): string =>
  `${goods(0.6 * worth, thing)}|${goods(0.4 * worth, money)}`;

export const dungeons: readonly Dungeon[] = [
  // Higher rewards, because players always need more coins and hero exp.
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
    // A box with fragments of the player's choice. Only the highest difficulty can be swept, so fragments of a
    // particular hero would become unavailable.
    gains: (worth) => itemAndMoney(worth, FRAGMENT_BOX, 'soul'),
  },
  {
    type: 5,
    name: '神纹',
    opens: opensAt(33),
    gains: (worth, n) => itemAndMoney(worth, n > 4 ? 40_000_042 : 40_000_041, 'stone'),
  },
];
const DIFFICULTIES = 12;
/** Role levels between two difficulties. */
const STEP = 5;
const levelOf = ({ opens }: Dungeon, difficulty: number) => opens + STEP * (difficulty - 1);
export const FREE = 2;
const PAID = 2;

export const difficulties = block(
  DungeonDailyCVO,
  dungeons.flatMap((dungeon, n) =>
    Array.from({ length: DIFFICULTIES }, (_, i) => {
      const $_diff = i + 1;
      const level = levelOf(dungeon, $_diff);
      const guards = crowd(dungeon.type + i, 4);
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
        $_time: LIMIT,
        $_enterCond: `lev,${level}`,
        $_bossIDs: text(waves),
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
