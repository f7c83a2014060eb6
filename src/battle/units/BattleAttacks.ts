import { FULL_RATE } from '../../core/config/rates';
import { GameManager } from '../../core/GameManager';
import { GameUtil } from '../../core/role/GameUtil';
import { FigureAction } from '../../framework/anim/FigureAction';
import { AttrType } from '../../hero/attributes/AttrType';
import type { AttrVO } from '../../hero/attributes/AttrVO';
import type { Battle } from '../engine/Battle';
import { rowOf } from '../engine/BattleSlots';
import { BuffType } from '../skills/buffTable';
import { PassSkillType } from '../skills/passives/PassSkillType';
import { SkillTriggerUtil } from '../skills/SkillTriggerUtil';
import type { SkillCVO } from '../skills/tables';
import { BattleAttackType, BattleSkillChoice2 } from './BattleAttackType';
import { BattleAoeAttaJiesuan, type BattleSingleHurtItem } from './BattleSingleHurtItem';
import type { CardGameObject } from './CardGameObject';
import { Damage } from './Damage';
import { FlyEffectObject } from './FlyEffectObject';
import { SCTType } from './SCTType';
import { comesFirst, firstBy, TargetOrder } from './targetOrder';

/** Value of `$_hitEffectType2`: one effect in the middle of all targets. */
const AT_MIDDLE = 3;
// Values of `$_timing` in `SkillTriggerCVO`
const BEFORE_HITS = 1;
const AFTER_HITS = 0;
/** Values of `$_specialEffect` in `SkillCVO`: a hit can knock its target back or up. */
const Knock = { NONE: 0, BACK: 1, UP: 2 } as const;

/** Splash damage reaches units up to this many pixels away from the target. */
const SPLASH_RADIUS = 160;

/** Columns of a table row that select the targets of a passive skill. */
export interface TargetRule {
  $_targetSelectType1: number;
  $_targetSelectType2: number;
  $_targetSelectType3: number;
}
/** Criteria by which `$_targetSelectType3` selects one unit. The first one belongs to the value 3. */
const SELECTION_ORDERS = [
  TargetOrder.LEAST_HP,
  TargetOrder.MOST_HP,
  TargetOrder.MOST_DEFENCE,
  TargetOrder.LEAST_DEFENCE,
  TargetOrder.MOST_ATTACK,
  TargetOrder.LEAST_ATTACK,
];

/** Carries out skills: finds the targets, creates the projectiles and applies the hits. */
export class BattleAttacks {
  private readonly damage: Damage;

  constructor(private readonly battle: Battle) {
    this.damage = new Damage(battle);
  }

  // Targets

  /** Returns true if the unit can be hit now and fights for the given side. `isSelf` is true for the player's side. */
  private isTarget(unit: CardGameObject, isSelf: boolean): boolean {
    return (
      unit.f_aliveFlag && !unit.f_isJingLing && !unit.f_isPet && unit.f_isSelfReal() === isSelf && !unit.f_isMovingMH()
    );
  }
  /** Returns true if the targets of the skill are on the player's side. */
  private aimsAtPlayersSide(unit: CardGameObject, skill: SkillCVO): boolean {
    return unit.f_isSelfReal() !== (skill.$_targetChoice2 === BattleSkillChoice2.$_ENEMY);
  }

  /** Returns the first target of a skill. Faster than `f_findTarget`. */
  f_findFirst(unit: CardGameObject, skill: SkillCVO): CardGameObject | undefined {
    const isSelf = this.aimsAtPlayersSide(unit, skill);
    let first: CardGameObject | undefined;
    for (const side of this.battle.f_objectList.sides) {
      for (const other of side) {
        if (!this.isTarget(other, isSelf)) continue;
        if (!first || comesFirst(skill.$_targetRange2, unit, other, first)) first = other;
      }
    }
    return first;
  }

