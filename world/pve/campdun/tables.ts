import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { CAMPS, CampDunLabel } from '../../../src/pve/campdun/CampDunConst';
import { CampDunAwardCVO, CampDunChapterCVO, CampDunOpenCVO } from '../../../src/pve/campdun/tables';
import { bosses, card, monsters } from '../../content/cast';
import { Difficulty, enemiesOfWave, enemyHp, opensAt, power } from '../../content/curve';
import { goods, roundToTwoDigits } from '../../content/goods';
import { Scene } from '../../content/ids';
import { block } from '../../tables/write';
import { STAMP_HEART, STAMP_STONE } from '../campstamps/goods';

/** Number of fights and sweeps that a player has each day in all dungeons together. */
export const ATTEMPTS = 3;
/** Names of the difficulties. */
export const difficultyNames = [
  '初探',
  '集结',
  '突击',
  '激战',
  '攻坚',
  '血战',
  '死斗',
  '征服',
  '传说',
  '神话',
] as const;
/** How many heroes of the camp the team must contain, by difficulty. */
const HEROES_NEEDED = [1, 1, 2, 2, 2, 3, 3, 3, 4, 4];
/** Maximum duration of a fight in seconds. */
const TIME_LIMIT = 90;
/** Strength of the second wave, relative to an average line-up. */
const STRENGTH = 0.85;

/** A camp with its dungeon. */
interface CampDungeon {
  name: string;
  dungeon: string;
  /** Weekdays on which it is open, 1 (Monday) to 7 (Sunday). */
  days: string;
  /** Landscape of the battle scene, as an index of `COUNTRIES` in `content/ids.ts`. */
  scene: number;
}
export const camps: Readonly<Record<(typeof CAMPS)[number], CampDungeon>> = {
  1: { name: '曙光', dungeon: '晨曦圣所', days: '1,4,7', scene: 0 },
  2: { name: '永夜', dungeon: '暗影城堡', days: '2,5,7', scene: 1 },
  3: { name: '混沌', dungeon: '熔岩裂谷', days: '3,6,7', scene: 4 },
};

export const constants = block(LabelCVO, [
  { id: CampDunLabel.ATTEMPTS, $_valueStr: `${ATTEMPTS}` },
  { id: CampDunLabel.NEED, $_valueStr: HEROES_NEEDED.join() },
  { id: CampDunLabel.NAMES, $_valueStr: difficultyNames.map((_, i) => `lgmj_diff_${i + 1}`).join('|') },
]);

export const rules = block(
  CampDunOpenCVO,
  CAMPS.map((camp) => ({
    $_type: camp,
    $_name: camps[camp].name,
    $_weeks: camps[camp].days,
    $_addAttr: 'hurtAdd,1500|hurtDec,1000',
    $_deffRadio: 20,
    $_dunName: camps[camp].dungeon,
    $_campIcon: `lgmj_icon_${camp}`,
    $_campLabel: `lgmj_title_${camp}`,
    $_debuffIcon: `lgmj_debuff_${camp}`,
  })),
);

/**
 * Returns the role level for which a difficulty is balanced. Players can win the first three difficulties on the day on
 * which they unlock the dungeons. The levels of the later difficulties are further and further apart.
 */
export const levelOf = (difficulty: number): number =>
  Math.round(opensAt(OpenCVO.$_CAMP_DUN) - 9 + 4 * (difficulty - 1) + (difficulty - 1) ** 2 / 2);

export const chapters = block(
  CampDunChapterCVO,
  CAMPS.flatMap((camp) =>
    difficultyNames.map((_, i) => {
      const $_diff = i + 1;
      const level = levelOf($_diff);
      const offset = 7 * camp + 3 * i;
      const guards = [0, 5, 10, 15].map((step) => monsters[(offset + step) % monsters.length].id);
      const boss = bosses[(3 * camp + i) % bosses.length];
      const sweep = goods(level / 3, STAMP_STONE, STAMP_HEART, 'coin');
      const first = goods(3 * level, 'gold', STAMP_HEART, STAMP_STONE);
      return {
        id: 100 * camp + $_diff,
        $_type: camp,
        $_diff,
        $_monster1: enemiesOfWave(level, Difficulty.EASY, guards).join('|'),
        $_monster2: enemiesOfWave(level, STRENGTH, [guards[0], boss.id, guards[1]]).join('|'),
        $_baseReward: '',
        $_firstKill: first,
        $_killReward: sweep,
        $_challTime: TIME_LIMIT,
        $_scene: Scene.BATTLE + camps[camp].scene,
        $_firstShow: first,
        $_rewardEff: first.replace(/[^|]+/g, 'comN2_diamon_gl'),
        $_showReward: sweep,
        $_bossRes: card(boss.id).figure.replace('boss', 'smallboss'),
        $_power: roundToTwoDigits(STRENGTH * power(level)),
      };
    }),
  ),
);
type Chapter = (typeof chapters.rows)[number];

/** Returns the total HP of all enemies. */
export function hpOf({ $_monster1, $_monster2 }: Pick<Chapter, '$_monster1' | '$_monster2'>): number {
  const enemies = [$_monster1, $_monster2].flatMap((wave) => `${wave}`.split('|').map(Number));
  return enemies.reduce((sum, id) => sum + enemyHp(id), 0);
}

/** Thresholds for the reward of a lost fight: damage dealt, relative to the enemies' total HP. */
const REWARDED_PARTS = [0, 0.25, 0.5, 0.75];
export const damageRewards = block(
  CampDunAwardCVO,
  chapters.rows.flatMap((chapter) =>
    REWARDED_PARTS.map((part, i) => {
      const damage = (partOfHp: number) => Math.ceil(hpOf(chapter) * partOfHp);
      const nextPart = REWARDED_PARTS[i + 1];
      return {
        id: 10 * chapter.id + i,
        $_type: chapter.$_type,
        $_diff: chapter.$_diff,
        $_minHit: damage(part),
        $_maxHit: nextPart ? damage(nextPart) - 1 : 0,
        $_reward: goods((levelOf(chapter.$_diff) / 16) * (i + 1), 'coin', 'hero_exp'),
      };
    }),
  ),
);
