import { CVOUtil } from '../../../core/config/CVOUtil';
import { AttrType } from '../../../hero/attributes/AttrType';
import type { AttrVO } from '../../../hero/attributes/AttrVO';
import type { CardGameObject } from '../../units/CardGameObject';
import { ChanceSkill, list, number, PassiveSkillBase } from './PassiveSkillBase';

// Passive skills that a hit, a choice of targets or the damage asks. Rates are per 10000.

/** The less HP, the more is thrown back: HP limit, chance, rate. */
export class PassiveSkillFanJi extends PassiveSkillBase {
  f_getFantanRate(_?: unknown): number {
    const { owner } = this;
    const [limit, chance, result] = this.params.map(number);
    const max = owner?.$_lastHpMax;
    if (!owner || !max || owner.f_hp / max > limit / 10_000) return 0;
    return this.isHit(chance) ? result / 10_000 : 0;
  }
}

/** Critical hits heal the owner: chance, rate. */
export class PassiveSkillXiXue extends PassiveSkillBase {
  f_getXiXueRate(_?: unknown): number {
    const [chance, result] = this.params.map(number);
    return this.isHit(chance) ? result / 10_000 : 0;
  }
}

/** A skill for one target reaches more: chance, count (0 for 1 to 6). */
export class PassiveSkillShanShe extends PassiveSkillBase {
  f_canEffect(): boolean {
    return this.isHit(number(this.params[0]));
  }
  get f_attackNum(): number {
    return number(this.params[1]) || Math.ceil(1 + 5 * this.battle.chance.next());
  }
}

/** Knocks back: chance, skills. */
export class PassiveSkillJiTui extends PassiveSkillBase {
  f_canEffect(skillSubType: number): boolean {
    const [chance, subTypes] = this.params;
    return list(subTypes).includes(skillSubType) && this.isHit(number(chance));
  }
}

/** Its owner stands firm against knocks. */
export class PassiveSkillFankan extends PassiveSkillBase {}

/** Meditates after a hit, and rises with buffs: chance, skills, milliseconds, uses, buffs. */
export class PassiveSkillMinXian extends ChanceSkill {
  $_hasEffectTime = 0;
  $_isPreparing = false;
  $_prepareStartTime = 0;
  private whole = 0;
  private uses = 0;
  private buffs: readonly number[] = [];

  override f_init(): void {
    const [chance, subTypes, whole, uses, buffs] = this.params;
    this.rate = number(chance);
    this.subTypes = list(subTypes);
    this.whole = number(whole);
    this.uses = number(uses);
    this.buffs = list(buffs);
  }
  protected override get isReady(): boolean {
    return this.$_hasEffectTime < this.uses;
  }
  f_startEffect(): void {
    this.$_hasEffectTime++;
    this.$_prepareStartTime = this.battle.$_battlePassTime;
    this.$_isPreparing = true;
  }
  f_isPrepare(): boolean {
    if (!this.$_isPreparing) return false;
    if (this.battle.$_battlePassTime - this.$_prepareStartTime < this.whole) return true;
    this.$_isPreparing = false;
    const { owner } = this;
    if (owner) this.give(this.buffs, owner);
    this.trace('冥想结束，为自己带上buff:', this.buffs);
    return false;
  }
}

/** Buffs for the owner: chance, skills, buffs. */
export class PassiveSkillKuanRi extends PassiveSkillBase {
  f_canEffect(skillSubType: number): boolean {
    const [chance, subTypes] = this.params;
    return list(subTypes).includes(skillSubType) && this.isHit(number(chance));
  }
  f_doEffect(): void {
    const buffs = list(this.params[2]);
    const { owner } = this;
    if (owner) this.give(buffs, owner);
    this.trace('触发狂热，为自己带上buff:', buffs);
  }
}

/** Buffs for all enemies: chance, skills, uses, milliseconds between them, buffs. */
export class PassiveSkillShenWei extends ChanceSkill {
  $_hasEffectTime = 0;
  $_startTime = 0;
  private uses = 0;
  private cd = 0;
  private buffs: readonly number[] = [];

