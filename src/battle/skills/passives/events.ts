import { FULL_RATE } from '../../../core/config/rates';
import type { CardGameObject } from '../../units/CardGameObject';
import { PassiveSkillBase, toIntegers, toNumber } from './PassiveSkillBase';
import { PassSkillType } from './PassSkillType';

// Passive skills that react to the start of the battle, to deaths or to lost HP. Chances and ratios are per 10,000.

/**
 * Returns a camp if enough of the units belong to it; otherwise undefined. `rule` is "camp_count", for example "2_3"
 * for at least three units of camp 2. Camp 0 stands for the camp with the most units.
 */
function findCamp(units: readonly CardGameObject[], rule: string): number | undefined {
  const [camp, needed] = rule.split('_').map(toNumber);
  const counts = new Map<number, number>();
  let highestCount = 0;
  let largestCamp = 0;
  for (const unit of units) {
    const unitCamp = unit.f_cvo?.$_camp ?? 0;
    const count = (counts.get(unitCamp) ?? 0) + 1;
    counts.set(unitCamp, count);
    if (count >= highestCount) {
      highestCount = count;
      largestCamp = unitCamp;
    }
  }
  const count = camp ? (counts.get(camp) ?? 0) : highestCount;
  return count > 0 && count >= needed ? camp || largestCamp : undefined;
}

/** Adds buffs to the owner's whole side if enough of its units belong to one camp. Parameters: camp_count,buffs */
export class PassiveSkillJiBan extends PassiveSkillBase {
  override f_onBattleStart(): void {
    const { owner } = this;
    const [rule, buffs] = this.text.split(',');
    if (!owner) return;
    const units = this.unitsOf(owner.$_isSelf);
    if (findCamp(units, rule) !== undefined) for (const unit of units) this.addBuffs(toIntegers(buffs), unit);
  }
}

/**
 * Each death of an enemy increases the anger that the owner gains by skills. With the parameters 1000_4000, the
 * increase is 10 % per death, up to 40 %.
 */
export class PassiveSkillKuanBao extends PassiveSkillBase {
  $_curAngerAdd = 0;

  override f_onDead(dead: CardGameObject): void {
    const [step, maximum] = this.params.map(toNumber);
    const { owner } = this;
    if (owner && dead.$_isSelf !== owner.$_isSelf) this.$_curAngerAdd = Math.min(maximum, this.$_curAngerAdd + step);
  }
}

/**
 * If enough units of the owner's side belong to one camp, the death of one of them may add a buff to the owner.
 * Parameters: camp_count,chance_buff
 */
export class PassiveSkillJiXian extends PassiveSkillBase {
  $_isEffect = false;
  $_maxCamp = 0;
  $_isEffecting = false;

  private get effect(): number[] {
    return (this.text.split(',')[1] ?? '').split('_').map(toNumber);
  }
  override f_onBattleStart(): void {
    const { owner } = this;
    if (!owner) return;
    const camp = findCamp(this.unitsOf(owner.$_isSelf), this.text.split(',')[0]);
    this.$_isEffect = camp !== undefined;
    this.$_maxCamp = camp ?? 0;
  }
  override f_onDead(dead: CardGameObject): void {
    const { owner } = this;
    if (!owner || dead === owner || !this.$_isEffect || this.$_isEffecting) return;
    if (dead.$_isSelf !== owner.$_isSelf || dead.f_cvo?.$_camp !== this.$_maxCamp) return;
    const [chance, buff] = this.effect;
    if (!this.testRate(chance)) return;
    this.$_isEffecting = true;
    const line = ['友方[', dead.f_cvo?.$_name, ']死亡，产生祭献效果, 使自己带上buff:', buff];
    this.addBuffs([buff], owner, () => line);
  }
  f_removeEff(): void {
    this.$_isEffecting = false;
    const { owner } = this;
    if (owner) this.removeBuffs([this.effect[1]], owner);
  }
}

