import { GameManager } from '../../core/GameManager';
import { CMDUtil } from '../../core/net/CMDUtil';
import { getTimer } from '../../engine';
import { AttrType } from '../../hero/attributes/AttrType';
import type { AttrVO } from '../../hero/attributes/AttrVO';
import type { Battle } from '../engine/Battle';
import { BattleEvent } from '../engine/BattleEvent';
import type { CardGameObject } from '../units/CardGameObject';
import { SCTType } from '../units/SCTType';
import { BuffBase } from './buffs/BuffBase';
import {
  BuffAttrInterval,
  BuffEnchantment01,
  BuffInvincible01,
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

/** Classes of the buff types that need special code. All other types use `BuffBase`. */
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
  [BuffType.$_NORMAL_SKILL_ADD]: BuffSkillAdd,
  [BuffType.$_SPECIAL_SKILL_ADD]: BuffSkillAdd,
  [BuffType.$_COMBINATION_SKILL_ADD]: BuffSkillAdd,
} as const;
type BuffOf<T extends number> = T extends keyof typeof classes ? InstanceType<(typeof classes)[T]> : BuffBase;

const NO_BUFFS: readonly BuffBase[] = [];

/** All buffs of a battle. The holder of a buff is the unit that has it; the source is the unit that has added it. */
export class Buffs {
  /** Increases each time the result of `f_getTargetAttr` may have changed. */
  attributesVersion = 0;
  /** All buffs in the order in which they were added. `f_enterFrame` removes those that have ended. */
  private buffs: BuffBase[] = [];
  private readonly buffsByUnit = new Map<number, readonly BuffBase[]>();
  private readonly attributesByUnit = new Map<number, AttrVO>();

  constructor(private readonly battle: Battle) {}

  /**
   * Adds a buff to a unit. If the unit already has it, the buff gets another stack, and its duration begins again.
   * `rate` has no effect on the buff; it is only written to the battle record.
   */
  f_addBuff(id: number, holderId: number, sourceId: number, rate?: number): void {
    const row = GameManager.cvo.f_getBuff().f_getCVO(id);
    const holder = this.battle.f_objectList.f_getCardByID(holderId);
    if (!row || !holder?.f_aliveFlag || !this.canReceive(row, holderId)) return;
    this.battle.record.f_buff(holderId, id, sourceId, true, rate);
    const existing = this.buffsOf(holderId).find((buff) => buff.$_buffId === id);
    if (existing) {
      existing.$_sourceId = sourceId;
      existing.$_rate = rate;
      existing.f_add(row.$_lastTime, 1);
      existing.f_scriptValue();
    } else {
      const Type = classes[row.$_scriptId as keyof typeof classes] ?? BuffBase;
      const buff: BuffBase = new Type(this.battle, row, holderId, sourceId, rate);
      this.buffs.push(buff);
      this.buffsByUnit.set(holderId, [...this.buffsOf(holderId), buff]);
      buff.f_init();
    }
    if (row.$_scriptId === BuffType.$_PURIFY) this.purify(holderId);
    this.buffsChanged(holderId, row.$_scriptId);
    this.battle.skills.f_traceBuff(holder, row, 'buff添加');
  }

  /**
   * Returns false if the unit cannot get this buff. A purified unit gets no harmful buffs. Of several buffs with the
   * same `$_mutexType`, a unit keeps the one with the highest level. If the levels are equal, it keeps the latest one.
   */
  private canReceive(row: BuffCVO, holderId: number): boolean {
    if (!row.$_gain && this.f_getBuffByType(holderId, BuffType.$_PURIFY)) return false;
    if (!row.$_mutexType) return true;
    const rivals = this.buffsOf(holderId).filter(
      ({ $_buffCVO: other }) => other.$_mutexType === row.$_mutexType && other.id !== row.id,
    );
    if (rivals.some(({ $_buffCVO: other }) => other.lev > row.lev)) return false;
    for (const rival of rivals) this.endBuff(rival);
    return true;
  }
  private purify(unitId: number): void {
    for (const buff of this.buffsOf(unitId)) if (!buff.$_buffCVO.$_gain) this.endBuff(buff);
  }

  f_removeBuff(id: number, holderId: number): void {
    const buff = this.buffsOf(holderId).find((b) => b.$_buffId === id);
    if (buff) this.endBuff(buff);
  }
  private endBuff(buff: BuffBase): void {
    if (buff.isEnded) return;
    const { battle } = this;
    const { $_buffId: id, $_targetId: holderId, $_sourceId: sourceId, $_rate: rate } = buff;
    const left = this.buffsOf(holderId).filter((b) => b !== buff);
    if (left.length) this.buffsByUnit.set(holderId, left);
    else this.buffsByUnit.delete(holderId);
    const holder = battle.f_objectList.f_getCardByID(holderId);
    const lifetime = getTimer() - buff.createTime;
    if (holder) battle.skills.f_traceBuff(holder, buff.$_buffCVO, 'buff消失, 存活时间：', lifetime, ' ms');
    battle.record.f_buff(holderId, id, sourceId, false, rate);
    buff.f_dispose();
    this.buffsChanged(holderId, buff.$_buffType);
    battle.raise(BattleEvent.$_BUFF_DISPOSE, [id, holderId, sourceId]);
  }
  private buffsChanged(unitId: number, type: number): void {
    if (type === BuffType.$_ATTR_CHANGE || type === BuffType.$_ATTR_CHANGE_INTERVAL) this.attributesChanged(unitId);
    if (type === BuffType.$_SpeedChangeBuff) this.updateSpeed(unitId);
  }
  private updateSpeed(unitId: number): void {
    const speed = this.f_getBuffByType(unitId, BuffType.$_SpeedChangeBuff)?.f_speed ?? 1;
    this.battle.f_objectList.f_getCardByID(unitId)?.f_setBuffSpeed(speed);
  }
  /** Applies the speed buffs of all units again. Call at the beginning of a wave. */
  f_updateSpeeds(): void {
    for (const [unitId, buffs] of this.buffsByUnit) {
      if (buffs.some(({ $_buffType }) => $_buffType === BuffType.$_SpeedChangeBuff)) this.updateSpeed(unitId);
    }
  }

