import { FULL_RATE } from '../../core/config/rates';
import { GameManager } from '../../core/GameManager';
import { CMDUtil } from '../../core/net/CMDUtil';
import type { AttrVO } from '../../hero/attributes/AttrVO';
import type { Battle } from '../engine/Battle';
import { BattleCardItem } from '../units/BattleCardItem';
import type { BattleSingleHurtItem } from '../units/BattleSingleHurtItem';
import type { CardGameObject } from '../units/CardGameObject';
import type { BuffCVO } from './buffTable';
import { isEquationTrue } from './equation';
import { testChance } from './SkillTriggerUtil';
import { type PassiveSkillCVO, PassiveSkillDicCvo, type SkillCVO, type SummonCVO } from './tables';
import { f_trace, traces } from './trace';

const { $_ATTACK_TRIGGER, $_ATTACKED_TRIGGER, $_SKILL_TRIGGER, $_DODGE_TRIGGER, $_COUNT_TRIGGER, $_HPLESS_TRIGGER } =
  PassiveSkillDicCvo;

/** Value of `$_condi`: a unit can only summon while no unit of its last summon is alive. */
const ONE_SUMMON_AT_A_TIME = 1;
/**
 * A unit cannot summon while its side has this many living units. Without a limit, summoned units could summon
 * endlessly.
 */
const MAX_UNITS = 60;
/** Values in `$_buffData` that say which units get a buff of a passive skill. The owner is the unit with this skill. */
const BuffTarget = {
  /** If the owner attacks, the target. If the owner is attacked, the attacker. */
  OTHER: 0,
  /** The owner. */
  SELF: 1,
  /** If the owner attacks, all enemies. If the owner is attacked, the owner himself, as with `SELF`. */
  ENEMIES: 2,
} as const;

/**
 * Summons units, applies the passive skills that hits trigger, and computes the attributes that skills add to their
 * hits.
 */
export class SkillEffects {
  /** Additional attributes of the attacker and of the target for the current hit. */
  private hitAttributes: readonly [AttrVO, AttrVO] | null = null;
  /** False if both objects in `hitAttributes` are empty. */
  private hasHitAttributes = false;

  constructor(private readonly battle: Battle) {}

  // Summons

  /** Creates the units that a skill summons, and adds their buffs. */
  f_summon(summonerId: number, skillId: number): void {
    const { battle } = this;
    const unit = battle.f_objectList.f_getCardByID(summonerId);
    const row = GameManager.cvo.f_getSkill().f_getCVO(skillId);
    const summon = row && GameManager.cvo.f_getSummon().f_getCVO(row.$_summonId);
    if (!unit?.$_battleCardItem || !summon) return;
    if (battle.f_objectList.f_aliveCount(unit.f_isSelfReal()) >= MAX_UNITS) return;
    unit.$_battleCardItem.$_summonList = this.f_createSummonList(unit, summon);
    const summoned = battle.ground.f_createSummonViews(summonerId);
    unit.$_summonCount++;
    battle.stage.f_playSummonEffect(summon.id, summoned);
    this.f_checkSummonBuff(unit, summon.id);
    battle.attacks.f_checkRelateBuff(unit, row, [unit]);
  }
  private f_createSummonList(master: CardGameObject, summon: SummonCVO): BattleCardItem[] {
    return summon.$_monsters.map((card) => {
      const item = new BattleCardItem();
      item.f_setValue(card);
      item.f_addSceneBuffs(master.$_battleCardItem?.$_sceneBuffs ?? []);
      if (this.battle.summonsHavePassives) item.$_psSkillList = item.f_cvo?.$_passiveSkill ?? [];
      item.$_isSummon = true;
      item.$_isSelf = master.$_isSelf;
      item.$_masterId = master.$_id;
      return item;
    });
  }
  /** Adds the buffs of a summon (`SummonCVO`) to the units that `unit` has just summoned. */
  f_checkSummonBuff(unit: CardGameObject, summonId: number): void {
    const { $_summonList: summoned, $_summonCount: count } = unit;
    if (!summoned.length) return;
    for (const { targetType, buffList } of GameManager.cvo.f_getSummon().f_getCVO(summonId)?.f_getBuffs(count) ?? []) {
      const receivers = targetType ? this.battle.random.pickSome(summoned, targetType) : summoned;
      for (const { $_id } of receivers)
        for (const buff of buffList) this.battle.$_buff.f_addBuff(buff, $_id, unit.$_id);
    }
  }
  /** Returns true if the condition of the summon is met. Does not check `MAX_UNITS`; `f_summon` does. */
  f_canUseSummon(unit: CardGameObject, summonId: number): boolean {
    const row = GameManager.cvo.f_getSummon().f_getCVO(summonId);
    return !!row && (row.$_condi !== ONE_SUMMON_AT_A_TIME || !unit.$_summonList.some((other) => other.f_aliveFlag));
  }