  /** Returns the targets of a skill; null without a skill. */
  f_findTarget(unit: CardGameObject, skill: SkillCVO | null | undefined): CardGameObject[] | null {
    if (!skill) return null;
    const isSelf = this.aimsAtPlayersSide(unit, skill);
    const list = this.battle.f_objectList.f_getObjects(isSelf, true, true, false);
    const found = list.filter((other) => this.isTarget(other, isSelf));
    if (found.length < 2) return found;
    const order = skill.$_targetRange2;
    found.sort((a, b) => (comesFirst(order, unit, a, b) ? -1 : comesFirst(order, unit, b, a) ? 1 : 0));
    const count = this.targetCount(unit, skill, found.length);
    if (count < found.length) found.length = count;
    return found;
  }
  /** Returns the number of targets that a use of the skill has. It can be higher than the number of `candidates`. */
  private targetCount(unit: CardGameObject, skill: SkillCVO, candidates: number): number {
    const { random, skills } = this.battle;
    const count = skill.$_targetNums || Math.floor(random.next() * candidates + 0.5);
    const scatter = skill.$_targetNums === 1 ? this.passive(unit, PassSkillType.$_PS_ShanShe) : undefined;
    if (!scatter?.f_canEffect()) return count;
    const newCount = scatter.f_attackNum;
    skills.f_traceSkill(unit, scatter.f_cvo, '产生散身效果，使技能改变攻击对象为', newCount, '个');
    return newCount;
  }
  private passive<T extends number>(unit: CardGameObject, type: T) {
    return this.battle.$_passSkill.f_getPassiveByType(unit.$_id, type);
  }

  /**
   * Returns the targets of a passive skill. They are selected by their side, by their row in the line-up (front, centre
   * or back) and by one more criterion. `unit` is the owner of the passive skill, `other` the unit that the owner
   * attacks or that attacks the owner.
   */
  getPassSkillRange(row: TargetRule, unit: CardGameObject, other: CardGameObject): readonly CardGameObject[] {
    const list = this.battle.f_objectList;
    const sides = [
      () => [unit],
      () => [other],
      () => list.f_getObjectsByCardId(unit.$_id, true),
      () => list.f_getObjectsByCardId(unit.$_id, false),
    ];
    let found: readonly CardGameObject[] = sides[row.$_targetSelectType1 - 1]?.() ?? [];
    if (found.length > 1 && row.$_targetSelectType2 > 0) {
      found = found.filter((candidate) => rowOf(candidate.f_cvo?.$_location ?? 0) === row.$_targetSelectType2);
    }
    if (found.length < 2) return found;
    const pick = row.$_targetSelectType3;
    if (pick === 1) return found.slice(0, 1 + this.battle.random.integerBelow(found.length));
    if (pick === 2) {
      const farther = (a: CardGameObject, b: CardGameObject) => (unit.f_getDis(b) > unit.f_getDis(a) ? b : a);
      return [found.reduce(farther)];
    }
    const order = SELECTION_ORDERS[pick - 3];
    return order ? [firstBy(order, found)] : found;
  }

  f_distance(a: CardGameObject, b: CardGameObject): number {
    return Math.hypot(a.x - b.x, a.y - b.y);
  }
  /** Returns the horizontal distance in pixels between the player's formation and the nearest enemy. */
  f_getTwoDis(): number {
    const list = this.battle.f_objectList;
    const front = list.f_getRelativeCard(true);
    const enemy = list.f_getLeftObj(false);
    if (!front || !enemy) return 0;
    // The units may have left their formation. When they return to it, another unit may be ahead of `front`.
    let spread = 0;
    for (const unit of list.f_selfObjects) {
      if (!unit.f_isPet && !unit.f_isJingLing) spread = Math.max(spread, unit.$_battleX - front.$_battleX);
    }
    return enemy.x - front.x - spread;
  }

  // Using a skill

