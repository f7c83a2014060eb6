import { Buff } from '../../battle/skills/buffs';
import {
  atLowHp,
  everyNthAttack,
  onAttack,
  onHitTaken,
  type RankedPassive,
  textOf,
} from '../../battle/skills/rankedPassives';
import { registerSkills } from '../../battle/skills/rows';
import { Owner, ownSkill } from '../../content/ids';

// Values of a skill at its levels 1 to 5. `RankedPassive` calls these levels ranks
/** Chance that the effect begins, in percent. */
const CHANCES = [5, 6, 7, 8, 10];
/** Number of attacks after which the effect begins. */
const ATTACK_COUNTS = [10, 9, 8, 7, 6];
/** The effect begins when the hero has at most this part of his HP, in percent. */
const HP_LIMITS = [20, 24, 28, 32, 36];

/**
 * Skills that heroes learn when the player upgrades their stamp. The first three lists are for the heroes of camps 1 to
 * 3. The fourth list is for the main role and the other heroes without a camp. Each list contains the skills in the
 * order in which the heroes learn them.
 */
export const stampSkills: readonly (readonly RankedPassive[])[] = [
  [
    {
      name: '曙光之锋',
      text: '每攻击{0}次，攻击提高10%，持续4秒',
      ranks: ATTACK_COUNTS,
      effect: everyNthAttack(Buff.POWER),
    },
    { name: '曙光之盾', text: '生命低于{0}%时获得护盾', ranks: HP_LIMITS, effect: atLowHp(Buff.SHIELD) },
    {
      name: '曙光之誓',
      text: '受到攻击时有{0}%几率使双防提高20%，持续5秒',
      ranks: CHANCES,
      effect: onHitTaken(Buff.GUARD),
    },
  ],
  [
    { name: '永夜之噬', text: '攻击时有{0}%几率使敌人中毒8秒', ranks: CHANCES, effect: onAttack(Buff.POISON, 10) },
    {
      name: '永夜之幕',
      text: '攻击时有{0}%几率使敌人攻击降低20%，持续6秒',
      ranks: CHANCES,
      effect: onAttack(Buff.WEAKEN),
    },
    { name: '永夜之息', text: '生命低于{0}%时持续恢复生命', ranks: HP_LIMITS, effect: atLowHp(Buff.REGROWTH) },
  ],
  [
    { name: '混沌之焰', text: '攻击时有{0}%几率使敌人灼烧3秒', ranks: CHANCES, effect: onAttack(Buff.BURN) },
    {
      name: '混沌之力',
      text: '每攻击{0}次，攻击提高10%，持续4秒',
      ranks: ATTACK_COUNTS,
      effect: everyNthAttack(Buff.POWER),
    },
    { name: '混沌之怒', text: '生命低于{0}%时攻击提高30%，持续6秒', ranks: HP_LIMITS, effect: atLowHp(Buff.RAGE) },
  ],
  [
    {
      name: '英勇之刃',
      text: '攻击时有{0}%几率使敌人双防降低15%，持续5秒',
      ranks: CHANCES,
      effect: onAttack(Buff.BREAK),
    },
    {
      name: '英勇之铠',
      text: '受到攻击时有{0}%几率使双防提高20%，持续5秒',
      ranks: CHANCES,
      effect: onHitTaken(Buff.GUARD),
    },
    { name: '英勇之魂', text: '生命低于{0}%时获得护盾', ranks: HP_LIMITS, effect: atLowHp(Buff.SHIELD) },
  ],
];

/** Returns the id of a passive skill. `n` is the number of the stamp skill in its camp. `n` and `level` are 1-based. */
export const passive = (camp: number, n: number, level: number): number =>
  ownSkill(Owner.DUNGEONS, 1000 + 100 * camp + 10 * n + level);
/** Returns the picture of a skill, which all its levels have in common. */
export const icon = (camp: number, n: number): string => `${passive(camp, n, 1)}`;

registerSkills({
  passives: stampSkills.flatMap((skillsOfCamp, campIndex) =>
    skillsOfCamp.flatMap((skill, skillIndex) =>
      skill.ranks.map((value, rankIndex) => ({
        id: passive(campIndex + 1, skillIndex + 1, rankIndex + 1),
        $_name: skill.name,
        $_des0: textOf(skill, rankIndex + 1),
        $_skillIcon: icon(campIndex + 1, skillIndex + 1),
        ...skill.effect(value),
      })),
    ),
  ),
});
