import { BuffType } from '../../../src/battle/skills/buffTable';
import { Owner, ownSkill } from '../../content/ids';
import type { SkillRows } from './rows';

const buffId = (n: number) => ownSkill(Owner.BATTLE, n);

/** Ids of the buffs that skills and talents add. Other features can use them, too. */
export const Buff = {
  SHIELD: buffId(1),
  STUN: buffId(2),
  WEAKEN: buffId(3),
  SILENCE: buffId(4),
  BURN: buffId(5),
  POISON: buffId(6),
  ANGER: buffId(7),
  DRAIN: buffId(10),
  REFLECT: buffId(11),
  RAGE: buffId(12),
  // Buffs of talents
  GUARD: buffId(21),
  POWER: buffId(22),
  WRATH: buffId(23),
  BREAK: buffId(24),
  REGROWTH: buffId(25),
  UNITY: buffId(26),
  REFUGE: buffId(27),
} as const;

const { $_ATTR_CHANGE, $_ATTR_CHANGE_INTERVAL } = BuffType;
// In the rows below, `1500+20` means 1500 / 10,000 of a value, plus 20. The column `$_script2` names the value: an
// attribute of the unit that has the buff (holder) or of the unit that has added it (source). Without `$_script2`, the
// value is the damage of a hit.
const OF_HOLDER = 1;
const OF_SOURCE = 2;

interface Look {
  /** Effect that is shown on the unit while the buff lasts. */
  effect?: string;
  /** Position of the effect: 1 feet, 2 body, 3 head. */
  at?: number;
}
type BuffRow = NonNullable<SkillRows['buffs']>[number];
/** Creates the row of a buff. `more` contains further columns and the effect that is shown on the unit. */
const buff = (
  id: number,
  $_name: string,
  des: string,
  script: string,
  seconds: number,
  more: BuffRow & Look,
): BuffRow => {
  const { effect = '', at = 2, ...rest } = more;
  return {
    id,
    $_name,
    des,
    $_icon: String(id),
    lev: 1,
    $_superposition: 1,
    $_lastTime: 1000 * seconds,
    $_script: script,
    $_effectId: effect,
    $_effectPos: at,
    ...rest,
  };
};
const helpful = { $_gain: true };
const forever = { $_lastTime: -1 };
/** The buff acts again and again at this interval. */
const every = (seconds: number) => ({ $_doEffectSpace: 1000 * seconds });

export const buffs: readonly BuffRow[] = [
  buff(Buff.SHIELD, '护盾', '吸收相当于生命上限15%的伤害', `${BuffType.$_ABSORB}_1500+0`, 8, {
    ...helpful,
    $_script2: `${OF_HOLDER}|hp`,
    effect: 'buff_shield',
  }),
  buff(Buff.STUN, '眩晕', '无法行动', `${BuffType.$_VERTIGO}`, 2, { $_breakOff: 1, effect: 'buff_stun', at: 3 }),
  buff(Buff.WEAKEN, '虚弱', '攻击降低20%', `${$_ATTR_CHANGE}_atkPer,-2000`, 6, { effect: 'buff_weaken', at: 1 }),
  buff(Buff.SILENCE, '沉默', '无法使用怒气技能', `${BuffType.$_SILENT}`, 5, { effect: 'buff_silence', at: 3 }),
  buff(Buff.BURN, '灼烧', '每秒受到伤害', `${$_ATTR_CHANGE_INTERVAL}_nowHp,-1500+0`, 3, {
    ...every(1),
    $_script2: `${OF_SOURCE}|atk`,
    effect: 'buff_fire',
  }),
  buff(Buff.POISON, '中毒', '每2秒受到伤害', `${$_ATTR_CHANGE_INTERVAL}_nowHp,-1500+0`, 8, {
    ...every(2),
    $_script2: `${OF_SOURCE}|atk`,
    effect: 'buff_poison',
  }),
  buff(Buff.ANGER, '鼓舞', '获得150点怒气', `${$_ATTR_CHANGE_INTERVAL}_anger,0+150`, 1, {
    ...helpful,
    $_doEffectTotal: 1,
    $_doEffectResource: 'buff_anger',
  }),
  buff(Buff.DRAIN, '汲取', '造成伤害时恢复生命', `${BuffType.$_BloodSucking}_4000+0`, 1.5, helpful),
  buff(Buff.REFLECT, '反弹', '反弹25%受到的伤害', `${BuffType.$_REBOUND}_2500+0`, 6, {
    ...helpful,
    effect: 'buff_reflect',
  }),
  buff(Buff.RAGE, '狂怒', '攻击提高30%', `${$_ATTR_CHANGE}_atkPer,3000`, 6, {
    ...helpful,
    effect: 'buff_rage',
    at: 1,
  }),

  buff(Buff.GUARD, '坚守', '双防提高20%', `${$_ATTR_CHANGE}_pdefPer,2000|mdefPer,2000`, 5, helpful),
  buff(Buff.POWER, '激昂', '攻击提高10%', `${$_ATTR_CHANGE}_atkPer,1000`, 4, helpful),
  buff(Buff.WRATH, '战意', '攻击提高5%，可叠加4层', `${$_ATTR_CHANGE}_atkPer,500`, 0, {
    ...helpful,
    ...forever,
    $_superposition: 4,
  }),
  buff(Buff.BREAK, '破甲', '双防降低15%', `${$_ATTR_CHANGE}_pdefPer,-1500|mdefPer,-1500`, 5, {}),
  buff(Buff.REGROWTH, '回春', '每2秒恢复生命', `${$_ATTR_CHANGE_INTERVAL}_nowHp,3000+0`, 6, {
    ...helpful,
    ...every(2),
    $_script2: `${OF_SOURCE}|atk`,
    effect: 'buff_heal',
  }),
  buff(Buff.UNITY, '同袍', '受到的伤害降低5%', `${$_ATTR_CHANGE}_hurtDec,500`, 0, { ...helpful, ...forever }),
  buff(Buff.REFUGE, '庇护', '吸收相当于生命上限10%的伤害', `${BuffType.$_ABSORB}_1000+0`, 10, {
    ...helpful,
    $_script2: `${OF_HOLDER}|hp`,
    effect: 'buff_shield',
  }),
];
