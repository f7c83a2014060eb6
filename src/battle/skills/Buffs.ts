import { GameManager } from '../../core/GameManager';
import { CMDUtil } from '../../core/net/CMDUtil';
import { AttrType } from '../../hero/attributes/AttrType';
import type { AttrVO } from '../../hero/attributes/AttrVO';
import type { Battle } from '../engine/Battle';
import { BattleEvent } from '../engine/BattleEvent';
import type { CardGameObject } from '../units/CardGameObject';
import { SCTType } from '../units/SCTType';
import { BuffBase } from './buffs/BuffBase';
import {
  BuffAttrInterval,
  BuffCurse,
  BuffEnchantment01,
  BuffInvincible01,
  BuffRevive,
  BuffSkillReplace,
  BuffSkillTriggerRate,
  BuffSpeedChange,
  BuffTimeoutSkill,
  BuffVertigo,
  BuffVertigo01,
} from './buffs/behaviour';
import {
  BuffAbsorb,
  BuffAbsorb01,
  BuffAddBuff,
  BuffBloodSucking,
  BuffHurtMaxLimit,
  BuffJixianBloodSucking,
  BuffRebound,
  BuffSeckill,
  BuffSkillAdd,
  BuffSputtering,
} from './buffs/damage';
import { type BuffCVO, BuffType } from './buffTable';

/** Classes of the buff types. All other types use `BuffBase`. */
const classes = {
  [BuffType.$_ATTR_CHANGE_INTERVAL]: BuffAttrInterval,
  [BuffType.$_VERTIGO]: BuffVertigo,
  [BuffType.$_VERTIGO01]: BuffVertigo01,
  [BuffType.$_REBOUND]: BuffRebound,
  [BuffType.$_INVINCIBLE01]: BuffInvincible01,
  [BuffType.$_SECKILL]: BuffSeckill,
  [BuffType.$_ABSORB]: BuffAbsorb,
  [BuffType.$_ABSORB01]: BuffAbsorb01,
  [BuffType.$_ENCHANTMENT01]: BuffEnchantment01,
  [BuffType.$_sputtering]: BuffSputtering,
  [BuffType.$_BloodSucking]: BuffBloodSucking,
  [BuffType.$_SkillReplace]: BuffSkillReplace,
  [BuffType.$_SkillTriggerRate]: BuffSkillTriggerRate,
  [BuffType.$_SpeedChangeBuff]: BuffSpeedChange,
  [BuffType.$_BuffAddBuff]: BuffAddBuff,
  [BuffType.$_JixianBloodSucking]: BuffJixianBloodSucking,
  [BuffType.$_HurtMaxLimit]: BuffHurtMaxLimit,
  [BuffType.$_TimeOutKill]: BuffTimeoutSkill,
  [BuffType.$_REVIVE]: BuffRevive,
  [BuffType.$_CURSE]: BuffCurse,
  [BuffType.$_NORMAL_SKILL_ADD]: BuffSkillAdd,
  [BuffType.$_SPECIAL_SKILL_ADD]: BuffSkillAdd,
  [BuffType.$_COMBINATION_SKILL_ADD]: BuffSkillAdd,
} as const;
type BuffOf<T extends number> = T extends keyof typeof classes ? InstanceType<(typeof classes)[T]> : BuffBase;

/** Returns true if the parameters of this buff type are attributes that the holder gains. */
const isAttribute = (type: number) => type === BuffType.$_ATTR_CHANGE || type === BuffType.$_TAUNT;

const NONE: readonly BuffBase[] = [];

/** All buffs of a battle. The holder of a buff is the unit that has it; the source is the unit that has added it. */
export class Buffs {
  /** Increases each time the result of `f_getTargetAttr` may have changed. */
  attributesVersion = 0;
  /** All buffs in the order in which they were added. Buffs that have ended are removed at the end of the step. */
  private buffs: BuffBase[] = [];
  private readonly buffsByUnit = new Map<number, readonly BuffBase[]>();
  private readonly attributesByUnit = new Map<number, AttrVO>();

  constructor(private readonly battle: Battle) {}

