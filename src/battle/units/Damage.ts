import { FULL_RATE } from '../../core/config/rates';
import { AttrType } from '../../hero/attributes/AttrType';
import type { AttrVO } from '../../hero/attributes/AttrVO';
import type { Battle } from '../engine/Battle';
import { BuffType } from '../skills/buffTable';
import { PassSkillType } from '../skills/passives/PassSkillType';
import { type SkillCVO, SkillSubType } from '../skills/tables';
import { BattleSkillChoice2 } from './BattleAttackType';
import { BattleSingleHurtItem } from './BattleSingleHurtItem';
import type { CardGameObject } from './CardGameObject';
import { SCTType } from './SCTType';

/** Value of `$_ackType` for magic damage. */
const MAGIC = 2;
/** Factor for the damage of critical hits. */
const CRITICAL = 1.5;
/** Random variation of damage and healing: ±5 %. */
const VARIATION = 0.05;

/** Attributes of one side of a hit: those of the unit and those that apply to this hit only. */
class HitAttributes {
  private readonly bags: (AttrVO | null | undefined)[] = [];

  begin(unit: CardGameObject): void {
    this.bags.length = 0;
    this.bags.push(unit.f_getTotalAttr());
  }
  add(bag: AttrVO | null | undefined): void {
    this.bags.push(bag);
  }
  value(id: number): number {
    let sum = 0;
    for (const bag of this.bags) sum += bag?.f_getAttrValue(id) ?? 0;
    return Math.max(0, sum);
  }
  /**
   * Returns a basic attribute, such as the attack. `partner` is the attribute that increases it by a percentage.
   * `f_getTotalAttr` has already applied the unit's percentage, so only the percentages for this hit are applied here.
   * They can be negative, for example if a skill ignores a part of the defence.
   */
  basicValue(id: number, partner: number): number {
    let rate = 0;
    for (let i = 1; i < this.bags.length; i++) rate += this.bags[i]?.f_getAttrValue(partner) ?? 0;
    return this.value(id) * Math.max(0, 1 + rate / FULL_RATE);
  }
}

/**
 * Computes the damage of a hit:
 *
 *     attack × the skill's rate × attack / (attack + defence) × 1.5 if critical × 0.95 to 1.05 × (1 + bonus − reduction)
 *
 * The target's shields then reduce this damage, and the target may reflect a part of it. Only the ratios between
 * attack, defence and HP matter: if all three double on both sides, the battle stays the same.
 */
export class Damage {
  private readonly attacker = new HitAttributes();
  private readonly target = new HitAttributes();

  constructor(private readonly battle: Battle) {}

  /** Computes the result of a hit. Changes no HP. */
  f_caluBlood(attacker: CardGameObject, skill: SkillCVO, target: CardGameObject): BattleSingleHurtItem {
    const hit = new BattleSingleHurtItem(attacker.$_id, target.$_id, skill.id);
    this.collectAttributes(attacker, skill, target);
    if (skill.$_targetChoice2 !== BattleSkillChoice2.$_ENEMY) this.heal(hit, skill);
    else if (this.isDodged(attacker)) {
      hit.$_isSuccessDodge = true;
      hit.$_attackedSctType = SCTType.$_TYPE_SHANBI;
    } else if (skill.$_hurtSet > 0) {
      this.computeDamage(hit, attacker, skill, target);
    }
    return hit;
  }

  private buff<T extends number>(unit: CardGameObject, type: T) {
    return this.battle.$_buff.f_getBuffByType(unit.$_id, type);
  }
  private passive<T extends number>(unit: CardGameObject, type: T) {
    return this.battle.$_passSkill.f_getPassiveByType(unit.$_id, type);
  }

  private collectAttributes(attacker: CardGameObject, skill: SkillCVO, target: CardGameObject): void {
    const { attacker: a, target: t } = this;
    a.begin(attacker);
    t.begin(target);
    a.add(skill.$_attackAttrAdds);
    t.add(skill.$_attackedAttrAdds);
    if (skill.$_relationExtends.length) {
      const [forAttacker, forTarget] = this.battle.skills.f_checkSkillExtendsAdd(attacker, skill, target);
      a.add(forAttacker);
      t.add(forTarget);
    }
    const extraAttributes = this.passive(attacker, PassSkillType.$_PS_HuiXin);
    if (extraAttributes?.f_canEffect(skill)) (extraAttributes.$_side === 1 ? a : t).add(extraAttributes.$_attr);
    a.add(this.passive(attacker, PassSkillType.$_PS_QianLi)?.f_getAttr(attacker));
    t.add(this.passive(target, PassSkillType.$_PS_GuFa)?.f_getAttr(target));
  }