  // Passive skills

  /** Applies the passive skills that a hit triggers, those of the attacker and those of the target. */
  f_checkPassiveSkill(hit: BattleSingleHurtItem): void {
    const attacker = this.battle.f_objectList.f_getCardByID(hit.$_attackId);
    const target = this.battle.f_objectList.f_getCardByID(hit.$_attackedId);
    if (!attacker || !target) return;
    this.checkAttacker(hit, attacker, target);
    // Healing does not trigger the target's passive skills.
    if (!isFriend(attacker, target)) this.checkTarget(hit, attacker, target);
  }

  /**
   * Applies the passive skills of the attacker. An attack can hit several targets at once. The conditions of the
   * passive skills are only tested for the first target, and the result also applies to the others.
   */
  private checkAttacker(hit: BattleSingleHurtItem, attacker: CardGameObject, target: CardGameObject): void {
    const { triggers, $_battlePassTime } = this.battle;
    const attack = hit.$_aoeAtta;
    const isFirst = !attack?.$_aoeTargetIdx;
    const triggered = new Set<PassiveSkillCVO>();
    for (const ids of [
      triggers.f_getPskill_Ack(attacker),
      triggers.f_getPskill_Skill(attacker),
      triggers.f_getPskill_count(attacker),
    ]) {
      for (const id of ids) {
        const row = passive(id);
        if (!row) continue;
        if (isFirst) {
          const isActive = this.isTriggeredByAttack(row, hit, attacker);
          attack?.f_setPsActiveResult(id, isActive);
          if (!isActive) continue;
          triggers.f_passiveSkillUse(attacker.$_id, id, $_battlePassTime);
        } else if (!attack?.f_getPsActiveResult(id)) continue;
        if (row.$_condition === $_SKILL_TRIGGER && row.$_percent > 0) {
          hit.$_attackedHurt = Math.floor(hit.$_attackedHurt * (1 + row.$_percent / FULL_RATE));
        }
        triggered.add(row);
      }
    }
    for (const row of triggered) {
      for (const [receiver, buff] of row.$_buffData) {
        if (receiver === BuffTarget.OTHER) {
          // A friend that is healed gets only helpful buffs.
          const canReceive = !isFriend(attacker, target) || GameManager.cvo.f_getBuff().f_getCVO(buff)?.$_gain;
          if (canReceive) this.addBuff(buff, target, attacker);
        } else if (isFirst && receiver === BuffTarget.SELF) this.addBuff(buff, attacker, attacker, hit);
        else if (isFirst && receiver === BuffTarget.ENEMIES) {
          const enemies = this.battle.f_objectList.f_getObjectsByCardId(attacker.$_id, false, true, false);
          for (const enemy of enemies) this.addBuff(buff, enemy, attacker, hit);
        }
      }
    }
  }
  private isTriggeredByAttack(row: PassiveSkillCVO, hit: BattleSingleHurtItem, attacker: CardGameObject): boolean {
    switch (row.$_condition) {
      case $_ATTACK_TRIGGER:
        return this.f_canDoPassSkill(attacker, row);
      case $_SKILL_TRIGGER:
        return row.$_skillId.includes(hit.$_skillId) && this.f_canDoPassSkill(attacker, row);
      case $_COUNT_TRIGGER: {
        if (!this.f_checkPassSkillCD(attacker, row)) return false;
        const { triggers } = this.battle;
        triggers.f_passiveCountREC(attacker.$_id, row.id);
        if (triggers.f_getPassiveCountREC(attacker.$_id, row.id) < row.$_condParam) return false;
        triggers.f_passiveCountREC(attacker.$_id, row.id, 0);
        return this.f_checkPassSkillRate(row);
      }
      default:
        return true;
    }
  }

