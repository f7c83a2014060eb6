import { PassiveSkillDicCvo as On } from '../../../../src/battle/skills/tables';
import { Buff } from '../../../battle/skills/buffs';
import { registerSkills, type SkillRows } from '../../../battle/skills/rows';
import { Owner, ownSkill } from '../../../content/ids';
import { bookItem, bookSkill, books } from './items';

type Row = NonNullable<SkillRows['passives']>[number];

// Target of a buff: the enemy, or the hero itself
const OTHER = 0;
const SELF = 1;

/** Effects of passive skills in battle. Skill books and war souls use them. */
export const battleEffects: Readonly<Record<string, Row>> = {
  SHIELD: {
    $_des0: '受到攻击时有15%几率获得护盾',
    $_condition: On.$_ATTACKED_TRIGGER,
    $_rate: 15,
    cd: 12,
    $_buffData: `${SELF},${Buff.SHIELD}`,
  },
  POWER: {
    $_des0: '每攻击5次，攻击提高10%，持续4秒',
    $_condition: On.$_COUNT_TRIGGER,
    $_condParam: 5,
    $_buffData: `${SELF},${Buff.POWER}`,
  },
  REGROWTH: {
    $_des0: '生命低于40%时持续恢复生命',
    $_condition: On.$_HPLESS_TRIGGER,
    $_condParam: 40,
    cd: 15,
    $_buffData: `${SELF},${Buff.REGROWTH}`,
  },
  RAGE: {
    $_des0: '生命低于50%时攻击提高30%，持续6秒',
    $_condition: On.$_HPLESS_TRIGGER,
    $_condParam: 50,
    cd: 12,
    $_buffData: `${SELF},${Buff.RAGE}`,
  },
};
export const hasBattleEffect = (gives: string): boolean => gives in battleEffects;

/** Each star above ten allows this many more levels of the weapon. */
export const LEVELS_PER_STAR = 3;
/**
 * Skills that all weapons gain at these levels. Each skill replaces the previous one. The levels are the highest
 * weapon levels for heroes with 13, 20, 27 and 34 stars.
 */
export const weaponSkills = [
  { level: 3 * LEVELS_PER_STAR, act: '攻击时有15%几率使敌人双防降低15%，持续5秒', rate: 15 },
  { level: 10 * LEVELS_PER_STAR, act: '攻击时有25%几率使敌人双防降低15%，持续5秒', rate: 25 },
  { level: 17 * LEVELS_PER_STAR, act: '攻击时有35%几率使敌人双防降低15%，持续5秒', rate: 35 },
  { level: 24 * LEVELS_PER_STAR, act: '攻击时有50%几率使敌人双防降低15%，持续5秒', rate: 50 },
] as const;
const NUMERALS = ['一', '二', '三', '四'];
export const weaponSkill = (n: number): number => ownSkill(Owner.HEROES, 600 + n);

registerSkills({
  passives: [
    ...books.flatMap(({ name, gives }, i) =>
      hasBattleEffect(gives)
        ? [{ id: bookSkill(i + 1), $_name: name, $_skillIcon: `${bookItem(i + 1)}`, ...battleEffects[gives] }]
        : [],
    ),
    ...weaponSkills.map(({ act, rate }, i) => ({
      id: weaponSkill(i + 1),
      $_name: `裂甲·${NUMERALS[i]}重`,
      $_des0: act,
      $_skillIcon: `${bookItem(9)}`,
      $_condition: On.$_ATTACK_TRIGGER,
      $_rate: rate,
      cd: 6,
      $_buffData: `${OTHER},${Buff.BREAK}`,
    })),
  ],
});