  private isDodged(attacker: CardGameObject): boolean {
    const { $_hit_Rate, $_dodge_Rate } = AttrType;
    // Combatants without a hit rate have the usual one, 100 %. Buffs can lower the rate to 0.
    const usual = attacker.$_battleCardItem?.f_getAttr($_hit_Rate) ? 0 : FULL_RATE;
    const rate = this.target.value($_dodge_Rate) + FULL_RATE - usual - this.attacker.value($_hit_Rate);
    return rate > 0 && this.battle.random.testRate(rate);
  }
  private get attack(): number {
    return this.attacker.basicValue(AttrType.$_attack, AttrType.$_ack_Add);
  }
  private get randomFactor(): number {
    return 1 + VARIATION * (2 * this.battle.random.next() - 1);
  }

  private heal(hit: BattleSingleHurtItem, skill: SkillCVO): void {
    const given = 1 + this.attacker.value(AttrType.$_treat_Add) / FULL_RATE;
    const taken = 1 + this.target.value(AttrType.$_treat_Rate) / FULL_RATE;
    hit.$_attackedHurt =
      -Math.round(((this.attack * skill.$_hurtSet) / FULL_RATE) * given * taken * this.randomFactor) || 0;
    hit.$_attackedSctType = SCTType.$_TYPE_ZHILIAO;
  }

  private computeDamage(
    hit: BattleSingleHurtItem,
    attacker: CardGameObject,
    skill: SkillCVO,
    target: CardGameObject,
  ): void {
    const { battle, attacker: a, target: t, attack } = this;
    const isMagic = skill.$_ackType === MAGIC;
    const fullDefence = isMagic
      ? t.basicValue(AttrType.$_mag_Def, AttrType.$_mag_Def_Add)
      : t.basicValue(AttrType.$_phy_Def, AttrType.$_phy_Def_Add);
    const defence = fullDefence * Math.max(0, 1 - a.value(AttrType.$_ignore_Defense) / FULL_RATE);
    hit.$_isBaoJi = battle.random.testRate(a.value(AttrType.$_crit_Rate) - t.value(AttrType.$_anti_Crit_Rate));
    hit.$_attackedSctType = hit.$_isBaoJi ? SCTType.$_TYPE_BAGJI : numberKindOf(attacker, skill);

    let hurt = ((attack * skill.$_hurtSet) / FULL_RATE) * (attack / (attack + defence || 1)) * this.randomFactor;
    if (hit.$_isBaoJi) {
      hurt *= Math.max(1, CRITICAL + (a.value(AttrType.$_crit_Add) - t.value(AttrType.$_crit_Dec)) / FULL_RATE);
    }
    hurt *= Math.max(0, 1 + this.bonus(attacker, skill, target) - this.reduction(attacker));
    const isBetweenPlayers = !attacker.f_cvo?.$_isMonster && !target.f_cvo?.$_isMonster;
    if (isBetweenPlayers && battle.$_isPH) {
      hurt = battle.attacks.f_calcPvpDmg(attacker.f_getTotalAttr(), target.f_getTotalAttr(), hurt);
    }
    hurt = this.applyBuffAddBuff(attacker, target, hurt);
    hurt = this.applyProtection(hit, attacker, skill, target, Math.max(1, Math.round(hurt)));
    hit.$_attackedHurt = hurt;
    this.reflectDamage(hit, attacker, target);
  }

  /** Returns the sum of all increases of the damage as a ratio. */
  private bonus(attacker: CardGameObject, skill: SkillCVO, target: CardGameObject): number {
    const { attacker: a } = this;
    let rate = a.value(AttrType.$_hurt_Add);
    if (target.f_cvo?.$_isMonster) rate += a.value(AttrType.$_pve_Add);
    const type = SKILL_BUFFS[skill.f_skillSubType];
    if (type) rate += this.buff(attacker, type)?.$_rateAdd ?? 0;
    const increase = this.passive(attacker, PassSkillType.$_PS_MoZhiXin);
    if (increase?.f_canEffect(skill)) rate += increase.$_resultRate;
    const variation = this.passive(attacker, PassSkillType.$_PS_BoDon);
    const variationRate = variation?.f_canEffect(skill) ? variation.f_getResult() : 0;
    const luckRate = this.passive(attacker, PassSkillType.$_PS_Dushu)?.f_getRate(skill.f_skillSubType) ?? 0;
    return rate / FULL_RATE + variationRate + luckRate;
  }
  /** Returns the sum of all reductions of the damage as a ratio. */
  private reduction(attacker: CardGameObject): number {
    const { attacker: a, target: t } = this;
    let rate = Math.max(0, t.value(AttrType.$_hurt_Dec) - a.value(AttrType.$_ignore_Dec));
    if (attacker.f_cvo?.$_isMonster) rate += t.value(AttrType.$_pve_Dec);
    return rate / FULL_RATE;
  }