  /**
   * Runs one phase of a skill: see `BattleAttackType`. After the phase `$_START`, also runs the next one.
   * `key` identifies this use of the skill. Returns true if the last target in the list was hit.
   */
  f_doAttacks(
    attackerId: number,
    targetIds: readonly number[],
    skillId: number,
    firstPhase: number,
    key: number,
  ): boolean {
    const { battle } = this;
    const attacker = battle.f_objectList.f_getCardByID(attackerId);
    const skill = GameManager.cvo.f_getSkill().f_getCVO(skillId);
    battle.attackKeys.f_addAttackKey(attackerId, targetIds, skillId, key, battle.$_battlePassTime);
    if (!attacker || !skill) return false;
    let phase = firstPhase;
    if (phase === BattleAttackType.$_START) {
      this.gainAnger(attacker, skill);
      battle.record.f_playSkillEffect(attackerId, targetIds, skillId, phase, key);
      if (battle.record.f_isReplayTotal) return false;
      const flies = skill.$_flySpeed > 0 && !!skill.$_flyEffectResources;
      phase = flies ? BattleAttackType.FLY : BattleAttackType.HIT;
    }
    let isHit = false;
    if (phase === BattleAttackType.FLY) this.shoot(attacker, targetIds, skill, key);
    else if (phase === BattleAttackType.HIT) isHit = this.hit(attacker, targetIds, skill, key);
    battle.record.f_playSkillEffect(attackerId, targetIds, skillId, phase, key);
    return isHit;
  }

  private gainAnger(attacker: CardGameObject, skill: SkillCVO): void {
    const frenzy = this.passive(attacker, PassSkillType.$_PS_KuanBao);
    const bonus = Math.max(0, frenzy?.$_curAngerAdd ?? 0) / FULL_RATE;
    if (bonus) this.battle.skills.f_traceSkill(attacker, frenzy?.f_cvo, '触发狂暴，怒气值增加', bonus, '%');
    attacker.f_anger = Math.floor(Math.min(attacker.f_angerMax, attacker.f_anger + skill.$_angerAdd * (1 + bonus)));
  }

  /** Creates the projectiles of a skill. */
  private shoot(attacker: CardGameObject, targetIds: readonly number[], skill: SkillCVO, key: number): void {
    const groups = skill.$_hitEffectType2 === AT_MIDDLE ? [targetIds] : targetIds.map((id) => [id]);
    for (const group of groups) {
      const projectile = FlyEffectObject.f_createSelf(this.battle, skill, attacker, group, key);
      if (projectile) this.battle.f_objectList.$_flyEffectList.push(projectile);
    }
  }

  /** Hits all targets, and adds the buffs of the skill. Returns true if the last target in the list was hit. */
  private hit(attacker: CardGameObject, targetIds: readonly number[], skill: SkillCVO, key: number): boolean {
    const { battle } = this;
    const targets = this.f_changeIdToCard(targetIds);
    const isAtMiddle = skill.$_hitEffectType2 === AT_MIDDLE;
    if (isAtMiddle) {
      // The effect also appears if the targets have died meanwhile.
      const aims = targetIds.flatMap((id) => battle.f_objectList.f_getCardByID(id) ?? []);
      if (aims.length) battle.stage.f_playHit(attacker, aims, skill.id, true);
    }
    this.f_checkRelateBuff(attacker, skill, targets, [], BEFORE_HITS);
    const shared = new BattleAoeAttaJiesuan();
    const hits: BattleSingleHurtItem[] = [];
    for (const target of targets) {
      if (!battle.record.f_isReplayTotal) {
        hits.push(this.f_doAttack(attacker, skill, target, key, shared));
        shared.$_aoeTargetIdx++;
      }
      if (!isAtMiddle) battle.stage.f_playHit(attacker, [target], skill.id, false);
    }
    this.f_checkRelateBuff(attacker, skill, targets, hits, AFTER_HITS);
    return hits.at(-1)?.f_isHit ?? false;
  }
  /** Returns the units with these ids that can be hit at the moment. */
  f_changeIdToCard(ids: readonly number[]): CardGameObject[] {
    return ids.flatMap((id) => {
      const unit = this.battle.f_objectList.f_getCardByID(id);
      return unit?.f_aliveFlag && !unit.f_isMovingMH() ? unit : [];
    });
  }