  /**
   * Adds a buff to a unit. If the unit already has it, the buff gets another stack and lasts as long as a new one.
   * `rate` is only stored in the battle record.
   */
  f_addBuff(id: number, target: number, source: number, rate?: number): void {
    const row = GameManager.cvo.f_getBuff().f_getCVO(id);
    const holder = this.battle.f_objectList.f_getCardByID(target);
    if (!row || !holder?.f_aliveFlag || !this.canReceive(row, target)) return;
    this.battle.record.f_buff(target, id, source, true, rate);
    const same = this.buffsOf(target).find((buff) => buff.$_buffId === id);
    if (same) {
      same.$_sourceId = source;
      same.$_rate = rate;
      same.f_add(row.$_lastTime, 1);
      same.f_scriptValue();
    } else {
      const Type = classes[row.$_scriptId as keyof typeof classes] ?? BuffBase;
      const buff: BuffBase = new Type(this.battle, row, target, source, rate);
      this.buffs.push(buff);
      this.buffsByUnit.set(target, [...this.buffsOf(target), buff]);
      buff.f_init();
    }
    if (row.$_scriptId === BuffType.$_PURIFY) this.purify(target);
    this.buffsChanged(target, row.$_scriptId);
    this.battle.skills.f_traceBuff(holder, row, 'buff添加');
  }

  /**
   * Returns false if the unit cannot get this buff. A purified unit gets no harmful buffs. Of several buffs with the
   * same `$_mutexType`, a unit keeps the one with the highest level. If the levels are equal, it keeps the latest one.
   */
  private canReceive(row: BuffCVO, target: number): boolean {
    if (!row.$_gain && this.f_getBuffByType(target, BuffType.$_PURIFY)) return false;
    if (!row.$_mutexType) return true;
    const rivals = this.buffsOf(target).filter(
      ({ $_buffCVO: other }) => other.$_mutexType === row.$_mutexType && other.id !== row.id,
    );
    if (rivals.some(({ $_buffCVO: other }) => other.lev > row.lev)) return false;
    for (const rival of rivals) this.endBuff(rival);
    return true;
  }
  private purify(unit: number): void {
    for (const buff of this.buffsOf(unit)) if (!buff.$_buffCVO.$_gain) this.endBuff(buff);
  }

  f_removeBuff(id: number, target: number): void {
    const buff = this.buffsOf(target).find((b) => b.$_buffId === id);
    if (buff) this.endBuff(buff);
  }
  private endBuff(buff: BuffBase): void {
    if (buff.isEnded) return;
    const { battle } = this;
    const { $_buffId: id, $_targetId: target, $_sourceId: source, $_rate: rate } = buff;
    const left = this.buffsOf(target).filter((b) => b !== buff);
    if (left.length) this.buffsByUnit.set(target, left);
    else this.buffsByUnit.delete(target);
    const holder = battle.f_objectList.f_getCardByID(target);
    if (holder) battle.skills.f_traceBuff(holder, buff.$_buffCVO, 'buff消失');
    battle.record.f_buff(target, id, source, false, rate);
    buff.f_dispose();
    this.buffsChanged(target, buff.$_buffType);
    battle.raise(BattleEvent.$_BUFF_DISPOSE, [id, target, source]);
  }
  private buffsChanged(unit: number, type: number): void {
    if (isAttribute(type) || type === BuffType.$_ATTR_CHANGE_INTERVAL) this.attributesChanged(unit);
    if (type === BuffType.$_SpeedChangeBuff) this.updateSpeed(unit);
  }
  private updateSpeed(unit: number): void {
    const speed = this.f_getBuffByType(unit, BuffType.$_SpeedChangeBuff)?.f_speed ?? 1;
    this.battle.f_objectList.f_getCardByID(unit)?.f_setBuffSpeed(speed);
  }
  /** Applies the speed buffs of all units again. Call at the beginning of a wave. */
  f_updateSpeeds(): void {
    for (const [unit, buffs] of this.buffsByUnit) {
      if (buffs.some(({ $_buffType }) => $_buffType === BuffType.$_SpeedChangeBuff)) this.updateSpeed(unit);
    }
  }

  private attributesChanged(unit: number): void {
    this.attributesVersion++;
    this.attributesByUnit.get(unit)?.f_pool();
    this.attributesByUnit.delete(unit);
  }

