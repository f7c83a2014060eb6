import { CVOUtil } from '../../../core/config/CVOUtil';
import { FULL_RATE } from '../../../core/config/rates';
import { AttrType } from '../../../hero/attributes/AttrType';
import type { AttrVO } from '../../../hero/attributes/AttrVO';
import type { CardGameObject } from '../../units/CardGameObject';
import type { SkillCVO } from '../tables';
import { ChanceSkill, PassiveSkillBase, toIntegers, toNumber } from './PassiveSkillBase';

// Passive skills that act during hits or the selection of targets. Chances, ratios and rates are per 10,000. Kinds of
// skills are values of `SkillSubType`.

/**
 * May reflect a ratio of the damage while the owner has few HP left. Parameters: maximum ratio of HP left, chance,
 * ratio of the damage.
 */
export class PassiveSkillFanJi extends PassiveSkillBase {
  f_getFantanRate(_?: unknown): number {
    const { owner } = this;
    const [limit, chance, result] = this.params.map(toNumber);
    const max = owner?.$_lastHpMax;
    if (!owner || !max || owner.f_hp / max > limit / FULL_RATE) return 0;
    return this.testRateInclusive(chance) ? result / FULL_RATE : 0;
  }
}

/** Critical hits may heal the owner by a ratio of the damage. Parameters: chance, ratio of the damage. */
export class PassiveSkillXiXue extends PassiveSkillBase {
  f_getXiXueRate(_?: unknown): number {
    const [chance, result] = this.params.map(toNumber);
    return this.testRateInclusive(chance) ? result / FULL_RATE : 0;
  }
}

/**
 * A skill that has only one target may hit several. Parameters: chance, number of targets (0 for a random number from 2
 * to 6).
 */
export class PassiveSkillShanShe extends PassiveSkillBase {
  f_canEffect(): boolean {
    return this.testRate(toNumber(this.params[0]));
  }
  get f_attackNum(): number {
    return toNumber(this.params[1]) || Math.ceil(1 + 5 * this.battle.random.next());
  }
}

/** Hits may knock the target back. Parameters: chance, kinds of skills. */
export class PassiveSkillJiTui extends PassiveSkillBase {
  f_canEffect(skillSubType: number): boolean {
    const [chance, subTypes] = this.params;
    return toIntegers(subTypes).includes(skillSubType) && this.testRate(toNumber(chance));
  }
}

/** Prevents hits from knocking the owner back or up. */
export class PassiveSkillFankan extends PassiveSkillBase {}

/**
 * After hitting a target, the owner may meditate: he stops acting for some time and then gets buffs. Parameters:
 * chance, kinds of skills, duration in milliseconds, maximum number of uses, buffs.
 */
export class PassiveSkillMinXian extends ChanceSkill {
  $_hasEffectTime = 0;
  $_isPreparing = false;
  $_prepareStartTime = 0;
  private duration = 0;
  private uses = 0;
  private buffs: readonly number[] = [];

  override f_init(): void {
    const [chance, subTypes, duration, uses, buffs] = this.params;
    this.rate = toNumber(chance);
    this.subTypes = toIntegers(subTypes);
    this.duration = toNumber(duration);
    this.uses = toNumber(uses);
    this.buffs = toIntegers(buffs);
  }
  protected override get isReady(): boolean {
    return this.$_hasEffectTime < this.uses;
  }
  f_startEffect(): void {
    this.$_hasEffectTime++;
    this.$_prepareStartTime = this.battle.$_battlePassTime;
    this.$_isPreparing = true;
  }
  /** Returns true while the owner meditates. Adds the buffs when the meditation is over. */
  f_isPrepare(): boolean {
    if (!this.$_isPreparing) return false;
    if (this.battle.$_battlePassTime - this.$_prepareStartTime < this.duration) return true;
    this.$_isPreparing = false;
    const { owner } = this;
    if (owner) this.addBuffs(this.buffs, owner, (buff) => ['冥想结束，为自己带上buff:', buff]);
    return false;
  }
}

/** Hits may add buffs to the owner. Parameters: chance, kinds of skills, buffs. */
export class PassiveSkillKuanRi extends PassiveSkillBase {
  f_canEffect(skillSubType: number): boolean {
    const [chance, subTypes] = this.params;
    return toIntegers(subTypes).includes(skillSubType) && this.testRate(toNumber(chance));
  }
  f_doEffect(): void {
    const { owner } = this;
    if (owner) this.addBuffs(toIntegers(this.params[2]), owner, (buff) => ['触发狂热，为自己带上buff:', buff]);
  }
}

/**
 * Hits may add buffs to all enemies. Parameters: chance, kinds of skills, maximum number of uses, cool-down in
 * milliseconds, buffs.
 */
export class PassiveSkillShenWei extends ChanceSkill {
  $_hasEffectTime = 0;
  $_startTime = 0;
  private uses = 0;
  private cd = 0;
  private buffs: readonly number[] = [];

  override f_init(): void {
    const [chance, subTypes, uses, cd, buffs] = this.params;
    this.rate = toNumber(chance);
    this.subTypes = toIntegers(subTypes);
    this.uses = toNumber(uses);
    this.cd = toNumber(cd);
    this.buffs = toIntegers(buffs);
  }
  protected override get isReady(): boolean {
    return this.$_hasEffectTime < this.uses;
  }
  override f_canEffect(skill: SkillCVO): boolean {
    if (!super.f_canEffect(skill)) return false;
    return !this.$_hasEffectTime || this.battle.$_battlePassTime - this.$_startTime >= this.cd;
  }
  f_doEffect(): void {
    this.$_startTime = this.battle.$_battlePassTime;
    this.$_hasEffectTime++;
    for (const enemy of this.enemies) {
      this.addBuffs(this.buffs, enemy, (buff) => ['触发神威，为敌方[', enemy.f_cvo?.$_name, ']带上BUff', buff]);
    }
  }
}

