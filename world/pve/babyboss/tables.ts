import { BuffType } from '../../../src/battle/skills/buffTable';
import { WideLabelCVO } from '../../../src/core/config/LabelCVO';
import { BabyBossCreateCVO, BabyBossCVO } from '../../../src/pve/babyboss/tables';
import { registerSkills } from '../../battle/skills/rows';
import { bosses, monsters } from '../../content/cast';
import { enemiesOfWave, opensAt, power } from '../../content/curve';
import { goods, roundToTwoDigits } from '../../content/goods';
import { Owner, ownSkill, Scene } from '../../content/ids';
import { block } from '../../tables/write';

/**
 * Buffs for teams whose power is up to `gap` percent below the recommended one. They reduce the attack by `less`, per
 * 10,000.
 */
const WEAKNESSES = [
  { gap: 15, name: '畏缩', less: 500 },
  { gap: 30, name: '胆怯', less: 1500 },
  { gap: 100, name: '恐惧', less: 3000 },
] as const;
const weakness = (i: number) => ownSkill(Owner.DUNGEONS, 3001 + i);
registerSkills({
  buffs: WEAKNESSES.map(({ name, less }, i) => ({
    id: weakness(i),
    $_name: name,
    des: `攻击降低${less / 100}%`,
    $_icon: `${weakness(i)}`,
    lev: 1,
    $_superposition: 1,
    $_lastTime: -1,
    $_script: `${BuffType.$_ATTR_CHANGE}_atk_per,-${less}`,
  })),
});

/** Strength of a boss and its guards, relative to an average line-up. */
const STRENGTH = 0.9;
/** Speech bubble of the first boss, a dragon that the player already knows. */
const DRAGON = '又见面了，小勇者。赢了我，宝藏就归你！';
const WORDS = [
  '这些宝藏都是我的，谁也别想拿走！',
  '又来了一个不怕死的勇者？',
  '想要宝箱？先问问我的爪子！',
  '我已经一百年没有输过了。',
  '你的队伍看起来……很好吃。',
  '打败我，宝藏就归你！',
];
/** Creates a level with a boss of its own, balanced for this role level. */
function level(n: number, roleLevel: number, kinds: readonly (string | number)[]) {
  const boss = bosses[n % bosses.length];
  const guards = [0, 7].map((step) => monsters[(3 * n + step) % monsters.length].id);
  const cards = enemiesOfWave(roleLevel, STRENGTH, [boss.id, ...guards]);
  return {
    $_bossList: cards.join('|'),
    $_reward: goods(3 * roleLevel, ...kinds),
    $_rewardEff: 'diamond_orange1',
    $_bubble: boss === bosses[0] ? DRAGON : WORDS[n % WORDS.length],
    $_sceneId: Scene.LAIR,
    $_topIcon: `zbsl_icon_${boss.id}`,
    $_battlepower: roundToTwoDigits(STRENGTH * power(roleLevel)),
    $_deBuffZu: WEAKNESSES.map(({ gap }, i) => `${gap},${weakness(i)}`).join('|'),
    $_titleSource: `zbsl_title_${boss.id}`,
  };
}
const GIFTS = [
  [40_000_021, 'coin'],
  [40_000_031, 'hero_exp'],
  ['gold', 40_000_021],
  ['hero_exp', 'coin', 40_000_031],
  ['gold', 40_000_021, 'coin'],
] as const;

const OPENS = opensAt(113);
/** Role levels of the bosses for new roles. About half of them can be beaten on the first day. */
const NEW_ROLE_LEVELS = [
  [OPENS, OPENS + 6, OPENS + 12, OPENS + 18, OPENS + 23],
  [36, 39, 42, 45, 48],
  [51, 54, 57, 60, 63],
] as const;
export const newRoles = block(
  BabyBossCreateCVO,
  NEW_ROLE_LEVELS.flatMap((levels, g) =>
    levels.map((roleLevel, i) => ({
      $_group: g + 1,
      id: 10 * (g + 1) + i + 1,
      $_duration: 7 * 86_400,
      lv: i + 1,
      ...level(5 * g + i, roleLevel, GIFTS[i]),
    })),
  ),
);

const GROUPS = 8;
const LEVELS = 8;
/** Returns the role level of a group's first boss. */
export const groupLevel = (group: number): number => 48 + 7 * (group - 1);
export const ladder = block(
  BabyBossCVO,
  Array.from({ length: GROUPS }, (_, g) => g + 1).flatMap((group) =>
    Array.from({ length: LEVELS }, (_, i) => ({
      $_group: group,
      id: 100 * group + i + 1,
      lv: i + 1,
      ...level(3 * group + i, groupLevel(group) + 3 * i, GIFTS[i % GIFTS.length]),
    })),
  ),
);

const LEAST_TIME = 2;
export const constants = block(WideLabelCVO, [{ id: LEAST_TIME, $_valueStr: '120' }]);
