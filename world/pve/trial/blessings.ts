import { BuffType } from '../../../src/battle/skills/buffTable';
import { NShilianConst } from '../../../src/pve/trial/NShilianConst';
import { NShilianBuffCVO } from '../../../src/pve/trial/tables';
import { registerSkills } from '../../battle/skills/rows';
import type { Hue } from '../../content/goods';
import { Owner, ownSkill } from '../../content/ids';
import { block } from '../../tables/write';

const { $_ATTR_CHANGE, $_ATTR_CHANGE_INTERVAL } = BuffType;

/** A blessing that the player can choose during a trial. Each one suits a different way of fighting. */
interface Blessing {
  name: string;
  /** Short description of the effect. */
  text: string;
  sign: string;
  hue: Hue;
  /** Effect script of the battle engine. */
  script: string;
  /** Visual effect on the hero. */
  effect?: string;
  /** The strength of the effect is a percentage of this attribute of the hero. */
  baseAttribute?: string;
  /** Seconds after which the effect is repeated. */
  interval?: number;
}
const attr = (...values: string[]) => `${$_ATTR_CHANGE}_${values.join('|')}`;

export const blessings: readonly Blessing[] = [
  // This blessing lasts for one fight. Before that fight, the client also restores some HP.
  {
    name: '甘霖',
    text: '下一战中每2秒恢复8%生命',
    sign: 'health-potion',
    hue: 'green',
    effect: 'buff_heal',
    script: `${$_ATTR_CHANGE_INTERVAL}_nowHp,800+0`,
    baseAttribute: 'hp',
    interval: 2,
  },
  {
    name: '嗜血',
    text: '造成伤害时恢复生命',
    sign: 'fangs',
    hue: 'red',
    script: `${BuffType.$_BloodSucking}_1500+0`,
  },
  {
    name: '荆棘',
    text: '反弹受到的全部伤害',
    sign: 'thorny-vine',
    hue: 'teal',
    effect: 'buff_reflect',
    script: `${BuffType.$_REBOUND}_10000+0`,
  },
  {
    name: '战神',
    text: '攻击提高25%',
    sign: 'crossed-swords',
    hue: 'orange',
    effect: 'buff_rage',
    script: attr('atkPer,2500'),
  },
  { name: '磐石', text: '受到的伤害降低20%', sign: 'checked-shield', hue: 'brown', script: attr('hurtDec,2000') },
  { name: '鹰眼', text: '暴击率提高45%', sign: 'eagle-head', hue: 'gold', script: attr('crit,4500') },
  {
    name: '怒潮',
    text: '每3秒获得100点怒气',
    sign: 'wave-crest',
    hue: 'blue',
    script: `${$_ATTR_CHANGE_INTERVAL}_anger,0+100`,
    interval: 3,
  },
  {
    name: '圣盾',
    text: '开战时获得12%生命的护盾',
    sign: 'vibrating-shield',
    hue: 'silver',
    effect: 'buff_shield',
    script: `${BuffType.$_ABSORB}_1200+0`,
    baseAttribute: 'hp',
  },
  {
    name: '狂战',
    text: '攻击提高50%，受到的伤害提高20%',
    sign: 'burning-skull',
    hue: 'purple',
    effect: 'buff_rage',
    script: attr('atkPer,5000', 'hurtDec,-2000'),
  },
  {
    name: '回春',
    text: '每3秒恢复2%生命',
    sign: 'linden-leaf',
    hue: 'green',
    effect: 'buff_heal',
    script: `${$_ATTR_CHANGE_INTERVAL}_nowHp,200+0`,
    baseAttribute: 'hp',
    interval: 3,
  },
  {
    name: '雷霆',
    text: '怒气技能伤害提高80%',
    sign: 'lightning-trio',
    hue: 'pink',
    script: `${BuffType.$_SPECIAL_SKILL_ADD}_8000`,
  },
];
const idOf = (i: number): number => (i ? ownSkill(Owner.TRIALS, 2000 + i) : NShilianConst.$_BUFF_ADD_HP);

export const buffs = block(
  NShilianBuffCVO,
  blessings.map(({ name, text }, i) => ({ id: idOf(i), $_desc: text, $_icon: `zf_${i + 1}`, $_buffName: name })),
);

/** In `$_script2`, this number stands for the hero who has the buff: `1|hp` is his HP. */
const HOLDER = 1;
registerSkills({
  buffs: blessings.map(({ name, text, script, effect = '', baseAttribute: of, interval: every = 0 }, i) => ({
    id: idOf(i),
    $_name: name,
    des: text,
    $_icon: `${idOf(i)}`,
    lev: 1,
    $_superposition: 1,
    $_gain: true,
    $_lastTime: -1,
    $_script: script,
    $_effectId: effect,
    $_effectPos: effect === 'buff_shield' ? 2 : 1,
    ...(of && { $_script2: `${HOLDER}|${of}` }),
    ...(every && { $_doEffectSpace: 1000 * every }),
  })),
});