  override f_init(): void {
    const [chance, subTypes, uses, cd, buffs] = this.params;
    this.rate = number(chance);
    this.subTypes = list(subTypes);
    this.uses = number(uses);
    this.cd = number(cd);
    this.buffs = list(buffs);
  }
  protected override get isReady(): boolean {
    if (this.$_hasEffectTime >= this.uses) return false;
    return !this.$_hasEffectTime || this.battle.$_battlePassTime - this.$_startTime >= this.cd;
  }
  f_doEffect(): void {
    this.$_startTime = this.battle.$_battlePassTime;
    this.$_hasEffectTime++;
    for (const enemy of this.enemies) {
      this.give(this.buffs, enemy);
      this.trace('触发神威，为敌方[', enemy.f_cvo?.$_name, ']带上BUff', this.buffs);
    }
  }
}

/** More or less, by luck: skills; chance_bonus; chance_loss, the three joined by ",". */
export class PassiveSkillDuShu extends PassiveSkillBase {
  f_getRate(skillSubType: number): number {
    const [subTypes, win = '', loss = ''] = this.text.split(',');
    if (!list(subTypes).includes(skillSubType)) return 0;
    const [chance, bonus] = win.split('_').map(number);
    if (this.isHit(chance)) return bonus / 10_000;
    const [chance2, bonus2] = loss.split('_').map(number);
    return this.isHit(chance2) ? -Math.abs(bonus2) / 10_000 : 0;
  }
}

/** Anger: skills, chance, anger. */
export class PassiveSkillShenLiao extends ChanceSkill {
  override f_init(): void {
    this.subTypes = list(this.params[0]);
    this.rate = number(this.params[1]);
  }
  f_doEffect(): void {
    const anger = number(this.params[2]);
    const { owner } = this;
    if (owner) owner.f_anger += anger;
    this.trace('触发圣疗，加怒气:', anger);
  }
}

/** Those that also ask for a type of attack: skills, type, chance. */
abstract class AttackSkill extends ChanceSkill {
  override f_init(): void {
    const [subTypes, type, chance] = this.params;
    this.subTypes = list(subTypes);
    this.ackType = number(type);
    this.rate = number(chance);
  }
}

/** Attributes for the hit, for the attacker (1) or the target. */
export class PassiveSkillHuiXin extends AttackSkill {
  $_side = 0;
  $_attr!: AttrVO;

  override f_init(): void {
    super.f_init();
    this.$_side = number(this.params[3]);
    this.$_attr = CVOUtil.f_toAttrVO(this.params.slice(4).join('_'));
  }
  override f_dispose(): void {
    this.$_attr.f_pool();
  }
}

/** A result somewhere between two. */
export class PassiveSkillBoDon extends AttackSkill {
  f_getResult(): number {
    const [low, high] = list(this.params[3]);
    return (low + this.battle.chance.next() * (high - low)) / 10_000;
  }
}

export class PassiveSkillMoZhiXin extends AttackSkill {
  $_resultRate = 0;

  override f_init(): void {
    super.f_init();
    this.$_resultRate = number(this.params[3]);
  }
}

/** Buffs for the target: skills, chance, buffs. */
export class PassiveSkillBinFen extends ChanceSkill {
  override f_init(): void {
    this.subTypes = list(this.params[0]);
    this.rate = number(this.params[1]);
  }
  f_doEffect(target: number): void {
    const unit = this.battle.f_objectList.f_getCardByID(target);
    if (unit) this.give(list(this.params[2]), unit);
  }
}

/** Attributes that grow with the owner's level: rate for each level, fixed attributes. */
abstract class LevelSkill extends PassiveSkillBase {
  protected abstract readonly grown: readonly number[];
  private bag: AttrVO | null = null;

  /** The bag stays the skill's. */
  f_getAttr(unit: CardGameObject): AttrVO {
    if (this.bag) return this.bag;
    this.bag = CVOUtil.f_toAttrVO(this.params.slice(1).join('_'));
    const added = (number(this.params[0]) / 10_000) * (unit.$_battleCardItem?.f_lev ?? 0);
    for (const id of this.grown) this.bag.put(id, this.bag.f_getAttrValue(id) + added);
    return this.bag;
  }
  override f_dispose(): void {
    this.bag?.f_pool();
    this.bag = null;
  }
}
export class PassiveSkillQianLi extends LevelSkill {
  protected readonly grown = [AttrType.$_attack];
}
export class PassiveSkillGuFa extends LevelSkill {
  protected readonly grown = [AttrType.$_phy_Def, AttrType.$_mag_Def];
}
