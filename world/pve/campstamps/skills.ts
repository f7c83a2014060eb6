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

const RATES = [5, 6, 7, 8, 10];
const COUNTS = [10, 9, 8, 7, 6];
const SHARES = [20, 24, 28, 32, 36];

/** Skills of each camp's stamp, in the order in which they are learned. */
export const stampSkills: readonly (readonly RankedPassive[])[] = [
  [
    { name: '曙光之锋', text: '每攻击{0}次，攻击提高10%，持续4秒', ranks: COUNTS, effect: everyNthAttack(Buff.POWER) },
    { name: '曙光之盾', text: '生命低于{0}%时获得护盾', ranks: SHARES, effect: atLowHp(Buff.SHIELD) },
    {
      name: '曙光之誓',
      text: '受到攻击时有{0}%几率使双防提高20%，持续5秒',
      ranks: RATES,
      effect: onHitTaken(Buff.GUARD),
    },
  ],
  [
    { name: '永夜之噬', text: '攻击时有{0}%几率使敌人中毒8秒', ranks: RATES, effect: onAttack(Buff.POISON, 10) },
    {
      name: '永夜之幕',
      text: '攻击时有{0}%几率使敌人攻击降低20%，持续6秒',
      ranks: RATES,
      effect: onAttack(Buff.WEAKEN),
    },
    { name: '永夜之息', text: '生命低于{0}%时持续恢复生命', ranks: SHARES, effect: atLowHp(Buff.REGROWTH) },
  ],
  [
    { name: '混沌之焰', text: '攻击时有{0}%几率使敌人灼烧3秒', ranks: RATES, effect: onAttack(Buff.BURN) },
    { name: '混沌之力', text: '每攻击{0}次，攻击提高10%，持续4秒', ranks: COUNTS, effect: everyNthAttack(Buff.POWER) },
    { name: '混沌之怒', text: '生命低于{0}%时攻击提高30%，持续6秒', ranks: SHARES, effect: atLowHp(Buff.RAGE) },
  ],
  [
    {
      name: '英勇之刃',
      text: '攻击时有{0}%几率使敌人双防降低15%，持续5秒',
      ranks: RATES,
      effect: onAttack(Buff.BREAK),
    },
    {
      name: '英勇之铠',
      text: '受到攻击时有{0}%几率使双防提高20%，持续5秒',
      ranks: RATES,
      effect: onHitTaken(Buff.GUARD),
    },
    { name: '英勇之魂', text: '生命低于{0}%时获得护盾', ranks: SHARES, effect: atLowHp(Buff.SHIELD) },
  ],
];

/** Returns the id of the passive skill. `n` and `level` are 1-based. All levels use the image of the first one. */
export const passive = (camp: number, n: number, level: number): number =>
  ownSkill(Owner.DUNGEONS, 1000 + 100 * camp + 10 * n + level);
export const icon = (camp: number, n: number): string => `${passive(camp, n, 1)}`;

registerSkills({
  passives: stampSkills.flatMap((ofCamp, c) =>
    ofCamp.flatMap((skill, n) =>
      skill.ranks.map((number, l) => ({
        id: passive(c + 1, n + 1, l + 1),
        $_name: skill.name,
        $_des0: textOf(skill, l + 1),
        $_skillIcon: icon(c + 1, n + 1),
        ...skill.effect(number),
      })),
    ),
  ),
});
