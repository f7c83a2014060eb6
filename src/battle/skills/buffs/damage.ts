import { FULL_RATE } from '../../../core/config/rates';
import { AttrType } from '../../../hero/attributes/AttrType';
import type { CardGameObject } from '../../units/CardGameObject';
import { BuffBase, toInteger, toNumber } from './BuffBase';

// Buffs that change the damage of hits

/** Returns true if a list contains this kind of skills. 0 in the list stands for all kinds. */
const isListed = (list: readonly number[], skillSubType: number) => list.includes(0) || list.includes(skillSubType);
const toNumbers = (text: string | undefined) => (text ? text.split('|').map(toNumber) : []);

/**
 * Shield that absorbs damage up to a certain amount: a ratio of an attribute (per 10,000) plus a fixed number. Example:
 * 5000+100
 */
export class BuffAbsorb extends BuffBase {
  $_absorbLeft = 0;

  override f_scriptValue(): void {
    const { $_scriptValue, $_scriptValue2 } = this.$_buffCVO;
    const [rate, fixed] = $_scriptValue.split('+').map(toInteger);
    // If the shield depends on a unit that has left the battlefield, it is empty.
    const unit = this.$_buffCVO.$_scriptId2 === 2 ? this.f_sourceCard : this.f_targetCard;
    const attribute = unit?.f_getAttrValue($_scriptValue2) ?? 0;
    this.$_absorbLeft = $_scriptValue && unit ? Math.floor((attribute * rate) / FULL_RATE) + (fixed ?? 0) : 0;
  }
  /** Reduces the shield by the damage, and returns the damage that is left for the holder. */
  f_doAbsorb(damage: number): number {
    if (this.$_absorbLeft >= damage) {
      this.$_absorbLeft -= damage;
      return 0;
    }
    const remaining = damage - this.$_absorbLeft;
    this.$_absorbLeft = 0;
    this.f_disposeSelf();
    return remaining;
  }
}

/**
 * Reduces the damage of a number of hits. Parameters: number of hits, kinds of skills (`SkillSubType`), reduction of
 * the first hit, number of hits after which the reduction changes, amount by which it changes. "3,1|2,5000,1,-1000"
 * reduces the damage of three hits of normal attacks and anger skills by 50, 40 and 30 %.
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
    this.$_absorbNum = toInteger(hits);
    this.$_absorbLeft = this.$_absorbNum;
    this.$_skillSubType = toNumbers(subTypes);
    this.$_initMitigate = toInteger(first);
    this.$_interval = toInteger(interval) || 1;
    this.$_add = toInteger(add);
  }
  f_canEffect(skillSubType: number): boolean {
    return isListed(this.$_skillSubType, skillSubType);
  }
  /** Returns the damage that is left for the holder. It is negative if the hit heals him. */
  f_doAbsorb(damage: number): number {
    if (this.$_absorbLeft <= 0) {
      this.f_disposeSelf();
      return damage;
    }
    const steps = Math.floor((this.$_absorbNum - this.$_absorbLeft) / this.$_interval);
    // A reduction of more than 100 % heals the holder.
    const reduction = Math.max(0, this.$_initMitigate + steps * this.$_add);
    if (--this.$_absorbLeft === 0) this.f_disposeSelf();
    return Math.floor(damage * (1 - reduction / FULL_RATE));
  }
}

/**
 * Increases the holder's damage to targets that have a certain buff, and can add another buff to them. Parameters: id
 * of the buff that the target must have, increase per 10,000, fixed increase, id of the buff to add.
 */
export class BuffAddBuff extends BuffBase {
  $_tarBuff = 0;
  $_ackPer = 0;
  $_ackValue = 0;
  $_addBuff = 0;

  override f_scriptValue(): void {
    const [target, rate, value, added] = this.$_buffCVO.$_scriptValue.split(',').map(toInteger);
    this.$_tarBuff = target;
    this.$_ackPer = rate ?? 0;
    this.$_ackValue = value ?? 0;
    this.$_addBuff = added ?? 0;
  }
}

/**
 * Heals the holder when it does damage: by a ratio of the damage (per 10,000) plus a fixed amount of HP. Example:
 * 2000+50
 */
export class BuffBloodSucking extends BuffBase {
  $_suckingRade = 0;
  $_suckingValue = 0;

  override f_scriptValue(): void {
    const [rate, value] = this.$_buffCVO.$_scriptValue.split('+').map(toNumber);
    this.$_suckingRade = rate;
    this.$_suckingValue = value ?? 0;
  }
  get f_suckingRate(): number {
    return this.$_suckingRade * this.f_superposition;
  }
}

/** Limits the damage of each hit on the holder. Parameter: maximum per 10,000 of its current HP. */
export class BuffHurtMaxLimit extends BuffBase {
  $_hurtRate = 0;

  override f_scriptValue(): void {
    this.$_hurtRate = Math.max(0, toNumber(this.$_buffCVO.$_scriptValue));
  }
  f_calcHurt(unit: CardGameObject, damage: number): number {
    if (!this.$_hurtRate) return damage;
    // At least 1, otherwise the holder could never die.
    return Math.min(damage, Math.max(1, Math.ceil((unit.f_hp * this.$_hurtRate) / FULL_RATE)));
  }
}

/** Damages units that hit the holder: by a ratio of their damage (per 10,000) plus a fixed amount. Example: 3000+0 */
export class BuffRebound extends BuffBase {
  $_reboundRade = 0;
  $_reboundValue = 0;

  override f_scriptValue(): void {
    const [rate, value] = this.$_buffCVO.$_scriptValue.split('+').map(toNumber);
    this.$_reboundRade = rate;
    this.$_reboundValue = value ?? 0;
  }
}

/**
 * The holder may kill a target instantly. Parameters: chance per 10,000, types of cards that it can kill (`CardType`).
 * Example: 500+0|3 kills heroes (0) and monsters (3) with a chance of 5 %.
 */
export class BuffSeckill extends BuffBase {
  $_killRate = 0;
  $_killType: readonly number[] = [];

  override f_scriptValue(): void {
    const [rate, kinds] = this.$_buffCVO.$_scriptValue.split('+');
    this.$_killRate = toNumber(rate);
    this.$_killType = toNumbers(kinds);
  }
}

/**
 * Increases the damage of normal attacks, of anger skills or of combination skills. There is a `BuffType` for each of
 * the three. Parameter: increase per 10,000.
 */
export class BuffSkillAdd extends BuffBase {
  $_rateAdd = 0;

  override f_scriptValue(): void {
    this.$_rateAdd = toNumber(this.$_buffCVO.$_scriptValue);
  }
}

/** Splash damage: units beside the target take a part of its damage. Parameter: this part per 10,000. */
export class BuffSputtering extends BuffSkillAdd {}

/**
 * Heals the holder when it does damage, by a ratio of the damage. The ratio increases as the holder's HP fall.
 * Parameter: maximum of the ratio, per 10,000.
 */
export class BuffJixianBloodSucking extends BuffSkillAdd {
  /** Returns the ratio at the current HP, per 10,000. */
  get f_suckingRate(): number {
    const holder = this.f_targetCard;
    const max = holder?.f_getAttrValue(AttrType.$_hp_Max) ?? 0;
    return holder && max ? this.$_rateAdd * (1 - Math.min(1, holder.f_hp / max)) : 0;
  }
}