  /** Applies the attacker's `BuffAddBuff`: a target with the required buff takes more damage and may get a new buff. */
  private applyBuffAddBuff(attacker: CardGameObject, target: CardGameObject, hurt: number): number {
    const buff = this.buff(attacker, BuffType.$_BuffAddBuff);
    if (!buff || !this.battle.$_buff.f_getBuffsByOnlyId(target.$_id).includes(buff.$_tarBuff)) return hurt;
    if (buff.$_addBuff) this.battle.$_buff.f_addBuff(buff.$_addBuff, target.$_id, attacker.$_id);
    return hurt * (1 + buff.$_ackPer / FULL_RATE) + buff.$_ackValue;
  }

  /**
   * Returns the damage after the target's shields, or 0 if the target is invincible. With the buff `$_SECKILL`, the
   * attacker may kill the target instantly in spite of its shields.
   */
  private applyProtection(
    hit: BattleSingleHurtItem,
    attacker: CardGameObject,
    skill: SkillCVO,
    target: CardGameObject,
    hurt: number,
  ): number {
    // The damage will be divided between all key frames of the attacker's action.
    const keyFrames = attacker.f_getAttackKeys(`atk${skill.f_skillSubType}`);
    const instantDeath = this.buff(attacker, BuffType.$_SECKILL);
    if (
      !this.isInvincible(target) &&
      instantDeath?.$_killType.includes(target.f_cvo?.$_type ?? -1) &&
      this.battle.random.testRate(instantDeath.$_killRate)
    ) {
      hit.$_attackedSctType = SCTType.$_TYPE_MIAOSHA;
      return target.f_hp * keyFrames;
    }
    const remaining = this.damageAfterShields(target, skill, hurt, keyFrames);
    if (remaining <= 0) hit.$_attackedSctType = remaining ? SCTType.$_TYPE_ZHILIAO : SCTType.$_TYPE_DIKAN;
    return remaining;
  }
  private isInvincible(unit: CardGameObject): boolean {
    return !!this.buff(unit, BuffType.$_INVINCIBLE) || !!this.buff(unit, BuffType.$_INVINCIBLE01);
  }
  /**
   * Returns the damage that is left after the target's shields. It is negative if `$_ABSORB01` heals the target.
   * `keyFrames` is the number of key frames between which the damage will be divided.
   */
  damageAfterShields(target: CardGameObject, skill: SkillCVO, hurt: number, keyFrames = 1): number {
    if (this.isInvincible(target)) return 0;
    let remaining = hurt;
    const hitReduction = this.buff(target, BuffType.$_ABSORB01);
    if (hitReduction?.f_canEffect(skill.f_skillSubType)) remaining = hitReduction.f_doAbsorb(remaining);
    const shield = this.buff(target, BuffType.$_ABSORB);
    if (shield && remaining > 0) remaining = keyFrames * shield.f_doAbsorb(Math.ceil(remaining / keyFrames));
    return this.buff(target, BuffType.$_HurtMaxLimit)?.f_calcHurt(target, remaining) ?? remaining;
  }

  private reflectDamage(hit: BattleSingleHurtItem, attacker: CardGameObject, target: CardGameObject): void {
    if (!hit.f_isHit || this.isInvincible(attacker)) return;
    const buff = this.buff(target, BuffType.$_REBOUND);
    const passiveRate = this.passive(target, PassSkillType.$_PS_FanJi)?.f_getFantanRate() ?? 0;
    const rate = (buff?.$_reboundRade ?? 0) / FULL_RATE + passiveRate;
    hit.$_attackHurt = Math.round(hit.$_attackedHurt * rate + (buff?.$_reboundValue ?? 0));
    if (hit.$_attackHurt) hit.$_attackSctType = SCTType.$_TYPE_FANTAN;
  }
}

/** For each kind of skills: type of the buff that increases its damage. */
const SKILL_BUFFS: Readonly<Record<number, 3001 | 3002 | 3003>> = {
  [SkillSubType.NORMAL]: BuffType.$_NORMAL_SKILL_ADD,
  [SkillSubType.ANGER]: BuffType.$_SPECIAL_SKILL_ADD,
  [SkillSubType.COMBINATION]: BuffType.$_COMBINATION_SKILL_ADD,
};

/** Returns the kind of the floating number for a hit that is not critical. */
function numberKindOf({ f_isJingLing }: CardGameObject, { f_skillSubType: type }: SkillCVO): SCTType {
  if (type === SkillSubType.COMBINATION) return SCTType.$_TYPE_COMPOSE_SKILL;
  if (type === SkillSubType.ANGER) {
    return f_isJingLing ? SCTType.$_TYPE_ANGER_SKILL_JL : SCTType.$_TYPE_ANGER_SKILL;
  }
  return f_isJingLing ? SCTType.$_TYPE_NORMAL_JL : SCTType.$_TYPE_NORMAL;
}
