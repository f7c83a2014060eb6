import { BuffType } from '../../../src/battle/skills/buffTable';
import { WideLabelCVO } from '../../../src/core/config/LabelCVO';
import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { BabyBossCreateCVO, BabyBossCVO } from '../../../src/pve/babyboss/tables';
import { registerSkills } from '../../battle/skills/rows';
import { bosses, monsters } from '../../content/cast';
import { enemiesOfWave, opensAt, power } from '../../content/curve';
import { goods, roundToTwoDigits } from '../../content/goods';
import { Owner, ownSkill, Scene } from '../../content/ids';
import { block } from '../../tables/write';

/*
 * There are two ladders of treasure bosses: one for new roles, and a recurring one. On a ladder, the player beats one
 * boss after the other. Each boss is a level, and several levels form a group.
 */

/**
 * Buffs for teams whose power is lower than recommended. A team gets the first buff whose `gap` is at least the
 * difference in percent. The buff reduces the attack by `attackLoss` (per 10,000).
 */
const WEAKNESSES = [
  { gap: 15, name: '畏缩', attackLoss: 500 },
  { gap: 30, name: '胆怯', attackLoss: 1500 },
  { gap: 100, name: '恐惧', attackLoss: 3000 },
] as const;
const weaknessBuff = (i: number) => ownSkill(Owner.DUNGEONS, 3001 + i);
registerSkills({
  buffs: WEAKNESSES.map(({ name, attackLoss }, i) => ({
    id: weaknessBuff(i),
    $_name: name,
    des: `攻击降低${attackLoss / 100}%`,
    $_icon: `${weaknessBuff(i)}`,
    lev: 1,
    $_superposition: 1,
    $_lastTime: -1,
    $_script: `${BuffType.$_ATTR_CHANGE}_atkPer,-${attackLoss}`,
  })),
});

/** Strength of a boss and its guards, relative to an average line-up. */
const STRENGTH = 0.9;
/** Text in the speech bubble of the first boss, a dragon that the player already knows from another fight. */
const DRAGON_SPEECH = '又见面了，小勇者。赢了我，宝藏就归你！';
/** Texts in the speech bubbles of the other bosses. */
const SPEECHES = [
  '这些宝藏都是我的，谁也别想拿走！',
  '又来了一个不怕死的勇者？',
  '想要宝箱？先问问我的爪子！',
  '我已经一百年没有输过了。',
  '你的队伍看起来……很好吃。',
  '打败我，宝藏就归你！',
];
/**
 * Creates a level that is balanced for this role level. `n` selects the boss and his guards, `rewards` are the goods
 * that the player gets.
 */
function level(n: number, roleLevel: number, rewards: readonly (string | number)[]) {
  const boss = bosses[n % bosses.length];
  const guards = [0, 7].map((step) => monsters[(3 * n + step) % monsters.length].id);
  const cards = enemiesOfWave(roleLevel, STRENGTH, [boss.id, ...guards]);
  return {
    $_bossList: cards.join('|'),
    $_reward: goods(3 * roleLevel, ...rewards),
    $_rewardEff: 'diamond_orange1',
    $_bubble: boss === bosses[0] ? DRAGON_SPEECH : SPEECHES[n % SPEECHES.length],
    $_sceneId: Scene.LAIR,
    $_topIcon: `zbsl_icon_${boss.id}`,
    $_battlepower: roundToTwoDigits(STRENGTH * power(roleLevel)),
    $_deBuffZu: WEAKNESSES.map(({ gap }, i) => `${gap},${weaknessBuff(i)}`).join('|'),
    $_titleSource: `zbsl_title_${boss.id}`,
  };
}
/** Goods that the player gets for the levels of a group. */
const REWARDS = [
  [40_000_021, 'coin'],
  [40_000_031, 'hero_exp'],
  ['gold', 40_000_021],
  ['hero_exp', 'coin', 40_000_031],
  ['gold', 40_000_021, 'coin'],
] as const;

/** Role level at which the ladder for new roles opens. */
const FIRST_LEVEL = opensAt(OpenCVO.$_BABYBOSS_CREATE);
/**
 * Role levels for which the bosses for new roles are balanced. On the first day, players can beat about half of them.
 */
const NEW_ROLE_LEVELS = [
  [FIRST_LEVEL, FIRST_LEVEL + 6, FIRST_LEVEL + 12, FIRST_LEVEL + 18, FIRST_LEVEL + 23],
  [36, 39, 42, 45, 48],
  [51, 54, 57, 60, 63],
] as const;
export const newRoles = block(
  BabyBossCreateCVO,
  NEW_ROLE_LEVELS.flatMap((levels, groupIndex) =>
    levels.map((roleLevel, i) => ({
      $_group: groupIndex + 1,
      id: 10 * (groupIndex + 1) + i + 1,
      $_duration: 7 * 86_400,
      lv: i + 1,
      ...level(5 * groupIndex + i, roleLevel, REWARDS[i]),
    })),
  ),
);

const GROUPS = 8;
const LEVELS_PER_GROUP = 8;
/** Returns the role level for which the first boss of a group of the recurring ladder is balanced. */
export const groupLevel = (group: number): number => 48 + 7 * (group - 1);
export const ladder = block(
  BabyBossCVO,
  Array.from({ length: GROUPS }, (_, groupIndex) => groupIndex + 1).flatMap((group) =>
    Array.from({ length: LEVELS_PER_GROUP }, (_, i) => ({
      $_group: group,
      id: 100 * group + i + 1,
      lv: i + 1,
      ...level(3 * group + i, groupLevel(group) + 3 * i, REWARDS[i % REWARDS.length]),
    })),
  ),
);

/** Id of the constant that says how many seconds before the end of the ladder the last fight can start. */
const END_TIME_LIMIT = 2;
export const constants = block(WideLabelCVO, [{ id: END_TIME_LIMIT, $_valueStr: '120' }]);