  private attributesChanged(unitId: number): void {
    this.attributesVersion++;
    this.attributesByUnit.get(unitId)?.f_pool();
    this.attributesByUnit.delete(unitId);
  }

  private buffsOf(unitId: number): readonly BuffBase[] {
    return this.buffsByUnit.get(unitId) ?? NO_BUFFS;
  }
  f_getBuffByType<T extends number>(unitId: number, type: T): BuffOf<T> | undefined {
    // A loop is faster than `find`, and this method is called many times in each step.
    for (const buff of this.buffsOf(unitId)) if (buff.$_buffType === type) return buff as BuffOf<T>;
    return undefined;
  }
  /** Returns the ids of a unit's buffs in the order in which they were added. */
  f_getBuffsByOnlyId(unitId: number): number[] {
    return this.buffsOf(unitId).map((buff) => buff.$_buffId);
  }
  /** Returns the number of stacks that a unit has of a buff. */
  f_getSuperposBy(unitId: number, id: number): number {
    return this.buffsOf(unitId).find((buff) => buff.$_buffId === id)?.f_superposition ?? 0;
  }
  /** Returns true if the unit is charmed and fights for the other side. */
  f_isMeihuo(unitId: number): boolean {
    return !!this.f_getBuffByType(unitId, BuffType.$_ENCHANTMENT);
  }

  /** Returns the sum of the attributes that a unit gains from its buffs; undefined if there are none. */
  f_getTargetAttr(unitId: number): AttrVO | undefined {
    const cached = this.attributesByUnit.get(unitId);
    if (cached) return cached;
    let sum: AttrVO | undefined;
    for (const { $_buffType, $_buffCVO, f_superposition, gainedAttributes } of this.buffsOf(unitId)) {
      const isLasting = $_buffType === BuffType.$_ATTR_CHANGE;
      const attributes = isLasting ? $_buffCVO.f_attrs : gainedAttributes;
      if (!attributes) continue;
      sum ??= CMDUtil.f_attrVO([]);
      sum.f_addAttrVO(attributes, isLasting ? Math.max(1, f_superposition) : 1, 1);
    }
    if (sum) this.attributesByUnit.set(unitId, sum);
    return sum;
  }

  /**
   * Carries out one action of a buff: adds `value` to an attribute of the holder. HP and anger change at once; other
   * attributes keep the change until the buff ends.
   */
  f_doBuffAction(id: number, holderId: number, sourceId: number, attribute: number, value: number): void {
    const { battle } = this;
    const holder = battle.f_objectList.f_getCardByID(holderId);
    const row = GameManager.cvo.f_getBuff().f_getCVO(id);
    if (!holder?.f_aliveFlag) return;
    battle.record.f_buffAction(holderId, id, sourceId, attribute, value);
    if (row?.$_doEffectResource) battle.stage.f_playBuffAction(holder, id);
    if (attribute === AttrType.hp) this.changeHp(holder, battle.f_objectList.f_getCardByID(sourceId), value);
    else if (attribute === AttrType.$_anger) holder.f_anger += value;
    else {
      const buff = this.buffsOf(holderId).find((b) => b.$_buffId === id);
      if (!buff) return;
      buff.gainedAttributes ??= CMDUtil.f_attrVO([]);
      buff.gainedAttributes.put(attribute, buff.gainedAttributes.f_getAttrValue(attribute) + value);
      this.attributesChanged(holderId);
    }
  }
  private changeHp(holder: CardGameObject, source: CardGameObject | null | undefined, value: number): void {
    const { battle } = this;
    battle.stage.f_playSCT(holder, value > 0 ? SCTType.$_TYPE_ZHILIAO : SCTType.$_TYPE_NORMAL, -value);
    holder.f_hp += value;
    if (value > 0) battle.f_setStatistics(holder, 0, 0, value);
    else {
      battle.f_setStatistics(holder, 0, -value, 0);
      if (source) battle.f_setStatistics(source, -value, 0, 0);
    }
  }

  /**
   * Removes all buffs of a unit that has died or leaves the battlefield. If it has died, also notifies the buffs of all
   * other units.
   */
  f_clearOneCardBuff(unitId: number, isDead: boolean): void {
    for (const buff of this.buffsOf(unitId)) this.endBuff(buff);
    const dead = isDead && this.battle.f_objectList.f_getCardByID(unitId);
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
