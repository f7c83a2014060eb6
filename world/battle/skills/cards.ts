import { SkillTiggerType1, SkillTiggerType2 } from '../../../src/battle/skills/equation';
import { SkillSubType } from '../../../src/battle/skills/tables';
import { BattleSkillChoice2 } from '../../../src/battle/units/BattleAttackType';
import { FULL_RATE } from '../../../src/core/config/rates';
import {
  ALL,
  type Anger,
  Camp,
  type Card,
  CardType,
  cards,
  FIGURE_SCALE,
  isBest,
  Location,
  locationInText,
  partners,
} from '../../content/cast';
import { angerSkill, combinationSkill, normalSkill, Owner, ownSkill } from '../../content/ids';
import { Buff } from './buffs';
import { angerName, combinationName, normalName } from './names';
import type { SkillRows } from './rows';

type Row<K extends keyof SkillRows> = NonNullable<SkillRows[K]>[number];

/** Damage of combination skills, as a percentage of the attack. */
const COMBINATION_PERCENT = 130;
/** Anger that a hero gains with each normal attack. */
const NORMAL_ANGER = 250;

const Attack = { PHYSICAL: 1, MAGIC: 2 } as const;
const isBackRow = ({ location }: Card) => location === Location.RANGED || location === Location.SUPPORT;
/** Returns the type of a card's attacks. Ranged attacks are physical with the weapon "bow-arrow", otherwise magic. */
const attackOf = (card: Card): number =>
  isBackRow(card) && !/arrow/.test(card.weapon ?? '') ? Attack.MAGIC : Attack.PHYSICAL;

// Additional effects of anger skills

/** Returns an id for a row of `triggers` or `extensions`. These are two tables, so the same id can occur in both. */
const effectId = (n: number) => ownSkill(Owner.BATTLE, n);
/** Units that get a buff: the caster, each target, or the caster's whole side. */
const Receiver = { CASTER: 1, TARGETS: 2, SIDE: 3 } as const;
/** Value of `$_timing`: the buff is added before the hits. */
const BEFORE = 1;
/** Value of `$_condition`: the buff is not added if the skill has missed, or if the row's equation is false. */
const IF_HIT = 1;

/** A buff that an anger skill adds. */
interface AdditionalEffect {
  buff: number;
  /** One of `Receiver`; by default the targets. */
  receiver?: number;
  /** End of the skill's description. */
  text: string;
  /** Further columns of the trigger. */
  more?: Row<'triggers'>;
}
/** Condition: the caster has less than this percentage of his HP. */
const hpBelow = (percent: number) => ({
  $_condition: 1,
  $_equationL: 1,
  $_equationL1: SkillTiggerType1.HP,
  $_equation: SkillTiggerType2.$_less,
  $_equationR: 1,
  $_equationR1: SkillTiggerType1.$_MAX_HP,
  $_equationValue: `2:${100 * percent}`,
});
/**
 * Additional effects. The keys consist of the fields `extra` and `on` of a card's anger skill. "may stun" replaces
 * "stun" if the skill has three targets.
 */
const additionalEffects: Readonly<Record<string, AdditionalEffect>> = {
  'shield self': { buff: Buff.SHIELD, receiver: Receiver.CASTER, text: '并为自己施加护盾' },
  'shield side': { buff: Buff.REFUGE, receiver: Receiver.SIDE, text: '并为全体友方施加护盾' },
  shield: { buff: Buff.SHIELD, text: '并施加护盾' },
  stun: { buff: Buff.STUN, text: '并使其眩晕2秒' },
  'may stun': { buff: Buff.STUN, text: '并有35%几率使其眩晕2秒', more: { $_ratio: 35 } },
  weaken: { buff: Buff.WEAKEN, text: '并使其攻击降低20%' },
  silence: { buff: Buff.SILENCE, text: '并使其沉默5秒' },
  burn: { buff: Buff.BURN, text: '并使其灼烧3秒' },
  poison: { buff: Buff.POISON, text: '并使其中毒8秒' },
  anger: { buff: Buff.ANGER, text: '并提供150点怒气' },
  'anger side': { buff: Buff.ANGER, receiver: Receiver.SIDE, text: '并为全体友方提供150点怒气' },
  'drain self': {
    buff: Buff.DRAIN,
    receiver: Receiver.CASTER,
    text: '并恢复相当于伤害40%的生命',
    more: { $_timing: BEFORE },
  },
  'reflect self': { buff: Buff.REFLECT, receiver: Receiver.CASTER, text: '并在6秒内反弹25%受到的伤害' },
  'rage self': {
    buff: Buff.RAGE,
    receiver: Receiver.CASTER,
    text: '，自己受过伤时攻击提高30%',
    more: { $_timing: BEFORE, ...hpBelow(99) },
  },
};
const effectNameOf = ({ extra, on, targets }: Anger): string =>
  extra === 'stun' && targets === 3 ? 'may stun' : on ? `${extra} ${on}` : `${extra}`;