  private buffsOf(unit: number): readonly BuffBase[] {
    return this.buffsByUnit.get(unit) ?? NONE;
  }
  f_getBuffByType<T extends number>(unit: number, type: T): BuffOf<T> | undefined {
    // A loop is faster than `find`, and this method is called many times in each step.
    for (const buff of this.buffsOf(unit)) if (buff.$_buffType === type) return buff as BuffOf<T>;
    return undefined;
  }
  /** Returns the ids of a unit's buffs in the order in which they were added. */
  f_getBuffsByOnlyId(unit: number): number[] {
    return this.buffsOf(unit).map((buff) => buff.$_buffId);
  }
  /** Returns the number of stacks that a unit has of a buff. */
  f_getSuperposBy(unit: number, id: number): number {
    return this.buffsOf(unit).find((buff) => buff.$_buffId === id)?.f_superposition ?? 0;
  }
  /** Returns true if the unit is charmed and fights for the other side. */
  f_isMeihuo(unit: number): boolean {
    return !!this.f_getBuffByType(unit, BuffType.$_ENCHANTMENT);
  }

  /**
   * Returns the attributes that a unit gains from its buffs, multiplied by their stacks; undefined if there are none.
   */
  f_getTargetAttr(unit: number): AttrVO | undefined {
    const known = this.attributesByUnit.get(unit);
    if (known) return known;
    let bag: AttrVO | undefined;
    for (const { $_buffType, $_buffCVO, f_superposition, gainedAttributes } of this.buffsOf(unit)) {
      const own = isAttribute($_buffType) ? $_buffCVO.f_attrs : gainedAttributes;
      if (!own) continue;
      bag ??= CMDUtil.f_attrVO([]);
      bag.f_addAttrVO(own, isAttribute($_buffType) ? Math.max(1, f_superposition) : 1, 1);
    }
    if (bag) this.attributesByUnit.set(unit, bag);
    return bag;
  }

  /**
   * Carries out one action of a buff: adds `value` to an attribute of the holder. HP and anger change at once; other
   * attributes keep the change until the buff ends.
   */
  f_doBuffAction(id: number, target: number, source: number, attribute: number, value: number): void {
    const { battle } = this;
    const holder = battle.f_objectList.f_getCardByID(target);
    const row = GameManager.cvo.f_getBuff().f_getCVO(id);
    const isRevived = row?.$_scriptId === BuffType.$_REVIVE;
    // Buffs of the type `$_REVIVE` act on dead units only, all others on living units only.
    if (!holder || holder.f_aliveFlag === isRevived) return;
    battle.record.f_buffAction(target, id, source, attribute, value);
    if (row?.$_doEffectResource) battle.stage.f_playBuffAction(holder, id);
    if (isRevived) holder.f_relive(value);
    else if (attribute === AttrType.hp) this.changeHp(holder, battle.f_objectList.f_getCardByID(source), value);
    else if (attribute === AttrType.$_anger) holder.f_anger += value;
    else {
      const buff = this.buffsOf(target).find((b) => b.$_buffId === id);
      if (!buff) return;
      buff.gainedAttributes ??= CMDUtil.f_attrVO([]);
      buff.gainedAttributes.put(attribute, buff.gainedAttributes.f_getAttrValue(attribute) + value);
      this.attributesChanged(target);
    }
  }
  private changeHp(holder: CardGameObject, giver: CardGameObject | null | undefined, value: number): void {
    const { battle } = this;
    battle.stage.f_playSCT(holder, value > 0 ? SCTType.$_TYPE_ZHILIAO : SCTType.$_TYPE_NORMAL, -value);
    const before = holder.f_hp;
    holder.f_hp += value;
    if (value > 0) battle.f_setStatistics(holder, 0, 0, holder.f_hp - before);
    else {
      battle.f_setStatistics(holder, 0, -value, 0);
      if (giver) battle.f_setStatistics(giver, -value, 0, 0);
    }
  }

  /** Removes all buffs of a unit that has died or leaves the ground. Tells all other buffs if it has died. */
  f_clearOneCardBuff(unit: number, isDead: boolean): void {
    for (const buff of this.buffsOf(unit)) this.endBuff(buff);
    const dead = isDead && this.battle.f_objectList.f_getCardByID(unit);
    if (!dead) return;
    // The loop runs backwards to leave out buffs that are added meanwhile: they did not exist when the unit died.
    for (let i = this.buffs.length; i--; ) if (!this.buffs[i].isEnded) this.buffs[i].f_onCardDead(dead);
  }

  /** Runs one step of battle time. */
  f_enterFrame(): void {
    const { buffs } = this;
    const count = buffs.length;
    for (let i = 0; i < count; i++) {
      const buff = buffs[i];
      if (!buff.isEnded) buff.f_enterFrame();
      if (!buff.isEnded && buff.f_isOver) this.endBuff(buff);
    }
    let left = 0;
    for (const buff of buffs) if (!buff.isEnded) buffs[left++] = buff;
    buffs.length = left;
  }
}
