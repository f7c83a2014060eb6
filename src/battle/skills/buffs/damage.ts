import { AttrType } from '../../../hero/attributes/AttrType';
import type { CardGameObject } from '../../units/CardGameObject';
import { BuffBase, decimal, whole } from './BuffBase';

// Buffs that the damage of a hit asks

const isListed = (list: readonly number[], skillSubType: number) => list.includes(0) || list.includes(skillSubType);
const numbers = (text: string | undefined) => (text ? text.split('|').map(decimal) : []);

/** A shield of a part of an attribute and a fixed amount: 5000+100 */
export class BuffAbsorb extends BuffBase {
  $_absorbLeft = 0;

  override f_scriptValue(): void {
    const { $_scriptValue, $_scriptValue2 } = this.$_buffCVO;
    const [rate, fixed] = $_scriptValue.split('+').map(whole);
    // Whoever has left lends no strength.
    const base = this.$_buffCVO.$_scriptId2 === 2 ? this.f_sourceCard : this.f_targetCard;
    const of = base?.f_getAttrValue($_scriptValue2) ?? 0;
    this.$_absorbLeft = $_scriptValue && base ? Math.floor((of * rate) / 10_000) + (fixed ?? 0) : 0;
  }
  /** What passes of the damage. */
  f_doAbsorb(damage: number): number {
    if (this.$_absorbLeft >= damage) {
      this.$_absorbLeft -= damage;
      return 0;
    }
    const passed = damage - this.$_absorbLeft;
    this.$_absorbLeft = 0;
    this.f_disposeSelf();
    return passed;
  }
}

/**
 * Takes a part off so many hits: 3,1|2,5000,1,-1000 is three hits of normal and anger skills, the first reduced by 50 %,
 * then 10 % less each time.
 */
export class BuffAbsorb01 extends BuffBase {
  $_absorbNum = 0;
  $_absorbLeft = 0;
  $_skillSubType: readonly number[] = [];
  $_initMitigate = 0;
  $_interval = 1;
  $_add = 0;

  override f_scriptValue(): void {
    const [hits, subTypes, first, interval, add] = this.$_buffCVO.$_scriptValue.split(',');
    this.$_absorbNum = whole(hits);
    this.$_absorbLeft = this.$_absorbNum;
    this.$_skillSubType = numbers(subTypes);
    this.$_initMitigate = whole(first);
    this.$_interval = whole(interval) || 1;
    this.$_add = whole(add);
  }
  f_canEffect(skillSubType: number): boolean {
    return isListed(this.$_skillSubType, skillSubType);
  }
  f_doAbsorb(damage: number): number {
    if (this.$_absorbLeft <= 0) {
      this.f_disposeSelf();
      return damage;
    }
    const steps = Math.floor((this.$_absorbNum - this.$_absorbLeft) / this.$_interval);
    // More than all of it would heal.
    const reduction = Math.min(10_000, Math.max(0, this.$_initMitigate + steps * this.$_add));
    if (--this.$_absorbLeft === 0) this.f_disposeSelf();
    return Math.floor(damage * (1 - reduction / 10_000));
  }
}

/** On a hit against a holder of one buff, the attack does more and adds another: target buff, rate, value, added buff. */
export class BuffAddBuff extends BuffBase {
  $_tarBuff = 0;
  $_ackPer = 0;
  $_ackValue = 0;
  $_addBuff = 0;

  override f_scriptValue(): void {
    const [target, rate, value, added] = this.$_buffCVO.$_scriptValue.split(',').map(whole);
    this.$_tarBuff = target;
    this.$_ackPer = rate ?? 0;
    this.$_ackValue = value ?? 0;
    this.$_addBuff = added ?? 0;
  }
}

/** The holder heals by the damage that it does: 2000+50 */
export class BuffBloodSucking extends BuffBase {
  $_suckingRade = 0;
  $_suckingValue = 0;

  override f_scriptValue(): void {
    const [rate, value] = this.$_buffCVO.$_scriptValue.split('+').map(decimal);
    this.$_suckingRade = rate;
    this.$_suckingValue = value ?? 0;
  }
  get f_suckingRate(): number {
    return this.$_suckingRade * this.f_superposition;
  }
}

/** A hit takes at most such a part of the holder's HP. */
export class BuffHurtMaxLimit extends BuffBase {
  $_hurtRate = 0;

  override f_scriptValue(): void {
    this.$_hurtRate = Math.max(0, decimal(this.$_buffCVO.$_scriptValue));
  }
  f_calcHurt(unit: CardGameObject, damage: number): number {
    if (!this.$_hurtRate) return damage;
    // At least 1: a share of what is left would never end.
    return Math.min(damage, Math.max(1, Math.ceil((unit.f_hp * this.$_hurtRate) / 10_000)));
  }
}

/** Throws a part of the damage back: 3000+0 */
export class BuffRebound extends BuffBase {
  $_reboundRade = 0;
  $_reboundValue = 0;

  override f_scriptValue(): void {
    const [rate, value] = this.$_buffCVO.$_scriptValue.split('+').map(decimal);
    this.$_reboundRade = rate;
    this.$_reboundValue = value ?? 0;
  }
}

/** May kill at once: the rate, and the kinds of cards that can be killed so, 500+0|3 */
export class BuffSeckill extends BuffBase {
  $_killRate = 0;
  $_killType: readonly number[] = [];

  override f_scriptValue(): void {
    const [rate, kinds] = this.$_buffCVO.$_scriptValue.split('+');
    this.$_killRate = decimal(rate);
    this.$_killType = numbers(kinds);
  }
}

/** More damage with one kind of skill, in 10000ths. */
export class BuffSkillAdd extends BuffBase {
  $_rateAdd = 0;

  override f_scriptValue(): void {
    this.$_rateAdd = decimal(this.$_buffCVO.$_scriptValue);
  }
}

/** Damage goes on to those beside the target, such a part of it. */
export class BuffSputtering extends BuffSkillAdd {}

/** Heals the more the less HP the holder has: the rate at the end of its HP. */
export class BuffJixianBloodSucking extends BuffSkillAdd {
  /** The rate at its present HP. */
  get f_suckingRate(): number {
    const holder = this.f_targetCard;
    const max = holder?.f_getAttrValue(AttrType.$_hp_Max) ?? 0;
    return holder && max ? this.$_rateAdd * (1 - Math.min(1, holder.f_hp / max)) : 0;
  }
}