const effectNames = Object.keys(additionalEffects);

export const triggers: readonly Row<'triggers'>[] = effectNames.map((name, i) => {
  const { buff, receiver = Receiver.TARGETS, more } = additionalEffects[name];
  const isHarmful = receiver === Receiver.TARGETS && !['shield', 'anger'].includes(name);
  return {
    id: effectId(i + 1),
    $_ratio: 100,
    $_targetSelectType1: receiver,
    $_behavior: buff,
    ...(isHarmful && { $_condition: IF_HIT }),
    ...more,
  };
});

/**
 * Ids of the extensions for anger skills whose field `extra` is "need". `heals` increases healing by 50 % if the target
 * has less than half of its HP. `hits` increases damage by 50 % if the caster has less than half of his HP.
 */
const NEED_EXTENSIONS = { heals: effectId(1), hits: effectId(2) };
export const extensions: readonly Row<'extensions'>[] = [
  { id: NEED_EXTENSIONS.heals, $_ratio: 100, ...hpBelowHalf(2), $_attackAttrAdds: 'healAdd,5000' },
  { id: NEED_EXTENSIONS.hits, $_ratio: 100, ...hpBelowHalf(1), $_attackAttrAdds: 'hurtAdd,5000' },
];
/** Condition: a unit has less than half of its HP. `unit` is 1 for the caster, 2 for the target. */
function hpBelowHalf(unit: number) {
  const { $_condition, ...equation } = hpBelow(50);
  return { ...equation, $_equationL: unit, $_equationR: unit };
}

// Skills

/** Last part of the names of hit effects and projectiles, by camp. */
const ELEMENTS: Readonly<Record<number, string>> = {
  [Camp.DAWN]: 'light',
  [Camp.NIGHT]: 'dark',
  [Camp.CHAOS]: 'fire',
  [Camp.NONE]: 'star',
};
// Maximum distances in pixels from which heroes attack, before the size of their figures is applied
const RANGED_DISTANCE = 540;
const FRONT_DISTANCE = 250;
/** Warriors and main roles attack from behind the front row, so that the figures do not overlap. */
const CENTRE_DISTANCE = 340;
/** Reaches every unit on the ground. */
const ANYWHERE = 4000;
const scaleOf = (card: Card) => (card.type === CardType.BOSS ? 1 : FIGURE_SCALE);
const distanceOf = (card: Card) =>
  scaleOf(card) *
  (isBackRow(card) ? RANGED_DISTANCE : card.location === Location.TANK ? FRONT_DISTANCE : CENTRE_DISTANCE);

/** Returns the columns that all skills of a card have in common. */
function common(card: Card): Row<'skills'> {
  const flies = isBackRow(card);
  return {
    $_ackType: attackOf(card),
    ...(flies && {
      $_flyEffectResources: `fly_${/arrow|shot|crossbow/.test(card.weapon ?? '') ? 'arrow' : ELEMENTS[card.camp]}`,
      $_flyEffectBallistic: '1',
      $_flySpeed: 1000,
      $_flyHitDisappear: true,
      $_flyOffestX: 40 * scaleOf(card),
      $_flyOffestY: -70 * scaleOf(card),
    }),
    $_hitEffectResources: flies ? `hit_${ELEMENTS[card.camp]}` : 'hit_blow',
    $_hitEffectPos: 2,
    $_hitEffectLayer: 1,
    $_targetChoice2: BattleSkillChoice2.$_ENEMY,
    $_skillSound: flies ? 'skill_cast' : 'skill_swing',
    $_hitSound: flies ? 'hit_spell' : 'hit_blow',
  };
}

const kindOf = (card: Card) => (attackOf(card) === Attack.MAGIC ? '魔法' : '物理');

