import { MonsterRow } from '../../../src/hero/cards/CardConfigCVO';
import { Doubled, DreamType } from '../../../src/pve/dreamboss/SxmjConst';
import {
  SxmjBossCVO,
  SxmjMengJLCVO,
  SxmjMengJLUnlockCVO,
  SxmjShjlCVO,
  SxmjZaXiangCVO,
  SxmjZdjlCVO,
} from '../../../src/pve/dreamboss/tables';
import { talentsOf } from '../../battle/skills/talents';
import { costs } from '../../charge/purchase/prices';
import { CardType, card, sizeOf } from '../../content/cast';
import { averageProgress, bossHp, enemiesOfWave, enemyStats } from '../../content/curve';
import { goods } from '../../content/goods';
import { COUNTRIES, enemyId, Scene } from '../../content/ids';
import { PayKind } from '../../core/payments';
import { block } from '../../tables/write';
import { buffOf, dreams, PASS_EXP, skillOf, skillsOf } from './dreams';

/** Number of fights a day. */
export const FIGHTS = 3;
/**
 * Time limit of a fight in seconds. It must be below 180, so that all fights end before midnight: the client starts no
 * fight in the last 180 seconds of a day.
 */
export const FIGHT_SECONDS = 120;

/**
 * The table begins with a row for each of the first 60 days. The last rows of the table, one for each boss in `dreams`,
 * repeat from day 61 on.
 */
const DAYS = 60;
const allDreams = Array.from({ length: DAYS + dreams.length }, (_, i) => {
  const id = i + 1;
  const style = (i % dreams.length) + 1;
  return { id, style, level: Math.max(48, averageProgress(id).level), ...dreams[style - 1] };
});
/** Offset in the ids of the bosses. Other modes use the numbers below it. */
const ID_OFFSET = 600;

/** Strength of the bosses, relative to an average line-up. */
const STRENGTH = 0.8;
/** Time that an average line-up survives against a boss. */
const SECONDS = 60;
/** The bosses have so many HP that nobody can beat them before the time limit. */
const HP_FACTOR = 40;
export const nightmares = block(
  MonsterRow,
  allDreams.map(({ id, boss, level, style }) => {
    const [averageEnemy] = enemiesOfWave(level, STRENGTH, [boss]);
    return {
      id: enemyId(boss, ID_OFFSET + id),
      $_heroBase: boss,
      $_scale: sizeOf(CardType.BOSS),
      $_type: CardType.BOSS,
      $_skillModel: true,
      $_passiveSkill: [...talentsOf(card(boss)), skillOf(style)].join(','),
      ...enemyStats(card(boss), averageEnemy % 1000),
      $_hpMax: HP_FACTOR * bossHp(level, SECONDS),
    };
  }),
);

export const rows = block(
  SxmjBossCVO,
  allDreams.map(({ id, boss, style, country, type }) => ({
    $_id: id,
    $_bossId: enemyId(boss, ID_OFFSET + id),
    $_style: style,
    $_lun: id > DAYS ? 0 : 1,
    $_type: type,
    $_sceneId: Scene.BATTLE + COUNTRIES.indexOf(country as (typeof COUNTRIES)[number]),
    $_yzBuff: buffOf(style),
    ...skillsOf(dreams[style - 1]),
  })),
);

// Reward tiers

/** Upper limits of the tiers, relative to the damage of an average line-up. */
const DAMAGE_LIMITS = [0.1, 0.25, 0.45, 0.7, 1, 1.4, 1.9, 2.5];
/** Upper limits of the tiers in seconds. */
const TIME_LIMITS = [15, 25, 35, 45, 60, 75, 95, FIGHT_SECONDS];
/** Returns the limits of a tier, given by its 0-based index. */
const limitsOf = ({ type, level }: (typeof allDreams)[number], i: number) => {
  if (type === DreamType.TIME) return { $_time: TIME_LIMITS[i - 1] ?? 5, $_timeTop: TIME_LIMITS[i] };
  const damage = (relative: number) => Math.round((relative * bossHp(level, SECONDS)) / 1000) * 1000;
  return { $_hurt: i ? damage(DAMAGE_LIMITS[i - 1]) : 1000, $_hurtTop: damage(DAMAGE_LIMITS[i]) };
};
/** Rewards of fights, by the style of the boss. */
const FIGHT_REWARDS = [
  [40_000_021, 'hero_exp'],
  [40_000_031, 'coin'],
  [40_000_061, 'hero_exp'],
  [40_000_051, 'coin'],
] as const;
export const fightTiers = block(
  SxmjZdjlCVO,
  allDreams.flatMap((dream) =>
    TIME_LIMITS.map((_, i) => ({
      $_id: `${dream.id}`,
      $_lvl: i + 1,
      ...limitsOf(dream, i),
      $_gift: goods((dream.level * (i + 2)) / 12, ...FIGHT_REWARDS[dream.style - 1]),
    })),
  ),
);
export const dayTiers = block(
  SxmjShjlCVO,
  allDreams.flatMap((dream) =>
    TIME_LIMITS.map((_, i) => {
      const rewards = [40_000_021, 40_000_031, ...(i > 3 ? ['gold'] : []), 'coin'];
      return {
        $_id: `${dream.id}`,
        $_lvl: i + 1,
        ...limitsOf(dream, i),
        $_mengJLNum: 30 + 10 * i,
        // `goods` expects the worth of all rewards together, so multiply the worth of one reward by their number.
        $_gift: goods((rewards.length * dream.level * (i + 2)) / 18, ...rewards),
      };
    }),
  ),
);

// The dream pass. An average player reaches the last level some days before the end of the month

const LEVELS = 20;
const EXP_PER_LEVEL = 80;
/** Effect on the icons of great rewards. */
const SHINE = 'diamond_orange1';
const free = ['hero_exp', 40_000_021, 'gold', 40_000_031, 'coin'] as const;
const paid = [
  [40_000_021, 'hero_exp'],
  [40_000_061, 'coin'],
  [40_000_022, 'gold'],
  [40_000_052, 'coin'],
] as const;
export const levels = block(
  SxmjMengJLCVO,
  Array.from({ length: LEVELS }, (_, i) => {
    const isFifthLevel = i % 5 === 4;
    return {
      $_id: i + 1,
      $_num: EXP_PER_LEVEL * (i + 1),
      $_gift1: goods(60, free[i % free.length]),
      $_gift2: isFifthLevel ? 'item,40000001,2|gold,100' : goods(120, ...paid[i % paid.length]),
      $_effect2: isFifthLevel ? `${SHINE}|` : '',
    };
  }),
);

const PRICE = 98;
const { $_haiwaiId, $_haiwaiMoney } = costs(PRICE);
export const offer = block(SxmjMengJLUnlockCVO, [
  {
    id: 1,
    $_chargeType: PayKind.DREAM_PASS,
    $_priceRMB: PRICE,
    $_priceGold: 10 * PRICE,
    $_reward: 'gold,500|item,40000001,1',
    $_rewardEff: `|${SHINE}`,
    $_haiwaiId,
    $_haiwaiMoney,
  },
]);

export const settings = block(SxmjZaXiangCVO, [
  {
    $_maxNum: `${FIGHTS}`,
    $_bShowGs: '1',
    $_timeFight: `${FIGHT_SECONDS}`,
    $_mengJLBaseId: `${PASS_EXP.id}`,
    // Double rewards on weekends
    $_bShowScmj: '1',
    $_scmjCondi_3: '6,7',
    $_scmjType: `${Doubled.BOTH}`,
    $_scmjJiaCheng: '10000',
  },
]);