/**
 * Randomly increases or reduces the damage. The parameters are the kinds of skills, the chance and size of an increase,
 * and the chance and size of a reduction. Example: `1|2,3000_2000,1000_-500`
 */
export class PassiveSkillDuShu extends PassiveSkillBase {
  /** Returns the change of the damage as a ratio: 0.2 for 20 % more, -0.2 for 20 % less. */
  f_getRate(skillSubType: number): number {
    const [subTypes, increase = '', reduction = ''] = this.text.split(',');
    if (!toIntegers(subTypes).includes(skillSubType)) return 0;
    const [chance, increasedBy] = increase.split('_').map(toNumber);
    if (this.testRate(chance)) return increasedBy / FULL_RATE;
    const [chance2, decrease] = reduction.split('_').map(toNumber);
    return this.testRate(chance2) ? -Math.abs(decrease) / FULL_RATE : 0;
  }
}

/** Hits may give the owner anger. Parameters: kinds of skills, chance, anger. */
export class PassiveSkillShenLiao extends ChanceSkill {
  override f_init(): void {
    this.subTypes = toIntegers(this.params[0]);
    this.rate = toNumber(this.params[1]);
  }
  f_doEffect(): void {
    const anger = toNumber(this.params[2]);
    const { owner } = this;
    if (owner) owner.f_anger += anger;
    this.trace('触发圣疗，加怒气:', anger);
  }
}

/**
 * A `ChanceSkill` for either physical or magic skills. Its first parameters are: kinds of skills, type of attack (1
 * physical, 2 magic), chance.
 */
abstract class AttackSkill extends ChanceSkill {
  private ackType = 0;

  override f_init(): void {
    const [subTypes, type, chance] = this.params;
    this.subTypes = toIntegers(subTypes);
    this.ackType = toNumber(type);
    this.rate = toNumber(chance);
  }
  override f_canEffect(skill: SkillCVO): boolean {
    return skill.$_ackType === this.ackType && super.f_canEffect(skill);
  }
}

/**
 * Adds attributes for one hit. Parameters after those of `AttackSkill`: unit that gets them (1 the attacker, otherwise
 * the target), attributes.
 */
export class PassiveSkillHuiXin extends AttackSkill {
  $_side = 0;
  $_attr!: AttrVO;

  override f_init(): void {
    super.f_init();
    this.$_side = toNumber(this.params[3]);
    this.$_attr = CVOUtil.f_toAttrVO(this.params[4]);
  }
  override f_dispose(): void {
    this.$_attr.f_pool();
  }
}

/** Changes the damage by a random rate. Parameter after those of `AttackSkill`: minimum|maximum. */
export class PassiveSkillBoDon extends AttackSkill {
  /** Returns the change of the damage as a ratio: 0.2 for 20 % more, -0.2 for 20 % less. */
  f_getResult(): number {
    const [low, high] = toIntegers(this.params[3]);
    return (low + this.battle.random.next() * (high - low)) / FULL_RATE;
  }
}

/** Increases the damage. Parameter after those of `AttackSkill`: rate of the increase. */
export class PassiveSkillMoZhiXin extends AttackSkill {
  $_resultRate = 0;

  override f_init(): void {
    super.f_init();
    this.$_resultRate = toNumber(this.params[3]);
  }
}

/** Hits may add buffs to the target. Parameters: kinds of skills, chance, buffs. */
export class PassiveSkillBinFen extends ChanceSkill {
  override f_init(): void {
    this.subTypes = toIntegers(this.params[0]);
    this.rate = toNumber(this.params[1]);
  }
  f_doEffect(target: number): void {
    const unit = this.battle.f_objectList.f_getCardByID(target);
    if (unit) this.addBuffs(toIntegers(this.params[2]), unit);
  }
}

/**
 * Adds attributes for one hit. The attributes in `growingAttributes` also get points for each level of the owner.
 * Parameters: points per level (10,000 means one point), attributes.
 */
abstract class LevelSkill extends PassiveSkillBase {
  /** Attributes that increase with the level: values of `AttrType`. */
  protected abstract readonly growingAttributes: readonly number[];
  private attributes: AttrVO | null = null;

  /** Returns the attributes. They belong to the passive skill, so do not return them to the pool. */
  f_getAttr(unit: CardGameObject): AttrVO {
    if (this.attributes) return this.attributes;
    this.attributes = CVOUtil.f_toAttrVO(this.params[1]);
    const added = (toNumber(this.params[0]) / FULL_RATE) * (unit.$_battleCardItem?.f_lev ?? 0);
    for (const id of this.growingAttributes) this.attributes.put(id, this.attributes.f_getAttrValue(id) + added);
    return this.attributes;
  }
  override f_dispose(): void {
    this.attributes?.f_pool();
    this.attributes = null;
  }
}
/** Increases the owner's attack when it attacks. */
export class PassiveSkillQianLi extends LevelSkill {
  protected readonly growingAttributes = [AttrType.$_attack];
}
/** Increases the owner's defences when it is attacked. */
export class PassiveSkillGuFa extends LevelSkill {
  protected readonly growingAttributes = [AttrType.$_phy_Def, AttrType.$_mag_Def];
}
