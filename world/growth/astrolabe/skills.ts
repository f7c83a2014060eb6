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

/** For each camp, the skills of its three large stars. */
const lessons: readonly (readonly RankedPassive[])[] = [
  [
    { name: '斧芒', say: '攻击时有{0}%几率使敌人双防降低15%，持续5秒', ranks: [8, 11, 14], does: onAttack(Buff.BREAK) },
    { name: '战吼', say: '每攻击{0}次，攻击提高10%，持续4秒', ranks: [8, 7, 6], does: everyNthAttack(Buff.POWER) },
    { name: '浴血', say: '生命低于{0}%时攻击提高30%，持续6秒', ranks: [30, 35, 40], does: atLowHp(Buff.RAGE) },
  ],
  [
    { name: '夜幕', say: '攻击时有{0}%几率使敌人攻击降低20%，持续6秒', ranks: [6, 8, 10], does: onAttack(Buff.WEAKEN) },
    {
      name: '翼护',
      say: '受到攻击时有{0}%几率使双防提高20%，持续5秒',
      ranks: [10, 13, 16],
      does: onHitTaken(Buff.GUARD),
    },
    { name: '苍羽', say: '生命低于{0}%时持续恢复生命', ranks: [30, 35, 40], does: atLowHp(Buff.REGROWTH) },
  ],
  [
    { name: '灼雷', say: '攻击时有{0}%几率使敌人灼烧3秒', ranks: [8, 11, 14], does: onAttack(Buff.BURN) },
    { name: '雷鸣', say: '攻击时有{0}%几率获得150点怒气', ranks: [5, 7, 9], does: onAttack(Buff.ANGER, 12, true) },
    { name: '天罚', say: '攻击时有{0}%几率使敌人眩晕2秒', ranks: [4, 5, 6], does: onAttack(Buff.STUN, 15) },
  ],
  [
    { name: '流沙', say: '每攻击{0}次，攻击提高10%，持续4秒', ranks: [8, 7, 6], does: everyNthAttack(Buff.POWER) },
    {
      name: '凝时',
      say: '受到攻击时有{0}%几率使双防提高20%，持续5秒',
      ranks: [10, 13, 16],
      does: onHitTaken(Buff.GUARD),
    },
    { name: '逆转', say: '生命低于{0}%时获得护盾', ranks: [30, 35, 40], does: atLowHp(Buff.SHIELD) },
  ],
];

/** Returns the skill id of a large star. All arguments are 1-based. */
export const starSkill = (plate: number, n: number, rank: number): number =>
  ownSkill(Owner.RUNES, 1000 + 100 * plate + 10 * n + rank);
export function starLesson(plate: number, n: number, rank: number): { name: string; text: string } {
  const lesson = lessons[plate - 1][n - 1];
  return { name: lesson.name, text: textOf(lesson, rank) };
}

registerSkills({
  passives: lessons.flatMap((ofPlate, p) =>
    ofPlate.flatMap((lesson, n) =>
      lesson.ranks.map((number, r) => ({
        id: starSkill(p + 1, n + 1, r + 1),
        $_name: lesson.name,
        $_des0: textOf(lesson, r + 1),
        $_skillIcon: `${STARDUST}`,
        ...lesson.does(number),
      })),
    ),
  ),
});