  private checkTarget(hit: BattleSingleHurtItem, attacker: CardGameObject, target: CardGameObject): void {
    const { triggers, $_battlePassTime } = this.battle;
    const triggered = new Set<PassiveSkillCVO>();
    for (const ids of [
      triggers.f_getPskill_Acked(target),
      triggers.f_getPskill_dodge(target),
      triggers.f_getPskill_hpLess(target),
    ]) {
      for (const id of ids) {
        const row = passive(id);
        if (!row || !isTriggeredByHit(row, hit, target) || !this.f_canDoPassSkill(target, row)) continue;
        triggers.f_passiveSkillUse(target.$_id, id, $_battlePassTime);
        triggered.add(row);
      }
    }
    for (const row of triggered) {
      for (const [receiver, buff] of row.$_buffData) {
        if (receiver === BuffTarget.OTHER) this.addBuff(buff, attacker, target);
        else this.addBuff(buff, target, target, hit);
      }
    }
  }

  /** Adds a buff to a unit. If `hit` is given, also records the buff in it. */
  private addBuff(buff: number, to: CardGameObject, from: CardGameObject, hit?: BattleSingleHurtItem): void {
    this.battle.$_buff.f_addBuff(buff, to.$_id, from.$_id);
    hit?.f_recSelfBuffs(buff);
  }

  /** Returns true if the cool-down of a passive skill is over and its chance succeeds. */
  f_canDoPassSkill(unit: CardGameObject, row: PassiveSkillCVO): boolean {
    return this.f_checkPassSkillCD(unit, row) && this.f_checkPassSkillRate(row);
  }
  f_checkPassSkillCD(unit: CardGameObject, row: PassiveSkillCVO): boolean {
    const used = this.battle.triggers.f_passiveUsed(unit.$_id, row.id);
    return used === undefined || this.battle.$_battlePassTime - used >= 1000 * row.cd;
  }
  f_checkPassSkillRate(row: PassiveSkillCVO): boolean {
    return row.$_rate <= 0 || this.battle.random.testRate(100 * row.$_rate);
  }

  // Attributes that skills add to their hits

  /**
   * Returns the attributes that the skill adds to this hit, for the attacker and for the target. Both objects are
   * reused by the next call.
   */
  f_checkSkillExtendsAdd(attacker: CardGameObject, skill: SkillCVO, target: CardGameObject): readonly [AttrVO, AttrVO] {
    this.hitAttributes ??= [CMDUtil.f_attrVO([]), CMDUtil.f_attrVO([])];
    if (this.hasHitAttributes) for (const bag of this.hitAttributes) bag.f_init({}, []);
    this.hasHitAttributes = false;
    for (const id of skill.$_relationExtends) {
      const row = GameManager.cvo.f_getSkillExtendAdd().f_getCVO(id);
      if (!row || !testChance(attacker, row) || !row.$_equationL || !isEquationTrue(row, attacker, target)) continue;
      this.hitAttributes[0].f_addAttrVO(row.$_attackAttrAdds);
      this.hitAttributes[1].f_addAttrVO(row.$_attackedAttrAdds);
      this.hasHitAttributes = true;
    }
    return this.hitAttributes;
  }

  // The log

  f_traceSkill(unit: CardGameObject, skill: SkillCVO | PassiveSkillCVO | undefined, ...parts: unknown[]): void {
    if (traces.isSkill)
      f_trace(true, '【技能】', null, unit, skill ? `[${skill.id}${skill.f_skillName}]` : '', parts.join(''));
  }
  f_traceBattle(unit: CardGameObject, ...parts: unknown[]): void {
    f_trace(traces.isBattle, '【战斗】', null, unit, ...parts);
  }
  f_traceBuff(unit: CardGameObject, buff: BuffCVO, ...parts: unknown[]): void {
    if (traces.isBuff) f_trace(true, '【Buff】', null, unit, `[${buff.id}${buff.$_name}]`, ...parts);
  }
}

const isFriend = (a: CardGameObject, b: CardGameObject): boolean => a.f_isSelfReal() === b.f_isSelfReal();

/** Returns the row of a passive skill; undefined if it only adds attributes. */
function passive(id: number): PassiveSkillCVO | undefined {
  const row = id ? GameManager.cvo.f_getPassiveSkill().f_getCvo(id) : undefined;
  return row?.$_isAttr ? undefined : row;
}

function isTriggeredByHit(row: PassiveSkillCVO, hit: BattleSingleHurtItem, target: CardGameObject): boolean {
  switch (row.$_condition) {
    case $_ATTACKED_TRIGGER:
      return true;
    case $_DODGE_TRIGGER:
      return hit.$_isSuccessDodge;
    case $_HPLESS_TRIGGER: {
      const max = target.$_lastHpMax ?? 0;
      return target.f_hp - hit.$_attackedHurt <= (max * row.$_condParam) / 100;
    }
    default:
      return false;
  }
}
