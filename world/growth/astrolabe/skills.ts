/*
 * Defines the passive skills of the large stars and registers them when the module is loaded. Each
 * skill has three ranks, and the tables use a star's level as the rank, so every level of a large
 * star has a skill id of its own. `starSkillId` computes that id both for the registration here
 * and for the rows of the levels, which is how a bought level finds its skill.
 */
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
import { STARDUST } from './goods';

/** The astrolabe consists of four plates with stars. These are the skills of the three large stars of each plate. */
const skills: readonly (readonly RankedPassive[])[] = [
  [
    {
      name: '斧芒',
      text: '攻击时有{0}%几率使敌人双防降低15%，持续5秒',
      ranks: [8, 11, 14],
      effect: onAttack(Buff.BREAK),
    },
    { name: '战吼', text: '每攻击{0}次，攻击提高10%，持续4秒', ranks: [8, 7, 6], effect: everyNthAttack(Buff.POWER) },
    { name: '浴血', text: '生命低于{0}%时攻击提高30%，持续6秒', ranks: [30, 35, 40], effect: atLowHp(Buff.RAGE) },
  ],
  [
    {
      name: '夜幕',
      text: '攻击时有{0}%几率使敌人攻击降低20%，持续6秒',
      ranks: [6, 8, 10],
      effect: onAttack(Buff.WEAKEN),
    },
    {
      name: '翼护',
      text: '受到攻击时有{0}%几率使双防提高20%，持续5秒',
      ranks: [10, 13, 16],
      effect: onHitTaken(Buff.GUARD),
    },
    { name: '苍羽', text: '生命低于{0}%时持续恢复生命', ranks: [30, 35, 40], effect: atLowHp(Buff.REGROWTH) },
  ],
  [
    { name: '灼雷', text: '攻击时有{0}%几率使敌人灼烧3秒', ranks: [8, 11, 14], effect: onAttack(Buff.BURN) },
    { name: '雷鸣', text: '攻击时有{0}%几率获得150点怒气', ranks: [5, 7, 9], effect: onAttack(Buff.ANGER, 12, true) },
    { name: '天罚', text: '攻击时有{0}%几率使敌人眩晕2秒', ranks: [4, 5, 6], effect: onAttack(Buff.STUN, 15) },
  ],
  [
    { name: '流沙', text: '每攻击{0}次，攻击提高10%，持续4秒', ranks: [8, 7, 6], effect: everyNthAttack(Buff.POWER) },
    {
      name: '凝时',
      text: '受到攻击时有{0}%几率使双防提高20%，持续5秒',
      ranks: [10, 13, 16],
      effect: onHitTaken(Buff.GUARD),
    },
    { name: '逆转', text: '生命低于{0}%时获得护盾', ranks: [30, 35, 40], effect: atLowHp(Buff.SHIELD) },
  ],
];

/** Returns the skill id of the `n`-th large star of a plate. All arguments are 1-based. */
export const starSkillId = (plate: number, n: number, rank: number): number =>
  ownSkill(Owner.RUNES, 1000 + 100 * plate + 10 * n + rank);
/** Returns the name and the description of that skill. */
export function describeStarSkill(plate: number, n: number, rank: number): { name: string; text: string } {
  // Plates and stars count from 1, the arrays from 0. A plate or star outside the list throws
  // here.
  const skill = skills[plate - 1][n - 1];
  return { name: skill.name, text: textOf(skill, rank) };
}

// The indexes are raised by 1 to match `starSkillId`. The second rank of the first skill on plate
// 1 gets the number 1112 within its owner's range, and its effect receives 11, the same percentage
// that its text shows. The effect's fields come last, so they would replace fields of the same
// name above.
registerSkills({
  passives: skills.flatMap((ofPlate, p) =>
    ofPlate.flatMap((skill, n) =>
      skill.ranks.map((number, r) => ({
        id: starSkillId(p + 1, n + 1, r + 1),
        $_name: skill.name,
        $_des0: textOf(skill, r + 1),
        $_skillIcon: `${STARDUST}`,
        ...skill.effect(number),
      })),
    ),
  ),
});