  /** Adds the buffs of a skill. `timing` is 1 before the hits, and 0 after them or after a summon. */
  f_checkRelateBuff(
    attacker: CardGameObject,
    skill: SkillCVO,
    targets: readonly CardGameObject[],
    hits: readonly BattleSingleHurtItem[] = [],
    timing = AFTER_HITS,
  ): void {
    const { battle } = this;
    // While a battle record is played back, the buffs come from the record.
    if (battle.record.f_isReplayTotal) return;
    const util = SkillTriggerUtil.f_instance;
    const list = battle.f_objectList;
    for (const row of util.f_getRelateBuffBy(skill.id, timing)) {
      const [first] = targets;
      const isActive = () => !!first && util.f_isActive(attacker, first, hits[0], row);
      let units: readonly CardGameObject[] = [];
      if (row.$_targetSelectType1 === 1 && isActive()) units = [attacker];
      if (row.$_targetSelectType1 === 2) {
        units = targets.filter((target, i) => util.f_isActive(attacker, target, hits[i], row));
      }
      const withSpirits = !!GameManager.cvo.f_getBuff().f_getCVO(row.$_behavior)?.$_canAddToJl;
      const sideOf = (unit: CardGameObject) => list.f_getObjectsByCardId(unit.$_id, true, true, withSpirits);
      if (row.$_targetSelectType1 === 3 && isActive()) units = sideOf(attacker);
      if (row.$_targetSelectType1 === 4 && isActive()) units = sideOf(first);
      for (const unit of util.f_filteTargetRang(attacker, units, row)) {
        // The hits may have killed the unit.
        if (unit.f_aliveFlag) battle.$_buff.f_addBuff(row.$_behavior, unit.$_id, attacker.$_id, skill.$_hurtSet);
      }
    }
  }

  // One hit

  /** Hits one target. `shared` is the state that this hit shares with the hits on the other targets of the attack. */
  f_doAttack(
    attacker: CardGameObject,
    skill: SkillCVO,
    target: CardGameObject,
    key = 0,
    shared: BattleAoeAttaJiesuan | null = null,
  ): BattleSingleHurtItem {
    const { battle } = this;
    const total = this.damage.f_caluBlood(attacker, skill, target);
    total.$_aoeAtta = shared;
    battle.skills.f_checkPassiveSkill(total);
    this.f_calcXixue(total);
    // The attacker hits once at each key frame of its action, and the skill can divide each of these hits into several.
    // All of them together do the damage of `total`.
    const keyFrames = attacker.f_getAttackKeys(`atk${skill.f_skillSubType}`);
    const repeats = Math.max(1, skill.$_multHurtNum);
    const portion = total.f_eval(repeats * keyFrames);
    if (portion.f_isHit) this.applyHitEffects(attacker, skill, target);
    const splash = portion.f_isHit
      ? (battle.$_buff.f_getBuffByType(attacker.$_id, BuffType.$_sputtering)?.$_rateAdd ?? 0)
      : 0;
    const applyPortion = () => {
      // At a later hit, the target may be gone, and a new unit may have its id.
      if (battle.f_objectList.f_getCardByID(target.$_id) !== target) return;
      // Find these units before the damage: a charmed target changes sides when it dies.
      const neighbours = splash > 0 ? this.neighboursOf(target) : [];
      this.f_doHurt(
        attacker.$_id,
        target.$_id,
        skill.id,
        portion.$_attackSctType,
        portion.$_attackedSctType,
        portion.$_attackHurt,
        portion.$_attackedHurt,
      );
      for (const unit of neighbours) this.splash(attacker, unit, skill, (portion.$_attackedHurt * splash) / FULL_RATE);
    };
    applyPortion();
    if (repeats > 1) battle.timers.add(skill.$_multHurtDelayTime, applyPortion, repeats - 1);
    battle.attackKeys.f_addAttackKey(attacker.$_id, [target.$_id], skill.id, key, battle.$_battlePassTime);
    const use = battle.attackKeys.f_get(key);
    if (skill.$_shake && use && !use.$_isShake) {
      use.$_isShake = true;
      battle.stage.f_shake();
    }
    return total;
  }
  private neighboursOf(target: CardGameObject): CardGameObject[] {
    const side = this.battle.f_objectList.f_getObjectsByCardId(target.$_id, true, true, false);
    return side.filter((unit) => unit !== target && this.f_distance(unit, target) <= SPLASH_RADIUS);
  }
  /** Applies splash damage to a unit beside the target. The shields of this unit reduce the damage. */
  private splash(attacker: CardGameObject, unit: CardGameObject, skill: SkillCVO, damage: number): void {
    const hurt = this.damage.damageAfterShields(unit, skill, Math.ceil(damage));
    const { $_TYPE_NORMAL, $_TYPE_DIKAN, $_TYPE_ZHILIAO } = SCTType;
    const kind = hurt > 0 ? $_TYPE_NORMAL : hurt ? $_TYPE_ZHILIAO : $_TYPE_DIKAN;
    this.f_doHurt(attacker.$_id, unit.$_id, skill.id, $_TYPE_NORMAL, kind, 0, hurt);
  }