const normalOf = (card: Card): Row<'skills'> => ({
  ...common(card),
  id: normalSkill(card.id),
  $_skillIcon: normalSkill(card.id),
  f_skillSubType: SkillSubType.NORMAL,
  f_skillName: normalName(card),
  f_desc: `对最近的敌人造成攻击力100%的${kindOf(card)}伤害`,
  $_angerAdd: NORMAL_ANGER,
  $_hurtSet: FULL_RATE,
  $_ackDis: distanceOf(card),
  $_targetNums: 1,
});

function angerOf(card: Card): Row<'skills'> {
  const { anger } = card;
  const { heals, targets, percent, extra, hits = 1 } = anger;
  const effectIndex = extra && effectNames.indexOf(effectNameOf(anger));
  const hasNeedBonus = extra === 'need';
  return {
    ...common(card),
    id: angerSkill(card.id),
    $_skillIcon: angerSkill(card.id),
    f_skillSubType: SkillSubType.ANGER,
    f_skillName: angerName(card),
    f_desc: describe(card),
    $_hurtSet: 100 * percent,
    $_ackDis: heals || targets === ALL ? ANYWHERE : distanceOf(card),
    $_targetNums: targets,
    ...(heals && {
      $_targetChoice2: BattleSkillChoice2.$_SELF,
      $_flyEffectResources: '',
      $_flySpeed: 0,
      $_hitEffectResources: 'hit_heal',
      $_hitSound: 'hit_heal',
    }),
    // One large effect in the middle of all targets
    ...(targets === ALL && !heals && { $_hitEffectType2: 3, $_hitEffectResources: `burst_${ELEMENTS[card.camp]}` }),
    ...(hits > 1 && { $_multHurt: `${hits}_200` }),
    ...(!hasNeedBonus && typeof effectIndex === 'number' && { $_relationBuff: String(effectId(effectIndex + 1)) }),
    ...(hasNeedBonus && { $_relationExtends: String(heals ? NEED_EXTENSIONS.heals : NEED_EXTENSIONS.hits) }),
    $_shake: !heals && (targets === 1 || targets === ALL),
  };
}

/** Returns the description of a card's anger skill. */
function describe(card: Card): string {
  const { anger } = card;
  const { heals, targets, percent, extra, hits = 1 } = anger;
  if (heals) {
    const who = targets === ALL ? '全体友方' : `自己和最近的${targets - 1}名友方`;
    const need = extra === 'need' ? '，对生命低于50%的友方效果提高50%' : '';
    return `为${who}恢复攻击力${percent}%的生命${need || textOf(anger)}`;
  }
  const who = targets === ALL ? '所有敌人' : `${targets}名敌人`;
  const twice = hits > 1 ? `分${hits}次` : '';
  const need = extra === 'need' ? '，自己生命低于50%时伤害提高50%' : '';
  return `${twice}对${who}造成攻击力${percent}%的${kindOf(card)}伤害${need || textOf(anger)}`;
}
const textOf = (anger: Anger): string => (anger.extra ? additionalEffects[effectNameOf(anger)].text : '');

/** Describes which heroes can be the partner for a combination skill. */
function partnerText(card: Card): string {
  const locations = partners(card).split('+')[1].split('|');
  return `天生5星（S级）以上的${locations.map((location) => locationInText(Number(location))).join('或')}`;
}
const combinationOf = (card: Card): Row<'skills'> => ({
  ...common(card),
  id: combinationSkill(card.id),
  $_skillIcon: combinationSkill(card.id),
  f_skillSubType: SkillSubType.COMBINATION,
  f_skillName: combinationName(card),
  f_desc: `与${partnerText(card)}合力，对所有敌人造成攻击力${COMBINATION_PERCENT}%的${kindOf(card)}伤害`,
  $_hurtSet: 100 * COMBINATION_PERCENT,
  $_ackDis: ANYWHERE,
  $_targetNums: ALL,
  $_hitEffectType2: 3,
  $_hitEffectResources: `burst_${ELEMENTS[card.camp]}`,
  $_shake: true,
});

export const hasCombinationSkill = (card: Card): boolean => card.type === CardType.HERO && isBest(card);
export const skills: readonly Row<'skills'>[] = cards.flatMap((card) => [
  normalOf(card),
  angerOf(card),
  ...(hasCombinationSkill(card) ? [combinationOf(card)] : []),
]);
