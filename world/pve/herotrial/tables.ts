import { GameConst } from '../../../src/core/config/GameConst';
import { MonsterRow } from '../../../src/hero/cards/CardConfigCVO';
import { YxslHurCVO, YxslOtherCVO, YxslResCVO } from '../../../src/pve/herotrial/tables';
import { TitleActivityConst, YxslNumber } from '../../../src/pve/herotrial/YxslConst';
import { talentsOf } from '../../battle/skills/talents';
import { periods } from '../../content/calendar';
import { bosses, CardType, card, sizeOf } from '../../content/cast';
import { averageProgress, bossHp, enemiesOfWave, enemyStats } from '../../content/curve';
import { goods } from '../../content/goods';
import { enemyId, Scene } from '../../content/ids';
import { block } from '../../tables/write';

/** Free attempts a day. */
export const FREE = 3;
export const MAX_BOUGHT = 5;
/** Price of an attempt in diamonds. */
export const PRICE = 50;

/** Offset in the ids of the bosses. Other modes use the numbers below it. */
const ID_OFFSET = 500;
/** Each time the activity runs, it has two bosses. The second one appears after this number of days. */
const DAYS_PER_BOSS = 4;
const trials = periods('heroTrial').flatMap(({ n, first, last }) =>
  [
    [first, first + DAYS_PER_BOSS - 1],
    [first + DAYS_PER_BOSS, last],
  ].map(([begin, end], i) => {
    const id = 2 * n - 1 + i;
    const boss = bosses[(3 * id) % bosses.length].id;
    return { id, boss, begin, end, level: averageProgress(begin).level, monster: enemyId(boss, ID_OFFSET + id) };
  }),
);

/** Strength of the bosses, relative to an average line-up. */
const STRENGTH = 0.9;
/** Time that an average line-up survives against a boss. */
const SECONDS = 60;
/** Upper limits of the damage levels, relative to the damage of an average line-up. */
const LEVEL_LIMITS = [0.1, 0.25, 0.45, 0.7, 1, 1.4, 1.9, 2.5];
/**
 * The boss falls when the player has reached the last damage level. Otherwise, a team that the boss cannot beat would
 * have to fight until the end of the time limit, because this fight can neither be skipped nor left.
 */
const HP_FACTOR = Math.max(...LEVEL_LIMITS);
export const trialBosses = block(
  MonsterRow,
  trials.map(({ boss, level, monster }) => {
    const [averageEnemy] = enemiesOfWave(level, STRENGTH, [boss]);
    return {
      id: monster,
      $_heroBase: boss,
      $_scale: sizeOf(CardType.BOSS),
      $_type: CardType.BOSS,
      $_skillModel: true,
      $_passiveSkill: talentsOf(card(boss)).join(','),
      ...enemyStats(card(boss), averageEnemy % 1000),
      $_hpMax: Math.round(HP_FACTOR * bossHp(level, SECONDS)),
    };
  }),
);

const SHINE = 'diamond_orange1';
/**
 * Returns the rewards of a damage level. `level` is the role level of an average player when the trial begins, `i` the
 * 0-based index of the damage level.
 */
function gainsOf(level: number, i: number): string {
  const items = i % 2 ? [40_000_021, 40_000_061] : [40_000_031, 40_000_051];
  return goods((level * (i + 2)) / 5, items[0], i > 3 ? 'gold' : items[1], 'coin');
}

export const rows = block(
  YxslResCVO,
  trials.map(({ id, level, begin, end, monster }) => ({
    id,
    $_monsterid: monster,
    $_gain: gainsOf(level, LEVEL_LIMITS.length - 1),
    // Only the second reward, the diamonds, has an animation on its icon.
    $_gain_eff: `|${SHINE}|`,
    $_timeType: GameConst.$_SERVER_TIME,
    $_begin: `${begin}`,
    $_end: `${end}`,
    $_icon: 'yxsl_icon',
    $_icontext: 'label_yxsl_boss',
    $_title: 'label_yxsl',
    bg: `yxsl_bg${id % 2}`,
    $_group: id,
    $_openday: `${begin}|${end}`,
    $_viewIndex: TitleActivityConst.$_VIEWINDEX0,
  })),
);

export const levels = block(
  YxslHurCVO,
  trials.flatMap(({ id, level }) =>
    LEVEL_LIMITS.map((limit, i) => {
      const damage = (relative: number) => Math.round((relative * bossHp(level, SECONDS)) / 1000) * 1000;
      return {
        id,
        lv: i + 1,
        $_hurtdown: damage(LEVEL_LIMITS[i - 1] ?? 0),
        $_hurtup: damage(limit),
        $_gian: gainsOf(level, i),
      };
    }),
  ),
);

export const numbers = block(YxslOtherCVO, [
  { id: YxslNumber.FREE, num: FREE },
  { id: YxslNumber.MAX_BOUGHT, num: MAX_BOUGHT },
  { id: YxslNumber.PRICE, num: PRICE },
  { id: YxslNumber.SCENE, num: Scene.ARENA },
]);