  /** Applies all effects of a hit except the damage: the target's action, knocks and the attacker's passive skills. */
  private applyHitEffects(attacker: CardGameObject, skill: SkillCVO, target: CardGameObject): void {
    const { skills, constants } = this.battle;
    target.f_setAction(FigureAction.$_HITED);
    let knock: number = Knock.NONE;
    const knocking = this.passive(attacker, PassSkillType.$_PS_JiTui);
    if (knocking?.f_canEffect(skill.f_skillSubType)) {
      knock = Knock.BACK;
      skills.f_traceSkill(attacker, knocking.f_cvo, '触发击退被动技, 击退[', target.f_cvo?.$_name, ']');
    }
    if (skill.$_specialEffect > 0) knock = skill.$_specialEffect;
    const resisting = knock ? this.passive(target, PassSkillType.$_PS_FanKan) : undefined;
    if (resisting) {
      skills.f_traceSkill(target, resisting.f_cvo, '击飞或击退效果被的抵坑被动技抵消了');
    } else if (knock) {
      if (knock === Knock.BACK) target.f_beatBack(constants.beatBack);
      else target.f_beatUp();
      if (FigureAction.f_isAttackAction(target.f_getAction())) target.f_setAction(FigureAction.$_STAND, true);
    }
    const meditation = this.passive(attacker, PassSkillType.$_PS_MinXian);
    if (meditation?.f_canEffect(skill)) meditation.f_startEffect();
    const might = this.passive(attacker, PassSkillType.$_PS_ShenWei);
    if (might?.f_canEffect(skill)) might.f_doEffect();
    const zeal = this.passive(attacker, PassSkillType.$_PS_KuanRi);
    if (zeal?.f_canEffect(skill.f_skillSubType)) zeal.f_doEffect();
    const cure = this.passive(attacker, PassSkillType.$_PS_ShenLiao);
    if (cure?.f_canEffect(skill)) cure.f_doEffect();
    const gift = this.passive(attacker, PassSkillType.$_PS_BinFen);
    if (gift?.f_canEffect(skill)) gift.f_doEffect(target.$_id);
  }