/** May add buffs to a random enemy when the owner dies. Parameters: chance, buffs. */
export class PassiveSkillFenSui extends PassiveSkillBase {
  override f_onDead(dead: CardGameObject): void {
    const { owner } = this;
    if (!owner || dead !== owner || !this.testRateInclusive(toNumber(this.params[0]))) return;
    let isCancelled = false;
    for (const enemy of this.enemies) {
      if (!this.battle.$_passSkill.f_getPassiveByType(enemy.$_id, PassSkillType.$_PS_GuTi)?.f_canEffect()) continue;
      isCancelled = true;
      this.trace('产生粉碎效果，但被对方', enemy.f_cvo?.$_name, '的固体抵消');
    }
    const units = this.unitsOf(!owner.$_isSelf);
    if (isCancelled || !units.length) return;
    const target = units[this.battle.random.integerBelow(units.length)];
    if (!target.f_aliveFlag) return;
    const line = (buff: number) => ['产生粉碎效果，让对方', target.f_cvo?.$_name, '带上', buff, 'BUff'];
    this.addBuffs(toIntegers(this.params[1]), target, line);
  }
}

/** If a unit has this passive skill, `PassiveSkillFenSui` adds no buffs to its side. */
export class PassiveSkillGuTi extends PassiveSkillBase {
  f_canEffect(): boolean {
    return true;
  }
}

/** Adds buffs to the owner each time that it has lost a certain amount of HP. */
abstract class LossSkill extends PassiveSkillBase {
  /** Number of times that the buffs have been added. */
  $_hasEffectTimes = 0;
  /** Returns the HP that the owner must lose to get the buffs once. */
  protected abstract step(maxHp: number): number;
  protected abstract get buffs(): readonly number[];
  /** Returns the line that each buff adds to the log of skills. */
  protected readonly line?: (buff: number) => readonly unknown[];

  override f_onBattleStart(): void {
    this.owner?.f_onHpChange(false, this.f_onHpDelect, this);
  }
  f_onHpDelect(): void {
    const { owner } = this;
    const max = owner?.$_lastHpMax ?? 0;
    const step = this.step(max);
    if (!owner || step <= 0) return;
    const reached = Math.floor((max - owner.f_hp) / step);
    for (; this.$_hasEffectTimes < reached; this.$_hasEffectTimes++) {
      this.addBuffs(this.buffs, owner, this.line);
    }
  }
}

/** Parameters: HP that the owner must lose to get the buffs once, as a ratio of the maximum HP; buffs. */
export class PassiveSkillFenMan extends LossSkill {
  protected override readonly line = (buff: number) => ['产生避开锋芒效果，为自己带上', buff, 'BUff'];

  protected step(maxHp: number): number {
    return Math.floor((maxHp * toNumber(this.params[0])) / FULL_RATE);
  }
  protected get buffs(): readonly number[] {
    return toIntegers(this.params[1]);
  }
}

/**
 * Parameters: meaning of the second parameter (1: ratio of the maximum HP, other numbers: HP); HP that the owner must
 * lose to get the buffs once; buffs.
 */
export class PassiveSkillFenNu extends LossSkill {
  protected step(maxHp: number): number {
    const [kind, step] = this.params.map(toNumber);
    return kind === 1 ? Math.floor((maxHp * step) / FULL_RATE) : step;
  }
  protected get buffs(): readonly number[] {
    return toIntegers(this.params[2]);
  }
}

/** Returns true if `dead` was on the owner's side and is not the owner itself. */
const isFriend = (owner: CardGameObject | undefined, dead: CardGameObject): owner is CardGameObject =>
  !!owner && dead !== owner && dead.$_isSelf === owner.$_isSelf;

/** Adds buffs to the owner when a friend dies. */
export class PassiveSkillFenLu extends PassiveSkillBase {
  override f_onDead(dead: CardGameObject): void {
    const { owner } = this;
    if (!isFriend(owner, dead)) return;
    const line = (buff: number) => ['产生愤怒效果，让自己带上', buff, 'BUff'];
    this.addBuffs(toIntegers(this.text), owner, line, dead.$_id);
  }
}

/** May reduce the anger of all enemies when a friend dies. Parameters: chance, anger. */
export class PassiveSkillZhousha extends PassiveSkillBase {
  override f_onDead(dead: CardGameObject): void {
    const [chance, anger] = this.params.map(toNumber);
    if (!isFriend(this.owner, dead) || !this.testRate(chance)) return;
    for (const enemy of this.enemies) {
      if (enemy.f_isJingLing) continue;
      enemy.f_anger -= anger;
      this.trace(
        '友方[',
        dead.f_cvo?.$_name,
        ']死亡, 产生咒杀效果，让敌方【',
        enemy.f_cvo?.$_name,
        '】减少怒气',
        anger,
      );
    }
  }
}