  /** Takes HP from both units. A negative number heals. */
  f_doHurt(
    attackerId: number,
    targetId: number,
    skillId: number,
    attackerSct: number,
    targetSct: number,
    attackerHurt: number,
    targetHurt: number,
  ): void {
    const { battle } = this;
    const attacker = battle.f_objectList.f_getCardByID(attackerId);
    const target = battle.f_objectList.f_getCardByID(targetId);
    if (!GameManager.cvo.f_getSkill().f_getCVO(skillId)) return;
    // The playback of a battle record does not create summoned units, so the attacker or the target may be missing. The
    // attack still affects the other unit.
    if (!battle.record.f_isReplayTotal && !(attacker && target)) return;
    battle.record.f_attack(attackerId, targetId, skillId, attackerSct, targetSct, attackerHurt, targetHurt);
    this.applyDamage(attacker, target, attackerSct, attackerHurt);
    // The statistics also list attackers who only heal others or whose attacks are dodged.
    if (attacker && !attackerHurt) battle.f_setStatistics(attacker, 0, 0, 0);
    this.applyDamage(target, attacker, targetSct, targetHurt);
    if (target?.f_aliveFlag && targetHurt < 0) {
      battle.skills.f_traceBattle(target, '回血, 最新血量:', target.f_hp, ', 增加血量:', -targetHurt);
    }
  }
  /** Takes HP from `unit`. `other` is the unit that has caused this. */
  private applyDamage(
    unit: CardGameObject | undefined,
    other: CardGameObject | undefined,
    sct: number,
    hurt: number,
  ): void {
    const { battle } = this;
    if (!unit) return;
    // The last hits of an attack often come when the unit is already dead. They still count, but they cannot heal it.
    const { f_aliveFlag: wasAlive } = unit;
    if (!wasAlive && hurt < 0) return;
    battle.stage.f_playSCT(unit, sct, hurt);
    if (!hurt) return;
    if (wasAlive) unit.f_hp -= hurt;
    if (wasAlive && !unit.f_aliveFlag && other?.f_aliveFlag) other.f_anger += battle.constants.killAnger;
    if (hurt > 0) {
      battle.f_setStatistics(unit, 0, hurt, 0);
      if (other) battle.f_setStatistics(other, hurt, 0, 0);
    } else {
      battle.f_setStatistics(unit, 0, 0, -hurt);
    }
  }

  /** Computes the HP that the attacker gains by a hit: a ratio of the damage, and a fixed amount. */
  f_calcXixue(hit: BattleSingleHurtItem): void {
    const { $_buff } = this.battle;
    const attacker = this.battle.f_objectList.f_getCardByID(hit.$_attackId);
    if (!attacker) return;
    let rate = 0;
    let flat = 0;
    if (hit.f_isHit) {
      const drain = $_buff.f_getBuffByType(attacker.$_id, BuffType.$_BloodSucking);
      rate += (drain?.f_suckingRate ?? 0) / FULL_RATE;
      flat += drain?.$_suckingValue ?? 0;
      rate += ($_buff.f_getBuffByType(attacker.$_id, BuffType.$_JixianBloodSucking)?.f_suckingRate ?? 0) / FULL_RATE;
    }
    if (hit.$_isBaoJi) rate += this.passive(attacker, PassSkillType.$_PS_XiXue)?.f_getXiXueRate() ?? 0;
    if (rate <= 0 && flat <= 0) return;
    hit.$_attackHurt = -Math.round(hit.$_attackedHurt * rate + flat);
    hit.$_attackSctType = SCTType.$_TYPE_XIXUE;
  }

  /**
   * Returns the damage that a hero does to a hero of another player. The damage bonus and reduction against monsters
   * also apply here.
   */
  f_calcPvpDmg(attacker: AttrVO | null, target: AttrVO | null, damage: number): number {
    if (!damage || !attacker || !target) return 0;
    const difference = attacker.f_getAttrValue(AttrType.$_pve_Add) - target.f_getAttrValue(AttrType.$_pve_Dec);
    if (!attacker.f_getAttrValue(AttrType.$_pve_Add) && !target.f_getAttrValue(AttrType.$_pve_Dec)) return damage;
    const { pvpScale, pvpWeight } = this.battle.constants;
    return Math.floor(damage * (1 + GameUtil.f_tanh((difference * pvpScale) / FULL_RATE) * pvpWeight));
  }
}
